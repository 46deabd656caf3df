import type { GoldWashWishConfig, GoldWashWishState } from "#guild/goldWash/wire.ts";
import { textOf } from "../../core/texts.ts";
import { leftToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { wishGrades, wishLevels, wishPrice, wishPrizes } from "./tables/rewards.ts";

/** The key of the daily free wish. */
const freeWishKey = "goldWashWish";

export function wishState(visit: Visit): GoldWashWishState {
  let [index, inLevel] = [0, visit.player.goldWash.wishes];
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
