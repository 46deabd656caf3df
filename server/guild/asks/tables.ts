export const slotCount = 2;

/** What townspeople do in one tick. */
export const townAsks = {
  minutes: 5,
  /** For each request of a player, who gets so many pieces a day from them. */
  giveChance: 0.3,
  giftsPerDay: 3,
  /** For each guild, while fewer than `mostOpen` of their own requests wait. */
  askChance: 0.1,
  mostOpen: 3,
  fruitShare: 0.4,
  fruitCount: [2, 4],
  /** They withdraw a request that nobody has answered after so long. */
  patienceHours: 8,
} as const;
