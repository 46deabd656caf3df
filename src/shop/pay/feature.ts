/*
 * Plugs purchases for money into the game: the services that other features call, the mask shown
 * during a payment, and the moments at which paid but undelivered orders are fetched.
 */
import type { Feature } from "#core/feature.ts";
import { Global } from "#core/state/Global.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { JsToNative } from "#platform/native/JsToNative.ts";
import { getGoodsInfoFromGoogle, getPriceByGoodsId } from "../model/prices.ts";
import { deliverWaitingOrders } from "./orders.ts";
import { pay } from "./PayManager.ts";
import { shellPurchases } from "./shellPurchases.ts";

declare module "#core/feature.ts" {
  interface Services {
    pay: typeof pay;
    getPriceByGoodsId: typeof getPriceByGoodsId;
  }
}

/** Purchases for money. */
export const payments: Feature = {
  name: "payments",
  services: { pay, getPriceByGoodsId, purchases: shellPurchases },
  views: { [ViewType.PaidLoading]: { isNeverRefused: true } },

  // What was paid while the game was closed, and while it was in the background.
  greetings: [{ order: 0, show: deliverWaitingOrders }],
  takes: {
    paid: () => {
      // Before the main scene is open the greeting above delivers these orders.
      if (Global.MainSceneOpen) deliverWaitingOrders();
    },
  },

  mainScreen: [
    {
      onOpen() {
        if (Global.channel !== "baidu") return;
        // Brings the delivery of purchases that the store has taken but the game has not yet
        // handed out.
        JsToNative._ins.queryHistory();
        getGoodsInfoFromGoogle();
      },
    },
  ],
};
