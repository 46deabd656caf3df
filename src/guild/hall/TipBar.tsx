import { Caption, colours, Fit } from "#core/kit/index.ts";
import { Component, clamp, fill, type Label, Node, ProgressBar, Sprite, stage, stopTweens, tween, use } from "#engine";

/** A progress bar with a tip below it that shows the number reached. Its origin is the bar's left end. */
export class TipBar extends Component {
  private bar!: ProgressBar;
  private tip!: Node;
  private body!: Node;
  private count!: Label;

  override render() {
    return (
      <Node size={[600, 30]} anchor={[0, 0.5]}>
        <ProgressBar
          ref={(bar) => (this.bar = bar)}
          track="image/kit/progress_track"
          bar="image/kit/progress_orange"
          margins={fill}
        />
        <Node name="Reached" ref={(node) => (this.tip = node)} order={1}>
          <Sprite ref={({ node }) => (this.body = node)} src="image/guild/bar_tip" anchor={[0.2, 1]} y={-8} />
          <Caption
            ref={(label) => (this.count = label)}
            y={-41}
            fontSize={24}
            outlineColor={colours.blueEdge}
            outlineWidth={3}
            components={[use(Fit, { width: 80 })]}
          />
        </Node>
      </Node>
    );
  }

  show(count: number, share: number) {
    const { bar, tip, body, node } = this;
    const progress = clamp(share, 0, 1);
    stopTweens(bar.node);
    tween(bar).to(0.3, { progress }, "expoOut").start();
    this.count.string = String(count);
    tip.x = node.width * progress + 2;
    // Near the right edge the tip opens to the left.
    const side = tip.toWorld().x > 0.75 * stage.width ? -1 : 1;
    body.scaleX = side;
    this.count.node.x = 30 * side;
  }
}
