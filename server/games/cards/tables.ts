import type { TextKey } from "../../core/texts.ts";

/** The staff by their effects. `step` is the percent that each level adds; those for shops must be whole numbers. */
export const staffCards = {
  stopAttacks: { id: 101, step: 1.5 },
  lessStolen: { id: 102, step: 2.5 },
  stopAdverts: { id: 103, step: 1.5 },
  shopIncome: { id: 201, step: 3 },
  serviceSpeed: { id: 202, step: 2 },
  visitorSpending: { id: 203, step: 1 },
  cheaperRenovation: { id: 204, step: 1.5 },
  passengers: { id: 301, step: 1 },
  cheaperRepairs: { id: 302, step: 2.5 },
  specialVisitorGold: { id: 303, step: 2.5 },
  awayTime: { id: 401, step: 5 },
  awayGold: { id: 402, step: 2.5 },
  boardGold: { id: 501, step: 1.5 },
  factoryWood: { id: 502, step: 2.5 },
  attackGold: { id: 503, step: 2.5 },
  luredVisitors: { id: 504, step: 2.5 },
  safeGold: { id: 505, step: 2.5 },
  petGrowth: { id: 506, step: 2.5 },
  fruitRewards: { id: 507, step: 2.5 },
  petFoodFinds: { id: 508, step: 10 },
} as const;

export type Effect = keyof typeof staffCards;

/** The effects that add up to the staff's bonus on every shop. */
export const incomeEffects: Effect[] = ["shopIncome", "serviceSpeed", "visitorSpending", "passengers"];

export const maxLevel = 20;

/** The pieces that lead from a level to the next. */
export const piecesNeeded = (level: number) => 2 + level;

export interface Pack {
  id: number;
  name: TextKey;
  draws: number;
  /** In diamonds. A pack without a price is opened by a video. */
  price?: number;
}

/** A pack that the player holds lies in the bag as `redBag<id>`. */
export const packs: Pack[] = [
  { id: 5, name: "card30", draws: 2 },
  { id: 1, name: "card31", draws: 5, price: 50 },
  { id: 2, name: "card32", draws: 15, price: 135 },
  { id: 3, name: "card33", draws: 40, price: 320 },
];

export const videosPerDay = 3;

/** The usual chances of one draw, in percent. Gold is given in rolls. */
export const odds = { gold: 10, owned: 45, goldRolls: 2 };

/** The first visit brings enough to unlock one card, so that the guide has something to show. */
export const starter = { card201: piecesNeeded(0) };

export const veteranCards = {
  levels: { 101: 2, 103: 1 },
  bag: { card101: 5, card103: 1, card201: 6, card401: 1, redBag1: 2 },
};
