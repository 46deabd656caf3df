import type { DiceGridType } from "#board/wire.ts";
import type { Rewards } from "#core/data/wire.ts";

export const fruitIds = [1, 2, 3, 4];

/** The fruit cells: how often each drops, and what it gives for a bet of 1. */
export const fruitCells: { kind: DiceGridType; weight: number; rewards: Rewards }[] = [
  { kind: "fruit1", weight: 25, rewards: { fruit1: 3 } },
  { kind: "fruit2", weight: 25, rewards: { fruit2: 3 } },
  { kind: "fruit3", weight: 25, rewards: { fruit3: 3 } },
  { kind: "fruit4", weight: 25, rewards: { fruit4: 3 } },
  { kind: "fruit", weight: 15, rewards: { fruit1: 2, fruit2: 2, fruit3: 2, fruit4: 2 } },
];

/** An order has one box for each prize. Gold and wood are given in rolls. */
export const boxPrizes: { key: string; count: number }[] = [
  { key: "gold", count: 10 },
  { key: "energy", count: 5 },
  { key: "wood", count: 10 },
  { key: "diamond", count: 10 },
  { key: "gold", count: 20 },
  { key: "energy", count: 10 },
];

export const order = { leastNeed: 2, mostNeed: 6, flightSeconds: 4 * 3600 };

/** The guide packs this one with fruit that the player is given, and waits for its plane. */
export const firstOrder = { need: 2, flightSeconds: 7 };

/** The price of each started block of the remaining flight. */
export const speedUp = { speedUpDiamond: 5, speedUpSecond: 600 };

/** How long a request for help waits for the guild's townspeople, on average. */
export const helpMinutes = 20;
