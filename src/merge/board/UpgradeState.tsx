/*
 * Shows how far a producer is on its way to the next level, through one of two displays. `show`
 * takes its figures from `upgradeOf` and picks the progress bar while a step runs or once the
 * steps are done, and the row of hearts otherwise. No timer is kept here, so the countdown and the
 * bar move when `show` is called again. The refs in `render` fill the fields that `show` and
 * `setHeat` write to, so rendering has to come first.
 */
import { Caption, colours, Dot, Line } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { formatTime } from "#core/utils/times.ts";
import { Component, clamp, type Label, Node, ProgressBar, Skeleton, Sprite } from "#engine";
import { upgradeOf } from "../model/MergeProxy.ts";
import { upgradeSteps } from "../rules/items.ts";
import type { MergeProduce } from "../rules/types.ts";

const hearts = [0, 1, 2, 3];

/** A producer's way to its next level: the running step, or the hearts saved for the next one. */
export class UpgradeState extends Component {
  private eUpProgress!: ProgressBar;
  private eUpProgressTime!: Label;
  private eProgressDot!: Dot;
  private eHeatParent!: Node;
  private eHeatCnt!: Label;
  private readonly eHeat: Sprite[] = [];
  private readonly eHeatSkeleton: Skeleton[] = [];

  override render() {
    return (
      <Node>
        <ProgressBar
          name="eUpProgress"
          ref={(bar) => (this.eUpProgress = bar)}
          track="image/kit/progress_track"
          bar="image/kit/progress_green"
          size={[320, 36]}
          x={160}
        >
          <Caption
            name="eUpProgressTime"
            ref={(label) => (this.eUpProgressTime = label)}
            fontSize={22}
            outlineWidth={3}
          />
          <Dot ref={(dot) => (this.eProgressDot = dot)} x={154} y={14} scale={0.7} />
        </ProgressBar>
        <Node name="eHeatParent" ref={(node) => (this.eHeatParent = node)}>
          {hearts.map((index) => (
            <Sprite src="image/miniGames/merge/heart_empty" x={22 + index * 46}>
              <Sprite
                ref={(fill) => (this.eHeat[index] = fill)}
                src="image/miniGames/merge/heart"
                fillType="horizontal"
              />
              <Skeleton
                ref={(spine) => (this.eHeatSkeleton[index] = spine)}
                src="spine/merge/heart"
                animation="animation"
              />
            </Sprite>
          ))}
          <Line
            name="eHeatCnt"
            ref={(label) => (this.eHeatCnt = label)}
            anchor={[0, 0.5]}
            x={184}
            fontSize={24}
            color={colours.text}
          />
        </Node>
      </Node>
    );
  }

  show(produce: MergeProduce) {
    const { isRunning, stepsDone, secondsLeft, stepSeconds, heartPrice } = upgradeOf(produce);
    const isDone = stepsDone === upgradeSteps;
    const bar = this.eUpProgress;
    bar.node.active = isRunning || isDone;
    // The two displays exclude each other: the hearts are active exactly when the bar is not.
    this.eHeatParent.active = !bar.node.active;
    this.setHeat(heartPrice);
    bar.bar = isDone ? "image/kit/progress_orange" : "image/kit/progress_green";
    // The bar fills as the time runs out: with 30 of 120 seconds left it stands at 1 - 30 / 120 =
    // 0.75. Finished steps skip the division.
    bar.progress = isDone ? 1 : 1 - secondsLeft / stepSeconds;
    this.eProgressDot.count = isDone;
    // Rounding up keeps a begun second on display: 12.3 seconds left are formatted as 13, and zero
    // does not appear while time remains.
    this.eUpProgressTime.string = isDone
      ? i18n.t("guild40")
      : i18n.t("mergeDes185", { 1: formatTime(Math.ceil(secondsLeft) * 1000, true) });
  }

  private setHeat(price: number) {
    const ratio = LoginData.heart / price;
    // From a ratio of 1 on, the count and the partial fills give way to the animated hearts.
    this.eHeatCnt.node.active = ratio < 1;
    this.eHeatCnt.string = `（${formatNum(LoginData.heart)}/${formatNum(price)}）`;
    for (const index of hearts) {
      const fill = this.eHeat[index]!;
      fill.node.active = ratio < 1;
      // Each heart stands for a quarter of the price. With 125 of 200 saved, 0.625 * 4 = 2.5, so
      // the fills are 1, 1, 0.5 and 0.
      fill.fillRange = clamp(ratio * hearts.length - index, 0, 1);
      this.eHeatSkeleton[index]!.node.active = ratio >= 1;
    }
  }
}
