/*
 * Shows the paid benefits in four tabs and keeps the shared paid record in step with them. A VIP
 * reply comes in with the opening data or from a reload, and passes through take, which stores it
 * before merge hands its cards to the VIP tab. A pushed RefreshPaidPrivilegeData goes straight to
 * merge, without being stored here. Each of these paths ends by asking for the red dots to be
 * redrawn. The tab names, the dots and the pages are matched by position, so their orders must
 * agree.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Ground, Panel, Pill, Tabs } from "#core/kit/index.ts";
import { TabPages } from "#core/kit/tabs/TabPages.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { endFinger } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { fill, Node, use } from "#engine";
import { isPaidVersion } from "../model/PaidProxy.ts";
import type { PayDelivery } from "../pay/wire.ts";
import { PaidFundNode } from "./PaidFundNode.tsx";
import { PaidGiftNode } from "./PaidGiftNode.tsx";
import { PaidPetNode } from "./PaidPetNode.tsx";
import { PaidVipNode } from "./PaidVipNode.tsx";
import { takeVipReply } from "./records.ts";
import type { VipReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PaidPrivilegeView: { data: VipReply; layerId: string | number };
  }
  interface Events {
    RefreshPaidPrivilegeData: Pick<PayDelivery, "vip"> | undefined;
  }
}

const tabsHeight = 136;
const tabs = ["ui_shop113", "ui_shop129", "ui_shop142", "ui_shop151"];

/** The lasting paid benefits: VIP cards, special staff and the two growth funds. */
export class PaidPrivilegeView extends BaseView<"PaidPrivilegeView"> {
  private pages = use(TabPages, { pause: 0.3 });
  private vipTab!: PaidVipNode;
  /**
   * Filled by the refs in render. Reload puts vipTab in front and picks by page number, so this
   * must hold the staff, prestige and pet tabs in that order.
   */
  private listTabs: (PaidGiftNode | PaidFundNode | PaidPetNode)[] = [];

  override readonly handlers = {
    [EventConst.RefreshPaidPrivilegeData]: this.merge,
    [EventConst.RefreshPaidRedPoint]: this.refreshDots,
    [EventConst.RefreshOnline]: this.reload,
    [EventConst.PayDeliveryMissed]: this.reload,
  };

  override render() {
    const page = { margins: fill, active: false };
    return (
      <Panel title="ui_entry_welfare" onBack={() => this.onClickBtnClose()} corner={<Pill type="diamond" />}>
        <Node name="bottom" margins={fill} touch={{ start: endFinger }}>
          <Node name="TabsNode" margins={{ ...fill, bottom: tabsHeight }} components={[this.pages]}>
            <PaidVipNode {...page} ref={(tab) => (this.vipTab = tab)} />
            <PaidGiftNode {...page} ref={(tab) => this.listTabs.push(tab)} />
            <PaidFundNode {...page} ref={(tab) => this.listTabs.push(tab)} />
            <PaidPetNode {...page} ref={(tab) => this.listTabs.push(tab)} />
          </Node>
          <Node height={tabsHeight} margins={{ left: 0, right: 0, bottom: 0 }}>
            <Ground src="image/paid/shop/counter" margins={{ left: -4, right: -4, top: 0, bottom: -4 }} />
            <Tabs
              name="ToggleNode"
              names={tabs}
              dots={["vipCard", undefined, "fundPrestige", "fundPet"]}
              width={710}
              y={-6}
              ref={(group) => (this.pages.tabs = group)}
            />
          </Node>
        </Node>
      </Panel>
    );
  }

  /**
   * The data is taken before a tab is selected, so the VIP tab has its cards by then. A layerId
   * that names no tab falls back to the first: "2" opens the prestige fund, while "9" or "abc"
   * finds no entry in tabs and gives 0.
   */
  override onOpen() {
    if (!isPaidVersion()) {
      TipSuccess.show(i18n.t("tips24"));
      return this.close();
    }
    this.take(this.data.data);
    const index = Number(this.data.layerId);
    this.pages.select(tabs[index] ? index : 0);
  }

  /**
   * The global is cleared before the effect view opens, so one purchase leads to one effect.
   * "month" passes true, any other kind false.
   */
  override onClose() {
    const kind = Global.payVipCustom;
    Global.payVipCustom = null;
    if (kind) openView(ViewType.PaidVIPEffectView, kind === "month");
  }

  /**
   * A vipRemain that is zero or absent leaves the value in LoginData as it was.
   */
  private take(reply: VipReply) {
    takeVipReply(reply);
    if (reply.vipRemain) LoginData.vipRemain = reply.vipRemain;
    this.merge(reply);
  }

  /**
   * Also serves as an event handler whose payload may be undefined. Without vip the cards stay as
   * they are and just the dots are refreshed.
   */
  private merge(reply?: Pick<PayDelivery, "vip">) {
    if (reply?.vip) this.vipTab.setData(reply.vip);
    this.refreshDots();
  }

  private refreshDots() {
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  }

  /**
   * The view may be gone when the reply comes, hence the isValid check before its nodes are
   * touched. After that the current tab fetches its own data, and it is checked again before its
   * redraw for the same reason.
   */
  private reload() {
    HttpServer._ins.getReq(ServerMsg.pay_have_fun_show, {}, (reply) => {
      if (!this.isValid) return;
      this.take(reply);
      const tab = [this.vipTab, ...this.listTabs][this.pages.current];
      tab?.fetch(
        () => tab.isValid && tab.refreshView(),
        () => {},
      );
    });
  }

  private onClickBtnClose() {
    endFinger();
    this.close();
  }
}
