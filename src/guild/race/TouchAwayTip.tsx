import { Bubble } from "#core/kit/index.ts";
import { Component, fill, Node, stopTweens, tween } from "#engine";

/** A bubble over a view that any touch beside it hides; the touch still reaches what lies below. */
export class TouchAwayTip extends Component {
  private bubble!: Bubble;

  override render() {
    return (
      <Node name="Tip" margins={fill} active={false}>
        <Node margins={fill} touch={{ start: () => this.hide(), swallow: false }} />
        <Bubble ref={(bubble) => (this.bubble = bubble)} />
      </Node>
    );
  }

  show(target: Node, content: Node) {
    const { node } = this.bubble;
    this.node.active = true;
    stopTweens(node);
    this.bubble.show(target, [content]);
    tween(node).set({ scale: 0 }).to(0.2, { scale: 1 }, "backOut").start();
  }

  hide() {
    this.node.active = false;
  }
}
