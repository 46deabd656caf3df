import { rereadIfLost } from "#core/data/intake.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { i18n } from "#core/text/i18n.ts";
import { Toast } from "#core/view/toasts/Toast.tsx";
import { guard } from "#engine";
import { takeDelivery } from "./delivery.ts";
import type { Choices, PayDelivery } from "./wire.ts";

/**
 * The products whose request is under way. It may wait unseen behind a silent one, and a second tap would buy twice. Not
 * by `submit`, which would take the totals before the buyer's options are known.
 */
const underWay = new Set<string>();

/** Buys without money, where the server allows it. Every request is a purchase, so none is repeated. */
export function payForTest(path: "/pay/pay-on-test" | "/paid/pay-by-rmb", orderId: string, choices: Choices = {}) {
  if (underWay.has(orderId)) return;
  underWay.add(orderId);
  const take = (delivery: PayDelivery) => {
    underWay.delete(orderId);
    Toast.show(i18n.t("pay_test"));
    guard(() => takeDelivery(delivery));
  };
  HttpServer._ins.postReq(path, { orderId, ...choices }, take, (code) => {
    underWay.delete(orderId);
    rereadIfLost(code);
  });
}
