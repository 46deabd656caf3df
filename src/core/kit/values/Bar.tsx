/*
 * Draws a progress bar whose fill and label move together towards a goal. Setting `value` stores
 * the goal and either draws it directly or starts a tween from the number now displayed. Both ways
 * end in `show`, which writes the fill and the label and remembers what is displayed.
 */
import { Component, clamp, type Label, ProgressBar, stopTweens, tween } from "#engine";
import { colours } from "../../utils/colours.ts";
import { formatNum } from "../../utils/numbers.ts";
import { Caption } from "./labels.tsx";

const edges = {
  green: colours.greenEdge,
  orange: colours.orangeEdge,
  blue: colours.blueEdge,
  pink: colours.pinkEdge,
};

/** A progress bar with its numbers: `<Bar max={10} value={3} size={[320, 36]} />`. It animates when they change. */
export class Bar extends Component {
  /**
   * Set it before `value`, because `show` reads it while drawing.
   */
  max = 1;
  /** How long it takes to move to a new value. */
  seconds = 0.5;
  /** Formats the label; by default 3/10. */
  format: (value: number, max: number) => string = (value, max) => `${formatNum(value)}/${formatNum(max)}`;
  private bar!: ProgressBar;
  private words!: Label;
  /**
   * The number on display, which lags behind `goal` during a move; null until the first `show`.
   */
  private shown: number | null = null;
  private goal = 0;

  override render() {
    return (
      <ProgressBar
        ref={(bar) => (this.bar = bar)}
        track="image/kit/progress_track"
        bar="image/kit/progress_green"
        size={[320, 36]}
      >
        <Caption ref={(label) => (this.words = label)} fontSize={24} y={1} outlineColor={edges.green} />
      </ProgressBar>
    );
  }

  override onLoad() {
    this.show(this.goal);
  }

  set colour(colour: keyof typeof edges) {
    this.bar.bar = `image/kit/progress_${colour}`;
    this.words.outlineColor = edges[colour];
  }

  get value() {
    return this.goal;
  }
  set value(value: number) {
    this.goal = value;
    if (this.shown === null || !this.isRunning) this.show(value);
    else this.move(this.shown, value);
  }

  /** Shows a value at once. */
  jumpTo(value: number) {
    // A move still under way would overwrite the jump at its next step.
    stopTweens(this.node);
    this.goal = value;
    this.show(value);
  }

  private move(from: number, to: number) {
    const counter = { value: from };
    stopTweens(this.node);
    // The counter is tied to the node, so that `stopTweens` on the node ends this tween too.
    tween(counter, this.node)
      .to(this.seconds, { value: to }, "quadOut", () => this.show(counter.value))
      .start();
  }

  private show(value: number) {
    this.shown = value;
    // A `max` of 0 divides by 1 instead; 12 of 10 fills the bar, though the label still says 12.
    this.bar.progress = clamp(value / (this.max || 1), 0, 1);
    // Numbers on the way are rounded down, but the goal stays exact: moving to 3.5 passes 3 and
    // ends with 3.5.
    this.words.string = this.format(value === this.goal ? value : Math.floor(value), this.max);
  }
}
