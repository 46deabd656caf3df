import { EventCenter } from "#core/EventCenter.ts";
import { Line, PayButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { GiftFace } from "../GiftFace.tsx";
import { RewardCells } from "../pieces.tsx";
import { TimedGiftView } from "../TimedGiftView.tsx";

/** A pack for pet keepers, whose gate stands in the pet home. */
export abstract class PetOfferView extends TimedGiftView {
  protected abstract override readonly gift: "petGift" | "petRollerGift" | "trainingPetGift";

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.gift_open);
  }

  protected renderOffer() {
    const offer = LoginData.paid?.[this.gift];
    if (!offer) return [];
    const { orderId, price, originalPrice, rewardsPre } = offer;
    const tenths = Math.ceil(100 * (1 - (originalPrice - price) / originalPrice)) / 10;
    const onShown = () => EventCenter.dispatchEvent(EventConst.RefreshPetProp);
    return [
      <GiftFace face={this.gift} bargain={originalPrice > 0 ? i18n.t("ui_shop219", { 1: tenths }) : ""} />,
      <RewardCells entries={rewardsPre} />,
      <Line text="ui_shop110" />,
      <PayButton orderId={orderId} price={price} options={{ ...this.purchase(EventConst.initPetGate), onShown }} />,
    ];
  }
}
