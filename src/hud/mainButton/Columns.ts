import { Component, clamp } from "#engine";

const cell = { width: 116, height: 130 };
/** In a column captions need more room below them than in a corner. */
const lineHeight = 136;
/** Columns leave room to the town, down to a scale at which captions are still readable. */
const [smallest, largest] = [0.78, 0.88];
/** Keeps long captions off the edge of the screen. */
const inset = 14;

/**
 * Stacks its children from the upper corner of a box down. When they do not fit they shrink, and then go on in further
 * columns towards the middle. Its node sits in that corner, and the parent is the box.
 */
export class Columns extends Component {
  side: "left" | "right" = "left";
  /** So many of its last children stand at the lower end of the box. */
  atEnd = 0;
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
    const scale = clamp(height / (shown.length * lineHeight), smallest, largest);
    const lines = Math.max(2, Math.floor(height / (lineHeight * scale) + 0.01));
    const inwards = side === "left" ? 1 : -1;
    const end = node.children.slice(node.children.length - this.atEnd);
    const room = Math.max(0, lines - shown.length);
    node.scale = scale;
    node.position = { x: side === "left" ? x + inset : x + width - inset, y: y + height };
    for (const [index, child] of shown.entries()) {
      // Further columns leave their first line to the row under the resource bar.
      const rest = index - lines;
      const [column, next] = rest < 0 ? [0, index] : [1 + Math.floor(rest / (lines - 1)), 1 + (rest % (lines - 1))];
      const line = next + (end.includes(child) ? room : 0);
      child.position = { x: inwards * cell.width * (column + 0.5), y: -lineHeight * (line + 0.5) };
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
