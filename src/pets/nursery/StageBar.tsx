/*
 * Shows growth as a filled bar cut up by divider sprites. The show method sets the fill and
 * rebuilds the dividers at once, while moveTo only slides the fill and then calls back, so the
 * dividers stay those of the last show.
 */
import { Name } from "#core/kit/index.ts";
import { pieceCount } from "#core/utils/numbers.ts";
import { Component, Node, ProgressBar, Sprite, stopTweens, tween } from "#engine";

const width = 440;

/** A child's way from young to grown, with one segment for each step. */
export class StageBar extends Component {
  private bar!: ProgressBar;
  private dividers!: Node;

  override render() {
    this.dividers = <Node name="Dividers" />;
    return (
      <Node>
        <ProgressBar
          ref={(bar) => (this.bar = bar)}
          name="Progress"
          track="image/kit/progress_track"
          bar="image/kit/progress_pink"
          size={[width, 36]}
        />
        {this.dividers}
        <Name text="ui_pets10" fontSize={28} x={-width / 2 - 40} />
        <Name text="ui_pets11" fontSize={28} x={width / 2 + 40} />
      </Node>
    );
  }

  show(done: number, total: number) {
    // A slide from moveTo that is still running would overwrite the fill set next, so it is
    // stopped first.
    stopTweens(this.bar.node);
    this.bar.progress = done / total;
    this.dividers.removeChildren();
    for (let step = 1; step < pieceCount(total); step++) {
      // With a total of 4, step 1 lands at (0.25 - 0.5) * 440 = -110, a quarter of the way along a
      // bar centred on 0.
      this.dividers.add(<Sprite src="image/pets/home/divider" size={[10, 40]} x={(step / total - 0.5) * width} />);
    }
  }

  moveTo(progress: number, done: () => void) {
    tween(this.bar, this.bar.node).to(0.3, { progress }).call(done).start();
  }
}
