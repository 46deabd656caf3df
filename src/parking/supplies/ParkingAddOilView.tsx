/*
 * Offers one gas item for diamonds and closes once it is bought. `render` keeps the amount,
 * question and price nodes, and `draw` fills them from the shop item found under the `parkGas`
 * configuration. The purchase reply updates the gas in `ParkingProxy`.
 */
import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, colours, Dialog, Field, Pill, PriceButton, Rays } from "#core/kit/index.ts";
import { getCostIcon } from "#core/utils/ResourceUrl.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node, RichText, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";

const { parkGas } = shopDiamondItemConfigs;

/** Sells gas for diamonds. */
export class ParkingAddOilView extends BaseView {
  private amount!: Label;
  private question!: RichText;
  private price!: PriceButton;

  override render() {
    return (
      <Dialog title="park22" spacing={20} onClose={() => this.close()}>
        <Pill type="diamond" />
        <Field>
          <Node size={[300, 220]}>
            <Rays side={260} />
            <Sprite src={getCostIcon("parkGas")} scale={1.6} />
            <Caption name="Amount" ref={(label) => (this.amount = label)} x={76} y={-64} fontSize={44} />
          </Node>
          <RichText
            name="Question"
            ref={(text) => (this.question = text)}
            fontSize={30}
            color={colours.text}
            isOnLight
          />
        </Field>
        <PriceButton name="BtnBuy" ref={(button) => (this.price = button)} onClick={() => this.buy()} />
      </Dialog>
    );
  }

  override draw() {
    // If the shop has no such item, both numbers fall back to 0 and the dialog shows x0 at a price
    // of 0.
    const { money = 0, num = 0 } = DataProxy.getShopDiamondItem(parkGas) ?? {};
    this.amount.string = `x${num}`;
    // In the question text, value 1 is the price and value 2 the amount.
    Object.assign(this.question, { values: { 1: money, 2: num }, text: "park23" });
    this.price.data = { type: "diamond", val: money };
  }

  private buy() {
    DataProxy.buyUseDiamond(parkGas, ({ parkItem }) => {
      // The gas is refreshed before the check of `isValid`, so a purchase still counts in the
      // model when the dialog was closed before the reply.
      ParkingProxy.refreshOil(parkItem, true);
      if (this.isValid) this.close();
    });
  }
}
