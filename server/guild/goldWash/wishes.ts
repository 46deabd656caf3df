/*
 * Turns a player's running total of wishes into a level, and draws and grants prizes by that
 * level's chances. `wishState` derives the level afresh from the total; `makeWishes` reads it
 * first, settles the free wish and the price, and adds to the total last.
 */
import type { GoldWashWishConfig, GoldWashWishResult, GoldWashWishState } from "#guild/goldWash/wire.ts";
import { extraWishes } from "#guild/goldWash/wireKinds.ts";
import { textOf } from "../../core/texts.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grantList } from "../../core/wallet.ts";
import { wishGrades, wishLevels, wishPrice, wishPrizes } from "./tables/rewards.ts";

/** The key of the daily free wish. */
const freeWishKey = "goldWashWish";

export function wishState(visit: Visit): GoldWashWishState {
  let [index, inLevel] = [0, visit.player.goldWash.wishes];
  // Takes each completed level off the total. Were the first two levels 10 and 20 wishes long, a
  // total of 15 would give `lvl` 2 and progress 5 of 20. The loop stops at the last level, where
  // the remainder can outgrow its length and is capped below.
  while (index < wishLevels.length - 1 && inLevel >= wishLevels[index]!.wishes) inLevel -= wishLevels[index++]!.wishes;
  const { wishes } = wishLevels[index]!;
  return {
    lvl: index + 1,
    firstFree: leftToday(visit, freeWishKey, 1),
    progress: [Math.min(inLevel, wishes), wishes],
    weights: wishLevels.slice(index, index + 2).map(({ weights }) => weights),
  };
}

export const wishConfig = ({ player }: Visit): GoldWashWishConfig => ({
  needDiamond: wishPrice,
  des: wishGrades.map((key) => textOf(key, player.language)),
  list: wishPrizes,
});

/** Draws a grade by the level's chances, then one of that grade's prizes. */
function draw({ random }: Visit, weights: number[]): GoldWashWishResult {
  // Indexes count from 0 but grades from 1.
  const grade = random.pickBy([...weights.keys()], (index) => weights[index]!) + 1;
  const { id, type, num, rare } = random.pick(wishPrizes.filter((prize) => prize.rare === grade));
  return { id, type, val: num, rare };
}

/** Charges for `count` wishes and grants their prizes. Returns them with the new totals. */
export function makeWishes(visit: Visit, count: number) {
  const { firstFree, weights } = wishState(visit);
  // A batch leaves the free wish unused.
  const isFree = count === 1 && firstFree > 0;
  if (isFree) useToday(visit, freeWishKey, 1);
  const diamond = isFree ? 0 : wishPrice * count;
  const paid = diamond ? charge(visit, { diamond }) : {};
  // The whole batch is drawn at the level it began with. The extra wishes of a batch bring prizes
  // but do not count towards the total.
  const rewardsList = Array.from({ length: count > 1 ? count + extraWishes : 1 }, () => draw(visit, weights[0]!));
  visit.player.goldWash.wishes += count;
  return { ...paid, ...grantList(visit, rewardsList), rewardsList };
}
