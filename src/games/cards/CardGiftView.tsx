/*
 * Lists the packs on sale, with the player's totals in the corner and, on QQ and the web, a line
 * with the odds. draw reads the packs and odds from the shared `card` object, fills the list first
 * and then arranges the bottom of the screen around what room is left. Buying happens inside the
 * rows; this view only shows the result and reads the cards again on leaving.
 */
import { Line, Panel, Pill } from "#core/kit/index.ts";
import { leavesRoom } from "#core/kit/panels/leavesRoom.ts";
import { isQQ, isWeb } from "#core/utils/channel.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node, Sprite, use, Widget } from "#engine";
import { CardGiftItem } from "./CardGiftItem.tsx";
import { card, cardPacks, fetchCards } from "./card.ts";
import type { CardPack } from "./wire.ts";

/** The pack shop. */
export class CardGiftView extends BaseView {
  override readonly hasBanner = true;
  override readonly record = cardPacks;
  private list!: BaseList<CardPack>;
  /** Fills the room that a tall screen leaves. */
  private queue = <Sprite src="image/card/shop_queue" margins={{ centerX: 0, bottom: 0 }} />;
  private odds = use(Widget, { margins: { centerX: 0, bottom: 50 } });
  private oddsText?: Label;

  override render() {
    const totals = (
      <Node size={[192, 110]} scale={0.8}>
        <Pill type="gold" y={28} />
        <Pill type="diamond" y={-28} />
      </Node>
    );
    return (
      <Panel title="card39" corner={totals} onBack={() => this.leave()}>
        {this.queue}
        <Sprite src="image/card/shop_banner" size={[690, 240]} margins={{ centerX: 0, top: 20 }} />
        <BaseList
          name="Packs"
          ref={(list) => (this.list = list as BaseList<CardPack>)}
          item={CardGiftItem}
          spacing={12}
          margins={{ left: 20, right: 20, top: 276, bottom: 96 }}
        />
        {(isQQ() || isWeb()) && (
          <Line
            name="Odds"
            ref={(label) => (this.oddsText = label)}
            fontSize={22}
            align="center"
            maxWidth={700}
            components={[this.odds]}
          />
        )}
      </Panel>
    );
  }

  override draw() {
    this.list.replaceAll(card.cardShop);
    const [gold, owned, fresh] = card.odds;
    // The label exists only on the channels where render included it. Object.assign works in
    // order, so the values are in place before the text that uses them is set.
    if (this.oddsText) Object.assign(this.oddsText, { values: { 1: gold, 2: owned, 3: fresh }, text: "card34" });
    // Measured after the list has been filled, since the room left depends on its rows.
    this.queue.active = leavesRoom(this.list, this.queue);
    // With the picture showing, the odds move up by its height so as to stand above it; otherwise
    // they sit 50 from the bottom.
    this.odds.margins.bottom = this.queue.active ? this.queue.height : 50;
  }

  /** Closes without waiting for the reply, so that a failing server keeps nobody in the shop. */
  private leave() {
    this.close();
    // Packs opened here can change the cards, so the hall's dot is brought up to date as well.
    return fetchCards();
  }
}
