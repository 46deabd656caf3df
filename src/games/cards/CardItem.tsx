/*
 * Draws one card of the hall and opens its details at a tap. The details view gets a callback that
 * hands the upgraded card back to this item, so the two stay in step. onData rebuilds the whole
 * content from the card, and portraitOf is shared with the details so that both show the same
 * picture.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Bar, Caption, colours, Dot, Fit, Ground, Line, Name } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Node, Sprite, use } from "#engine";
import { canUpgrade, isMaxed, isOwned, type StaffCard } from "./wire.ts";

export const portraitOf = ({ id }: StaffCard) => `image/card/card_role_${id}`;

/** A card of the collection. A tap opens its details. */
export class CardItem extends BaseItem<StaffCard> {
  override render() {
    const callback = (upgraded: StaffCard) => {
      // The reply can come after the hall has been closed or its lists rebuilt, when this item no
      // longer exists.
      if (this.isValid) this.data = upgraded;
    };
    // `data` is read at the tap and not at render, so a second visit starts from the upgraded
    // card.
    const onClick = () => openView(ViewType.CardInfoView, { data: this.data, callback });
    return <Node size={[216, 326]} components={[use(Button, { onClick, pressedScale: 0.96 })]} />;
  }

  override onData() {
    const { data } = this;
    // Pieces alone are enough to lift the lock: a card at level 0 with 1 piece appears in colour,
    // without the lock label.
    const isLocked = !isOwned(data);
    this.node.removeChildren();
    this.node.add(<Ground src={canUpgrade(data) ? "image/kit/row_orange" : "image/kit/row"} />);
    this.node.add(
      <Node>
        <Sprite src={portraitOf(data)} fit={[150, 183]} y={56} grey={isLocked} />
        {isLocked && (
          <Sprite name="Lock" src="image/kit/pill" size={[150, 44]} y={16}>
            <Caption text="card43" fontSize={24} outlineColor={colours.pillEdge} />
          </Sprite>
        )}
        <Name text={DataProxy.getCardNameById(data.id)} fontSize={30} y={-56} components={[use(Fit, { width: 184 })]} />
        <Line name="Level" text="card37" values={{ 1: data.lvl }} fontSize={22} y={-88} />
        {isMaxed(data) ? (
          <Name name="Max" text="card35" fontSize={26} color={colours.stamp} y={-124} />
        ) : (
          <Bar name="Pieces" max={data.needPiece} value={data.piece} size={[176, 32]} y={-124} />
        )}
        <Dot count={canUpgrade(data)} x={92} y={148} />
      </Node>,
    );
  }
}
