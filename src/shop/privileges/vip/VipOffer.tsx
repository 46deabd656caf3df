/*
 * Draws the offer of the month card as a column: picture, bonus, privileges, price, buy button and
 * two optional lines. `render` makes only an empty frame whose `Follow` component calls `draw` on
 * either shop event. `draw` reads the card's record from `LoginData.paid` and builds the whole
 * column anew, so price, discount and button state come from the same moment.
 */
import { colours, Follow, Line, Name, RewardRow, SectionTitle, TextButton } from "#core/kit/index.ts";
import { TabPage } from "#core/kit/tabs/TabPages.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { Layout, Node, Sprite, use } from "#engine";
import { getOldPriceByGoodsId, getPaidId, getPriceByGoodsId, isCanPay, PaidGiftType } from "../../model/PaidProxy.ts";
import { Manager } from "../../pay/PayManager.ts";
import { OldPrice } from "./OldPrice.tsx";
import { PrivilegeIcons } from "./PaidVIPItem.tsx";

/** The month card with its privileges, its bonus and its discount. */
export class VipOffer extends TabPage {
  /** Adds the note that the card unlocks the mayor pass. */
  isForPass = false;

  override render() {
    const events = [EventConst.RefreshShopList, EventConst.PayDelivered];
    return <Node size={[600, 800]} components={[use(Follow, { events, run: () => this.draw() })]} />;
  }

  /**
   * Needs `LoginData.paid` to be filled, since the `!` only silences the type check.
   */
  override draw() {
    const { energy, diamond, showItems, costNum, oldCostNum, remainDay } = LoginData.paid!.vip;
    const id = getPaidId(PaidGiftType.Vip);
    // Decides both the crossed price and the discount label, so the two appear and vanish
    // together.
    const isCheaper = oldCostNum > costNum;
    // An old price of 50 and a price of 30 give 20 / 50, shown as 40. Without a higher old price
    // the division is skipped, so two zero prices cannot give NaN.
    const discount = isCheaper ? Math.round(((oldCostNum - costNum) / oldCostNum) * 100) : 0;
    // Each refresh adds a full column, so the former one has to go first or they would pile up.
    this.node.removeChildren();
    this.node.add(
      <Layout type="column" align="center" spacing={12} width={600}>
        <Sprite src="image/paid/vip/showcase" />
        <SectionTitle text="ui_shop75" />
        <RewardRow rewards={{ energy, diamond }} />
        <SectionTitle text="ui_shop76" />
        <PrivilegeIcons numbers={showItems} />
        <Node size={[560, 40]}>
          <Name name="priceLabel" string={`${i18n.t("ui_shop74")} ${getPriceByGoodsId(id, costNum)}`} />
          <OldPrice string={getOldPriceByGoodsId(id, costNum, oldCostNum)} x={-158} active={isCheaper} />
          <Name
            name="discountNode"
            text="ui_shop26"
            values={{ 1: formatNum(discount) }}
            color={colours.redEdge}
            x={150}
            active={isCheaper}
          />
        </Node>
        <TextButton
          name="BtnVipBuy"
          text="ui_shop45"
          colour={isCanPay(PaidGiftType.Vip) ? "green" : "grey"}
          ref={(button) => (button.interactable = isCanPay(PaidGiftType.Vip))}
          onClick={() => Manager.pay(id)}
        />
        <Line name="remainLabel" text="ui_shop77" values={{ 1: remainDay }} active={remainDay > 0} />
        <Line name="BestMayorLabel" text="ui_battle_pass35" active={this.isForPass} />
      </Layout>,
    );
  }
}
