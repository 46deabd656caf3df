/*
 * Offers the shopHotGift2 pack with the base view's behaviour unchanged.
 */
import { HotPackView } from "./HotPackView.tsx";

export class PaidGiftDiceView extends HotPackView {
  protected readonly orderType = "shopHotGift2";
  protected readonly title = "ui_shop170";
}
