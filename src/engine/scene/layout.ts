import { Component } from "./component.ts";
import type { Node } from "./node.ts";
import { Widget } from "./widget.ts";

type Side = "start" | "center" | "end";

interface Item {
  node: Node;
  width: number;
  height: number;
}

/**
 * Sets the children of its node in a row from left to right, in a column from top to bottom, or in a grid, line by line.
 *
 * It runs once before the next frame when a child was added, removed, resized or switched, and immediately on
 * `refresh`. Inactive children take no space; one with its own margins, such as a background, keeps them. A node may
 * have both a row and a column layout, so that its picture follows its text in both directions.
 */
export class Layout extends Component {
  type: "row" | "column" | "grid" = "row";
  paddingLeft = 0;
  paddingRight = 0;
  paddingTop = 0;
  paddingBottom = 0;
  spacingX = 0;
  spacingY = 0;
  /** From right to left, or a column from bottom to top. */
  reverse = false;
  /**
   * Whether the node takes the length of its children; a grid takes their height. Across a row or column it takes the
   * size of the largest child if it was given none.
   */
  fit = true;
  /** Aligns the children in a node that is longer than they are, and each line in a grid. */
  justify: Side = "start";
  /** Aligns them across the row or column; null leaves them where they are. */
  align: Side | null = null;
  /** Cells in a line of the grid; 0 takes as many as the node's width holds. */
  columns = 0;
  /** Whether the children's scale counts towards their size. */
  useScale = false;
  private isLaying = false;
  private isThin = false;
  private last = "";

  /** Both spacings at once. */
  get spacing() {
    return this.spacingX;
  }
  set spacing(value: number) {
    this.spacingX = value;
    this.spacingY = value;
  }

  /** All four paddings at once. */
  get padding() {
    return this.paddingLeft;
  }
  set padding(value: number) {
    this.paddingLeft = value;
    this.paddingRight = value;
    this.paddingTop = value;
    this.paddingBottom = value;
  }

  override attach(node: Node) {
    this.isThin = (this.type === "row" ? node.height : node.width) === 0;
    super.attach(node);
  }

  override onEnable() {
    running.add(this);
    this.onChildrenChanged();
  }

  override onDisable() {
    running.delete(this);
  }

  override onBoxChanged() {
    this.onChildrenChanged();
  }

  override onChildrenChanged() {
    if (!this.isLaying) this.last = "";
  }

  /** Lays out if anything has changed since the last time. Returns whether it did. */
  settle(): boolean {
    if (this.state() === this.last) return false;
    this.refresh();
    return true;
  }

  /** Lays the children out now; those that are layouts themselves come first. */
  refresh() {
    for (const { components } of this.node.children) {
      for (const component of components) if (component instanceof Layout) component.settle();
    }
    this.isLaying = true;
    const items = this.items();
    if (this.type === "grid") this.layGrid(items);
    else this.layLine(items, this.type === "row");
    this.isLaying = false;
    this.last = this.state();
  }

  /** The inputs that can change without a notification. */
  private state() {
    const { paddingLeft, paddingRight, paddingTop, paddingBottom, spacingX, spacingY } = this;
    const own = `${paddingLeft} ${paddingRight} ${paddingTop} ${paddingBottom} ${spacingX} ${spacingY}`;
    return this.useScale
      ? this.node.children.reduce((sum, { scaleX, scaleY }) => `${sum} ${scaleX} ${scaleY}`, own)
      : own;
  }

  private items(): Item[] {
    const items: Item[] = [];
    for (const node of this.node.children) {
      if (!node.active || node.getComponent(Widget)) continue;
      const { width, height, scaleX, scaleY } = node;
      if (this.useScale) items.push({ node, width: width * Math.abs(scaleX), height: height * Math.abs(scaleY) });
      else items.push({ node, width, height });
    }
    return items;
  }

