/*
 * Sets the usual number of diamonds, struck through, beside the larger number on offer, with the
 * pay button below. TimedGiftView provides the frame, while this class names the record, title and
 * gate and builds the content from the record.
 */
import { Name, PayButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { Node, Sprite } from "#engine";
import { PaidRewardItem } from "../../store/PaidRewardItem.tsx";
import { GiftFace } from "../GiftFace.tsx";
import { TimedGiftView } from "../TimedGiftView.tsx";

/** More diamonds than the price usually buys. */
export class PaidSpecialOfferView extends TimedGiftView {
  protected readonly gift = "specialDiamond";
  protected readonly title = "ui_shop218";
  protected readonly gate = "SpecialOfferGate";

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.diamond);
  }

  protected renderOffer() {
    const offer = LoginData.paid?.specialDiamond;
    // Without a record there is nothing to lay out, so the content is empty.
    if (!offer) return [];
    // The old count and its strike share x -108 and must be moved together; the new count stands
    // across the middle at 130.
    return [
      <GiftFace face="specialDiamond" />,
      <Node size={[540, 130]}>
        <Sprite src={getRewardObj("diamond").icon} fit={[56, 56]} x={-190} />
        <Name name="OldCount" string={String(offer.originalRewardDiamond)} fontSize={52} align="center" x={-108} />
        <Sprite src="image/paid/gift/strike" x={-108} />
        <Sprite src="image/paid/gift/onwards" />
        <PaidRewardItem data={{ type: "diamond", cnt: offer.rewardDiamond, effect: true }} x={130} />
      </Node>,
      <PayButton
        orderId={offer.orderId}
        price={offer.price}
        options={this.purchase(EventConst.RefreshMainButtonBtns)}
      />,
    ];
  }
}
