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
import { formatTimeUnit } from "#core/utils/times.ts";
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

const format = (ms: number) => (ms > 0 ? formatTimeUnit(ms) : i18n.t("ui_shop206"));

/** The VIP tab: the benefits with the daily rewards, beside the month card and the life card. */
export class PaidVipNode extends TabPage {
  private leftBox = <Node name="LeftBox" />;
  private monthBox = <Node name="MonthBox" />;
  private allLifeBox = <Node name="AllLifeBox" />;
  private timeLeft!: Node;

  override render() {
    return <Node>{[this.leftBox, this.monthBox, this.allLifeBox]}</Node>;
  }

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
    const { data, leftBox, monthBox, allLifeBox } = this;
    for (const box of [leftBox, monthBox, allLifeBox]) box.removeChildren();
    leftBox.add(this.renderBenefits());
    monthBox.add(<VipCardBox kind="month" rewards={data.monthRewards} onBuy={() => this.onClickBtnPay("month")} />);
    allLifeBox.add(
      <VipCardBox kind="allLife" rewards={data.lifeRewards} onBuy={() => this.onClickBtnPay("allLife")} />,
    );
    this.hideTimeIfOver();
  }

  override onEffectIn(done: () => void) {
    slide(this.leftBox, -400, true, 0);
    slide(this.monthBox, 400, true, 0.1);
    slide(this.allLifeBox, 400, true, 0.2, done);
  }

  override onEffectOut(done: () => void) {
    slide(this.leftBox, -400, false, 0.2, done);
    slide(this.monthBox, 400, false, 0.1);
    slide(this.allLifeBox, 400, false, 0);
  }

  private renderBenefits() {
    const isGot = Boolean(this.data.todayGot);
    const marks = { isPaid: !isVip(), isGot, canGot: isVip() && !isGot };
    this.timeLeft = (
      <TimePill
        size={[300, 44]}
        y={-160}
        time={{ name: "RemainLabel", fontSize: 26, format, remain: () => LoginData.vipRemain }}
      />
    );
    return (
      <Sprite src="image/paid/privilege/benefits" x={-162} touch={{}}>
        <Caption text="ui_shop114" fontSize={42} outlineColor={colours.orangeEdge} y={472} />
        <VipBenefits vip={this.data} />
        {this.timeLeft}
        <Layout
          name="LayoutReward"
          type="row"
          align="center"
          spacing={8}
          height={117}
          y={-290}
          components={[use(Fit, { width: 340 })]}
        >
          {Object.entries(this.data.dayRewards).map(([type, cnt]) => (
            <PaidRewardItem data={{ type, cnt, ...marks }} />
          ))}
        </Layout>
        {isVip() ? (
          <TextButton
            name="BtnGot"
            text="ui_online4"
            colour={isGot ? "grey" : "green"}
            y={-432}
            ref={(button) => (button.enabled = !isGot)}
            onClick={() => this.onClickBtnGotReward()}
          />
        ) : (
          <Name name="TipLock" text="ui_shop124" fontSize={30} color={colours.soft} y={-426} />
        )}
      </Sprite>
    );
  }

  private hideTimeIfOver() {
    this.timeLeft.active = LoginData.vipRemain !== 0;
  }

  private onClickBtnPay(kind: "month" | "allLife") {
    const type = kind === "month" ? PaidGiftType.Vip : PaidGiftType.VipAllLife;
    if (!isCanPay(type)) return TipDefeat.show(i18n.t("ui_shop204"));
    const isNews = LoginData.vipRemain === 0 || kind === "allLife";
    const onReply = (reply: PayDelivery) => {
      Global.payVipCustom = isNews ? kind : null;
      this.take(reply);
    };
    Manager.pay(getPaidId(type), { owner: this, style: ComRewardType.comReward1, onReply });
  }

  private onClickBtnGotReward() {
    const onReply = (reply: VipReply) => this.take(reply);
    claim(ServerMsg.pay_vip_got_day_rewards, {}, { style: ComRewardType.comReward1, onReply });
  }

  private take(reply: Pick<PayDelivery, "vip">) {
    takeVipReply(reply);
    if (vipCards.value && reply.vip) vipCards.value.vip = reply.vip;
    vipCards.renewed();
    EventCenter.dispatchEvent(EventConst.RefreshPaidPrivilegeData, reply);
  }
}
