import { Component, guard, instantiate, Node, ScrollView, type Vec2 } from "#engine";
import type { BaseItem } from "./BaseItem.ts";

/** The base of the recycling lists: a scroll view and a pool of rows. */
export abstract class RowList<Data> extends Component {
  /** The class of the rows. */
  item!: new () => BaseItem<Data>;
  /** The gap between the rows. */
  spacing = 0;
  top = 0;
  bottom = 0;
  listData: Data[] = [];
  /** The rows that show entries. */
  items: Node[] = [];
  scrollView!: ScrollView;
  content!: Node;
  protected pool: Node[] = [];
  private rows = new Map<Node, BaseItem<Data>>();

  override render() {
    return (
      <ScrollView ref={(view) => (this.scrollView = view)}>
        <Node name="content" anchor={[0.5, 1]} ref={(node) => (this.content = node)} />
      </ScrollView>
    );
  }

  /** The row that shows an entry, if there is one. */
  getItemByIndex(index: number): Node | null {
    return this.items.find((node) => node.active && this.rowOf(node).itemID === index) ?? null;
  }

  /** The child index of the first row that lies wholly below the viewport's upper edge. */
  getFirstShowItemIndex(): number {
    const { y, height } = this.node.box;
    const edge = y + height - this.content.y + 0.5;
    const found = this.content.children.findIndex((row) => row.y + row.height * (1 - row.anchorY) < edge);
    return Math.max(found, 0);
  }

  /** A node's anchor point, seen from that of the view. */
  getPositionInView(node: Node): Vec2 {
    return this.node.toLocal(node.toWorld());
  }

  override end() {
    super.end();
    for (const node of this.pool) node.destroy();
  }

  protected rowOf(node: Node) {
    return this.rows.get(node)!;
  }

  /** A row from the pool, or a new one. */
  protected take(): Node {
    const node = this.pool.pop() ?? this.make();
    node.active = true;
    return node;
  }

  protected make(): Node {
    const row = instantiate(this.item);
    this.rows.set(row.node, row);
    return row.node;
  }

  protected release(node: Node) {
    const row = this.rowOf(node);
    row.stash();
    row.itemID = -1;
    node.detach();
    this.pool.push(node);
  }

  /** Binds a row to an entry. An error in one row does not stop the others. */
  protected bind(node: Node, index: number) {
    const row = this.rowOf(node);
    row.itemID = index;
    if (index >= this.listData.length) return;
    guard(() => {
      row.data = this.listData[index]!;
    });
  }
}
