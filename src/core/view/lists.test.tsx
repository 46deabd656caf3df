/*
 * Runs the list components on the engine's stage with a clock stepped by hand, and checks which
 * rows they show, where these lie and how often they are bound. Each test mounts a tree with
 * `show()`, whose `ref` callback hands out the component, then feeds it entries. Results are read
 * from the active rows in the order of their `itemID`. `ids()` and `edges()` share that order, so
 * an index found in one is valid in the other.
 */
import { afterEach, expect, it } from "vitest";
import { clock, Node, stage } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { BaseContent } from "./BaseContent.ts";
import { BaseItem } from "./BaseItem.ts";
import { BaseList } from "./BaseList.tsx";
import { ExBaseList } from "./ExBaseList.tsx";
import { List, ListItem } from "./List.ts";

interface Entry {
  id: number;
  height?: number;
}

/**
 * Counts how often a `Row` gets data, not how many rows are made. The tests share it, so one that
 * reads it sets it to zero first.
 */
let bound = 0;
class Row extends BaseItem<Entry> {
  override render() {
    return <Node size={[100, 100]} />;
  }
  /**
   * Rows are reused for other entries, so the height is written on each binding. Without the
   * fallback, a row could keep the height of its previous entry.
   */
  override onData() {
    bound++;
    this.node.height = this.data.height ?? 100;
  }
}

const entries = (count: number, height?: (id: number) => number): Entry[] =>
  Array.from({ length: count }, (_, id) => ({ id, height: height?.(id) }));
const frames = (count = 1) => {
  for (let i = 0; i < count; i++) clock.step(1000 / 60);
};
/**
 * Hidden rows are left out, and sorting by `itemID` makes the result independent of the order in
 * `items`.
 */
const shownIn = (list: { items: Node[] }) =>
  list.items
    .filter((node) => node.active)
    .map((node) => node.getComponent(Row)!)
    .sort((a, b) => a.itemID - b.itemID);
const ids = (list: { items: Node[] }) => shownIn(list).map((row) => row.data.id);
/** Upper edges of the rows below that of the view. */
const edges = (list: BaseList<Entry> | ExBaseList<Entry>) =>
  shownIn(list).map(({ node }) => 250 - list.getPositionInView(node).y - node.height / 2);

let list!: BaseList<Entry>;
let tall!: ExBaseList<Entry>;
const show = (tree: Node) => stage.root.add(tree);
afterEach(() => stage.root.removeChildren());

it("shows any part of a long list with a few rows, each entry once", () => {
  show(<BaseList item={Row} size={[300, 500]} bufferZone={500} ref={(made) => (list = made)} />);
  bound = 0;
  list.setDataProvider(entries(10_000));
  expect([list.items.length, bound]).toEqual([10, 10]);
  list.scrollToIndex(5000);
  frames();
  expect(list.getItemByIndex(5000)).toBeTruthy();
  // `edges()` measures from 250, half of the view's height of 500, so 0 means that the row's upper
  // edge lies on that of the view.
  expect(edges(list)[ids(list).indexOf(5000)]).toBe(0);
  list.scrollToIndex(9999);
  list.update(0.1);
  expect(ids(list)).toEqual(
    entries(10_000)
      .slice(-10)
      .map(({ id }) => id),
  );
  bound = 0;
  list.scrollView.scrollToOffset({ y: list.scrollView.offset.y - 620 });
  frames();
  // After moving 620 over rows of 100, just three of the ten rows have taken a new entry; the
  // others keep their binding.
  expect(bound).toBe(3);
});

it("keeps the scroll position on replaceAll, and resets it on setDataProvider", () => {
  show(<BaseList item={Row} size={[300, 500]} spacing={10} top={20} ref={(made) => (list = made)} />);
  list.setDataProvider(entries(50));
  // Index 3 lies at 20 + 3 × (100 + 10) = 350. Index 0 answers 0 and not 20, so that the top
  // margin is in sight too.
  expect([list.getOffsetOfIndex(0).y, list.getOffsetOfIndex(3).y]).toEqual([0, 350]);
  list.scrollToIndex(20);
  list.replaceAll(entries(60));
  // Entry 20 lies at 20 + 20 × 110 = 2220, and the longer data leaves the offset there.
  expect([list.scrollView.offset.y, ids(list).includes(20)]).toEqual([2220, true]);
  list.replaceAll(entries(10));
  expect(ids(list).at(-1)).toBe(9);
  list.refreshItem(9, { id: 77 });
  expect(ids(list).at(-1)).toBe(77);
  list.setDataProvider(entries(60));
  expect([list.scrollView.offset.y, ids(list)[0]]).toEqual([0, 0]);
  list.setDataProvider([]);
  expect(list.items).toEqual([]);
});

