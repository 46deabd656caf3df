import type { Rewards } from "#core/data/wire.ts";

export interface Good {
  id: number;
  rewards?: Rewards;
  /** A multiple of what a roll earns on average. */
  woodRolls?: number;
  /** Gold, in minutes of the town's income. */
  goldMinutes?: number;
  /** The list price: diamonds, or gold in rolls. */
  price: { diamond: number } | { goldRolls: number };
}

const goods: Good[] = [
  { id: 1, rewards: { energy: 20 }, price: { diamond: 40 } },
  { id: 2, goldMinutes: 90, price: { diamond: 60 } },
  { id: 3, woodRolls: 60, price: { diamond: 50 } },
  { id: 4, rewards: { doubleGoldCard: 5 }, price: { diamond: 30 } },
  { id: 5, rewards: { energy: 5 }, price: { goldRolls: 20 } },
  { id: 6, woodRolls: 8, price: { goldRolls: 10 } },
  { id: 7, rewards: { petFood: 25 }, price: { goldRolls: 8 } },
];

/** The trader comes after a roll with this chance, stays for some minutes, and then keeps away for some hours. */
export const trader = {
  chance: 0.03,
  fromMove: 30,
  minutes: 30,
  restHours: 6,
  goods,
  goodsOffered: 4,
  priceShares: [0.5, 0.6, 0.7, 0.8, 1],
};
