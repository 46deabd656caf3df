/*
 * Draws a progress bar and moves a boat along it; the bar itself holds the value, so the two share
 * one state.
 */
import { Component, clamp, type Node, ProgressBar, Sprite } from "#engine";

/** A progress bar with a sailing boat, from 0 to 1. */
export class BoatBar extends Component {
  private bar!: ProgressBar;
  private boat!: Node;

  override render() {
    return (
      <ProgressBar
        ref={(bar) => (this.bar = bar)}
        track="image/start/progress_track"
        bar="image/start/progress_fill"
        size={[600, 44]}
      >
        <Sprite ref={({ node }) => (this.boat = node)} src="image/start/progress_boat" y={34} />
      </ProgressBar>
    );
  }

  override onLoad() {
    // Runs the setter once, so the boat starts at the bar's initial value.
    this.progress = this.bar.progress;
  }

  get progress() {
    return this.bar.progress;
  }
  set progress(value: number) {
    this.bar.progress = value;
    // At a width of 600 the boat has 540 to travel: 0.25 puts it at -135, 1 at 270.
    this.boat.x = (clamp(value, 0, 1) - 0.5) * (this.node.width - 60);
  }
}
