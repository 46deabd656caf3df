export const slotCount = 2;

/** What townspeople do in one tick. */
export const townAsks = {
  minutes: 5,
  /** The chance for each request of a player, and the most pieces that a player gets a day. */
  giveChance: 0.3,
  giftsPerDay: 3,
  /** For each guild, while fewer than `mostOpen` of their own requests of that kind wait. */
  askChance: 0.1,
  mostOpen: 2,
  fruitShare: 0.4,
  fruitCount: [2, 4],
  /** They withdraw an unanswered request after this long. */
  patienceHours: 8,
} as const;
