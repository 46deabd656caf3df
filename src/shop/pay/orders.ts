import { mayHaveActed } from "#core/data/intake.ts";
import { submit } from "#core/flows/claim.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { type Attempt, Retry } from "#core/net/Retry.ts";
import type { Params, Path, Reply } from "#core/net/wire.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { isTW } from "#core/utils/channel.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { clock } from "#engine";
import { shell } from "#platform/native/shell.ts";
import { requestDelivery, takeResourcePops } from "./delivery.ts";
import { type Choices, type OrderName, OrderStatus, type PayOrder } from "./wire.ts";

/** Each channel's endpoints, and its name for the id of an order. */
const tills = {
  wx: {
    field: "midasOrderId",
    create: ServerMsg.pay_on_midas_create_order,
    check: ServerMsg.pay_on_midas_check_order,
    deliver: ServerMsg.pay_on_midasds_dispatch,
  },
  qq: {
    field: "midasOrderId",
    create: ServerMsg.pay_on_qq_midas_create_order,
    check: ServerMsg.pay_on_qq_midas_check_order,
    deliver: ServerMsg.pay_on_qq_midasds_dispatch,
  },
  tt: {
    field: "zijieMiniOrderId",
    create: ServerMsg.pay_on_tt_create_order,
    check: ServerMsg.pay_on_tt_check_order,
    deliver: ServerMsg.pay_on_tt_dispatch,
  },
  pvq: {
    field: "pvqOrderId",
    create: ServerMsg.pay_on_pvq_create_order,
    check: ServerMsg.pay_on_pvq_check_order,
    deliver: ServerMsg.pay_on_pvq_dispatch,
  },
  taptap: {
    field: "tapOrderId",
    create: ServerMsg.pay_on_tap_create_order,
    check: ServerMsg.pay_on_tap_check_order,
    deliver: ServerMsg.pay_on_tap_dispatch,
  },
  zr: {
    field: "wxAppOrderId",
    create: ServerMsg.pay_on_wx_app_create_order,
    check: ServerMsg.pay_on_wx_app_check_order,
    deliver: ServerMsg.pay_on_wx_app_dispatch,
  },
  tw: {
    field: "googleOrderId",
    create: ServerMsg.pay_on_google_create_order,
    check: ServerMsg.pay_on_google_check_order,
    deliver: ServerMsg.pay_on_google_dispatch,
  },
} as const;

const twOnIos = {
  ...tills.tw,
  field: "appleOrderId",
  create: ServerMsg.pay_on_apple_create_order,
  deliver: ServerMsg.pay_on_apple_dispatch,
} as const;

const till = () =>
  isTW() && shell?.system === "iOS" ? twOnIos : (tills[Global.channel as keyof typeof tills] ?? tills.wx);

export const idOf = (order: OrderName) => order[till().field] ?? "";

/** A host or a store may take this many milliseconds to bring up its checkout. A second tap meanwhile would pay twice. */
const longestWait = 3000;
export const checkoutWait = () => clock.wait(longestWait);

/** Takes a new order to the checkout. A host that tells when the player has left that without paying calls `left`. */
export type Charge = (order: PayOrder, left: () => void) => void;

/** Places an order. A new one goes to `charge`; one that is paid already is delivered instead. */
export function createOrder(productId: string, choices: Choices, charge: Charge) {
  const { create } = till();
  const product = create === tills.zr.create ? { orderId: productId } : { productId };
  let left = () => {};
  const leaving = new Promise<void>((resolve) => (left = resolve));
  const onReply = (order: PayOrder) => {
    takeResourcePops(order);
    if (order.status === OrderStatus.Create) charge(order, left);
    else if (order.status === OrderStatus.Cangot) getReward(idOf(order));
    else TipDefeat.show(i18n.t("pay_unknownError"));
  };
  submit(create, { ...product, ...choices }, { onReply, rest: () => Promise.race([leaving, checkoutWait()]) });
}

/** Asks the server whether the store's word is true, and has a paid order delivered. */
export function checkOrder(id: string) {
  const { check } = till();
  const { field } = isTW() ? tills.tw : till();
  const take = (order: PayOrder) => {
    takeResourcePops(order);
    if (order.status === OrderStatus.Cangot) getReward(order[field] ?? id);
    else if (order.status !== OrderStatus.Delivered && check !== tills.zr.check) TipDefeat.show(i18n.t("tips57"));
  };
  report(check, { [field]: id }, take);
}

/** Tells the server of a payment, again and again while the network fails. */
export function report<P extends Path>(path: P, params: Params<P>, onReply: (reply: Reply<P>) => void) {
  const attempt: Attempt = (ended) => {
    const success = (reply: Reply<P>) => {
      ended(true);
      onReply(reply);
    };
    HttpServer._ins.postReq(path, params, success, (code) => ended(!mayHaveActed(code)));
  };
  new Retry(attempt).start();
}

/** Has a paid order delivered. Resolves when its rewards have been shown, or the request has failed. */
function getReward(id: string) {
  const { deliver, field } = till();
  return requestDelivery(deliver, { [field]: id });
}

/** Delivers, one after the other, the paid orders that the paid record lists; false when there are none. */
export function deliverWaitingOrders(): Promise<void> | false {
  const { midasOrders = [], ziJieMiniOrders = [], appOrders = [] } = LoginData.paid ?? {};
  const ids = [...midasOrders, ...ziJieMiniOrders, ...appOrders]
    .filter(({ status }) => status === OrderStatus.Cangot)
    .map(idOf)
    .filter(Boolean);
  return ids.length > 0 && deliverAll(ids);
}

async function deliverAll(ids: string[]) {
  for (const id of ids) await getReward(id);
}
