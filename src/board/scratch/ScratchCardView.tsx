/*
 * Builds the card from the lottery record and passes the touches of one large node on to the lucky
 * number and the rows. A row is judged only when both it and the lucky number are uncovered,
 * whichever came first. When every row is finished the reward button grows in, and it opens
 * ScratchCardRewardView. A running guide limits what can be scratched and replaces the idle hint
 * with its own steps.
 */
import { AutoPress, Caption, Celebration, colours, TextButton } from "#core/kit/index.ts";
import { hold } from "#core/kit/locks/hold.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { instantiate, type Label, Node, RichText, Sprite, type Touch, use } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { growIn } from "./growIn.ts";
import { MarqueeNode } from "./MarqueeNode.tsx";
import { columns, ScratchCardItem } from "./ScratchCardItem.tsx";
import { ScratchLuckyNumber } from "./ScratchLuckyNumber.tsx";
import { SwipeHint } from "./SwipeHint.tsx";
import { diamondsWon } from "./wire.ts";

const guide = GuideEventType.GuideLottery;
/** The guide's steps in which the player scratches. */
const [luckyStep, firstRowStep] = [1, 3];
/**
 * Without a guide plugin `isGuideEnd` is missing, and the card counts as not guided.
 */
const isGuided = () => !(services.isGuideEnd?.(guide) ?? true);
const isAtStep = (step: number) => services.getGuideStep?.(guide) === step;

/** Seconds without a touch until the finger shows what to do. */
const idleTime = 4;
const rowSpacing = 104;

const Heading = (props: { text: TextKey; x: number; y: number }) => (
  <Caption {...props} fontSize={28} outlineColor={colours.purpleEdge} />
);

/** A card with a lucky number and rows of numbers to scratch free. It closes when its reward is claimed. */
export class ScratchCardView extends BaseView {
  /** Kept, since the record loses the card when it is paid. */
  private card = QipanInfoData.lottery;
  private rows: ScratchCardItem[] = [];
  private list!: Node;
  private lucky!: ScratchLuckyNumber;
  private maxReward!: Label;
  private rewardButton = (
    <TextButton
      name="GotRewardBtn"
      text="lottery13"
      y={-560}
      active={false}
      onClick={() => this.onClickBtnRewardBtn()}
      components={[use(AutoPress)]}
    />
  );
  private hint!: SwipeHint;

  override render() {
    // Also used for a cancelled touch, so that a stroke broken off is still evaluated.
    const end = () => this.touchEnd();
    const touch = {
      start: (at: Touch) => this.touchStart(at),
      move: (at: Touch) => this.touchMove(at),
      end,
      cancel: end,
    };
    return (
      <Celebration button={this.rewardButton}>
        <Sprite src="image/dice/scratch/card" y={50} />
        <Caption
          text="lottery1"
          y={506}
          fontSize={84}
          color={0xffe65c}
          outlineColor={colours.purpleEdge}
          outlineWidth={9}
        />
        <MarqueeNode y={410} />
        <Heading text="lottery5" x={-150} y={346} />
        <ScratchLuckyNumber name="LuckyNumber" ref={(made) => (this.lucky = made)} x={-150} y={272} />
        <Heading text="lottery2" x={150} y={346} />
        <Sprite src="image/comIcon/comIcon_diamond" fit={[80, 80]} x={102} y={272} />
        <Caption
          name="MaxRewardLabel"
          ref={(label) => (this.maxReward = label)}
          x={192}
          y={272}
          fontSize={64}
          outlineColor={colours.purpleEdge}
          outlineWidth={6}
        />
        <Heading text="lottery6" x={columns.numbers} y={184} />
        <Heading text="lottery7" x={columns.reward} y={184} />
        <Node name="ScratchList" ref={(node) => (this.list = node)} y={108} />
        <RichText text="lottery8" y={-408} fontSize={26} align="center" />
        <Node name="TouchNode" size={[750, 1060]} y={50} touch={touch} />
        <SwipeHint ref={(hint) => (this.hint = hint)} />
        {this.rewardButton}
      </Celebration>
    );
  }

