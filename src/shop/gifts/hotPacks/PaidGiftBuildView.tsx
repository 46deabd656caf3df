/*
 * Offers shopHotGift4 and closes after a delivery or before going to the shop; the close button
 * goes through decline, which runs any waiting callback.
 */
import { decline } from "../decline.ts";
import { HotPackView } from "./HotPackView.tsx";

export class PaidGiftBuildView extends HotPackView {
  protected readonly orderType = "shopHotGift4";
  protected readonly title = "ui_shop172";

  protected override onClickBtnClose() {
    decline(this);
  }

  protected override onClickBtnShop() {
    this.close();
    super.onClickBtnShop();
  }

  protected override onDelivery() {
    super.onDelivery();
    this.close();
  }
}
