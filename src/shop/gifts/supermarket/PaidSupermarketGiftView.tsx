/*
 * Shows the supermarket boxes and carries a pick from the slot to the server. A slot tap stores
 * the box and slot in `picking` and opens the picker, whose answer comes back as an event to
 * `sendPick`. The server's reply replaces the record in `LoginData`, and the refresh event then
 * makes this view draw from it.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import type { Node } from "#engine";
import { GiftSeriesView } from "../GiftSeriesView.tsx";
import type { MarketBox, MarketCandidate, MarketSlot } from "../wire.ts";
import { PaidSupermarketGiftItem } from "./PaidSupermarketGiftItem.tsx";

const refresh = () => EventCenter.dispatchEvent(EventConst.RefreshSupermarketList);

/** Three boxes whose contents the player picks before buying. The server keeps every pick. */
export class PaidSupermarketGiftView extends GiftSeriesView {
  protected readonly gift = "supermarket";
  protected readonly title = "ui_shop233";
  protected readonly caption = "ui_shop227";
  protected override readonly faceHeight = 150;
  protected override readonly sound = SoundType.gift_market;
  /** The slot whose picker was opened last. */
  private picking?: { box: MarketBox; slot: MarketSlot };

  override handlers = {
    [EventConst.RefreshSupermarketList]: this.draw,
    [EventConst.PaidSupermarketSelectNode]: this.sendPick,
  };

  protected renderOffer() {
    // A missing record gives an empty list, so no boxes are drawn.
    return (LoginData.paid?.supermarket?.list ?? []).map((box, index) => (
      <PaidSupermarketGiftItem
        box={box}
        index={index}
        purchase={{ owner: this, onReply: refresh }}
        onPick={(slot, node) => this.openPicker(box, slot, node)}
      />
    ));
  }

  private openPicker(box: MarketBox, slot: MarketSlot, node: Node) {
    // The picker's event brings just the candidate, so the slot must be remembered here.
    this.picking = { box, slot };
    // Turns the slot's world position into one relative to this view.
    const pos = this.node.toLocal(node.toWorld());
    openView(ViewType.PaidSupermarketSelectNode, { rewards: slot.rewardsPre, pos });
  }

  private sendPick(candidate: MarketCandidate) {
    if (!this.picking) return;
    const { box, slot } = this.picking;
    // The request carries the whole box, and the new pick overrides the old one. Picks 7, 0, 0 in
    // slots 1 to 3, with candidate 9 chosen for slot 2, give {"1":7,"2":9,"3":0}.
    const picks = {
      ...Object.fromEntries(box.items.map(({ id, chooseId }) => [id, chooseId])),
      [slot.id]: candidate.id,
    };
    submit(
      ServerMsg.paid_limit_gift_choose_supermarket_reward,
      { itemId: box.id, chooseIds: JSON.stringify(picks) },
      {
        onReply: ({ supermarket }) => {
          // The record must be stored before `refresh`, because the redraw reads it.
          if (LoginData.paid) LoginData.paid.supermarket = supermarket;
          refresh();
        },
      },
    );
  }
}
