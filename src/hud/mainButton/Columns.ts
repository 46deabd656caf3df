import { Component } from "#engine";

const width = 116;
const height = 128;

/** Sets entries one below the other, and where there is no more room in further columns towards the middle. */
export class Columns extends Component {
  side: "left" | "right" = "left";

  override onBoxChanged() {
    this.arrange();
  }

  override onChildrenChanged() {
    this.arrange();
  }

  private arrange() {
    const { node, side } = this;
    const { x, y, width: room, height: depth } = node.box;
    const lines = Math.max(1, Math.floor(depth / height));
    const shown = node.children.filter(({ active }) => active);
    for (const [index, child] of shown.entries()) {
      const across = width * (Math.floor(index / lines) + 0.5);
      const place = {
        x: side === "left" ? x + across : x + room - across,
        y: y + depth - height * ((index % lines) + 0.5),
      };
      child.position = place;
    }
  }
}
