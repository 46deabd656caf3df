import type { PlayerRecord } from "#core/data/wire.ts";

/** The bets that can be unlocked for good, and those that high energy allows once all of these are unlocked. */
export const fixedBets = [2, 3];
export const qipanBetConfig: PlayerRecord["qipanBetConfig"] = [
  { bet: 1, limit: 0 },
  { bet: 5, limit: 100 },
  { bet: 10, limit: 300 },
  { bet: 20, limit: 1000 },
];
