/*
 * Shows the shop as four pages behind a row of counter tabs, all fed by the catalogue. `onOpen`
 * checks that paid content is available, notes a wished row and selects a page; once that page is
 * shown, `onTabShown` sets the currency pill and passes the row on. `draw` refreshes only the
 * current page. The pages, their tab names and the values of `ShopTab` have to keep one order.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Panel, Pill } from "#core/kit/index.ts";
import { TabPages } from "#core/kit/tabs/TabPages.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { copyObject } from "#core/utils/StaticFunc.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { endFinger } from "#core/view/hands.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { fill, Node, Sprite, use } from "#engine";
import { CounterTabs, counterHeight } from "../CounterTabs.tsx";
import { isPaidVersion } from "../model/PaidProxy.ts";
import { showGoldWashBar } from "../showGoldWashBar.ts";
import { catalogue, shopData } from "./catalogue.ts";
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

/** The shop: recharge rewards and the wheel, hot packs, dice and diamonds. It shows the catalogue. */
export class PaidShopView extends BaseView<"PaidShopView"> {
  override readonly record = catalogue;
  private pages = use(TabPages, { pause: 0.3, onShown: (index) => this.onTabShown(index) });
  private pill!: Pill;
  /**
   * Filled by the pages' refs in the order of the markup, so that the index of the current page
   * finds its tab here.
   */
  private tabs: { draw(): void }[] = [];
  /** The row to scroll to when the first tab shows. */
  private itemId = 0;

  override render() {
    // Common to the pages: they fill the frame and start inactive, leaving it to `TabPages` to
    // show one.
    const page = { margins: fill, active: false, ref: (tab: { draw(): void }) => this.tabs.push(tab) };
    return (
      <Panel
        title="pay_shop"
        onBack={() => this.onClickBtnClose()}
        corner={<Pill ref={(pill) => (this.pill = pill)} type="diamond" />}
      >
        <Node name="bottom" margins={fill}>
          <Node name="TabsNode" margins={{ ...fill, top: 56, bottom: counterHeight }} components={[this.pages]}>
            <PaidWelfareNode {...page} />
            <PaidHotGiftList {...page} />
            <PaidEnergyNode {...page} />
            <PaidDiamondNode {...page} />
          </Node>
          <Sprite src="image/paid/shop/awning" margins={{ centerX: 0, top: -16 }} />
          <CounterTabs
            names={["ui_shop168", "ui_shop186", "ui_shop4", "ui_shop3"]}
            dots={["shopWelfareTab", "shopFreeGift"]}
            ref={(group) => (this.pages.tabs = group)}
          />
        </Node>
      </Panel>
    );
  }

  override onOpen() {
    // Without paid data, or in a version without payments, the view says so and closes before any
    // page is selected.
    if (!LoginData.paid || !isPaidVersion()) {
      TipSuccess.show(i18n.t("tips24"));
      this.close();
      return;
    }
    showGoldWashBar(false);
    // Has to be set before the tab is selected, because `onTabShown` uses it up.
    this.itemId = this.data?.itemId ?? 0;
    this.pages.reset();
    this.onShowTab(this.data?.index ?? ShopTab.welfare);
  }

  override draw() {
    copyObject(LoginData.paid, shopData());
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    // The other pages are left as they are; `?.` covers the time when no page is current.
    this.tabs[this.pages.current]?.draw();
  }

  /**
   * Undoes what opening changed: the guild's resource bar returns, and the log of hot pack choices
   * starts empty next time.
   */
  override onClose() {
    showGoldWashBar(true);
    hotbagSelectLog.clear();
  }

  onShowTab(index: ShopTab) {
    this.pages.select(index);
  }

  private onTabShown(index: ShopTab) {
    this.pill.type = index === ShopTab.energy ? "energy" : "diamond";
    // Sent only once the hot page is shown. A row of 0 is sent too, and the list ignores it.
    if (index === ShopTab.hot) EventCenter.dispatchEvent(EventConst.RefreshPaidHotGiftListItem, this.itemId);
    // Used up by the first page shown, whichever it is. Opened with row 3, the list scrolls there
    // once, and a later return to the tab does not jump again.
    this.itemId = 0;
  }

  private onClickBtnClose() {
    endFinger();
    this.close();
  }
}
