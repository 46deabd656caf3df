/*
 * Holds the fixed numbers of a two-week campaign: its length, rewards by count of qualifying
 * invited players, staged tasks that pay coins, and a list of exchanges.
 */
import type { PopularizeOffer } from "#daily/popularize/wire.ts";
import type { Schedule } from "../../core/calendar.ts";

export const campaign: Schedule = { days: 14 };

/** An invited player counts for the milestones from this prestige on. */
export const qualifyingPrestige = 100;

/**
 * The needs rise from row to row while each `id` is just the position, so `id` 4 stands for ten
 * players, not four.
 */
export const milestones = [
  { id: 1, need: 1, type: "diamond", val: 200 },
  { id: 2, need: 3, type: "energy", val: 150 },
  { id: 3, need: 5, type: "petBoxKey2", val: 2 },
  { id: 4, need: 10, type: "diamond", val: 1000 },
];

/** `needs` are the stages; each pays `coins`. */
export const stagedTasks = [
  { id: 1, sumOf: "prestige", needs: [200, 600, 1500, 4000], coins: 20 },
  { id: 2, sumOf: "signs", needs: [3, 10, 30], coins: 20 },
  { id: 3, sumOf: "videos", needs: [10, 40, 120], coins: 20 },
  { id: 4, sumOf: "payers", needs: [1, 3], coins: 50 },
] as const;

/**
 * For comparison with these needs, the stages above pay 80 + 60 + 60 + 100 = 300 coins in all.
 */
export const exchangeList: PopularizeOffer[] = [
  { id: 1, need: 20, type: "energy", val: 15 },
  { id: 2, need: 40, type: "wood", val: 400 },
  { id: 3, need: 60, type: "petBoxKey2", val: 1 },
  { id: 4, need: 120, type: "vipDay", val: 3 },
];
