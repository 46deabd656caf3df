/*
 * Chooses and builds the panel below the task board from what the board has selected. TaskPanel
 * tries a member's task first, then the notes for a player without turns or without a selection,
 * and last the selected slot, which is either waiting or on offer. The panels keep no state: they
 * read the board's record when they are built and hand every button press to the actions they were
 * given.
 */
import type { Deadline } from "#core/data/Deadline.ts";
import { isUnlockFeature } from "#core/data/queries.ts";
import { Caption, ComHead, colours, Line, Name, PriceButton, TextButton, TimeLabel } from "#core/kit/index.ts";
import type { FeatureType } from "#core/tables/FeatureType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { formatClock, timeIn } from "#core/utils/times.ts";
import { type Children, Layout, Node, Sprite } from "#engine";
import { balloon } from "../BalloonGuildProxy.ts";
import type { RaceRunningTask, RaceTask, RaceTaskChoice, RaceTaskSlot } from "../wire.ts";
import { choiceOf } from "./accept.ts";
import { isOwnTask, type TaskBoard } from "./TaskBoard.ts";
import { TaskDetails } from "./TaskDetails.tsx";

/** What the panel's buttons do with the selected slot, and with the task in it. */
export interface TaskActions {
  accept(choice: RaceTaskChoice): unknown;
  buy(choice: RaceTaskChoice, price: number): unknown;
  refresh(id: number, price: number): unknown;
  tearUp(choice: RaceTaskChoice): unknown;
  /**
   * One handler serves both the unfinished and the finished task, so it has to tell the two apart
   * itself.
   */
  goOrFinish(): unknown;
  giveUp(): unknown;
}

interface Props {
  board: TaskBoard;
  actions: TaskActions;
  /** When the selected slot's next task arrives. */
  arrival?: Deadline;
}

/**
 * The longest member name shown beside the head before it is cut and ends in dots.
 */
const nameWidth = 12;

export const ButtonRow = ({ children, y = 0 }: { children?: Children; y?: number }) => (
  <Layout type="row" align="center" spacing={24} height={96} y={y}>
    {children}
  </Layout>
);

interface DiamondProps {
  name: string;
  price: number;
  onClick: (price: number) => void;
}

export const DiamondButton = ({ price, ...props }: DiamondProps) => (
  <PriceButton size={[220, 92]} data={{ type: "diamond", val: price }} {...props} />
);

export const TearUpButton = ({ onClick }: { onClick: () => void }) => (
  <TextButton name="BtnTearUp" text="guildMatch110" colour="red" isSmall onClick={onClick} />
);

/** Why the player cannot do a task: its feature is still closed, or nothing of the kind is left to do in the town. */
export function lockOf({ feature, icon }: RaceTask): TextKey | null {
  // A task without a feature skips this test. The feature comes first, so a task that fails both
  // tests shows the text about the feature.
  if (feature !== undefined && !isUnlockFeature(feature as FeatureType)) return "ui_daily_task37";
  return balloon.ImpossibleTasks.includes(icon) ? "guildMatch_nothingLeft" : null;
}

/** Stands in for the buttons that take a task. */
export const LockNote = ({ text }: { text: TextKey }) => (
  <Layout name="Locked" type="row" align="center" spacing={10} height={92}>
    <Sprite src="image/kit/lock" fit={[48, 48]} />
    <Line text={text} fontSize={26} maxWidth={330} />
  </Layout>
);

const Note = ({ title, text }: { title: TextKey; text: TextKey }) => (
  <Node>
    <Name name="Title" text={title} y={34} />
    <Line name="Note" text={text} fontSize={28} y={-26} />
  </Node>
);

const withButtons = (details: Node, buttons: Children) => (
  <Node>
    <Node y={52}>{details}</Node>
    <ButtonRow y={-80}>{buttons}</ButtonRow>
  </Node>
);

