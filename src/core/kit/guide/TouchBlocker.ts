import { Component, type Node, type Vec2 } from "#engine";

/**
 * Takes all touches, but for those that begin on one node, if it was given one. When that has gone it takes none: nobody
 * could lift the cover any more.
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