  override onOpen() {
    const { list, luckNum } = this.card;
    // The rows are made here and not in `render`, as their number comes from the card. They hang
    // downwards at 0, -104, -208 and so on.
    this.rows = list.map((entry, index) => {
      const row = instantiate(ScratchCardItem);
      Object.assign(row.node, { name: `Card${index}`, y: -index * rowSpacing });
      row.init(entry);
      this.list.add(row.node);
      return row;
    });
    // The 0 keeps an empty list from giving -Infinity.
    this.maxReward.string = String(Math.max(0, ...list.map(({ rewards }) => rewards.diamond ?? 0)));
    this.lucky.init(luckNum);
    hold(this, SoundManager._ins.playBackground(SoundType.scratch_bg));
    // With no rows `reveal` is never called, so nothing else would bring up the button.
    if (!list.length) growIn(this.rewardButton);
    else if (isGuided()) {
      services.setGuideStep?.(guide, 0);
      services.showGuide?.(guide, 0);
    } else this.startScheduleFingerTip();
  }

  // --- Scratching ---

  private touchStart(touch: Touch) {
    // Every field gets the start, even a row that the guide holds back; that limit lies in
    // `touchMove`.
    for (const field of [...this.rows, this.lucky]) field.touchStartEvent(touch);
    // In the two guided scratching steps the finger stays until the step ends; otherwise a touch
    // stops it.
    if (!isAtStep(luckyStep) && !isAtStep(firstRowStep)) this.stopFingerAction();
  }

  private touchMove(touch: Touch) {
    for (const field of [this.lucky, ...this.openRows()]) field.touchMoveEvent(touch);
  }

  /** The rows that the guide lets the player scratch. */
  private openRows() {
    // No row is open in the step of the lucky number. In that of the first row only row 0 is,
    // until it is uncovered; in other cases all rows are.
    if (isAtStep(luckyStep)) return [];
    return isAtStep(firstRowStep) && !this.rows[0]?.isScratchEnd ? this.rows.slice(0, 1) : this.rows;
  }

  private touchEnd() {
    // A row finished before the lucky number is not judged here; the loop below catches up on it.
    for (const row of this.rows) if (row.touchEndEvent() && this.lucky.isScratchEnd) this.reveal(row, 0.2);
    if (this.lucky.touchEndEvent()) {
      // Goes through all rows, as any of them may have been uncovered earlier; `actionScratchEnd`
      // ignores those still covered.
      for (const row of this.rows) this.reveal(row, 0.4);
      if (isGuided()) this.scheduleOnce(() => this.endGuideStep(luckyStep), 0.5);
    }
    if (!isGuided()) this.startScheduleFingerTip();
  }

  /**
   * Each row reports back once, so only the last to finish finds all rows ended and brings up the
   * button. While the guide runs, a finished row also ends its first-row step, and the idle hint
   * starts after the talk.
   */
  private reveal(row: ScratchCardItem, delay: number) {
    row.actionScratchEnd(this.card.luckNum, delay, () => {
      if (this.rows.every(({ isActionEnd }) => isActionEnd)) growIn(this.rewardButton);
      if (isGuided()) this.endGuideStep(firstRowStep, () => this.startScheduleFingerTip());
    });
  }

  private onClickBtnRewardBtn() {
    openView(ViewType.ScratchCardRewardView, diamondsWon(this.card));
  }

  // --- Hints ---

  /** Called by the guide when it shows a step in which the player scratches. */
  startGuideFinger(step: number) {
    if (step === luckyStep) this.hint.swipe(this.lucky.node);
    else this.pointAtCovered();
  }

  /** Ends a scratching step and shows the talk that follows it. */
  private endGuideStep(step: number, talkEnded?: () => void) {
    // Step 1 leads to the talk at 2, step 3 to the one at 4. The finger is stopped before the talk
    // appears.
    services.nextGuide?.(guide, step, () => {
      this.stopFingerAction();
      services.showGuide?.(guide, step + 1, talkEnded);
    });
  }

  /**
   * Clears the former timer first, so each call restarts the 4 seconds and no more than one hint
   * is pending.
   */
  private startScheduleFingerTip() {
    this.stopFingerAction();
    this.scheduleOnce(this.pointAtCovered, idleTime);
  }

  private stopFingerAction() {
    this.unschedule(this.pointAtCovered);
    this.hint.stop();
  }

  /**
   * An arrow field, so that `unschedule` finds the function that was scheduled. It picks the
   * topmost covered row, the lucky number only when all rows are uncovered, and nothing when that
   * is uncovered too.
   */
  private pointAtCovered = () => {
    const row = this.rows.find(({ isScratchEnd }) => !isScratchEnd);
    if (row) this.hint.swipe(row.numberList);
    else if (!this.lucky.isScratchEnd) this.hint.swipe(this.lucky.node);
  };
}
