/*
 * Takes a purchase to the checkout of the channel that the game runs on. Most roads first place an
 * order through `createOrder`, which calls the charge only for an order that is still unpaid.
 * Hosts with callbacks then lead to `checkOrder`, so the server confirms the payment before
 * anything is delivered. Native shells get the order and report back later, and "baidu" has no
 * order until its store has been paid.
 */
import { submit } from "#core/flows/claim.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import type { Reply } from "#core/net/wire.ts";
import { Global } from "#core/state/Global.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { compareVersion } from "#core/utils/start.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { JsToNative } from "#platform/native/JsToNative.ts";
import { callAndroid, callIos, shell } from "#platform/native/shell.ts";
import { platform } from "#platform/platform.ts";
import { settings } from "#platform/settings.ts";
import { type Charge, checkOrder, checkoutWait, createOrder, idOf } from "./orders.ts";
import { payForTest } from "./testPayment.ts";
import type { Choices } from "./wire.ts";

/** Takes a purchase as far as the host or the store. Native shells answer through `shellPurchases`. */
type Road = (productId: string, choices: Choices) => void;

const withOrder =
  (charge: Charge): Road =>
  (productId, choices) =>
    createOrder(productId, choices, charge);

/**
 * Makes the callback for a checkout that fails or is cancelled. `left` ends the wait in
 * `createOrder` early, so the player can try again before its 3000 ms are over.
 */
const failed = (text: TextKey, left: () => void) => () => {
  left();
  TipDefeat.show(i18n.t(text));
};

const isHostOnIos = () => Global.WxSystemInfo.system.startsWith("iOS");

const oldestHostWithChat = "2.0.3";

/** The player pays in the chat, and the order is delivered when they come back. */
const wxInChat = withOrder((order, left) => {
  // The order's id stands for the player: the login token never leaves the game.
  const path = JSON.stringify({ orderId: order.productId, ticket: idOf(order), version: Global.version });
  const card = { source: "pay", showCard: true, title: "", path, image: settings.payCardImage };
  // No success callback, because opening the chat proves no payment. The order arrives later with
  // the paid record, once its status is `Cangot`.
  platform.api.openCustomerServiceConversation?.(card, undefined, failed("tips55", left));
});

const wxInGame = withOrder((order, left) =>
  platform.api.requestMidasPayment?.(order.clientRequest, () => checkOrder(idOf(order)), failed("tips55", left)),
);

const wx: Road = (productId, choices) => {
  // Payment inside the game is for hosts that are not on iOS. On iOS the chat takes over from
  // version 2.0.3 on, that one included, and an older host gets a toast without any order being
  // placed.
  if (!isHostOnIos()) wxInGame(productId, choices);
  else if (compareVersion(Global.WxSystemInfo.SDKVersion, oldestHostWithChat) >= 0) wxInChat(productId, choices);
  else TipDefeat.show(i18n.t("tips54"));
};

const qq = withOrder((order, left) =>
  platform.api.submitOrder?.(order.clientRequest, () => checkOrder(idOf(order)), failed("tips55", left)),
);

const tt = withOrder((order, left) => {
  const { api } = platform;
  // Leaving this checkout only frees the button; it shows no toast.
  if (!isHostOnIos()) return api.requestGamePayment?.(order.clientRequest, () => checkOrder(idOf(order)), left);
  ViewManager._ins.showAlert({
    title: i18n.t("pay_leaveTitle"),
    desc: i18n.t("pay_leave"),
    confirmBtnLabel: i18n.t("pay_go"),
    // `left` is passed on here and as `closeCallback`, so the wait ends early both when the chat
    // fails to open and when the player closes the alert.
    confirmCallback: () => api.openAwemeCustomerService?.(order.clientRequest, failed("tips56", left)),
    closeCallback: left,
  });
});

const baidu: Road = (id, choices) => {
  const onReply = ({ isPaid }: Reply<"/paid/can-pay">) => {
    // An earlier purchase waits for its delivery, which this brings.
    if (isPaid) return JsToNative._ins.queryHistory();
    Global.isPaying = true;
    // Without a native shell there is no store to call, so the purchase goes the way of a test
    // payment.
    if (shell) callAndroid("GooglePayManager", "pay", id);
    else payForTest(ServerMsg.paid_pay_by_rmb, id);
  };
  submit(ServerMsg.paid_can_pay, { id, ...choices }, { method: "GET", onReply, rest: checkoutWait });
};

/** The store is called once the mask is up, so that its answer always finds a mask to close. */
const behindMask = (callStore: () => void) => openView(ViewType.PaidLoading, undefined, { openCall: callStore });

/**
 * Takes no `left`, as the shell does not tell when the player leaves: the button stays blocked for
 * the full wait. The id is kept before the store is called because `zrIosDispatch` gets none and
 * reads it from `Global`.
 */
const zr = withOrder((order) => {
  Global.lastPayOrderId = idOf(order);
  behindMask(() => {
    callAndroid("AppActivity", "pay", JSON.stringify(order));
    callIos("pay:", JSON.stringify(order));
  });
});

const pvq = withOrder((order) => callAndroid("TolvoManage", "tolvoPay", JSON.stringify(order.clientData), idOf(order)));

const tw = withOrder((order) => {
  // The iOS store gets only the product, and its receipt later proves the payment. Android also
  // gets the order's id, which comes back with the purchase token.
  if (shell?.system === "iOS") behindMask(() => callIos("pay:", order.orderId));
  else callAndroid("GooglePayManager", "pay", order.orderId, idOf(order));
});

const taptap = withOrder((order) =>
  callAndroid("AppActivity", "startPay", idOf(order), order.productId, JSON.stringify(order.clientRequest)),
);

/** By channel. */
export const roads: Record<string, Road | undefined> = { wx, qq, tt, baidu, zr, pvq, tw, taptap };
