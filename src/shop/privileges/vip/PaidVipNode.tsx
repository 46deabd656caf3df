/*
 * Builds the VIP tab from the served VIP record and handles both its purchases and the daily
 * claim. Enabling the tab rebuilds its three boxes, and a timer hides the time left when it
 * reaches 0. Replies to a purchase or a claim end in take, which updates LoginData and the served
 * record before it announces the change.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { Caption, colours, Fit, Name, TextButton } from "#core/kit/index.ts";
import { TabPage } from "#core/kit/tabs/TabPages.ts";
import { TimePill } from "#core/kit/values/TimePill.tsx";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { timeOr } from "#core/utils/times.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Layout, Node, Sprite, use } from "#engine";
import { getPaidId, isCanPay, isVip, PaidGiftType } from "../../model/PaidProxy.ts";
import { Manager } from "../../pay/PayManager.ts";
import type { PayDelivery } from "../../pay/wire.ts";
import { PaidRewardItem } from "../../store/PaidRewardItem.tsx";
import { slide } from "../effects.ts";
import { takeVipReply, vipCards } from "../records.ts";
import type { VipReply } from "../wire.ts";
import { VipBenefits } from "./VipBenefits.tsx";
import { VipCardBox } from "./VipCardBox.tsx";

/** The VIP tab: the month card beside the life card, over the benefits with the daily rewards. */
export class PaidVipNode extends TabPage {
  private monthBox = <Node name="MonthBox" />;
  private allLifeBox = <Node name="AllLifeBox" />;
  private benefitsBox = <Node name="BenefitsBox" />;
  /**
   * Made anew by renderBenefits, so it exists only after the first refreshView.
   */
  private timeLeft!: Node;

  override render() {
    return <Node>{[this.monthBox, this.allLifeBox, this.benefitsBox]}</Node>;
  }

  /**
   * The record must have been loaded before the tab is enabled.
   */
  private get data() {
    return vipCards.value!.vip;
  }

  override onLoad() {
    this.schedule(() => this.hideTimeIfOver(), 1);
  }

  override onEnable() {
    this.refreshView();
  }

  refreshView() {
    const { data, monthBox, allLifeBox, benefitsBox } = this;
    // The boxes themselves stay, as the slides move them; just their contents are replaced.
    for (const box of [monthBox, allLifeBox, benefitsBox]) box.removeChildren();
    monthBox.add(<VipCardBox kind="month" rewards={data.monthRewards} onBuy={() => this.onClickBtnPay("month")} />);
    allLifeBox.add(
      <VipCardBox kind="allLife" rewards={data.lifeRewards} onBuy={() => this.onClickBtnPay("allLife")} />,
    );
    benefitsBox.add(this.renderBenefits());
    // The pill is new and would otherwise show until the next tick, even with no time left.
    this.hideTimeIfOver();
  }

  override onEffectIn(done: () => void) {
    slide(this.monthBox, -400, true, 0);
    slide(this.allLifeBox, 400, true, 0.1);
    // The last to start, so it is the one that reports the end.
    slide(this.benefitsBox, -750, true, 0.2, done);
  }

  /**
   * Leaves in the reverse order: the benefits go first and the month card last, which therefore
   * carries done.
   */
  override onEffectOut(done: () => void) {
    slide(this.monthBox, -400, false, 0.2, done);
    slide(this.allLifeBox, 400, false, 0.1);
    slide(this.benefitsBox, -750, false, 0);
  }

  private renderBenefits() {
    const isGot = Boolean(this.data.todayGot);
    // Without VIP the rewards are marked "locked" and can't be claimed. A VIP can claim them until
    // todayGot is set; then isGot is true and canGot false.
    const marks = { isPaid: !isVip() && ("locked" as const), isGot, canGot: isVip() && !isGot };
    this.timeLeft = (
      <TimePill
        size={[250, 42]}
        x={186}
        y={-130}
        time={{ name: "RemainLabel", fontSize: 26, format: timeOr("ui_shop206"), remain: () => LoginData.vipRemain }}
      />
    );
    return (
      <Sprite src="image/paid/privilege/benefits" y={-242} touch={{}}>
        <Caption text="ui_shop114" fontSize={42} outlineColor={colours.orangeEdge} y={236} />
        <Layout type="row" align="center" spacing={4} x={340} y={234} anchor={[1, 0.5]} height={40}>
          <Sprite src="image/kit/pass_crown" fit={[36, 36]} />
          <Caption text="ui_shop122" fontSize={22} outlineWidth={3} outlineColor={colours.orangeEdge} />
        </Layout>
        <Node y={60}>
          <VipBenefits vip={this.data} />
        </Node>
        <Layout
          name="LayoutReward"
          type="row"
          align="center"
          spacing={8}
          height={117}
          x={-156}
          y={-178}
          components={[use(Fit, { width: 360 })]}
        >
          {Object.entries(this.data.dayRewards).map(([type, cnt]) => (
            <PaidRewardItem data={{ type, cnt, ...marks }} />
          ))}
        </Layout>
        {this.timeLeft}
        {isVip() ? (
          <TextButton
            name="BtnGot"
            text="ui_online4"
            colour={isGot ? "grey" : "green"}
            x={186}
            y={-200}
            refusal="ui_shop52"
            ref={(button) => (button.interactable = !isGot)}
            onClick={() => this.onClickBtnGotReward()}
          />
        ) : (
          <Name name="TipLock" text="ui_shop124" fontSize={28} color={colours.soft} x={186} y={-178} />
        )}
      </Sprite>
    );
  }

  private hideTimeIfOver() {
    // Just an exact 0 hides the pill; any other value leaves it shown.
    this.timeLeft.active = LoginData.vipRemain !== 0;
  }

  private onClickBtnPay(kind: "month" | "allLife") {
    const type = kind === "month" ? PaidGiftType.Vip : PaidGiftType.VipAllLife;
    // A card that can't be bought now gets a toast, and no payment starts.
    if (!isCanPay(type)) return TipDefeat.show(i18n.t("ui_shop204"));
    // Judged at the tap, from the VIP time before the purchase. A month card bought with no time
    // left is news, and one bought with 500 seconds left is not; the life card is news in both
    // cases.
    const isNews = LoginData.vipRemain === 0 || kind === "allLife";
    const onReply = (reply: PayDelivery) => {
      // Set before take, so that whoever hears its events already finds it. Null also wipes the
      // mark of an earlier purchase.
      Global.payVipCustom = isNews ? kind : null;
      this.take(reply);
    };
    Manager.pay(getPaidId(type), { owner: this, style: ComRewardType.comReward1, onReply });
  }

  private onClickBtnGotReward() {
    const onReply = (reply: VipReply) => this.take(reply);
    claim(ServerMsg.pay_vip_got_day_rewards, {}, { style: ComRewardType.comReward1, onReply });
  }

  /**
   * Shared by purchase and claim. A reply without vip leaves the served record as it was, but
   * listeners are still told.
   */
  private take(reply: Pick<PayDelivery, "vip">) {
    takeVipReply(reply);
    // takeVipReply doesn't touch the served record, and this tab draws from that one. Without this
    // line a refresh would show the old cards and an unclaimed reward.
    if (vipCards.value && reply.vip) vipCards.value.vip = reply.vip;
    // Comes after the change, so that the record is announced with its new content.
    vipCards.renewed();
    EventCenter.dispatchEvent(EventConst.RefreshPaidPrivilegeData, reply);
  }
}