  private layLine(items: Item[], isRow: boolean) {
    const { node, justify, align, reverse, fit } = this;
    const [before, after] = isRow ? [this.paddingLeft, this.paddingRight] : [this.paddingTop, this.paddingBottom];
    const gap = isRow ? this.spacingX : this.spacingY;
    const length = items.reduce((sum, item) => sum + (isRow ? item.width : item.height), 0) + gap * (items.length - 1);
    const used = before + Math.max(length, 0) + after;
    if (fit) {
      const across = this.isThin && !this.hasOther ? this.widest(items, isRow) : isRow ? node.height : node.width;
      node.resize(isRow ? used : across, isRow ? across : used);
    }
    const free = (isRow ? node.width : node.height) - used;
    let at = before + free * share(justify, reverse);
    for (const item of reverse ? items.reverse() : items) {
      if (isRow) {
        this.putAcross(item, at);
        if (align)
          this.putDown(item, this.middle(item.height, this.paddingTop, this.paddingBottom, node.height, align));
      } else {
        this.putDown(item, at);
        if (align)
          this.putAcross(item, this.middle(item.width, this.paddingLeft, this.paddingRight, node.width, align));
      }
      at += (isRow ? item.width : item.height) + gap;
    }
  }

  private widest(items: Item[], isRow: boolean) {
    const largest = Math.max(0, ...items.map((item) => (isRow ? item.height : item.width)));
    return largest + (isRow ? this.paddingTop + this.paddingBottom : this.paddingLeft + this.paddingRight);
  }

  /** Whether another layout handles the other direction. */
  private get hasOther() {
    return this.node.components.some((other) => other instanceof Layout && other.type !== this.type);
  }

  private layGrid(items: Item[]) {
    const { node, justify, reverse, spacingX, spacingY, paddingLeft, paddingRight, paddingTop, paddingBottom } = this;
    const width = Math.max(0, ...items.map((item) => item.width));
    const height = Math.max(0, ...items.map((item) => item.height));
    const room = node.width - paddingLeft - paddingRight;
    const count = this.columns || Math.max(1, Math.floor((room + spacingX) / (width + spacingX || 1) + 1e-6));
    const lines = Math.ceil(items.length / count);
    const lengthOf = (cells: number) => cells * (width + spacingX) - spacingX;
    if (this.fit) {
      const high = paddingTop + Math.max(lines * (height + spacingY) - spacingY, 0) + paddingBottom;
      const long = paddingLeft + Math.max(lengthOf(this.columns), 0) + paddingRight;
      node.resize(this.columns ? long : node.width, high);
    }
    items.forEach((item, index) => {
      const line = Math.floor(index / count);
      const cells = Math.min(count, items.length - line * count);
      const cell = reverse ? cells - 1 - (index % count) : index % count;
      const free = node.width - paddingLeft - paddingRight - lengthOf(cells);
      const left = paddingLeft + free * share(justify, reverse) + cell * (width + spacingX);
      this.putAcross(item, left + (width - item.width) / 2);
      this.putDown(item, paddingTop + line * (height + spacingY) + (height - item.height) / 2);
    });
  }

  private middle(length: number, before: number, after: number, room: number, side: Side) {
    return before + (room - before - after - length) * share(side, false);
  }

  /** Places an item's left edge at this distance from the node's. */
  private putAcross({ node: { anchorX, scaleX }, node, width }: Item, left: number) {
    const mirrored = this.useScale && scaleX < 0;
    node.x = this.node.box.x + left + width * (mirrored ? 1 - anchorX : anchorX);
  }

  private putDown({ node: { anchorY, scaleY }, node, height }: Item, top: number) {
    const mirrored = this.useScale && scaleY < 0;
    const { y, height: room } = this.node.box;
    node.y = y + room - top - height * (mirrored ? anchorY : 1 - anchorY);
  }
}

/** The fraction of the free space that comes before content with this alignment. */
function share(side: Side, reverse: boolean) {
  if (side === "center") return 0.5;
  return (side === "end") === reverse ? 0 : 1;
}

const running = new Set<Layout>();

/** Lays out what has changed in this frame. A layout that resizes its node may change the one around it. */
export function runLayouts() {
  for (let round = 0, changed = true; changed && round < 10; round++) {
    changed = false;
    for (const layout of [...running]) if (layout.isRunning && layout.settle()) changed = true;
  }
}
