/*
 * Shows the waiting reward boxes and the customers' orders in one horizontally scrolling strip. A
 * redraw reads both from mergeData, but leaves the customers untouched while the owner's leaving
 * count is above 0. Order rows are created when needed and then reused, so a row's place says
 * nothing lasting about its order, and lookups go by order id.
 */
import { Dot } from "#core/kit/index.ts";
import { Button, Component, Layout, Node, ScrollView, Sprite, tween, use, type Vec2 } from "#engine";
import { itemPicture } from "../model/MergeProxy.ts";
import { mergeData } from "../model/mergeData.ts";
import { servingKeys, sortOrders } from "../rules/items.ts";
import type { MergeOrder } from "../rules/types.ts";
import { MergeOrderItem } from "./MergeOrderItem.tsx";

/** Leaves room for the customers' ears. */
const stripHeight = 216;

/** The strip above the board: the waiting reward boxes, then the customers. */
export class OrderStrip extends Component {
  /** Gets the box's place on the stage. */
  onBox: (from: Vec2) => void = () => {};
  /** While customers walk off, the rows stay as they are. */
  leaving = 0;
  private orderScroll!: ScrollView;
  private orderList!: Layout;
  private rewardBoxNode!: Sprite;
  private rewardBox!: Sprite;
  private count!: Dot;
  private readonly rows: MergeOrderItem[] = [];
  /**
   * The ids that were ready at the last drawing, undefined before the first.
   */
  private ready?: Set<number>;

  override render() {
    const open = use(Button, { onClick: () => this.onBox(this.rewardBox.node.toWorld()) });
    return (
      <Node>
        <ScrollView
          name="orderScroll"
          ref={(scroll) => (this.orderScroll = scroll)}
          size={[750, stripHeight]}
          horizontal
          vertical={false}
        >
          <Layout type="row" spacing={8} align="center" height={stripHeight} paddingLeft={10}>
            <Node size={[124, 190]}>
              <Sprite
                name="rewardBoxNode"
                ref={(box) => (this.rewardBoxNode = box)}
                src="image/kit/tile_orange"
                size={[112, 112]}
                y={-36}
                components={[open]}
              >
                <Sprite ref={(box) => (this.rewardBox = box)} fit={[80, 80]} y={2} />
                <Dot name="cntNode" ref={(dot) => (this.count = dot)} x={42} y={46} />
              </Sprite>
            </Node>
            <Layout
              name="orderList"
              ref={(list) => (this.orderList = list)}
              type="row"
              spacing={8}
              align="center"
              height={stripHeight}
            />
          </Layout>
        </ScrollView>
      </Node>
    );
  }

  /** It runs to the edges of the screen. */
  set shownWidth(width: number) {
    this.orderScroll.node.width = width;
  }

  override onLoad() {
    // Two endless tweens share the node, one for its angle and one for its scale. Both cycles last
    // 2 seconds, so sway and swell stay in step.
    const { node } = this.rewardBox;
    tween(node)
      .to(0.5, { angle: 8 }, "sineIn")
      .to(0.5, { angle: 0 }, "sineOut")
      .to(0.5, { angle: -8 }, "sineIn")
      .to(0.5, { angle: 0 }, "sineOut")
      .repeat()
      .start();
    tween(node).to(0.8, { scale: 1.2 }, "sineIn").to(0.2, { scale: 1 }, "sineOut").delay(1).repeat().start();
  }

  redraw() {
    this.initRewardBoxes();
    if (this.leaving === 0) this.initOrderList();
  }

  private initOrderList() {
    const orders = sortOrders(mergeData);
    // The loop ends because adding a row runs its ref, which pushes it into rows. Rows are never
    // removed, and spare ones are hidden below.
    while (this.rows.length < orders.length)
      this.orderList.node.add(<MergeOrderItem ref={(row) => this.rows.push(row)} />);
    for (const [index, row] of this.rows.entries()) {
      const order = orders[index];
      row.node.active = order !== undefined;
      if (order) row.data = order;
    }
    this.showReady(orders);
  }

  /** An order that has just become ready has moved to the front, maybe out of sight. */
  private showReady(orders: MergeOrder[]) {
    const ready = orders.filter((order) => servingKeys(mergeData, order).every(Boolean)).map(({ id }) => id);
    // The first drawing just records the ids. After that a new id scrolls back to the start: from
    // {3} to {3, 7} it does, from {3, 7} to {3} it does not.
    if (this.ready && ready.some((id) => !this.ready!.has(id))) this.orderScroll.scrollToOffset({ x: 0 }, 0.2);
    this.ready = new Set(ready);
  }

  private initRewardBoxes() {
    const boxes = mergeData.mergeRewardBoxes;
    this.rewardBoxNode.node.parent!.active = boxes.length > 0;
    // A single box gives false instead of 1, so the number appears from two boxes on.
    this.count.count = boxes.length > 1 && boxes.length;
    if (boxes[0]) this.rewardBox.src = itemPicture(boxes[0]);
  }

  private rowOf(id: number) {
    // Hidden rows keep the data of their last order, so without the check for active an id could
    // find a row nobody sees.
    return this.rows.find((row) => row.node.active && row.data.id === id);
  }

  /** The node of an order's row that others may bounce. */
  getOrderItem(id: number) {
    return this.rowOf(id)?.eScaleNode;
  }

  getOrderItemPos(id: number) {
    return this.rowOf(id)?.node.toWorld();
  }

  /** Scrolls an order into the middle of the strip. */
  setOrderItemPositon(id: number) {
    const row = this.rowOf(id);
    if (!row || row === this.rows[0]) return;
    const { node, offset } = this.orderScroll;
    // The row's place relative to the scroll node is what the offset must grow by: at an offset of
    // 100, a row 200 to the right of the middle gives 300.
    this.orderScroll.scrollToOffset({ x: offset.x + node.toLocal(row.node.toWorld()).x }, 0.2);
  }
}
