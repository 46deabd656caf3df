/*
 * Draws one guild task with its difficulty, progress, rewards and buttons. It keeps no state:
 * `isTaken` and the task's numbers decide what is shown, and clicks go to the callbacks of the
 * caller, which builds a new card after a change.
 */
import { Bar, colours, Line, Name, TextButton } from "#core/kit/index.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getCostIcon } from "#core/utils/ResourceUrl.ts";
import { Layout, RichText, Sprite } from "#engine";
import { HallCard } from "../hall/HallCard.tsx";
import type { GuildTaskEntry } from "./wire.ts";

/**
 * The look for levels that `difficulties` lacks: levels 1 and 2 are found there by `level - 1`,
 * and 3 or more end up here.
 */
const hard = { text: "guild121", color: 0xff7a10 } as const;
const difficulties = [
  { text: "guild119", color: 0x9b9f9d },
  { text: "guild120", color: 0x06c13c },
] as const;

interface Props {
  task: GuildTaskEntry;
  isTaken: boolean;
  /** The main button: accepts the task, or finishes it. */
  onAct: () => void;
  onRefresh: () => void;
  onGiveUp: () => void;
}

/** The task that is on offer or taken, with what it brings. */
export function TaskCard({ task, isTaken, onAct, onRefresh, onGiveUp }: Props) {
  // `exp` is drawn as stars: 2 gives two, and a number above 3 still gives three.
  const { desc, need, exp, guildCoin, level } = task;
  // A task on offer counts as not begun, whatever its `cnt` says.
  const cnt = isTaken ? task.cnt : 0;
  const target = formatNum(need);
  // Capped for the bar alone: 12 of 10 fills it to 10, while the text reads "12/10".
  const fillBar = (bar: Bar) => bar.scheduleOnce(() => (bar.value = Math.min(cnt, need)));
  // Shared by refresh and give up. They can use the same spot because one needs `isTaken` to be
  // false and the other needs it to be true.
  const lesser = { isSmall: true, size: [180, 72] as [number, number], x: -240, y: -142 };
  return (
    <HallCard name="TaskCard" text="guild38" height={420}>
      <Layout type="row" align="center" anchor={[1, 0.5]} x={326} y={174} height={40}>
        <Line text="guild118" />
        <Name {...(difficulties[level - 1] ?? hard)} fontSize={30} />
      </Layout>
      <RichText name="Desc" text={desc} values={{ 1: target }} y={100} fontSize={36} color={colours.text} isOnLight />
      <Bar
        name="Progress"
        ref={fillBar}
        format={() => `${cnt}/${target}`}
        max={need}
        seconds={0.3}
        size={[560, 42]}
        y={34}
      />
      <Layout type="row" spacing={10} align="center" y={-42} height={60}>
        <Line text="guild117" />
        <Sprite src={getCostIcon("guildCoin")} fit={[56, 56]} />
        <Name string={`+${formatNum(guildCoin)}`} />
        {[0, 1, 2].map((index) => index < exp && <Sprite src="image/guild/task_star" fit={[54, 54]} />)}
      </Layout>
      {!isTaken && <TextButton name="BtnRefresh" text="guild42" colour="blue" {...lesser} onClick={onRefresh} />}
      {isTaken && cnt < need && (
        <TextButton name="BtnGiveUp" text="guild41" colour="red" {...lesser} onClick={onGiveUp} />
      )}
      <TextButton
        name="BtnTask"
        text={isTaken ? "guild122" : "guild123"}
        y={-138}
        refusal="guild_taskUnfinished"
        ref={(button) => (button.interactable = !isTaken || cnt >= need)}
        onClick={onAct}
      />
    </HallCard>
  );
}
