import { Component, clamp } from "#engine";

const cell = { width: 116, height: 130 };
/** At this scale captions are still readable. */
const smallest = 0.78;

/**
 * Stacks its children from the upper corner of a box down. When they do not fit they shrink, and then go on in further
 * columns towards the middle. Its node sits in that corner, and the parent is the box.
 */
export class Columns extends Component {
  side: "left" | "right" = "left";
  /** The height of the box at the last arrangement; null when the children have changed since. */
  private arrangedFor: number | null = null;

  override onChildrenChanged() {
    this.arrangedFor = null;
  }

  override lateUpdate() {
    const { node, side } = this;
    const { x, y, width, height } = node.parent!.box;
    if (this.arrangedFor === height) return;
    const shown = node.children.filter(({ active }) => active);
    const scale = clamp(height / (shown.length * cell.height), smallest, 1);
    const lines = Math.max(1, Math.floor(height / (cell.height * scale) + 0.01));
    const inwards = side === "left" ? 1 : -1;
    node.scale = scale;
    node.position = { x: side === "left" ? x : x + width, y: y + height };
    for (const [index, child] of shown.entries()) {
      const [column, line] = [Math.floor(index / lines), index % lines];
      child.position = { x: inwards * cell.width * (column + 0.5), y: -cell.height * (line + 0.5) };
    }
    this.arrangedFor = height;
  }
}

/** Fills a lower corner, two children to a row, from the corner inwards and upwards. */
export class Corner extends Component {
  side: "left" | "right" = "left";

  override onChildrenChanged() {
    const inwards = this.side === "left" ? 1 : -1;
    for (const [index, child] of this.node.children.filter(({ active }) => active).entries()) {
      const [column, line] = [index % 2, Math.floor(index / 2)];
      child.position = { x: inwards * cell.width * (column + 0.5), y: cell.height * (line + 0.5) };
    }
  }
}
