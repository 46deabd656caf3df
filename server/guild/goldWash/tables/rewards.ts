/*
 * Holds the tables for the score pass and the wish wall. The pass has 20 steps, built by cycling
 * through two short reward lists, one free and one paid. For wishes, a level's five weights, the
 * five grade names and the prizes' rare numbers describe the same grades, so they must change
 * together.
 */
import type { Rewards } from "#core/data/wire.ts";
import type { GoldWashWishPrize } from "#guild/goldWash/wire.ts";
import type { Step } from "../../../core/ladder.ts";
import type { TextKey } from "../../../core/texts.ts";

/**
 * Five entries for 20 steps, so each reward comes four times: step 6 gives the same as step 1.
 */
const freeRewards: Rewards[] = [
  { goldWashShovel: 2 },
  { guildCoin: 100 },
  { goldWashBone: 3 },
  { goldWashFlag: 1 },
  { energy: 10 },
];
const paidRewards: Rewards[] = [
  { diamond: 40 },
  { goldWashShovel: 6 },
  { energy: 30 },
  { goldWashBone: 10 },
  { diamond: 80 },
];

/**
 * The needs are running totals: 100, 210, 330 and so on up to 3900. Each gap is 10 points wider
 * than the one before.
 */
export const passSteps: Step[] = Array.from({ length: 20 }, (_, index) => ({
  id: index + 1,
  need: 100 * (index + 1) + 5 * index * (index + 1),
  free: freeRewards[index % freeRewards.length],
  paid: paidRewards[index % paidRewards.length],
}));

/** The paid row of the score pass. */
export const passProduct = { id: "goldWashPass", price: 30 };

export const wishPrice = 20;

/** For each wish level: the wishes that complete it, and the chances of the five grades. */
export const wishLevels = [
  { wishes: 10, weights: [0.5, 0.3, 0.15, 0.045, 0.005] },
  { wishes: 30, weights: [0.44, 0.31, 0.18, 0.0575, 0.0125] },
  { wishes: 60, weights: [0.38, 0.32, 0.2, 0.08, 0.02] },
  { wishes: 100, weights: [0.32, 0.32, 0.23, 0.1, 0.03] },
  { wishes: 150, weights: [0.25, 0.32, 0.26, 0.125, 0.045] },
];

export const wishGrades: TextKey[] = [
  "guildGoldWash64",
  "guildGoldWash65",
  "guildGoldWash66",
  "guildGoldWash67",
  "guildGoldWash68",
];

/**
 * The rare numbers run from 1 to 5, and each grade has at least one prize. Grade 5 has only the
 * diamonds, so removing them would leave a weighted grade empty.
 */
export const wishPrizes: GoldWashWishPrize[] = [
  { id: 1, type: "goldWashShovel", num: 1, rare: 1 },
  { id: 2, type: "goldWashBone", num: 3, rare: 2 },
  { id: 3, type: "goldWashFlag", num: 2, rare: 3 },
  { id: 4, type: "diamond", num: 100, rare: 5 },
  { id: 5, type: "goldWashBone", num: 1, rare: 1 },
  { id: 6, type: "goldWashShovel", num: 2, rare: 2 },
  { id: 7, type: "goldWashGold", num: 200, rare: 4 },
  { id: 8, type: "goldWashBone", num: 6, rare: 3 },
  { id: 9, type: "goldWashGold", num: 20, rare: 1 },
  { id: 10, type: "goldWashFlag", num: 1, rare: 2 },
  { id: 11, type: "goldWashShovel", num: 8, rare: 4 },
  { id: 12, type: "goldWashShovel", num: 4, rare: 3 },
];
