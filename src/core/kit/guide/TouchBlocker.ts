import { Component, type Node, type Vec2 } from "#engine";

/**
 * Blocks all touches except those that begin on the target node, if there is one. Once the target is gone it blocks
 * nothing, or the player would be stuck.
 */
export class TouchBlocker extends Component {
  private target: Node | null = null;
  private isAll = false;

  override attach(node: Node) {
    super.attach(node);
    node.onTouch({ swallow: (place) => this.isAll || this.covers(place) });
  }

  private covers(place: Vec2) {
    const { target } = this;
    return !target || (target.activeInTree && !target.hit(place));
  }

  blockAll() {
    this.isAll = true;
  }

  setTarget(target: Node | null) {
    this.target = target;
    this.isAll = false;
  }
}
