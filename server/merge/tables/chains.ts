/* All gold here and in the orders grows with the town (`scaledGold`). */

/** Chains of goods that orders ask for, each with the chain of its producer. */
export const trades = [
  { producer: 41, goods: 51 },
  { producer: 42, goods: 52 },
  { producer: 43, goods: 53 },
  { producer: 44, goods: 54 },
];

/** Gold for selling goods and producer parts, by level. Its length is that of a chain of goods. */
export const salePrices = [100, 220, 500, 1100, 2400, 5000, 11_000, 24_000];

/** A producer's chain merges up to this level; from there it produces, and rises by upgrades. */
export const produceLvl = 4;

/** From `produceLvl` on. `weights` are the chances of the goods' levels; `step` is one of four towards the next level. */
export const producerLevels = [
  { cost: 1, count: 20, coolSeconds: 120, weights: [1], step: { heart: 20, diamond: 10, seconds: 60 } },
  { cost: 1, count: 26, coolSeconds: 180, weights: [80, 20], step: { heart: 60, diamond: 30, seconds: 600 } },
  { cost: 1, count: 32, coolSeconds: 240, weights: [62, 30, 8], step: { heart: 180, diamond: 90, seconds: 1800 } },
  { cost: 2, count: 40, coolSeconds: 300, weights: [10, 45, 35, 10] },
];

export const speedUp = { goldPerSecond: 40, diamondsPerSecond: 0.05 };

/** Items that are claimed by a tap, with what each level pays. */
export const rewardChains = [
  { type: 21, reward: "gold", amounts: [1000, 2500, 6000, 15_000, 38_000] },
  { type: 22, reward: "diamond", amounts: [1, 3, 7, 16] },
  { type: 23, reward: "mergeEnergy", amounts: [2, 5, 12, 30] },
  { type: 24, reward: "wood", amounts: [2, 5, 12, 30] },
];

/** What the speed-up item takes off a cool-down, by level. */
export const speedUpSeconds = [60, 180, 420];

/** Chests by level: how many items they hand out, and from which. */
export const chests = [
  { count: 4, items: [2101, 2101, 2301, 2401, 1701] },
  { count: 5, items: [2101, 2102, 2301, 2401, 1701, 4101] },
  { count: 6, items: [2102, 2201, 2302, 2402, 1701, 4201] },
  { count: 7, items: [2102, 2201, 2302, 2402, 1702, 4301] },
  { count: 8, items: [2103, 2202, 2303, 2403, 1702, 4401] },
  { count: 10, items: [2104, 2203, 2303, 2403, 1703, 4103, 4203, 4303, 4403] },
];

/** The level of the goods that a producer gives for free when it has been upgraded. */
export const sampleLvl = 1;
