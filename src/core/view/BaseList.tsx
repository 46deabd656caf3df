import { clamp, type Node, type Vec2 } from "#engine";
import { RowList } from "./RowList.tsx";

/** Lengths along the scroll axis. */
interface Plan {
  /** Cells side by side in a line. */
  cells: number;
  /** From the beginning of one line to that of the next. */
  pitch: number;
  lines: number;
  /** The length of the viewport. */
  view: number;
}

/** What happens to rows that keep their entries: nothing, repositioning, or redrawing. */
type Renewal = "none" | "places" | "entries";

/**
 * A recycling list of rows of one size: `<BaseList item={MailItem} layoutType="vertical" spacing={10} …/>`, filled by
 * `setDataProvider`. Only the visible rows and a few around them exist; they are reused while the player scrolls. The
 * first row gives the size of all.
 */
export class BaseList<Data = unknown> extends RowList<Data> {
  /** Shown while the list has no entries. */
  emptyNode: Node | null = null;
  layoutType: "vertical" | "horizontal" | "grid" = "vertical";
  /** The gaps of a grid, across and down. */
  spacingX = 0;
  spacingY = 0;
  left = 0;
  right = 0;
  /** True fills a grid line by line and scrolls it up and down, false column by column and sideways. */
  startAxisIsHorizontal = true;
  /** Keeps the rows' drawing order sorted by index, for rows that overlap. */
  isSort = false;
  /** How far from the viewport's centre rows exist; 0 derives it from the viewport. */
  bufferZone = 0;
  private size: { width: number; height: number } | null = null;
  private firstLine = 0;
  private lastPlace: Vec2 = { x: 0, y: 0 };

  override onLoad() {
    this.scrollView.vertical = this.isUpright;
    this.scrollView.horizontal = !this.isUpright;
  }

  // --- Filling ---

  /** Shows a list from its beginning. */
  setDataProvider(list: Data[], isSort = this.isSort) {
    this.isSort = isSort;
    this.takeList(list);
    this.scrollView.scrollToOffset({ x: 0, y: 0 });
    this.fill("entries");
  }

  /** Replaces the list and keeps the scroll position. */
  replaceAll(list: Data[]) {
    this.takeList(list);
    this.fill("entries");
  }

  /** Shows the entries of a changed list in the same rows. */
  refreshItems(list: Data[], isSort = this.isSort) {
    this.isSort = isSort;
    if (list.length !== this.listData.length) return this.replaceAll(list);
    this.listData = list;
    for (const node of this.items) this.bind(node, this.rowOf(node).itemID);
  }

  /** Replaces one entry. */
  refreshItem(index: number, entry: Data) {
    this.listData[index] = entry;
    const node = this.getItemByIndex(index);
    if (node) this.bind(node, index);
  }

  private takeList(list: Data[]) {
    this.listData = list;
    if (this.emptyNode) this.emptyNode.active = list.length === 0;
    this.layOut();
  }

  // --- Scrolling ---

  /** The size of a row. */
  get itemSize() {
    if (!this.size) this.pool.push(this.make());
    return this.size!;
  }

  getOffsetOfIndex(index: number): Vec2 {
    const { pitch } = this.plan();
    if (index === 0) return { x: 0, y: 0 };
    return this.isUpright ? { x: 0, y: index * pitch + this.top } : { x: index * pitch + this.left, y: 0 };
  }

  scrollToIndex(index: number, seconds = 0) {
    this.scrollView.scrollToOffset(this.getOffsetOfIndex(index), seconds);
  }

  override getFirstShowItemIndex() {
    return this.layoutType === "vertical" ? super.getFirstShowItemIndex() : 0;
  }

  /** Rebinds the rows after scrolling; code that moves the content may call it directly. */
  override update(_seconds: number) {
    const { x, y } = this.content;
    if (x !== this.lastPlace.x || y !== this.lastPlace.y) this.fill("none");
  }

  override onBoxChanged() {
    if (this.items.length === 0) return;
    this.layOut();
    this.fill("places");
  }

