/*
 * Describes the cool gift's gate to OfferGate and adapts its icon to the theme of the running
 * gift.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { Sprite } from "#engine";
import { type GateOffer, OfferGate } from "../../offers/OfferGate.tsx";
import { showCoolGiftAlert } from "../../offers/popUps.ts";

export class PaidCoolGiftGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/main/main_btn_coolGift1",
    text: "gate_cool",
    remain: () => LoginData.paid?.coolGift?.endRemain,
    dot: "coolGift",
    open: showCoolGiftAlert,
  };

  override onEnable() {
    super.onEnable();
    // The offer's fixed icon is that of theme 1, so the picture is replaced at each enabling;
    // theme 4 shows main_btn_coolGift4.
    const theme = LoginData.paid?.coolGift?.theme ?? 1;
    this.button.find("Icon")!.getComponent(Sprite)!.src = `image/main/main_btn_coolGift${theme}`;
  }
}
