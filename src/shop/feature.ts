/*
 * Gathers the shop's hooks, views, offers and services into one Feature object, which is how code
 * outside the shop can reach them without importing its modules. The functions come from the
 * neighbouring modules and are passed on as they are, apart from two small adapters: the handler
 * for the paid record and the check for the lifelong VIP.
 */
import type { Feature } from "#core/feature.ts";
import { goto } from "./goto.ts";
import { dots, entries, greetings, mainScreen } from "./mainScreen.ts";
import { isCanPay, PaidGiftType } from "./model/PaidProxy.ts";
import { getPriceByGoodsId } from "./model/prices.ts";
import { showAlertGift } from "./offers/policy.ts";
import { showNewGiftView, showPetGiftAlert, showPetRollerAlert } from "./offers/popUps.ts";
import { offers } from "./offers/shortages.ts";
import { pay } from "./pay/PayManager.ts";
import { onPaidRecord, shellPurchases } from "./pay/shellPurchases.ts";
import { vipCloseAdCallback } from "./privileges/vip/trial.ts";
import { pushes } from "./pushes.ts";
import { views } from "./screen.ts";
import { everySecond } from "./seconds.ts";

/**
 * Typed with typeof, so a changed signature shows up as a type error wherever the service is
 * called.
 */
declare module "#core/feature.ts" {
  interface Services {
    showAlertGift: typeof showAlertGift;
    showNewGiftView: typeof showNewGiftView;
    showPetGiftAlert: typeof showPetGiftAlert;
    showPetRollerAlert: typeof showPetRollerAlert;
    pay: typeof pay;
    getPriceByGoodsId: typeof getPriceByGoodsId;
    vipCloseAdCallback: typeof vipCloseAdCallback;
  }
}

export const shop: Feature = {
  name: "shop",
  mainScreen,
  goto,
  pushes,
  offers,
  everySecond,
  entries,
  dots,
  greetings,
  views,
  takes: { paid: onPaidRecord },
  services: {
    showAlertGift,
    showNewGiftView,
    showPetGiftAlert,
    showPetRollerAlert,
    pay,
    getPriceByGoodsId,
    vipCloseAdCallback,
    // Wrapped in a function so that the answer is worked out at each call and not once when the
    // module loads.
    canBuyLifeVip: () => isCanPay(PaidGiftType.VipAllLife),
    purchases: shellPurchases,
  },
};
