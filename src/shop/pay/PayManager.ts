/** Every purchase for money starts here: `Manager.pay(productId, { owner: this, onReply })`. */

import { Global } from "#core/state/Global.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { settings } from "#platform/settings.ts";
import { expectDelivery, type PayOptions } from "./delivery.ts";
import { roads } from "./roads.ts";
import { payForTest } from "./testPayment.ts";

export * as Manager from "./PayManager.ts";

/**
 * Buys a product on this build's channel. A purchase that is cancelled or fails calls nothing, and a store may take
 * minutes or never answer: don't lock anything while waiting.
 */
export function pay(productId: string, options: PayOptions = {}) {
  const { choices = {} } = options;
  const road = roads[Global.channel];
  expectDelivery(productId, options);
  if (settings.testPayment) payForTest(ServerMsg.pay_on_test, productId, choices);
  else if (road) road(productId, choices);
  else TipDefeat.show(i18n.t("tips24"));
}
