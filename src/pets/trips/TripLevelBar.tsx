/*
 * Lets a progress bar run towards the experience of a party. The owner sets `thresholds` and
 * `target`, and `update` moves `shown` closer at a steady pace, then derives the level and the
 * fill from it.
 */
import { Caption, colours } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { Component, clamp, type Label, ProgressBar } from "#engine";

/**
 * A change of 300 experience takes 2.5 seconds.
 */
const expPerSecond = 120;

/** The party's trip level. The bar runs to the party's experience, through every level on the way. */
export class TripLevelBar extends Component {
  /** The experience that the levels need, from level 1 up. */
  thresholds: number[] = [];
  target = 0;
  private shown = 0;
  private bar!: ProgressBar;
  private level!: Label;

  override render() {
    return (
      <ProgressBar
        ref={(bar) => (this.bar = bar)}
        track="image/kit/progress_track"
        bar="image/kit/progress_orange"
        size={[400, 40]}
      >
        <Caption
          name="Level"
          ref={(label) => (this.level = label)}
          fontSize={26}
          outlineColor={colours.orangeEdge}
          y={1}
        />
      </ProgressBar>
    );
  }

  override update(seconds: number) {
    const { thresholds } = this;
    const step = expPerSecond * seconds;
    // Moves up or down by one step at most, so it never overshoots. The goal is capped at the last
    // threshold, or 0 without thresholds.
    this.shown += clamp(Math.min(this.target, thresholds.at(-1) ?? 0) - this.shown, -step, step);
    const level = thresholds.filter((exp) => exp <= this.shown).length;
    // With thresholds 0, 100 and 300, 150 shown is level 2, filled to 50 / 200 = 0.25. At the top
    // level there is no next threshold, and the bar is full.
    const [from = 0, to] = [thresholds[level - 1], thresholds[level]];
    this.bar.progress = to === undefined ? 1 : (this.shown - from) / (to - from);
    this.level.string = i18n.t("ui_pets39", { 1: level });
  }
}
