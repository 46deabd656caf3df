/*
 * Draws one good as a row with its price, or a check mark once it is bought, and handles the
 * purchase. A tap first compares the cost with what the player owns, then sends the purchase. The
 * reply replaces the trader's whole record in LoginData and raises an event, on which BusinessView
 * redraws its list, so the row does not change itself.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { GetResourceViewType, showGetResourceView } from "#core/flows/more/more.ts";
import { Caption, ComIconBubbleClick, colours, ItemRow, Name, PriceButton, Tile } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { firstReward, getRewardObj } from "#core/utils/rewards.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Node, Sprite, use } from "#engine";
import type { BusinessGood } from "./wire.ts";

const size: [number, number] = [540, 140];

/** One of the trader's goods. */
export class BusinessItem extends BaseItem<BusinessGood> {
  override render() {
    // Only an empty frame of the right size; the content depends on the data and is built in
    // `onData`.
    return <Node size={size} />;
  }

  /**
   * Only the first reward is shown and passed on, even if the good holds several.
   */
  private get good() {
    return firstReward(this.data.rewards);
  }

  override onData() {
    const { costType, costNum, originalPrice, got } = this.data;
    const { type, cnt: count } = this.good;
    const { icon, name } = getRewardObj(type);
    const action = got ? (
      <Node name="gotImg" size={[180, 84]}>
        <Sprite src="image/kit/check" />
      </Node>
    ) : (
      <PriceButton name="buyBtn" data={{ type: costType, val: costNum }} onClick={() => this.onBtnClick()} />
    );
    const tile = <Tile src={icon} colour="orange" size={[112, 112]} />;
    // New data can reach the same item again, after a purchase for instance; without this the rows
    // would pile up.
    this.node.removeChildren();
    this.node.add(
      <ItemRow size={size} tile={tile} action={action} colour={got ? "green" : undefined}>
        <Name string={name} />
        <Name name="cnt" string={`x${formatNum(count)}`} color={colours.greenEdge} />
      </ItemRow>,
    );
    tile.addComponent(use(ComIconBubbleClick, { data: type }));
    // No badge unless the price is really lower. For prices of zero or more this also keeps an
    // original price of 0 out of the division below.
    if (costNum >= originalPrice) return;
    // A cost of 200 against 300 gives 100 * (1 - 0.667), rounded to "-33%".
    const off = `-${Math.round(100 * (1 - costNum / originalPrice))}%`;
    this.node.add(
      <Sprite name="offNode" src="image/dice/trader_off" x={222} y={48} angle={-8}>
        <Caption name="offLabel" string={off} y={2} fontSize={24} outlineColor={colours.redEdge} outlineWidth={3} />
      </Sprite>,
    );
  }

  private onBtnClick() {
    const { id, costType, costNum } = this.data;
    const isDiamond = costType === "diamond";
    if (DataProxy.isCostEnough(costType, costNum)) {
      // Diamonds take a detour: the purchase is sent only when `buyUseDiamondNormal` calls back.
      if (isDiamond) DataProxy.buyUseDiamondNormal(this.good.type, this.good.cnt, costNum, () => buy(id, costNum));
      else buy(id, costNum);
      return;
    }
    TipDefeat.show(i18n.t(isDiamond ? "ui_shop27" : "ui_build28"));
    // Only a lack of diamonds leads on to another view, shortly after the tip.
    if (isDiamond) this.scheduleOnce(() => showGetResourceView(GetResourceViewType.Diamond), 0.2);
  }
}

function buy(id: number, price: number) {
  claim(
    ServerMsg.business_buy,
    { id, price },
    {
      quiet: true,
      // The record must be replaced before the event, since the redraw reads it from LoginData.
      onReply: ({ passBusiness }) => {
        LoginData.passBusiness = passBusiness;
        EventCenter.dispatchEvent(EventConst.RefreshBusinessItem);
      },
    },
  );
}
