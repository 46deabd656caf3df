/*
 * Registers the shop with the rest of the game: its entry, its red dots, the ways that lead to it
 * and its view. The ways open it through `openShop`, which gets the catalogue and then the view;
 * they differ in what they check and close before that. The dots only read state, from the paid
 * record or the catalogue.
 */
import type { Feature, Trip } from "#core/feature.ts";
import { inTown, isLocked, numberIn } from "#core/flows/navigation/ways.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { partOfRow, pointAt } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { catalogue } from "./catalogue.ts";
import { getGetDot, hasFreeSpin } from "./recharge.ts";
import { ShopTab } from "./ShopTab.ts";

const isShopLocked = () => isLocked(FeatureType.Shop, i18n.t("tips6"));

const view = ViewType.PaidShopView;

/** Resolves when the shop has opened. */
async function openShop(data?: { index: ShopTab; itemId?: number }) {
  // Comes first because `shopData` gives empty lists until the catalogue is there.
  await catalogue.fetch();
  await openView(view, data).opened;
}

/** "shop_hot3_hand": to the pack 3, with a finger on its button. */
async function hotPacks({ parts: [part, hand], done }: Trip) {
  const itemId = numberIn(part);
  UIView._ins.closeAllView();
  await openShop({ index: ShopTab.hot, itemId });
  // A trip with `done` ends here, so no finger is shown for it.
  if (done) return done();
  if (hand !== "hand") return;
  await clock.wait(1000);
  pointAt(view, partOfRow(view, "baseList", itemId, "payBtn"), { parent: "bottom", x: 40, y: -10 });
}

/** The shop with its wheel. */
export const store: Feature = {
  name: "store",
  entries: [
    {
      name: "PaidShop",
      place: "left",
      order: 10,
      icon: "image/main/shop",
      text: "ui_unlock8",
      dot: "shop",
      goto: "shop",
      system: FeatureType.Shop,
    },
  ],
  dots: {
    shop: () => {
      const { payRechargeDot, payLuckRollDot, shopFreeRewardsDot } = LoginData.paid ?? {};
      // Gives true for a recharge reward, "quiet" when just the wheel or the free gift has
      // something, and false otherwise or without a paid record.
      return Boolean(payRechargeDot) || (Boolean(payLuckRollDot || shopFreeRewardsDot) && "quiet");
    },
    shopWelfareTab: () => hasFreeSpin() || getGetDot(),
    shopFreeGift: () => Boolean(LoginData.paid?.shopFreeRewardsDot),
  },
  goto: {
    shop: ({ done }) => {
      // A locked shop ends the trip before `done` is called.
      if (isShopLocked()) return undefined;
      inTown();
      done?.();
      return openShop();
    },
    shop_diamond: ({ done, noCloseView }) => {
      if (!noCloseView) UIView._ins.closeAllView();
      if (isShopLocked()) return undefined;
      done?.();
      return openShop({ index: ShopTab.diamonds });
    },
    "shop_hot*": hotPacks,
  },
  views: { [view]: { hidesTitle: true, exit: "BtnBack" } },
};
