/*
 * Shows the score with the next reward on top and a grid of achievements below. `draw` fills both
 * from the server's record; later events change just one part, with `takeTrack` rebuilding the
 * score block and `takeAchievement` a single cell. A tap on a cell asks for its tasks and opens
 * `PetsDexTaskView`, which reports the current step back through `RefreshPetAchievement`. The
 * reward preview gets the same record, so a track stored by either view is seen by both.
 */
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { Glow } from "#core/kit/effects/Glow.tsx";
import { Bar, Caption, colours, Dot, Fit, Ground, IconButton, Line, Name, Panel } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { ask } from "#core/net/ask.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatTimeDate } from "#core/utils/times.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { Button, markup, Node, RichText, Sprite, use } from "#engine";
import { getBookNextScoreIndex, Path, pet } from "../model/PetsProxy.ts";
import { claimPrize, Emblem, faceOf, PrizeCell } from "./pieces.tsx";
import type { PetAchievement, PetBookData, PetBookScoreRow } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetsDexView: PetBookData;
  }
  interface Events {
    RefreshPetAchievement: Partial<PetAchievement>;
  }
}

const cellSize: [number, number] = [224, 280];

/**
 * The cell's `isHidden` goes to the view for the emblem and to the model for the task rows, which
 * read it while they are built. It therefore has to be set before `openView`.
 */
async function openTasks({ group, isHidden }: PetAchievement) {
  const reply = await ask("/pet/book/task-show", { group });
  pet.isTouchHidden = isHidden;
  openView(ViewType.PetsDexTaskView, { ...reply, group, isHidden });
}

/**
 * A `time` other than zero marks the achievement as finished: the cell turns green and shows the
 * date and a check in place of the bar. The lock shows on step 1 as long as nothing is done,
 * whether or not the achievement is hidden.
 */
function PetsDexItem(achievement: PetAchievement) {
  const { step, progress, time, isHidden, isNew, isAct } = achievement;
  const [done, needed] = progress;
  const { name, icon } = faceOf(achievement, isHidden, step, done);
  return (
    <Node
      name="PetsDexItem"
      size={cellSize}
      components={[use(Button, { onClick: () => openTasks(achievement), pressedScale: 0.96 })]}
    >
      <Ground src={time ? "image/kit/row_green" : "image/kit/row"} />
      {Boolean(isAct) && <Glow side={220} y={44} />}
      <Emblem icon={icon} y={44} />
      <Name name="Name" text={name} fontSize={28} y={-58} components={[use(Fit, { width: 196 })]} />
      {time ? (
        <Line string={formatTimeDate(1000 * time, "yyyy-MM-dd")} fontSize={24} y={-102} />
      ) : (
        <Bar size={[180, 32]} max={needed} value={done} y={-102} />
      )}
      {Boolean(time) && <Sprite src="image/kit/check" x={72} y={-6} />}
      {step === 1 && done === 0 && <Sprite src="image/kit/lock" fit={[44, 44]} x={70} y={-4} />}
      <Dot count={Boolean(isNew)} x={88} y={116} />
    </Node>
  );
}

/** The pet index: its score, the next reward, and the achievements. */
export class PetsDexView extends BaseView<"PetsDexView"> {
  /**
   * Stays in the tree for the view's whole life; `showScore` exchanges just its children.
   */
  private scoreBlock = <Node size={[700, 200]} margins={{ centerX: 0, top: 16 }} />;
  private grid!: BaseList<PetAchievement>;

  override readonly handlers = {
    [EventConst.RefreshPetScoreData]: this.takeTrack,
    [EventConst.RefreshPetAchievement]: this.takeAchievement,
  };

  override render() {
    return (
      <Panel title="ui_pets109" onBack={() => this.hide()}>
        {this.scoreBlock}
        <BaseList<PetAchievement>
          name="Achievements"
          ref={(list) => (this.grid = list)}
          item={listRow(cellSize, PetsDexItem)}
          layoutType="grid"
          spacingX={14}
          spacingY={14}
          bottom={30}
          size={[700, 800]}
          margins={{ centerX: 0, top: 234, bottom: 0 }}
        />
      </Panel>
    );
  }

  override onOpen() {
    this.grid.scrollToIndex(0);
  }

  override draw() {
    // The preview's rows compare with this copy in the model, not with `data.score`.
    pet.PetBookScore = this.data.score;
    this.grid.replaceAll(this.data.achievements);
    this.showScore();
  }

  /**
   * Rebuilds the block from `data`, so changes must be stored there first. Without a next row a
   * plain caption replaces the reward.
   */
  private showScore() {
    const { score, scoreConfig } = this.data;
    const row = scoreConfig[getBookNextScoreIndex(scoreConfig, score)];
    // `claimPrize` calls this before it sends `RefreshPetScoreData`, so the redraw that follows
    // already finds the new score.
    const takeScore = (score: number) => (this.data.score = score);
    const onCard = { outlineColor: colours.purpleEdge };
    this.scoreBlock.removeChildren();
    this.scoreBlock.add(<Ground src={`${Path}achievement/header`} />);
    // With a score of 120, a row of 150 is locked and a row of 120 is ready. The button needs no
    // claimed state of its own, as it is offered for the next row alone.
    this.scoreBlock.add(
      <Node>
        <Sprite src={`${Path}achievement/medal`} x={-254} y={4}>
          <Caption
            name="Score"
            string={String(score)}
            fontSize={40}
            outlineColor={colours.orangeEdge}
            components={[use(Fit, { width: 100 })]}
          />
        </Sprite>
        {row ? (
          <Node name="NextReward">
            <RichText
              {...onCard}
              text="ui_pets110"
              values={{ 1: markup(`<color=#feffa7>${row.score}</c>`) }}
              font="Title"
              fontSize={30}
              outlineWidth={3}
              x={50}
              y={62}
            />
            <PrizeCell row={row} x={-70} y={-24} />
            <ClaimButton
              state={row.score > score ? "locked" : "ready"}
              size={[180, 80]}
              x={130}
              y={-24}
              onClaim={() => claimPrize(row, takeScore)}
            />
          </Node>
        ) : (
          <Caption {...onCard} text="ui_pets158" x={60} />
        )}
        <IconButton
          kind="info"
          name="BtnScorePreview"
          x={298}
          y={52}
          onClick={() => openView(ViewType.PetsDexPreviewView, this.data)}
        />
      </Node>,
    );
  }

  /**
   * Draws even without a new track, unlike the preview, because the score may have changed by
   * itself.
   */
  private takeTrack(scoreConfig?: PetBookScoreRow[]) {
    if (scoreConfig) this.data.scoreConfig = scoreConfig;
    this.showScore();
  }

  private takeAchievement({ group, icon, name, progress, step, time }: Partial<PetAchievement>) {
    // An unknown group gives -1, for which `achievements` holds nothing, so the event is ignored.
    const index = this.data.achievements.findIndex((achievement) => achievement.group === group);
    const known = this.data.achievements[index];
    if (!known) return;
    // Empty fields are dropped so that they don't wipe what the cell knows, such as the name when
    // the step lies past the last configured one. A progress of 0 out of 5 is an array and still
    // gets through.
    const news = Object.entries({ icon, name, progress, step, time }).filter(([, value]) => value);
    // The player has just opened this achievement, so its glow and its dot go out.
    this.grid.refreshItem(index, { ...known, ...Object.fromEntries(news), isAct: 0, isNew: 0 });
  }
}
