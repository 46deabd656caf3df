/*
 * Shows the paid benefits in four tabs, fed by the shared vipCards record. Opening and each draw
 * copy a new reply of that record into the paid data through takeRecord, and draw then refreshes
 * the current tab alone. The online event asks the record for a fresh read, as does the VIP event
 * when no VIP time is left. Tab names, dots and pages are matched by position, so their orders
 * must agree.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Panel, Pill } from "#core/kit/index.ts";
import { TabPages } from "#core/kit/tabs/TabPages.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { endFinger } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { fill, Node, use } from "#engine";
import { CounterTabs, counterHeight } from "../CounterTabs.tsx";
import { isPaidVersion } from "../model/PaidProxy.ts";
import type { PayDelivery } from "../pay/wire.ts";
import { showGoldWashBar } from "../showGoldWashBar.ts";
import { PaidFundNode } from "./funds/PaidFundNode.tsx";
import { PaidPetNode } from "./funds/PaidPetNode.tsx";
import { takeVipReply, vipCards } from "./records.ts";
import { PaidGiftNode } from "./staff/PaidGiftNode.tsx";
import { PaidVipNode } from "./vip/PaidVipNode.tsx";
import type { VipReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PaidPrivilegeView: { layerId: string | number };
  }
  interface Events {
    RefreshPaidPrivilegeData: Pick<PayDelivery, "vip"> | undefined;
  }
}

const tabs = ["ui_shop113", "ui_shop129", "ui_shop142", "ui_shop151"] as const;

/** The lasting paid benefits: VIP cards, special staff and the two growth funds. */
export class PaidPrivilegeView extends BaseView<"PaidPrivilegeView"> {
  private pages = use(TabPages, { pause: 0.3 });
  /**
   * In the order in which the refs in render run. Draw looks a tab up by page number, so this must
   * match the order of the pages.
   */
  private tabs: { refreshView(): void }[] = [];
  /** The reply whose part of the paid record is taken. */
  private taken: VipReply | null = null;

  override readonly record = vipCards;

  override readonly handlers = {
    [EventConst.RefreshPaidRedPoint]: () => EventCenter.dispatchEvent(EventConst.RefreshRedPoint),
    [EventConst.RefreshOnline]: () => vipCards.read(),
    // The life card has another price for a VIP.
    [EventConst.RefreshVip]: () => LoginData.vipRemain === 0 && vipCards.read(),
  };

  override render() {
    const page = { margins: fill, active: false, ref: (tab: { refreshView(): void }) => this.tabs.push(tab) };
    return (
      <Panel title="ui_entry_welfare" onBack={() => this.onClickBtnClose()} corner={<Pill type="diamond" />}>
        <Node name="bottom" margins={fill} touch={{ start: endFinger }}>
          <Node name="TabsNode" margins={{ ...fill, bottom: counterHeight }} components={[this.pages]}>
            <PaidVipNode {...page} />
            <PaidGiftNode {...page} />
            <PaidFundNode {...page} />
            <PaidPetNode {...page} />
          </Node>
          <CounterTabs
            names={tabs}
            dots={["vipCard", undefined, "fundPrestige", "fundPet"]}
            ref={(group) => (this.pages.tabs = group)}
          />
        </Node>
      </Panel>
    );
  }

  /**
   * The gold bar is hidden only after the version check, and onClose shows it again. A layerId
   * without an entry in tabs selects the first tab: "3" opens the pet fund, "8" gives 0.
   */
  override onOpen() {
    if (!isPaidVersion()) {
      TipSuccess.show(i18n.t("tips24"));
      return this.close();
    }
    showGoldWashBar(false);
    this.takeRecord();
    const index = Number(this.data.layerId);
    this.pages.select(tabs[index] ? index : 0);
  }

  override draw() {
    this.takeRecord();
    this.tabs[this.pages.current]?.refreshView();
  }

  override onClose() {
    showGoldWashBar(true);
    // Read and cleared before the effect view opens, so the same purchase can't set it off again
    // at the next close.
    const kind = Global.payVipCustom;
    Global.payVipCustom = null;
    if (kind) openView(ViewType.PaidVIPEffectView, kind === "month");
  }

  /**
   * Replies are compared by identity, so a redraw with the same reply does nothing. Taking it
   * twice would write its fields over whatever has been stored since. The reply is marked as taken
   * before takeVipReply sends its event, so a draw caused by that event stops at the check.
   */
  private takeRecord() {
    const reply = vipCards.value;
    if (!reply || reply === this.taken) return;
    this.taken = reply;
    takeVipReply(reply);
    if (reply.vipRemain) LoginData.vipRemain = reply.vipRemain;
  }

  private onClickBtnClose() {
    endFinger();
    this.close();
  }
}
