/*
 * Handles what the native shells report about their stores, and turns it into requests to the
 * server. Payments are confirmed or delivered through `checkOrder` and `requestDelivery`, and the
 * shell is told when it may go on or finish a transaction. The handlers are grouped by the channel
 * that uses them.
 */
import { HttpServer } from "#core/net/HttpServer.ts";
import { errorLogNew } from "#core/net/logs.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { JsToNative } from "#platform/native/JsToNative.ts";
import type { ShellPurchases, StorePurchase } from "#platform/native/purchases.ts";
import { whenTownIsOpen } from "#platform/native/reports.ts";
import { callAndroid, callIos } from "#platform/native/shell.ts";
import { setShopGoods } from "../model/prices.ts";
import { requestDelivery, takeResourcePops } from "./delivery.ts";
import { checkOrder, report } from "./orders.ts";

const signed = ({ originalJson, signature }: StorePurchase) => ({
  data: JSON.stringify(originalJson),
  sign: signature,
});

const closeMask = () => UIView._ins.destroyView(ViewType.PaidLoading);

/** Long runs of letters and digits in a store's message may be receipts. */
const withoutReceipts = (text: string) => text.replace(/[\w.+/=-]{20,}/g, "***");

/**
 * Runs only after the server has delivered, since it lets the store close the transaction. A
 * product missing from `shopProductConf` is still finished, but its payment is not logged.
 */
function finishIosPurchase(productId: string) {
  callIos("dispatchOver:", productId);
  const product = Global.shopProductConf.find(({ productKey }) => productKey === productId);
  if (product) callIos("afPayLog:code:", String(product.priceAmountMicros), product.priceCurrencyCode);
}

/** What the reports of the native stores lead to. */
export const shellPurchases: ShellPurchases = {
  checkOrder: (id) => whenTownIsOpen(() => checkOrder(id)),

  // "baidu"
  goodsInfo: setShopGoods,
  // `report` repeats the request while the network fails, and the shell hears of the order only
  // after the server has replied.
  createOrder: (purchase) =>
    report(ServerMsg.paid_create_order, signed(purchase), () =>
      JsToNative._ins.googleCreateOrderOver(purchase.originalJson.productId),
    ),
  payGetRewards: (purchase) => requestDelivery(ServerMsg.paid_pay_by_rmb, signed(purchase)),
  // A run of 20 or more such characters becomes `***`, one of 19 stays. Dots and underscores count
  // too, so a long product id is also hidden.
  payLog: (text) => errorLogNew({ type: "pay", msg: withoutReceipts(text) }),
  payOver() {},

  // "zr"
  checkOrderOnWXApp: checkOrder,
  zrIosDispatch() {
    closeMask();
    // After a restart the order is unknown here, and comes with the paid record.
    if (Global.lastPayOrderId) checkOrder(Global.lastPayOrderId);
  },

  // "tw"
  getProductConfFromGooglePlay() {
    const ids = LoginData.paid?.orderIds ?? [];
    callIos("queryGoodsInfo:", JSON.stringify(ids));
    JsToNative._ins.getGoodsInfo(ids);
    JsToNative._ins.queryHistory();
  },
  // The server must hold the token before the shell goes on. If the request fails it is not
  // repeated: the mask closes, and `checkOrder` asks the server how the order stands.
  googlePaySignSend: (purchaseToken, googleOrderId) =>
    HttpServer._ins.postReq(
      ServerMsg.pay_on_google_set_order_token,
      { googleOrderId, purchaseToken },
      (reply) => {
        takeResourcePops(reply);
        callAndroid("GooglePayManager", "googleCreateOrderOver");
      },
      () => {
        closeMask();
        checkOrder(googleOrderId);
      },
    ),
  googleCreateDispatch: ({ originalJson }) =>
    requestDelivery(ServerMsg.pay_on_google_dispatch, { data: JSON.stringify(originalJson) }),
  // `order` names the product here. The purchase is also finished when the server answers that it
  // delivered earlier, so a receipt that the store reports again does not stay open.
  twIosDispatch(order, receipt) {
    closeMask();
    UIView._ins.hideLoading();
    // Until it is finished the store keeps the receipt, and reports it again at the next start.
    requestDelivery(ServerMsg.pay_on_apple_dispatch, { order, receipt }, () => finishIosPurchase(order));
  },
};
