/*
 * Shows the pass level and its points, and animates the way from an earlier pass to the present
 * one. `showSince` compares the earlier total with the current score and either sets the bar at
 * once or builds a list of steps, which `fill` plays one after another. Each frame goes through
 * `show`, so bar and label stay in step. Once the pass is in its final part, the level plate is
 * hidden and the bar counts towards the final box.
 */
import { Caption, colours, Dot } from "#core/kit/index.ts";
import { Component, type Label, Node, ProgressBar, Sprite, stopTweens, tween } from "#engine";
import {
  getBattlePassLvlBaseScore,
  getBattlePassLvlTotalScore,
  getBattlePassScore,
  getBattlePassTotalLvl,
  isBattlePassLvlFinal,
  smash,
  smashImages,
} from "../model/PetSmashProxy.ts";
import type { SeasonPass } from "../pass/wire.ts";

/**
 * The time for each step, so a rise that touches three levels runs for 3 × 0.5 = 1.5 seconds.
 */
const stepSeconds = 0.5;

/** The season pass on the main view: the level, and the points within it or within the final box. */
export class PassProgress extends Component {
  bar!: ProgressBar;
  private points!: Label;
  private level!: Label;
  private levelGroup!: Node;
  private tip!: Node;

  override render() {
    this.levelGroup = (
      <Sprite src="image/kit/level_plate" size={[64, 46]} x={-138}>
        <Caption
          name="PassLevel"
          ref={(label) => (this.level = label)}
          fontSize={28}
          outlineColor={colours.orangeEdge}
        />
      </Sprite>
    );
    this.tip = (
      <Node name="RewardTip" active={false} x={140} y={-42}>
        <Caption text="ui_online3" fontSize={22} outlineColor={colours.redEdge} />
        <Dot count x={28} y={66} />
      </Node>
    );
    return (
      <Node size={[350, 80]}>
        <ProgressBar
          ref={(bar) => (this.bar = bar)}
          track="image/kit/progress_track"
          bar="image/kit/progress_orange"
          size={[250, 38]}
        />
        <Caption
          name="PassPoints"
          ref={(label) => (this.points = label)}
          fontSize={24}
          outlineColor={colours.orangeEdge}
        />
        {this.levelGroup}
        <Sprite src={`${smashImages}image/main/pass`} fit={[68, 68]} x={140} />
        {this.tip}
      </Node>
    );
  }

  showTip() {
    this.tip.active = Boolean(smash.Data.battlePassDot);
  }

  /** Fills up from an earlier state of the pass to the present one, level by level. */
  showSince(earlier: SeasonPass) {
    // A fill still running from an earlier call would go on writing to the same bar and labels.
    stopTweens(this.bar.node);
    const [before, now] = [Number(earlier.totalScore), getBattlePassScore()];
    const last = getBattlePassTotalLvl(now);
    // Capped at the present level, so a pass that now stands lower never counts levels backwards.
    const first = Math.min(getBattlePassTotalLvl(before), last);
    // Both ends must lie in the last level. A rise that only now reaches it is still played level
    // by level, with the plate showing.
    const isFinal = first === last && isBattlePassLvlFinal(now);
    this.levelGroup.active = !isFinal;
    this.level.string = String(first);
    if (isFinal) {
      // The final box is animated only if the total and the box's count both rose and the box
      // wasn't already full; otherwise the present count is set at once.
      const { cnt, max } = smash.Data.battlePassNew.final;
      const old = earlier.final.cnt;
      if (before < now && old < cnt && old < max)
        this.fill([{ level: last, from: old, to: cnt, span: max }], stepSeconds);
      else this.show(cnt, max);
    } else if (before >= now) this.show(getBattlePassLvlTotalScore(last, now), getBattlePassLvlBaseScore(last));
    else {
      // Both end levels are included: from level 3 to level 5 makes 5 - 3 + 1 = 3 steps. The first
      // starts at the points already held in level 3, the others at 0.
      const steps = Array.from({ length: last - first + 1 }, (_, index) => ({
        level: first + index,
        from: index ? 0 : getBattlePassLvlTotalScore(first, before),
        to: getBattlePassLvlTotalScore(first + index),
        span: getBattlePassLvlBaseScore(first + index),
      }));
      this.fill(steps);
    }
  }

  private fill(steps: { level: number; from: number; to: number; span: number }[], delay = 0) {
    const counter = { value: 0 };
    const filling = tween(counter, this.bar).delay(delay);
    // Puts the bar at its starting point at once, so that it doesn't show an old value during the
    // delay.
    this.show(steps[0]!.from, steps[0]!.span);
    for (const { level, from, to, span } of steps) {
      filling
        .call(() => (this.level.string = String(level)))
        .set({ value: from })
        .to(stepSeconds, { value: to }, "linear", () => this.show(counter.value, span));
    }
    filling.start();
  }

  /**
   * A span of 0 gives an empty bar instead of a division by zero. Only the bar is capped: 130 of
   * 100 fills it, and the label still reads "130/100". Rounding down hides the fractions that the
   * tween passes through.
   */
  private show(value: number, span: number) {
    this.bar.progress = span ? Math.min(1, value / span) : 0;
    this.points.string = `${Math.floor(value)}/${span}`;
  }
}