function memberPanel(task: RaceRunningTask, actions: TaskActions) {
  const details = <TaskDetails task={task} progress={task.nowVal} />;
  // Another member's task can only be looked at: the row holds the head, the name and a caption in
  // place of buttons.
  if (!isOwnTask(task)) {
    return withButtons(details, [
      <Node size={[80, 80]}>
        <ComHead data={task} scale={0.72} />
      </Node>,
      <Line name="Member" string={ReplaceCharEx(task.name, nameWidth, "...")} fontSize={28} color={colours.text} />,
      <Caption text="guildMatch_onTask" outlineColor={colours.greenEdge} />,
    ]);
  }
  // Reaching the goal is enough: 10 of 10 is done and drops the give-up button, while 9 of 10
  // keeps it.
  const isDone = task.nowVal >= task.val;
  const [text, colour] = isDone ? (["guildMatch26", "green"] as const) : (["ui_main42", "orange"] as const);
  return withButtons(details, [
    !isDone && <TextButton name="BtnGiveUp" text="guildMatch27" colour="red" isSmall onClick={actions.giveUp} />,
    <TextButton name="BtnTask" text={text} colour={colour} onClick={actions.goOrFinish} />,
  ]);
}

/**
 * The slot has no task yet, so the panel counts down to the next one and offers to bring it for
 * diamonds.
 */
function waitPanel({ id }: RaceTaskSlot, { actions, arrival }: Props) {
  const format = timeIn("guildMatch29", formatClock);
  return (
    <Node>
      <TimeLabel
        name="Title"
        format={format}
        deadline={arrival}
        font="Title"
        fontSize={34}
        color={colours.text}
        y={76}
      />
      <Line text="guildMatch25" fontSize={28} y={4} />
      <ButtonRow y={-72}>
        <DiamondButton
          name="BtnRefresh"
          price={balloon.Data.refreshCost}
          onClick={(price) => actions.refresh(id, price)}
        />
      </ButtonRow>
    </Node>
  );
}

function offerPanel(slot: RaceTaskSlot, { board, actions }: Props) {
  const { remainAccept, tearUpRemain } = board.record;
  // Taken when the panel is built, so the buttons name the task that the player saw even if the
  // slot has received another one since.
  const choice = choiceOf(slot);
  // 0 still shows the button; only a value below 0 hides it.
  const canTearUp = tearUpRemain >= 0;
  // A lock comes before any way to take the task, and a free turn before a paid one. With
  // remainAccept at 0 the diamond button needs no test of remainBuy, because TaskPanel gets here
  // only when one of the two is above 0.
  const take = () => {
    const lock = lockOf(slot);
    if (lock) return <LockNote text={lock} />;
    if (remainAccept > 0)
      return <TextButton name="BtnTask" text="guildMatch50" onClick={() => actions.accept(choice)} />;
    return <DiamondButton name="BtnBuy" price={balloon.Data.buyCost} onClick={(price) => actions.buy(choice, price)} />;
  };
  // Tearing up stays possible while the player has a task of their own; taking another does not.
  return withButtons(<TaskDetails task={slot} canTearUp={canTearUp} />, [
    canTearUp && <TearUpButton onClick={() => actions.tearUp(choice)} />,
    !board.ownTask && take(),
  ]);
}

/** The details of the selected slot or member, with what the player can do about them. */
export function TaskPanel(props: Props) {
  // The board selects a slot or a member, not both. If the selected member's task has gone,
  // neither is found and the checks below lead to a note.
  const { selectedTask, selectedSlot, record } = props.board;
  if (selectedTask) return memberPanel(selectedTask, props.actions);
  // Tested after the member's panel, so running tasks can still be viewed without turns. With
  // remainAccept 0, remainBuy 2 and totalRemainCnt 5 the slots stay open; with totalRemainCnt 0
  // the note replaces them.
  const hasTurn = record.remainAccept > 0 || record.remainBuy > 0;
  if (!hasTurn || record.totalRemainCnt <= 0)
    return <Note title="guildMatch31" text={balloon.Data.run === 1 ? "guildMatch30" : "guildMatch60"} />;
  if (!selectedSlot) return <Note title="guildMatch67" text="guildMatch68" />;
  return selectedSlot.remain > 0 ? waitPanel(selectedSlot, props) : offerPanel(selectedSlot, props);
}
