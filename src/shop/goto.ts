/*
 * Handles the navigation targets that lead to the shop and to the privilege view. A target first
 * fetches fresh records, stores them and then opens its view, so the view starts from current
 * data. Targets ending in "hand" also point a finger at a button once the view is open. A caller's
 * `done` takes the place of that finger.
 */
import type { Feature, Trip } from "#core/feature.ts";
import { inTown, isLocked, numberIn } from "#core/flows/navigation/ways.ts";
import { ask } from "#core/net/ask.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { partOfRow, pointAt } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { clock, guard } from "#engine";
import { vipCards } from "./privileges/records.ts";
import { catalogue } from "./store/catalogue.ts";
import { ShopTab } from "./store/ShopTab.ts";

const isShopLocked = () => isLocked(FeatureType.Shop, i18n.t("tips6"));

const openShop = (data?: { index: ShopTab; itemId?: number }, opened?: () => void) =>
  guard(async () => {
    // The reply must be in the catalogue before the view opens.
    catalogue.take(await ask(ServerMsg.paid_shop_show, {}));
    openView(ViewType.PaidShopView, data, { openCall: opened });
  });

/** The finger's parent node, and its offset from the button. */
const beside = (x: number) => ({ parent: "bottom", x, y: -10 });

/** "shop_hot3_hand": to the pack 3, with a finger on its button. */
function hotPacks({ parts: [part, hand], done }: Trip) {
  const itemId = numberIn(part);
  const view = ViewType.PaidShopView;
  // The row is looked up after the wait, not when the trip starts.
  const point = () => clock.after(1000, () => pointAt(view, partOfRow(view, "baseList", itemId, "payBtn"), beside(40)));
  UIView._ins.closeAllView();
  // `done` runs here as the view's open callback, unlike in the plain shop targets below.
  openShop({ index: ShopTab.hot, itemId }, done ?? (hand === "hand" ? point : undefined));
}

/** "privilege1": opens the second tab. The finger on the VIP tab comes with a toast that explains the card. */
function privilege({ parts: [layerId = "", hand], done }: Trip) {
  // Layer 0 is the VIP tab, where the finger goes to a fixed button. On the other layers it goes
  // to the first row of the staff list.
  const isVip = numberIn(layerId) === 0;
  const hasHand = hand === "hand";
  const view = ViewType.PaidPrivilegeView;
  const point = () =>
    clock.after(1000, () =>
      pointAt(view, isVip ? "AllLifeBtn" : partOfRow(view, "staffList", 0, "BtnBuy"), beside(60)),
    );
  const opened = done ?? (hasHand ? point : undefined);
  // An offer over the view may lead to another of its tabs.
  if (UIView._ins.isShow(view)) UIView._ins.closeAllView();
  guard(async () => {
    vipCards.take(await ask(ServerMsg.pay_have_fun_show, {}));
    if (isVip && hasHand) {
      TipSuccess.show(i18n.t("tips39"));
      // The short wait lets the toast come up before the view opens.
      await clock.wait(200);
    }
    openView(view, { layerId: layerId || 0 }, { openCall: opened });
  });
}

export const goto: Feature["goto"] = {
  shop: ({ done }) => {
    // A locked shop ends the trip here, and `done` is not called.
    if (isShopLocked()) return;
    inTown();
    openShop();
    // `openShop` is not awaited, so `done` may run before the shop is on screen.
    done?.();
  },
  shop_diamond: ({ done, noCloseView }) => {
    // Views are closed before the lock check, so a trip to a locked shop closes them too unless
    // `noCloseView` is set.
    if (!noCloseView) UIView._ins.closeAllView();
    if (isShopLocked()) return;
    openShop({ index: ShopTab.diamonds });
    done?.();
  },
  "shop_hot*": hotPacks,
  "privilege*": privilege,
};
