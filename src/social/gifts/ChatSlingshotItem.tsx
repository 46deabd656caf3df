/*
 * Draws one slingshot item with the count held, and reports a tap through `onSelect`.
 */
import { Caption, Line, Tile } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, Node, use } from "#engine";
import { collectibleImage } from "#games/slingshot/SlingshotProxy.ts";

/** A collectible to pick: `itemID` is its index in `bags`, and its data the count held. */
export class ChatSlingshotItem extends BaseItem<number> {
  /**
   * Looked up at the time of the tap, so the owner can set it after the node is built.
   */
  onSelect = () => {};

  override render() {
    return <Node size={[110, 146]} components={[use(Button, { onClick: () => this.onSelect() })]} />;
  }

  /**
   * Index 0 takes image 1 and the text `slingshot11`. A count of 0 only greys the tile, which
   * still reports taps.
   */
  override onData() {
    this.node.removeChildren();
    this.node.add(
      <Tile src={collectibleImage(this.itemID + 1)} colour={this.data > 0 ? "blue" : "grey"} size={[110, 110]} y={18}>
        <Caption name="Count" string={`x${this.data}`} fontSize={26} anchor={[1, 0.5]} x={50} y={-36} />
        <Line text={`slingshot${this.itemID + 11}` as TextKey} fontSize={24} y={-76} />
      </Tile>,
    );
  }
}
