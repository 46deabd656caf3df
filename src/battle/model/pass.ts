import type { Rewards } from "#core/data/wire.ts";
import { clamp } from "#engine";
import { smash } from "./season.ts";

const levels = () => smash.Data.battlePassNew.rewards;
const scoreAtEndOf = (level: number) => levels()[level - 1]?.needScore ?? 0;

export const getBattlePassScore = () => Number(smash.Data.battlePassNew.totalScore);

/** The points that a level spans. */
export const getBattlePassLvlBaseScore = (level: number) => scoreAtEndOf(level) - scoreAtEndOf(level - 1);

/** The points reached within a level. */
export const getBattlePassLvlTotalScore = (level: number, score = getBattlePassScore()) =>
  clamp(score - scoreAtEndOf(level - 1), 0, getBattlePassLvlBaseScore(level));

/** The level that is being filled, or the last once all are reached. */
export const getBattlePassTotalLvl = (score = getBattlePassScore()) =>
  (levels().find(({ needScore }) => needScore > score) ?? levels().at(-1))?.id ?? 1;

export const isBattlePassLvlFinal = (score = getBattlePassScore()) => score >= scoreAtEndOf(levels().length);

/** The deluxe rewards of all levels, summed by key. */
export function getDeluxeRewards(): Rewards {
  const sums: Rewards = {};
  for (const { rewards } of levels()) {
    for (const [key, count] of Object.entries(rewards[0]).slice(0, 1)) sums[key] = (sums[key] ?? 0) + count;
  }
  return sums;
}
