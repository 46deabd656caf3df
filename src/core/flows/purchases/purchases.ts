import { getShopDiamondItem } from "../../data/queries.ts";
import { LoginData } from "../../state/LoginData.ts";
import { ViewType } from "../../tables/ViewType.ts";
import { i18n } from "../../text/i18n.ts";
import { openView } from "../../view/openView.ts";
import { TipDefeat } from "../../view/toasts/TipDefeat.tsx";
import { GetResourceViewType, showGetResourceView } from "../more/more.ts";
import { gotoAimNew } from "../navigation/navigation.ts";
import { showOffer } from "../offers.ts";
import { ViewManager } from "../ViewManager.ts";
import type { DiamondBuyOptions } from "./DiamondConfirmView.tsx";

type ShopPurchase = Extract<DiamondBuyOptions, { id: number }>;

const confirm = (options: DiamondBuyOptions) => openView(ViewType.DiamondConfirmView, options);

/** Whether the player lacks diamonds that they could buy. */
const shouldBuyDiamonds = (price: number) => price > LoginData.diamond && Boolean(LoginData.paid?.switch);

/** Lets the player buy something of the diamond shop; `callFunc` gets the server's reply. */
export function buyUseDiamond(itemId: number, callFunc?: ShopPurchase["callFunc"], buyCnt = 1) {
  const item = getShopDiamondItem(itemId);
  if (!item) return TipDefeat.show(i18n.t("tips11"));
  const { id, type, money, num } = item;
  if (shouldBuyDiamonds(money)) {
    TipDefeat.show(i18n.t("ui_shop27"));
    showGetResourceView(GetResourceViewType.Diamond, 200);
  } else confirm({ diamond: money, type, cnt: num, id, callFunc, buyCnt });
}

/** Asks before diamonds are spent; the purchase itself is left to `callFunc`. */
export function buyUseDiamondNormal(type: string, cnt: number, diamond: number, callFunc: () => void) {
  if (shouldBuyDiamonds(diamond)) {
    const confirmCallback = () => gotoAimNew("shop_diamond");
    ViewManager._ins.showAlert({ desc: i18n.t("ui_shop217"), confirmBtnLabel: i18n.t("ui_main42"), confirmCallback });
  } else confirm({ type, cnt, diamond, callFunc, isNormal: true });
}

/** Shows a player who cannot pay how to get more. For wood there may be nothing to show. */
export function alertForNoWoodOrGold(shortage: "gold" | "wood" | "diamond") {
  showOffer(shortage).then((hasOffer) => {
    if (!hasOffer && shortage === "wood") TipDefeat.show(i18n.t("ui_build29"));
  });
}
