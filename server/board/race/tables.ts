import type { DiceGridType } from "#board/wire.ts";
import type { PlayerRecord, Rewards } from "#core/data/wire.ts";
import type { Prize } from "../../core/ranking.ts";

export const race = {
  days: 3,
  /** A landing on one of these starts a race, from this move on. */
  startCells: ["attack", "ad", "steal", "witch", "redBag", "woodFactory", "lottery"] as DiceGridType[],
  fromMove: 30,
  rivals: 19,
  /** The most stars that a rival ends with; most of them stay far below. */
  bestRival: 900,
};

/** The stars of each outcome, for a bet of 1. */
export const stars = { attack: 3, perfectSteal: 4, steal: 2, ad: 2, superTrophy: 5 };

/** The client reads the rows by position, and shows the first, fourth to sixth and eighth. */
export const day3StarConfig: PlayerRecord["day3StarConfig"] = [
  { id: 1, num: stars.attack, describe: "ui_dice40" },
  { id: 2, num: 0, describe: "ui_dice45" },
  { id: 3, num: 0, describe: "" },
  { id: 4, num: stars.perfectSteal, describe: "ui_dice41" },
  { id: 5, num: stars.steal, describe: "ui_dice42" },
  { id: 6, num: stars.ad, describe: "ui_dice43" },
  { id: 7, num: 0, describe: "" },
  { id: 8, num: stars.superTrophy, describe: "ui_dice44" },
];

/** Each tier uses up its stars. The last one repeats. Gold is given in rolls. */
export const tiers: { need: number; rewards?: Rewards; goldRolls?: number }[] = [
  { need: 5, goldRolls: 8 },
  { need: 10, rewards: { energy: 5 } },
  { need: 20, rewards: { diamond: 10 } },
  { need: 30, rewards: { energy: 15 } },
  { need: 50, rewards: { diamond: 15 } },
  { need: 80, rewards: { energy: 15 } },
  { need: 150, rewards: { diamond: 15 } },
];

export const rankPrizes: Prize[] = [
  { upTo: 1, rewards: { diamond: 80, energy: 40 } },
  { upTo: 2, rewards: { diamond: 60, energy: 30 } },
  { upTo: 3, rewards: { diamond: 40, energy: 25 } },
  { upTo: 10, rewards: { diamond: 30, energy: 20 } },
  { upTo: race.rivals + 1, rewards: { energy: 10 } },
];
