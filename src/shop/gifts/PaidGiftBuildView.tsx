/*
 * Sells one hot pack and closes at its delivery, or runs the pending no-payment callback when the
 * player closes it.
 */
import { Global } from "#core/data/Global.ts";
import { HotPackView } from "./HotPackView.tsx";

export class PaidGiftBuildView extends HotPackView {
  protected readonly orderType = "shopHotGift4";
  protected readonly title = "ui_shop172";

  protected override onClickBtnClose() {
    this.close();
    const followUp = Global.noPayCallback;
    followUp?.();
    // Cleared only if it is still the callback that ran, so one that sets a successor keeps it.
    if (Global.noPayCallback === followUp) Global.noPayCallback = null;
  }

  protected override onDelivery() {
    super.onDelivery();
    this.close();
  }
}
