import { Button, type Node, tween, use } from "#engine";
import { BaseItem } from "./BaseItem.ts";
import { BaseList } from "./BaseList.tsx";

/** A row of a `List`. */
export abstract class ListItem<Data = unknown> extends BaseItem<Data> {
  private _selected = false;

  get selected() {
    return this._selected;
  }
  set selected(value: boolean) {
    this._selected = value;
    this.onSelected();
  }

  /** Draws whether the row is selected. */
  onSelected() {}
}

/**
 * A recycling list of which one row can be selected, by a tap or by code. It is filled by `setDataProvider`, or by
 * `numItems` and an `onRender` that gives each row its data.
 */
export class List<Data = unknown> extends BaseList<Data> {
  declare item: new () => ListItem<Data>;
  onRender: ((row: ListItem<Data>, index: number) => void) | null = null;
  /** Called on every change of the selection, also by code; the row is null when none is selected or to be seen. */
  onSelect: ((row: ListItem<Data> | null, index: number, before: number) => void) | null = null;
  private _selectedId = -1;

  get numItems() {
    return this.listData.length;
  }
  set numItems(count: number) {
    this.replaceAll(new Array(count));
  }

  /** The index of the selected entry; -1 is none. */
  get selectedId() {
    return this._selectedId;
  }
  set selectedId(index: number) {
    const before = this._selectedId;
    if (index === before) return;
    this._selectedId = index;
    for (const node of this.items) {
      const row = this.rowOf(node);
      if (row.selected !== (row.itemID === index)) row.selected = row.itemID === index;
    }
    const node = this.getItemByListId(index);
    this.onSelect?.(node && this.rowOf(node), index, before);
  }

  getItemByListId(index: number) {
    return this.getItemByIndex(index);
  }

  scrollTo(index: number, seconds = 0) {
    this.scrollToIndex(index, seconds);
  }

  /** Shrinks a row and moves the next ones up; `done` then takes the entry out of the list. */
  aniDelItem(index: number, done: () => void) {
    const node = this.getItemByIndex(index);
    if (!node) return done();
    const next = this.items.filter((other) => this.rowOf(other).itemID > index);
    const places = next.map((other) => this.getItemByIndex(this.rowOf(other).itemID - 1)!.position);
    for (const [at, other] of next.entries()) tween(other).delay(0.15).to(0.15, places[at]!, "sineOut").start();
    tween(node).to(0.15, { scale: 0 }, "sineIn").delay(0.15).set({ scale: 1 }).call(done).start();
  }

  protected override rowOf(node: Node) {
    return super.rowOf(node) as ListItem<Data>;
  }

  protected override bind(node: Node, index: number) {
    const row = this.rowOf(node);
    if (this.onRender) {
      row.itemID = index;
      this.onRender(row, index);
    } else super.bind(node, index);
    row.selected = index === this._selectedId;
  }

  protected override make() {
    const node = super.make();
    const onClick = () => {
      this.selectedId = this.rowOf(node).itemID;
    };
    node.addComponent(use(Button, { onClick, pressedScale: 1, sound: null }));
    return node;
  }
}
