import type { DiceGridType, WitchCard } from "#board/wire.ts";
import type { Rewards } from "#core/data/wire.ts";

/* `goldRolls` and `woodRolls` are multiples of what a roll earns on average. Cells pay for a bet of 1. */

interface Card {
  type: WitchCard;
  weight: number;
  /** Sends the figure to the next cell of this kind. */
  to?: DiceGridType;
  goldRolls?: number;
  energy?: number;
  /** Drawn only while the three-day race runs, which counts its stars. */
  isForRace?: boolean;
}

export const witchCards: Card[] = [
  { type: "away_attack", weight: 12, to: "attack" },
  { type: "away_ad", weight: 12, to: "ad" },
  { type: "away_steal", weight: 8, to: "steal" },
  { type: "away_redBag", weight: 8, to: "redBag" },
  { type: "away_woodFactory", weight: 12, to: "woodFactory" },
  { type: "away_lottery", weight: 8, to: "lottery" },
  { type: "goldGush", weight: 20, goldRolls: 5 },
  { type: "dice", weight: 12, energy: 3 },
  { type: "free", weight: 6, energy: 1 },
  { type: "mysticCard", weight: 10, isForRace: true },
];

/** `weights` are the zones' percentages, from the middle outwards; the guide's text names them. */
export const woodFactory = { woodRolls: 6, weights: [100, 70, 40] };

/** After a coin cell an advert may bring its gold several times more. */
export const windfall = { chance: 0.08, fromMove: 20, multipliers: [3, 5, 8], dailyLimit: 5 };

export const scratchCard = {
  highestNumber: 99,
  numbersInRow: 6,
  /** Each row with its chance to hold the lucky number. */
  rows: [
    { diamond: 1, chance: 0.6 },
    { diamond: 2, chance: 0.3 },
    { diamond: 5, chance: 0.12 },
    { diamond: 10, chance: 0.04 },
    { diamond: 50, chance: 0.004 },
  ],
  /** A player's first card, as its guide describes it: the first row wins. */
  first: { luckNum: 58, diamond: 10 },
  winnersShown: 6,
};

export interface Good {
  id: number;
  rewards?: Rewards;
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
