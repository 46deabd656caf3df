/*
 * Draws one jigsaw piece with its count and number, and reports its index on a tap, even when the
 * count is 0.
 */
import { Button, Node, use } from "#engine";
import { getRewardObj } from "../../utils/rewards.ts";
import { BaseItem } from "../../view/BaseItem.ts";
import { Tile } from "../panels/rows.tsx";
import { Caption, Line } from "../values/labels.tsx";

/** A piece to pick: `itemID` is its index in `bags`, and its data the count held. */
export class ChatJigsawItem extends BaseItem<number> {
  onSelect: (index: number) => void = () => {};

  override render() {
    // The button sits on the root, so it survives when `onData` replaces the children.
    return <Node size={[110, 146]} components={[use(Button, { onClick: () => this.onSelect(this.itemID) })]} />;
  }

  override onData() {
    // Piece numbers start at 1, so index 0 shows `jigsaw1`.
    const number = this.itemID + 1;
    // Otherwise each new count would stack another tile.
    this.node.removeChildren();
    this.node.add(
      <Tile
        src={getRewardObj(`jigsaw${number}`).icon}
        colour={this.data > 0 ? "purple" : "grey"}
        size={[110, 110]}
        share={0.9}
        y={18}
      >
        <Caption name="Count" string={`x${this.data}`} fontSize={26} anchor={[1, 0.5]} x={50} y={-36} />
        <Line text="guild159" values={{ 1: number }} fontSize={24} y={-76} />
      </Tile>,
    );
  }
}
