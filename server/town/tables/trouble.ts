/** The cost of repairs and clean-ups: `minutes` of the town's income, and at least `gold`. */
export const cleanUp = { minutes: 2, gold: 100 };

export const repairMinutes = 5;

/** A fire that nobody puts out burns for this long, so that one on an island out of sight does little. */
export const burnMinutes = 30;

/** Heaps before one shop; the islands have no more places for them. */
export const heaps = 2;

export const mischief = {
  /** The average time between two raids while the player is online. */
  minutes: 30,
  /** Beginners are spared, and so are towns with this much damage already. */
  fromShops: 2,
  atMost: 4,
  /** So few that a town that was tidied up stays tidy for the day. */
  perDay: 2,
  /** How often the staff prevent it. */
  prevented: 0.4,
  /** How likely each is. */
  kinds: [
    { kind: "rubbish", weight: 5 },
    { kind: "ad", weight: 3 },
    { kind: "fire", weight: 2 },
    { kind: "leak", weight: 1 },
  ] as const,
};
