/*
 * Works out how far the player is with the recharge tiers, and whether a free spin is left. On one
 * channel the progress is summed from the store's own prices, elsewhere it comes from the paid
 * total, and `isReached` hides that choice from the panel and the dots. Nothing is stored here;
 * the functions read the login record and the catalogue again on each call.
 */
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { isTW } from "#core/utils/channel.ts";
import { currencyOf, getGoodsByPid, microsPerUnit } from "../model/prices.ts";
import { shopData } from "./catalogue.ts";
import type { RechargeTier } from "./wire.ts";

const countsInStoreCurrency = () => Global.channel === "baidu";

export const totalPaid = () => LoginData.paid?.totalPaid ?? 0;

/** What a tier still lacks in the store's currency; null while the store's list lacks a price. */
function storeShortfall({ bet }: RechargeTier) {
  const base = getGoodsByPid(shopData().recharge.baseOrderId);
  // A missing price becomes NaN, which the later subtractions keep, so the one check at the end is
  // enough. With a base price of 6, `bet` 5 and one order of 12 paid, 30 - 12 leaves 18.
  let micros = (base?.priceCode ?? Number.NaN) * bet;
  for (const [id, count] of Object.entries(LoginData.paid?.hasPaidOrderIds ?? {})) {
    micros -= (getGoodsByPid(id)?.priceCode ?? Number.NaN) * count;
  }
  return base && !Number.isNaN(micros) ? { currency: currencyOf(base.price), amount: micros / microsPerUnit } : null;
}

export function isReached(tier: RechargeTier): boolean {
  if (!countsInStoreCurrency()) return totalPaid() >= tier.need;
  const shortfall = storeShortfall(tier);
  return shortfall !== null && shortfall.amount <= 0;
}

/**
 * A `gotId` of 3 marks the ids up to 3 as claimed, so ids must rise along the list.
 */
export const isClaimed = ({ id }: RechargeTier) => shopData().recharge.gotId >= id;

export const isClaimable = (tier: RechargeTier) => isReached(tier) && !isClaimed(tier);

/** How much more has to be paid, with its currency. */
export function shortfallText(tier: RechargeTier): string {
  const shortfall = countsInStoreCurrency() ? storeShortfall(tier) : null;
  // 12.00 is shown as 12, while 12.50 keeps its decimals.
  if (shortfall) return shortfall.currency + shortfall.amount.toFixed(2).replace(/\.00$/, "");
  return `${Math.max(0, Math.ceil(tier.need - totalPaid()))}元`;
}

/** Whether the current tier lights the welfare tab. */
export function getGetDot(): boolean {
  const tiers = shopData().recharge.configList;
  const tier = tiers.find((each) => !isClaimed(each)) ?? tiers[0];
  return !isTW() && tier !== undefined && isReached(tier);
}

/**
 * Both counts are 0 in the empty catalogue, so there is no free spin before it has loaded.
 */
export const hasFreeSpin = () => shopData().payShopLuckRoll.freeCnt < shopData().payShopLuckRoll.freeLimit;
