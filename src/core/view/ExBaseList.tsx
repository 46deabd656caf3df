import { clamp, Layout, type Node, type Vec2 } from "#engine";
import { RowList } from "./RowList.tsx";

/** This many entries are measured when a list is set; the others are assumed to have their average height. */
const measuredAtOnce = 40;

/**
 * A column of rows that each have their own height, which `onData` may set: `<ExBaseList item={TaskItem} spacing={8} …/>`.
 *
 * Only rows in sight exist, with some around them. Measuring further rows never shifts the visible ones.
 */
export class ExBaseList<Data = unknown> extends RowList<Data> {
  private heights: (number | undefined)[] = [];
  /** The sum and the number of the measured heights. */
  private sum = 0;
  private known = 0;
  private isCounted = false;
  /** How far below the content's upper edge each entry begins, and where the next one after the last would. */
  private starts: number[] = [];
  private shownOffset = 0;

  /** Shows a list from its beginning. */
  setDataProvider(list: Data[]) {
    this.scrollView.scrollToOffset({ y: 0 });
    this.replace(list);
  }

  /** Replaces the list and keeps the scroll position. */
  replaceAll(list: Data[]) {
    const { offset } = this.scrollView;
    this.replace(list);
    this.scrollToOffset(offset);
  }

  /** Replaces the entry with the same `id`, if it has a row now. */
  refreshItem(entry: Data & { id: unknown }) {
    const node = this.items.find((node) => (this.rowOf(node).data as { id?: unknown }).id === entry.id);
    if (!node) return;
    const index = this.rowOf(node).itemID;
    this.listData[index] = entry;
    this.show(node, index);
    this.fill();
  }

  private replace(list: Data[]) {
    this.listData = list;
    this.heights = new Array(list.length);
    this.sum = 0;
    this.known = 0;
    this.isCounted = false;
    for (const node of this.items.splice(0)) this.release(node);
    this.count();
    this.fill();
    if (this.known < Math.min(list.length, measuredAtOnce)) this.measureMore();
  }

  private measureMore() {
    const spare = this.content.add(this.take());
    for (const index of this.heights.slice(0, measuredAtOnce).keys()) {
      if (this.heights[index] === undefined) this.show(spare, index);
    }
    this.release(spare);
    this.fill();
  }

  // --- Scrolling ---

  getOffsetOfIndex(index: number): Vec2 {
    return { x: 0, y: index === 0 ? 0 : (this.starts[Math.min(index, this.listData.length - 1)] ?? 0) };
  }

  /** Shows an entry at the view's upper edge. */
  scrollToIndex(index: number) {
    this.scrollToOffset(this.getOffsetOfIndex(index));
    // The first scroll measured more rows, which may have moved the entry.
    this.scrollToOffset(this.getOffsetOfIndex(index));
  }

  scrollToOffset({ y }: Vec2) {
    this.scrollView.scrollToOffset({ y });
    this.fill();
  }

  /** Lays the rows out again after scrolling, or when one has changed its height. */
  override update(_seconds: number) {
    const isOther = (node: Node) => node.height !== this.heights[this.rowOf(node).itemID];
    if (this.scrollView.offset.y !== this.shownOffset || this.items.some(isOther)) this.fill();
  }

  override onBoxChanged() {
    if (this.items.length) this.fill();
  }

  /** Binds rows to the entries around the view and stacks them. */
  private fill() {
    const { content, scrollView, node, items } = this;
    for (const row of items) this.learn(row);
    const offset = scrollView.offset.y;
    const top = this.entryAt(offset);
    const into = offset - this.starts[top]!;
    // A row may turn out shorter than estimated, and leave room for one more.
    do this.count();
    while (this.holdRows(this.starts[top]! + into));
    for (const row of items) {
      row.position = { x: 0, y: -this.starts[this.rowOf(row).itemID]! - row.height * (1 - row.anchorY) };
    }
    content.resize(node.width, this.starts[this.listData.length]! + this.bottom);
    const moved = this.starts[top]! + into - offset;
    if (moved) scrollView.shift({ y: moved });
    this.shownOffset = scrollView.offset.y;
  }

  /** Records a row's current height. */
  private learn(row: Node) {
    const { itemID } = this.rowOf(row);
    const before = this.heights[itemID];
    if (row.height === before) return;
    this.heights[itemID] = row.height;
    this.sum += row.height - (before ?? 0);
    if (before === undefined) this.known++;
    this.isCounted = false;
  }

  /** Adds up the heights, if one has changed. */
  private count() {
    if (this.isCounted) return;
    this.isCounted = true;
    const usual = this.known ? this.sum / this.known : this.usualHeight;
    const { heights, spacing, starts } = this;
    starts.length = heights.length + 1;
    starts[0] = this.top;
    for (let index = 0; index < heights.length; index++) {
      starts[index + 1] = starts[index]! + (heights[index] ?? usual) + spacing;
    }
  }

  /** The estimated height of a row that was never measured. */
  private get usualHeight() {
    if (this.pool.length === 0) this.pool.push(this.make());
    return this.pool[0]!.height || 100;
  }

  /** Keeps rows for two view heights of entries. Returns whether a measured height has changed. */
  private holdRows(offset: number) {
    const { items, node, listData, starts, content } = this;
    const end = starts[listData.length]!;
    const from = clamp(offset - node.height / 2, 0, Math.max(end - node.height * 2, 0));
    const first = Math.min(this.entryAt(from), Math.max(listData.length - 4, 0));
    const last = Math.min(Math.max(this.entryAt(from + node.height * 2), first + 3), listData.length - 1);
    const idle = items.filter((row) => this.rowOf(row).itemID < first || this.rowOf(row).itemID > last);
    const shown = new Set(items.map((row) => this.rowOf(row).itemID));
    for (let index = first; index <= last; index++) {
      if (shown.has(index)) continue;
      let row = idle.pop();
      if (row) this.rowOf(row).stash();
      else items.push((row = content.add(this.take())));
      this.show(row, index);
    }
    for (const row of idle) {
      items.splice(items.indexOf(row), 1);
      this.release(row);
    }
    items.sort((a, b) => this.rowOf(a).itemID - this.rowOf(b).itemID);
    content.sort((row) => this.rowOf(row).itemID);
    return !this.isCounted;
  }

  private entryAt(offset: number) {
    let [low, high] = [0, this.listData.length];
    while (low + 1 < high) {
      const middle = (low + high) >> 1;
      if (this.starts[middle]! <= offset) low = middle;
      else high = middle;
    }
    return low;
  }

  /** Binds a row to an entry and measures it. */
  private show(row: Node, index: number) {
    this.bind(row, index);
    for (const component of row.components) if (component instanceof Layout) component.settle();
    this.learn(row);
  }
}
