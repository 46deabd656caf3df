import { mayHaveActed } from "#core/data/intake.ts";
import type { TotalsOptions } from "#core/data/totals.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { showRewards } from "#core/flows/rewards/showRewards.ts";
import type { ComRewardType } from "#core/flows/ViewManager.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Retry } from "#core/net/Retry.ts";
import type { Params, Path, Reply } from "#core/net/wire.ts";
import { platform } from "#core/platform.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type Component, guard } from "#engine";
import { callAndroid } from "#platform/native/shell.ts";
import { takeShopData } from "../store/catalogue.ts";
import type { Choices, PayDelivery } from "./wire.ts";

export interface PayOptions extends TotalsOptions {
  choices?: Choices;
  /** The buying view. When it has closed before the delivery, the other options are dropped and the rewards just show. */
  owner?: Component;
  /** Update the view here: totals and paid record are taken, the rewards not yet shown. */
  onReply?: (delivery: PayDelivery) => void;
  /** The reward pop-up, if not the usual one; "none" for a view that shows the rewards itself. */
  style?: ComRewardType | "none";
  /** The reward pop-up has closed, or there was nothing to show. */
  onShown?: (delivery: PayDelivery) => void;
}

declare module "#core/feature.ts" {
  interface Events {
    /** After every purchase, also one from an earlier run: for models that keep what a product changes. */
    PayDelivered: PayDelivery;
  }
}

/** Who waits for a delivery, by product. Each is served once. */
const buyers = new Map<string, PayOptions>();

export function expectDelivery(productId: string, options: PayOptions) {
  buyers.set(productId, options);
}

/** A delivery replaces these whole: merging would drop new keys, and the null of an offer that is over. */
const replacedWhole = [
  ...["limitGift", "vipWeek", "piggyBank", "superJackpot", "trainingPetGift", "petGift", "petRollerGift"],
  ...["specialDiamond", "boostCompetition", "comeOnGift", "supermarket", "slingshotGift", "hasPaidOrderIds"],
];

function takeRecords(delivery: PayDelivery) {
  DataProxy.refreshPaidData(delivery);
  for (const key of replacedWhole) {
    if (LoginData.paid && key in delivery) Reflect.set(LoginData.paid, key, Reflect.get(delivery, key));
  }
  takeShopData(delivery);
  takeResourcePops(delivery);
  if (delivery.loginDot) LoginData.loginDot = delivery.loginDot;
}

export function takeResourcePops({ resourcePops }: Pick<PayDelivery, "resourcePops">) {
  if (resourcePops) LoginData.resourcePops = resourcePops;
}

function report({ orderId, reportInfo }: PayDelivery) {
  platform.logEvent("purchase", LoginData.totalPaid);
  platform.logEvent(orderId, 1);
  if (reportInfo && reportInfo.uid > 0) callAndroid("AppActivity", "payLog", JSON.stringify(reportInfo));
}

/** Applies a delivery, whether or not a view still waits for it. Resolves when its rewards have been shown. */
export function takeDelivery(delivery: PayDelivery): Promise<void> {
  const buyer = buyers.get(delivery.orderId);
  buyers.delete(delivery.orderId);
  const isGone = buyer?.owner && !(buyer.owner.isValid && buyer.owner.node.activeInTree);
  const options: PayOptions = (!isGone && buyer) || {};

  // If no store covers the game, the next return is from an absence.
  if (Global.isOfflineEnd) Global.isPaying = false;
  // Whoever buys has not declined the offer.
  if (options.owner) Global.noPayCallback = null;
  DataProxy.takeTotals(delivery, options);
  takeRecords(delivery);
  guard(() => report(delivery));
  EventCenter.dispatchEvent(EventConst.PayDelivered, delivery);
  if (delivery.vip) EventCenter.dispatchEvent(EventConst.RefreshPlayerDesc);
  guard(() => options.onReply?.(delivery));
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);

  return showGoods(delivery, options);
}

async function showGoods(delivery: PayDelivery, { style, onShown }: PayOptions) {
  if (style !== "none") {
    await showRewards(delivery, style);
  }
  guard(() => onShown?.(delivery));
}

type DeliveryPath = { [P in Path]: Reply<P> extends PayDelivery ? P : never }[Path];

/**
 * Asks for the delivery of a paid order, again and again while the network fails. The server delivers only once.
 * Resolves when the rewards have been shown, or at the first failure. `onDelivered` is called when the server has
 * delivered, now or earlier: the store may close its transaction.
 */
export function requestDelivery<P extends DeliveryPath>(path: P, params: Params<P>, onDelivered?: () => void) {
  let hasFailed = false;
  const take = (delivery: PayDelivery) => {
    guard(() => onDelivered?.());
    if (!delivery.isRepeat) return takeDelivery(delivery);
    if (hasFailed) {
      TipSuccess.show(i18n.t("pay_arrived"));
      DataProxy.rereadState();
    }
    return undefined;
  };
  return new Promise<void>((resolve) => {
    const retry = new Retry((ended) =>
      HttpServer._ins.postReq(
        path,
        params,
        (reply) => {
          ended(true);
          let shown: Promise<void> | undefined;
          try {
            shown = take(reply as PayDelivery);
          } finally {
            resolve(shown);
          }
        },
        (code) => {
          hasFailed = true;
          ended(!mayHaveActed(code));
          resolve();
        },
      ),
    );
    retry.start();
  });
}
