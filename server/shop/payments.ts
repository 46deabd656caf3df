/*
 * Maps each store's payment requests onto the shared order functions. Most stores follow one path:
 * create places an order, check reports its status and dispatch delivers it, found by the id in
 * that store's own field. Other routes find a paid order by its product and receipt instead.
 * Nothing here delivers an unpaid order, since deliverOrder refuses it; the test routes mark
 * theirs as paid first.
 */
import type { PaidBlock } from "#core/data/wire.ts";
import type { Path } from "#core/net/wire.ts";
import { type OrderField, OrderStatus, type PayOrder } from "#shop/pay/wire.ts";
import type { Handlers } from "../core/feature.ts";
import { json } from "../core/params.ts";
import { flagOf } from "../core/replies.ts";
import type { Visit } from "../core/visit.ts";
import { buyForTest, deliverOrder, findOrder, markPaid, type Order, placeOrder, type Till } from "./orders.ts";
import { allProducts, type OrderParams } from "./products.ts";

/** The hosts count in tenths of a yuan. */
const coinsPerYuan = 10;

/**
 * The id is returned under the name of its till, the field in which check and dispatch expect it
 * back. Note that orderId holds the product's id.
 */
function describe({ id, till, productId, price, status }: Order): PayOrder {
  const clientRequest = {
    mode: "game",
    env: 0,
    offerId: "",
    currencyType: "CNY",
    platform: "android",
    zoneId: "1",
    buyQuantity: Math.round(price * coinsPerYuan),
    customId: id,
    extraInfo: productId,
  };
  return { [till]: id, status, orderId: productId, productId, clientRequest, clientData: clientRequest };
}

/**
 * The till has to match as well, so an id sent in another store's field finds nothing and is
 * refused.
 */
const named = (visit: Visit, field: OrderField, params: OrderParams) =>
  findOrder(visit, ({ id, till }) => till === field && id === params[field]);

/**
 * An unpaid order has no receipt. Without the Boolean test, a request that lacks one would match
 * it, as undefined equals undefined.
 */
const withReceipt = (visit: Visit, till: Till, productId: string | undefined, receipt: string | undefined) =>
  findOrder(
    visit,
    (order) => order.till === till && order.productId === productId && Boolean(receipt) && order.receipt === receipt,
  );

/**
 * Checks only that the value is an object. The fields may still hold anything, but they are merely
 * compared with stored strings, so a wrong type finds no order.
 */
const isPurchase = (value: unknown): value is { productId?: string; purchaseToken?: string } =>
  typeof value === "object" && value !== null;

/**
 * The sign is compared with the order's receipt, and the product's id is read from data.
 */
const signed = (visit: Visit, { data, sign }: OrderParams) =>
  withReceipt(visit, "signedPurchase", json(data, isPurchase).productId, sign);

/**
 * These factories are called while paymentHandlers is being built, so they must be defined above
 * it.
 */
const create = (field: OrderField) => (visit: Visit, params: OrderParams) =>
  describe(placeOrder(visit, field, params.productId, params));
const check = (field: OrderField) => (visit: Visit, params: OrderParams) => describe(named(visit, field, params));
/**
 * A repeated call finds the same order and gets the isRepeat reply, as long as the delivered order
 * is still remembered.
 */
const dispatch = (field: OrderField) => (visit: Visit, params: OrderParams) =>
  deliverOrder(visit, named(visit, field, params));

/** Whether a request gets something without money. The web server refuses these unless test payments are on. */
export const isTestPayment = (path: Path, params: OrderParams) =>
  ["/pay/pay-on-test", "/pay/stand-in-paid", "/pay/stand-in-prices"].includes(path) ||
  (path === "/paid/pay-by-rmb" && params.data === undefined);

/** The paid orders that wait for their delivery, as the paid record lists them. */
export function waitingOrders({ player }: Visit): Pick<PaidBlock, "midasOrders" | "ziJieMiniOrders" | "appOrders"> {
  // Each entry carries its id under the store's field, so the client can dispatch it after an
  // interrupted purchase.
  const waiting = <Field extends OrderField>(field: Field) =>
    player.payments.orders
      .filter(({ till, status }) => till === field && status === OrderStatus.Cangot)
      .map(({ id, productId, status }) => ({
        orderId: productId,
        status,
        ...({ [field]: id } as Record<Field, string>),
      }));
  // These stores share one list, in this order; the field name in each entry tells them apart.
  const appFields = ["pvqOrderId", "googleOrderId", "appleOrderId", "tapOrderId", "wxAppOrderId"] as const;
  return {
    midasOrders: waiting("midasOrderId"),
    ziJieMiniOrders: waiting("zijieMiniOrderId"),
    appOrders: appFields.flatMap((field) => waiting(field)),
  };
}

/**
 * Both midas groups use the same field, so an order created through one can be checked and
 * dispatched through the other.
 */
