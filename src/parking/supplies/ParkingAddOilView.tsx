import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, colours, Dialog, Field, Pill, PriceButton, Rays } from "#core/kit/index.ts";
import { getCostIcon } from "#core/utils/ResourceUrl.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, RichText, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";

const { parkGas } = shopDiamondItemConfigs;

/** Sells gas for diamonds. */
export class ParkingAddOilView extends BaseView {
  override render() {
    const { money = 0, num = 0 } = DataProxy.getShopDiamondItem(parkGas) ?? {};
    return (
      <Dialog title="park22" spacing={20} onClose={() => this.close()}>
        <Pill type="diamond" />
        <Field>
          <Node size={[300, 220]}>
            <Rays side={260} />
            <Sprite src={getCostIcon("parkGas")} scale={1.6} />
            <Caption name="Amount" string={`x${num}`} x={76} y={-64} fontSize={44} />
          </Node>
          <RichText
            name="Question"
            text="park23"
            values={{ 1: money, 2: num }}
            fontSize={30}
            color={colours.text}
            isOnLight
          />
        </Field>
        <PriceButton name="BtnBuy" data={{ type: "diamond", val: money }} onClick={() => this.buy()} />
      </Dialog>
    );
  }

  private buy() {
    DataProxy.buyUseDiamond(parkGas, ({ parkItem }) => {
      ParkingProxy.refreshOil(parkItem, true);
      if (this.isValid) this.close();
    });
  }
}
