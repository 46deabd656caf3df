/*
 * Answers for the shop's page, its daily free reward and its wheel. Each claim first spends one of
 * the day's uses, then draws and gives the prize, and ends with fresh dots and counts. The dots
 * are also exported for use outside these handlers.
 */
import type { Flag } from "#core/data/wire.ts";
import { outdated } from "#core/tables/limits.ts";
import { earn } from "../../core/earn.ts";
import type { Handlers } from "../../core/feature.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { payShopDiamond, payShopEnergy, payShopGift } from "./packs.ts";
import { payRechargeDot, recharge } from "./recharge.ts";
import { freeRewards, wheel } from "./tables.ts";

const { freeLimit, videoLimit, prizes } = wheel;

const freeRewardsLeft = (visit: Visit) => leftToday(visit, "shopFreeReward", 1);
const freeSpinsLeft = (visit: Visit) => leftToday(visit, "shopFreeSpin", freeLimit);

const shopFreeRewards = (visit: Visit) => ({ remain: freeRewardsLeft(visit), rewardsPre: freeRewards });

/**
 * The daily counters tell what is left, while the client gets what is used: with all free spins
 * left, `freeCnt` is 0.
 */
const payShopLuckRoll = (visit: Visit) => ({
  freeCnt: freeLimit - freeSpinsLeft(visit),
  freeLimit,
  videoCnt: videoLimit - leftToday(visit, "shopVideoSpin", videoLimit),
  videoLimit,
});

/**
 * The wheel's dot follows the free spins alone; remaining video spins do not light it.
 */
export const shopDots = (visit: Visit): Record<"payLuckRollDot" | "payRechargeDot" | "shopFreeRewardsDot", Flag> => ({
  payLuckRollDot: flagOf(freeSpinsLeft(visit)),
  payRechargeDot: payRechargeDot(visit),
  shopFreeRewardsDot: flagOf(freeRewardsLeft(visit)),
});

export const catalogueHandlers = {
  "/pay-shop/show": (visit) => ({
    ...shopDots(visit),
    payShopDiamond: payShopDiamond(visit),
    payShopEnergy,
    payShopGift: payShopGift(visit),
    payShopLuckRoll: payShopLuckRoll(visit),
    payShopLuckRollRewards: prizes,
    recharge: recharge(visit),
    shopFreeRewards: shopFreeRewards(visit),
  }),

  "/pay-shop/got-free-rewards": (visit) => {
    // Spent before the draw, so the dots and `remain` in the reply already include this claim.
    useToday(visit, "shopFreeReward", 1);
    const { type, cnt } = visit.random.pick(freeRewards);
    return { ...grant(visit, { [type]: cnt }), ...shopDots(visit), shopFreeRewards: shopFreeRewards(visit) };
  },

  "/pay-shop/luck-roll": (visit, { rewardType }) => {
    const { by, paid, give } = earn(visit, rewardType, { free: true, share: "ShopWheelShare" });
    // Another device has taken the free spin; videos are left.
    if (by === "free" && !freeSpinsLeft(visit)) throw new Refusal("changed_elsewhere", {}, outdated);
    // Each way of paying has its own daily counter, so a video spin leaves the free ones
    // untouched.
    if (by === "free") useToday(visit, "shopFreeSpin", freeLimit);
    else useToday(visit, "shopVideoSpin", videoLimit);
    // The draw is weighted by each prize's `pro`.
    const prize = visit.random.pickBy(prizes, ({ pro }) => pro);
    // The prize goes through `give` from `earn` rather than `grant`. Its `index` refers to the
    // same `prizes` list that the shop page sends, found by identity, so the draw must return the
    // table's own entry.
    return {
      ...paid,
      ...give({ [prize.rewardType]: prize.rewardVal }),
      ...shopDots(visit),
      index: prizes.indexOf(prize),
      payShopLuckRoll: payShopLuckRoll(visit),
    };
  },
} satisfies Handlers;
