/*
 * Contrasts the usual number of diamonds, struck through, with the larger number on offer, above a
 * pay button. The frame, the count-down and the closing at delivery come from the timed view.
 */
import { LoginData } from "#core/data/LoginData.ts";
import { Caption, PayButton, RewardRow } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Node, Sprite } from "#engine";
import { GiftFace } from "./GiftFace.tsx";
import { TimedGiftView } from "./TimedGiftView.tsx";

/** More diamonds than the price usually buys. */
export class PaidSpecialOfferView extends TimedGiftView {
  protected readonly gift = "specialDiamond";
  protected readonly title = "ui_shop218";
  protected readonly gate = "SpecialOfferGate";

  protected renderOffer() {
    const offer = LoginData.paid?.specialDiamond;
    // The frame's draw has already closed the view when the block is missing; the check narrows
    // the type for the lines below.
    if (!offer) return [];
    return [
      <GiftFace src="image/paid/gift/specialDiamond" />,
      <Node size={[560, 40]}>
        <Caption string={String(offer.originalRewardDiamond)} fontSize={36} />
        <Sprite src="image/paid/gift/strike" />
      </Node>,
      <RewardRow rewards={{ diamond: offer.rewardDiamond }} />,
      <PayButton
        orderId={offer.orderId}
        price={offer.price}
        options={this.purchase(EventConst.RefreshMainButtonBtns)}
      />,
    ];
  }
}
