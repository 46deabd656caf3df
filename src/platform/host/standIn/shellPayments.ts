/*
 * Simulates the payment side of the native shells: a table maps native method names to functions
 * that charge through the store and call back into the game. Purchases from the overseas stores
 * are also written to device storage when they are charged. They stay there until the game
 * finishes them, so a payment the game was never told about can be reported again by a later
 * query.
 */
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { isTW } from "#core/utils/channel.ts";
import { host } from "#engine";
import type { Payment, StandInStore } from "./StandInStore.ts";

const storageKey = "standInPurchase";

/** The overseas stores keep a purchase, also over a restart, until the game has finished it. */
const unfinished = {
  // With nothing stored, the text "null" is parsed and gives null.
  get: (): Payment | null => JSON.parse(host.storage.getItem(storageKey) ?? "null"),
  // There is one slot, so a new purchase replaces one that is still unfinished.
  keep: (payment: Payment) => host.storage.setItem(storageKey, JSON.stringify(payment)),
  finish: () => void host.storage.removeItem(storageKey),
};

/**
 * The receipt serves as both the purchase token and the signature. `originalJson` is a nested
 * object here, not a string of JSON.
 */
const purchaseOf = ({ productId, receipt }: Payment) =>
  JSON.stringify({ originalJson: { productId, purchaseToken: receipt }, signature: receipt });

/**
 * Used for a fresh payment and, outside TW, again by `queryHistory`, so the game can receive the
 * same purchase more than once.
 */
function reportOnAndroid(payment: Payment) {
  if (!isTW()) return NativeToJs.googlePayCreateOrder(purchaseOf(payment));
  GoogleToJs.googleShowPaidLoading();
  GoogleToJs.googlePaySignSend(JSON.stringify({ purchaseToken: payment.receipt, obfuscatedAccountId: payment.id }));
}

const reportOnIos = ({ productId, receipt }: Payment) => GoogleToJs.twIOSPaySuccess(productId, receipt);

/**
 * The game calls this once it has handled the order. The purchase is read before it is removed,
 * because the reports below still need it; with nothing stored, no report is sent.
 */
function consume(): undefined {
  const payment = unfinished.get();
  if (!payment) return;
  unfinished.finish();
  if (isTW()) {
    GoogleToJs.googleConsumeSuccess(purchaseOf(payment));
    GoogleToJs.googlePayOver();
  } else NativeToJs.googlePayGetRewards(purchaseOf(payment));
}

/**
 * On TW the purchase is removed here and the game is asked to check the order by its id. Elsewhere
 * it is reported like a new payment and stays stored until `consume`.
 */
function queryHistory(): undefined {
  const payment = unfinished.get();
  if (!payment) return;
  if (isTW()) {
    unfinished.finish();
    GoogleToJs.checkOrder(JSON.stringify({ obfuscatedAccountId: payment.id }));
  } else reportOnAndroid(payment);
}

/**
 * Prices are formatted and also given in millionths: 8 becomes "HK$8.00" and 8000000. The two
 * branches differ in their field names, since each callback expects its own.
 */
function tellPrices(): undefined {
  HttpServer._ins.getReq(ServerMsg.pay_stand_in_prices, {}, ({ prices }) => {
    const list = Object.entries(prices).map(([id, yuan]) => {
      const [text, micros] = [`HK$${yuan.toFixed(2)}`, yuan * 1_000_000];
      return isTW()
        ? { productKey: id, formattedPrice: text, priceAmountMicros: micros, priceCurrencyCode: "HKD" }
        : { productId: id, price: text, priceCode: micros };
    });
    // The chosen function is called without its object, so neither may depend on `this`.
    (isTW() ? GoogleToJs.resProductConf : NativeToJs.goodsInfo)(JSON.stringify(list));
  });
}

/** The payment methods of all native shells. */
export function shellPayments(store: StandInStore): Record<string, (...args: string[]) => undefined> {
  // The argument is JSON, and only its `wxAppOrderId` reaches the store. Nothing is kept in
  // storage on this path.
  const payOnZr = (order: string) =>
    store.charge(JSON.parse(order).wxAppOrderId, {
      onPaid: () => NativeToJs.wxAppPaysuccess(),
      onUnpaid: () => NativeToJs.wxAppPayFail(),
    });
  // The purchase is kept before it is reported. Under the "silent" plan the report is skipped, and
  // the kept purchase is what `AppController.queryGoodsInfo:` finds later.
  const payOnTwIos = (productId: string) =>
    store.charge(productId, {
      onCharged: unfinished.keep,
      onPaid: reportOnIos,
      onUnpaid: () => GoogleToJs.googlePayOver(),
    });
  // Names ending in a colon follow the Objective-C form for a method with an argument; the others
  // belong to Android classes.
  return {
    "AppActivity.pay": payOnZr,
    "AppController.pay:": (order) => (isTW() ? payOnTwIos(order) : payOnZr(order)),
    "AppActivity.startPay": (id) => store.charge(id, { onPaid: () => NativeToJs.checkOrder(id) }),
    "TolvoManage.tolvoPay": (_data, id) => store.charge(id, { onPaid: () => TolvoManageToJs.checkOrder(id) }),
    "GooglePayManager.pay": (productId, id) =>
      store.charge(id ?? productId, { onCharged: unfinished.keep, onPaid: reportOnAndroid }),
    "GooglePayManager.googleCreateOrderOver": consume,
    "GooglePayManager.queryHistory": queryHistory,
    "GooglePayManager.getGoodsInfo": tellPrices,
    "AppController.queryGoodsInfo:": () => {
      // The stored purchase below is reported without waiting for the prices to arrive.
      tellPrices();
      const payment = unfinished.get();
      if (payment) reportOnIos(payment);
    },
    "AppController.dispatchOver:": unfinished.finish,
  };
}
