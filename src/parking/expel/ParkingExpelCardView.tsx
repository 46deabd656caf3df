/*
 * Offers expel cards for diamonds next to the number already held. Buying hands the reply to
 * ParkingProxy, and UPDATE_EXPEL redraws the count and the price. While the dialog is open it has
 * MenuTopActive switched on, and closing switches it off again if the car park is still showing.
 */
import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Dialog, Field, Line, Name, Pill, PriceButton, Rays } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { getCostIcon } from "#core/utils/ResourceUrl.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { type Label, Node, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";

/**
 * One shop entry serves both the price on the button and the purchase, so the two cannot drift
 * apart.
 */
const { parkExpelCard } = shopDiamondItemConfigs;

/** Shows the expel cards that the player holds, and sells more. */
export class ParkingExpelCardView extends BaseView {
  override readonly hasBanner = true;
  /**
   * The whole draw is repeated, so it must do no more than set texts and values.
   */
  override readonly handlers: Handlers = { UPDATE_EXPEL: this.draw };
  private count!: Label;
  private price!: PriceButton;

  override render() {
    return (
      <Dialog title="park7" spacing={20} onClose={() => this.close()}>
        <Pill type="diamond" />
        <Field>
          <Node size={[300, 200]}>
            <Rays side={280} />
            <Sprite src={getCostIcon("parkExpelCard")} scale={1.6} />
          </Node>
          <Name name="Count" ref={(label) => (this.count = label)} />
          <Line text="Bubble_10" align="center" maxWidth={340} />
        </Field>
        <PriceButton name="BtnBuy" ref={(button) => (this.price = button)} onClick={() => this.buy()} />
      </Dialog>
    );
  }

  override onOpen() {
    // Paired with the event in onClose; a change to one needs the other checked.
    EventCenter.dispatchEvent(EventConst.MenuTopActive, true);
  }

  override onClose() {
    // When all views close together, the car park is gone first and has brought the bar back.
    if (UIView._ins.isShow(ViewType.ParkingView)) EventCenter.dispatchEvent(EventConst.MenuTopActive, false);
  }

  override draw() {
    this.count.string = i18n.t("park143", { 1: ParkingProxy.expelCards });
    // The price falls back to 0 when the shop has no such item.
    this.price.data = { type: "diamond", val: DataProxy.getShopDiamondItem(parkExpelCard)?.money ?? 0 };
  }

  private buy() {
    DataProxy.buyUseDiamond(parkExpelCard, (reply) => {
      // Both the reply itself and its parkItem are handed over, as either may bring expel data.
      ParkingProxy.refreshExpel(reply, true);
      ParkingProxy.refreshExpel(reply.parkItem, true);
    });
  }
}
