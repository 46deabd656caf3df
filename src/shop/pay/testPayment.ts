import { rereadIfLost } from "#core/data/intake.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { i18n } from "#core/text/i18n.ts";
import { Toast } from "#core/view/toasts/Toast.tsx";
import { guard } from "#engine";
import { takeDelivery } from "./delivery.ts";
import type { Choices, PayDelivery } from "./wire.ts";

/** Buys without money, where the server allows it. Every request is a purchase, so none is repeated. */
export function payForTest(path: "/pay/pay-on-test" | "/paid/pay-by-rmb", orderId: string, choices: Choices = {}) {
  const take = (delivery: PayDelivery) => {
    Toast.show(i18n.t("pay_test"));
    guard(() => takeDelivery(delivery));
  };
  HttpServer._ins.postReq(path, { orderId, ...choices }, take, rereadIfLost);
}