it.each([
  { name: "lines", isLines: true, size: [700, 400], length: 700, places: [-240, -110, -240, -350] },
  { name: "columns", isLines: false, size: [400, 700], length: 700, places: [110, 240, 350, 240] },
] as const)("fills a grid by $name", ({ isLines, size: [width, height], length, places }) => {
  class Cell extends BaseItem<Entry> {
    override render = () => <Node size={[220, 220]} />;
  }
  const shape = { layoutType: "grid", startAxisIsHorizontal: isLines, spacingX: 20, spacingY: 20 } as const;
  show(<BaseList item={Cell} size={[width, height]} {...shape} ref={(made) => (list = made)} />);
  list.setDataProvider(entries(7));
  // Three cells fill a line or a column: 3 × 220 + 2 × 20 = 700. Seven entries need three of
  // these, which measure 700 again. The fourth entry opens the second one, 240 further on: from
  // -110 to -350, or from 110 to 350.
  expect(isLines ? list.content.height : list.content.width).toBe(length);
  const [first, fourth] = [list.getItemByIndex(0)!, list.getItemByIndex(3)!];
  expect([first.x, first.y, fourth.x, fourth.y]).toEqual(places);
});

it("measures rows of their own heights", () => {
  show(<ExBaseList item={Row} size={[300, 500]} top={10} spacing={5} bottom={10} ref={(made) => (tall = made)} />);
  const heights = [100, 300, 50];
  tall.setDataProvider(entries(3, (id) => heights[id]!));
  // The gap is counted after the last row as well: 10 + 105 + 305 + 55 + 10 = 485.
  expect(tall.content.height).toBe(485);
  expect(edges(tall)).toEqual([10, 115, 420]);
  tall.setDataProvider(entries(30, () => 2000));
  expect(tall.items.length).toBe(4);
});

it("scrolls to any of ten thousand rows of varying height without measuring the others", () => {
  show(<ExBaseList item={Row} size={[300, 500]} ref={(made) => (tall = made)} />);
  bound = 0;
  tall.setDataProvider(entries(10_000, (id) => 60 + (id % 7) * 20));
  // So few bindings for ten thousand entries mean that nearly all heights are still unknown when
  // row 7001 is sought.
  expect(bound).toBeLessThan(60);
  tall.scrollToIndex(7001);
  expect(edges(tall)[ids(tall).indexOf(7001)]).toBeCloseTo(0);
  // Rows that come into sight from above are measured then; what is in sight stays where it is.
  const before = new Map(ids(tall).map((id, index) => [id, edges(tall)[index]!]));
  for (let i = 0; i < 100; i++) {
    tall.scrollView.scrollToOffset({ y: tall.scrollView.offset.y - 30 });
    frames();
    for (const [index, id] of ids(tall).entries()) {
      // After `i + 1` steps of 30, a row shown at the start must lie exactly that much lower, such
      // as 90 after the third step. A wrong guess for a row above would show here as a jump.
      if (before.has(id)) expect(edges(tall)[index]! - before.get(id)!).toBeCloseTo(30 * (i + 1));
    }
  }
});

it("hides the children that have no entry", () => {
  let content!: BaseContent<Entry>;
  show(<BaseContent item={Row} ref={(made) => (content = made)} />);
  content.setData(entries(5));
  content.setData(entries(3));
  const active = () => content.node.children.map((child) => child.active);
  // The two children left over from the five entries stay in the tree, inactive.
  expect(active()).toEqual([true, true, true, false, false]);
});

it("reports a selection by tap or code, once for each change", () => {
  class Choice extends ListItem<Entry> {
    override render = () => <Node size={[100, 100]} />;
  }
  const told: unknown[] = [];
  let choice!: List<Entry>;
  show(
    <List
      item={Choice}
      size={[100, 300]}
      x={300}
      y={300}
      onSelect={(row, index, before) => told.push([row?.data.id, index, before])}
      ref={(made) => (choice = made)}
    />,
  );
  choice.setDataProvider(entries(20));
  choice.selectedId = 2;
  choice.selectedId = 2;
  choice.selectedId = -1;
  const { x, y } = choice.getItemByListId(1)!.toWorld();
  touchStart(1, { x, y });
  touchEnd(1, { x, y });
  // Setting 2 a second time reports nothing. Index -1 stands for no selection: it comes without a
  // row, and it is the `before` of the tap that follows.
  expect(told).toEqual([
    [2, 2, -1],
    [undefined, -1, 2],
    [1, 1, -1],
  ]);
});
