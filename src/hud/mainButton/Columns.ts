import { Component, clamp } from "#engine";

const cell = { width: 116, height: 130 };
/** At this scale captions are still readable. */
const smallest = 0.78;
/** Keeps long captions off the edge of the screen. */
const inset = 14;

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
    const lines = Math.max(2, Math.floor(height / (cell.height * scale) + 0.01));
    const inwards = side === "left" ? 1 : -1;
    node.scale = scale;
    node.position = { x: side === "left" ? x + inset : x + width - inset, y: y + height };
    for (const [index, child] of shown.entries()) {
      // Further columns leave their first line to the row under the resource bar.
      const rest = index - lines;
      const [column, line] = rest < 0 ? [0, index] : [1 + Math.floor(rest / (lines - 1)), 1 + (rest % (lines - 1))];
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