  /** Whether the list scrolls up and down. */
  private get isUpright() {
    return this.layoutType === "grid" ? this.startAxisIsHorizontal : this.layoutType === "vertical";
  }

  private get gaps(): Vec2 {
    return this.layoutType === "grid" ? { x: this.spacingX, y: this.spacingY } : { x: this.spacing, y: this.spacing };
  }

  private plan(): Plan {
    const { isUpright, listData, node, gaps } = this;
    const { width, height } = this.itemSize;
    const across = isUpright
      ? Math.floor((node.width - this.left + gaps.x) / (width + gaps.x || 1))
      : Math.floor((node.height - this.top + gaps.y) / (height + gaps.y || 1));
    const cells = this.layoutType === "grid" ? Math.max(across, 1) : 1;
    const pitch = (isUpright ? height + gaps.y : width + gaps.x) || 1;
    return { cells, pitch, lines: Math.ceil(listData.length / cells), view: isUpright ? node.height : node.width };
  }

  /** Gives the content its size. */
  private layOut() {
    const { isUpright, content, node, gaps } = this;
    const { pitch, lines } = this.plan();
    content.anchorX = isUpright ? 0.5 : 0;
    content.anchorY = isUpright ? 1 : 0.5;
    const length = Math.max(lines * pitch - (isUpright ? gaps.y : gaps.x), 0);
    if (isUpright) content.resize(node.width, length + this.top + this.bottom);
    else content.resize(length + this.left + this.right, node.height);
  }

  /** Binds every row to the entry at its position. */
  private fill(renewal: Renewal) {
    const { listData, isUpright, content, bufferZone } = this;
    const { cells, pitch, lines, view } = this.plan();
    this.lastPlace = { x: content.x, y: content.y };
    const { x, y } = this.scrollView.offset;
    const first = Math.floor((isUpright ? y - this.top : x - this.left) / pitch);
    const inSight = Math.ceil(view / pitch) + 1;
    const held = Math.min(Math.max(Math.ceil((view + (bufferZone || view / 2 + pitch)) / pitch), inSight), lines);
    // The rows move no further than they must, and one line ahead if there is one to spare.
    const spare = clamp(Math.floor((held - inSight) / 2), 0, 1);
    const line = clamp(this.firstLine, first + inSight + spare - held, first - spare);
    this.firstLine = clamp(line, 0, lines - held);
    this.hold(Math.min(held * cells, listData.length));

    const count = this.items.length;
    const start = this.firstLine * cells;
    let moved = false;
    for (const [place, node] of this.items.entries()) {
      const { itemID } = this.rowOf(node);
      // Rows are assigned by index modulo their count, so scrolling one line rebinds only that line.
      const index = start + ((((place - start) % count) + count) % count);
      if (itemID === index && renewal === "none") continue;
      moved = true;
      node.active = index < listData.length;
      node.position = this.placeOf(node, index, cells);
      if (itemID === index && renewal === "places") continue;
      if (itemID >= 0) this.rowOf(node).stash();
      this.bind(node, index);
    }
    if (moved && this.isSort) content.sort((row) => (isUpright ? -row.y : -row.x));
  }

  private hold(count: number) {
    for (const node of this.items.splice(count)) this.release(node);
    while (this.items.length < count) this.items.push(this.content.add(this.take()));
  }

  private placeOf({ anchorX, anchorY }: Node, index: number, cells: number): Vec2 {
    const { isUpright, layoutType, left, top, gaps, content } = this;
    const { width, height } = this.itemSize;
    const line = Math.floor(index / cells);
    const cell = index % cells;
    const [column, row] = isUpright ? [cell, line] : [line, cell];
    const x = column * (width + gaps.x) + left + width * anchorX;
    const y = -(row * (height + gaps.y) + top + height * (1 - anchorY));
    if (layoutType === "vertical") return { x: 0, y };
    if (layoutType === "horizontal") return { x, y: 0 };
    const { box } = content;
    return { x: box.x + x, y: box.y + box.height + y };
  }

  protected override make() {
    const node = super.make();
    this.size ??= { width: node.width, height: node.height };
    return node;
  }
}