export const paymentHandlers = {
  "/pay-on-midas/create-order": create("midasOrderId"),
  "/pay-on-midas/check-order": check("midasOrderId"),
  "/pay-on-midas/dispatch": dispatch("midasOrderId"),
  "/pay-on-qq-midas/create-order": create("midasOrderId"),
  "/pay-on-qq-midas/check-order": check("midasOrderId"),
  "/pay-on-qq-midas/dispatch": dispatch("midasOrderId"),
  "/pay-on-zijie-mini/create-order": create("zijieMiniOrderId"),
  "/pay-on-zijie-mini/check-order": check("zijieMiniOrderId"),
  "/pay-on-zijie-mini/dispatch": dispatch("zijieMiniOrderId"),
  "/pay-on-pvq/create-order": create("pvqOrderId"),
  "/pay-on-pvq/check-order": check("pvqOrderId"),
  "/pay-on-pvq/dispatch": dispatch("pvqOrderId"),
  "/pay-tap/create-order": create("tapOrderId"),
  "/pay-tap/check-order": check("tapOrderId"),
  "/pay-tap/dispatch": dispatch("tapOrderId"),

  "/pay-on-wx-app/create-order": (visit, params) => describe(placeOrder(visit, "wxAppOrderId", params.orderId, params)),
  "/pay-on-wx-app/check-order": check("wxAppOrderId"),
  "/pay-on-wx-app/dispatch": (visit, params) => {
    const delivery = dispatch("wxAppOrderId")(visit, params);
    // The report goes out with the first delivery only, so a repeated request does not report the
    // purchase twice.
    return delivery.isRepeat ? delivery : { ...delivery, reportInfo: { uid: visit.player.uid } };
  },

  "/pay-on-google/create-order": create("googleOrderId"),
  "/pay-on-google/check-order": check("googleOrderId"),
  "/pay-on-google/set-order-token": (visit, params) => {
    // Stores nothing: it refuses a token that is not the receipt of a paid order for this product.
    withReceipt(visit, "googleOrderId", named(visit, "googleOrderId", params).productId, params.purchaseToken);
    return {};
  },
  "/pay-on-google/dispatch": (visit, params) => {
    // Without data the order is found by its id, otherwise by product and token.
    if (params.data === undefined) return dispatch("googleOrderId")(visit, params);
    const { productId, purchaseToken } = json(params.data, isPurchase);
    return deliverOrder(visit, withReceipt(visit, "googleOrderId", productId, purchaseToken));
  },

  "/pay-on-apple/create-order": create("appleOrderId"),
  "/pay-on-apple/dispatch": (visit, params) => {
    // The same two ways as for Google, except that order names the product here.
    if (params.receipt === undefined) return dispatch("appleOrderId")(visit, params);
    return deliverOrder(visit, withReceipt(visit, "appleOrderId", params.order, params.receipt));
  },

  "/paid/can-pay": (visit, params) => {
    // Asking also places the order, or renews the terms of an unpaid one, and is refused if the
    // product cannot be bought. A result of 1 means that a paid order still waits for delivery.
    const { status } = placeOrder(visit, "signedPurchase", params.id, params);
    return { isPaid: flagOf(status === OrderStatus.Cangot) };
  },
  "/paid/create-order": (visit, params) => {
    // Only confirms that the receipt belongs to an order; the delivery is left to pay-by-rmb.
    signed(visit, params);
    return {};
  },
  "/paid/pay-by-rmb": (visit, params: OrderParams) => {
    // With data the order must already carry the matching receipt. Without it, the order is marked
    // as paid on the spot.
    if (params.data !== undefined) return deliverOrder(visit, signed(visit, params));
    return deliverOrder(visit, payInStandIn(visit, params.orderId));
  },

  "/pay/pay-on-test": (visit, params) => buyForTest(visit, params.orderId, params),
  "/pay/stand-in-paid": (visit, params) => {
    // The receipt is handed back so that the client can go on through the store's usual route;
    // nothing is delivered yet.
    const { id, productId, receipt = "" } = payInStandIn(visit, params.order);
    return { id, productId, receipt };
  },
  "/pay/stand-in-prices": (visit) => ({
    prices: Object.fromEntries(allProducts(visit).map(({ id, price }) => [id, price])),
  }),
} satisfies Handlers;

/** Some stores know an order by its id, others only by its product. */
function payInStandIn(visit: Visit, name: string | undefined): Order {
  // Delivered orders are skipped, so a product's name leads to its open order and not to an
  // earlier purchase. If several match, the oldest in the list is taken.
  const order = findOrder(
    visit,
    ({ id, productId, status }) => status !== OrderStatus.Delivered && (id === name || productId === name),
  );
  // An order that is paid already keeps its status and receipt.
  markPaid(order);
  return order;
}
