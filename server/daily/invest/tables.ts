import type { Investment } from "#daily/invest/wire.ts";

/** The bank's start-up grant: one part at once, and one for reaching a prestige in time. */
export const investment: Investment["config"] = {
  id: 1,
  prestige: 50,
  second: 86_400,
  rewards1: { gold: 5000, wood: 20 },
  rewards2: { gold: 50_000, wood: 100 },
  superRewards: { diamond: 30, gold: 10_000, wood: 40 },
};

/** Every nth new player may watch a video for the larger first part. */
export const superOfferEvery = 2;
