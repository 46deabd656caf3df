/*
 * Offers the shopHotGift3 pack and, on delivery, sends RefreshPetProp before the base view's
 * refresh of the hot gift list.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { HotPackView } from "./HotPackView.tsx";

export class PaidGiftPetView extends HotPackView {
  protected readonly orderType = "shopHotGift3";
  protected readonly title = "ui_shop171";

  protected override onDelivery() {
    EventCenter.dispatchEvent(EventConst.RefreshPetProp);
    super.onDelivery();
  }
}
