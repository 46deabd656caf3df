import { EventCenter } from "#core/EventCenter.ts";
import { Ground, Panel, Pill, Tabs } from "#core/kit/index.ts";
import { TabPages } from "#core/kit/tabs/TabPages.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { endFinger } from "#core/view/hands.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { fill, Node, Sprite, use } from "#engine";
import { isPaidVersion } from "../model/PaidProxy.ts";
import { fetchShopData, shopData } from "../model/shopData.ts";
import { PaidDiamondNode, PaidEnergyNode } from "./currencyTabs.tsx";
import { hotbagSelectLog } from "./hotPacks.ts";
import { PaidHotGiftList } from "./PaidHotGiftList.tsx";
import { PaidWelfareNode } from "./PaidWelfareNode.tsx";
import { ShopTab } from "./ShopTab.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** `itemId` is a row of the hot packs. */
    PaidShopView: { index: ShopTab; itemId?: number } | undefined;
  }
}

const tabsHeight = 136;

/** The shop: recharge rewards and the wheel, hot packs, dice and diamonds. It shows what `shopData` holds. */
export class PaidShopView extends BaseView<"PaidShopView"> {
  private pages = use(TabPages, { pause: 0.3, onShown: (index) => this.onTabShown(index) });
  private pill!: Pill;
  /** The row to scroll to when the first tab shows. */
  private itemId = 0;

  override render() {
    return (
      <Panel
        title="pay_shop"
        onBack={() => this.onClickBtnClose()}
        corner={<Pill ref={(pill) => (this.pill = pill)} type="diamond" />}
      >
        <Node name="bottom" margins={fill}>
          <Node name="TabsNode" margins={{ ...fill, top: 56, bottom: tabsHeight }} components={[this.pages]}>
            <PaidWelfareNode margins={fill} active={false} />
            <PaidHotGiftList margins={fill} active={false} />
            <PaidEnergyNode margins={fill} active={false} />
            <PaidDiamondNode margins={fill} active={false} />
          </Node>
          <Sprite src="image/paid/shop/awning" margins={{ centerX: 0, top: -16 }} />
          <Node height={tabsHeight} margins={{ left: 0, right: 0, bottom: 0 }}>
            <Ground src="image/paid/shop/counter" margins={{ left: -4, right: -4, top: 0, bottom: -4 }} />
            <Tabs
              name="ToggleNode"
              names={["ui_shop168", "ui_shop186", "ui_shop4", "ui_shop3"]}
              dots={["shopWelfareTab", "shopFreeGift"]}
              width={710}
              y={-6}
              ref={(group) => (this.pages.tabs = group)}
            />
          </Node>
        </Node>
      </Panel>
    );
  }

  override readonly handlers = { [EventConst.PayDeliveryMissed]: this.reload };

  override onOpen() {
    if (!LoginData.paid || !isPaidVersion()) {
      TipSuccess.show(i18n.t("tips24"));
      this.close();
      return;
    }
    LoginData.paid.payLuckRollDot = shopData.payLuckRollDot;
    LoginData.paid.payRechargeDot = shopData.payRechargeDot;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    showGoldWashBar(false);
    this.itemId = this.data?.itemId ?? 0;
    this.pages.reset();
    this.onShowTab(this.data?.index ?? ShopTab.welfare);
  }

  override onClose() {
    showGoldWashBar(true);
    hotbagSelectLog.clear();
  }

  onShowTab(index: ShopTab) {
    this.pages.select(index);
  }

  private onTabShown(index: ShopTab) {
    this.pill.type = index === ShopTab.energy ? "energy" : "diamond";
    if (index === ShopTab.hot) EventCenter.dispatchEvent(EventConst.RefreshPaidHotGiftListItem, this.itemId);
    this.itemId = 0;
  }

  private reload() {
    fetchShopData(() => {
      if (!this.isValid) return;
      const { current } = this.pages;
      this.pages.reset();
      this.onShowTab(current);
    });
  }

  private onClickBtnClose() {
    endFinger();
    this.close();
  }
}

function showGoldWashBar(isShown: boolean) {
  if (UIView._ins.isShow(ViewType.GuildGoldWashPetLineupView)) return;
  EventCenter.dispatchEvent(EventConst.GuildGoldWashTopActive, isShown);
}
