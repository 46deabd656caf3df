import { Component, type Node } from "#engine";

/** Scales its node down when it is wider than the room for it, such as a long word on a button. */
export class Fit extends Component {
  width = 0;

  override attach(node: Node) {
    super.attach(node);
    this.onBoxChanged();
  }

  override onBoxChanged() {
    const { node, width } = this;
    node.scale = node.width > width ? width / node.width : 1;
  }
}
