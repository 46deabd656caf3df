/*
 * Holds the reward tables for signing in and for the daily tasks. The sign-in code reads the first
 * two and the task code the other two, where row scores add up towards the box needs.
 */
import type { PlayerRecord } from "#core/data/wire.ts";
import type { Step } from "../../core/ladder.ts";
import { type ListedTask, listed } from "../listedTasks.ts";

/**
 * The sign-in code finds a day by its position here, not by `id`, and takes the length as its
 * week, so an added row makes the cycle longer.
 */
export const signConfig: PlayerRecord["signConfig"] = [
  { id: 1, rewards: { gold: 20_000 } },
  { id: 2, rewards: { wood: 50 } },
  { id: 3, rewards: { energy: 20 } },
  { id: 4, rewards: { petFood: 100 } },
  { id: 5, rewards: { diamond: 30 } },
  { id: 6, rewards: { petToy: 10 } },
  { id: 7, rewards: { diamond: 100 } },
];

/**
 * Claims are stored under these ids, and the track starts over at midnight once every row is
 * claimed.
 */
export const signCumulativeConfig: PlayerRecord["signCumulativeConfig"] = [
  { id: 1, addDay: 8, rewards: { petFood: 200, petToy: 10 } },
  { id: 2, addDay: 15, rewards: { diamond: 100, wood: 100 } },
  { id: 3, addDay: 30, rewards: { diamond: 200, petBoxKey2: 1 } },
];

/** Those without a `system` reach the last box by themselves. */
export const dailyTaskRows: ListedTask[] = [
  ...listed([
    ["sign", 1, "ui_daily_task8", 10],
    ["spend:energy", 30, "ui_daily_task19", 20],
    ["spend:energy", 80, "ui_daily_task19", 20],
    ["upgradeShop", 10, "ui_daily_task9", 20],
    ["video", 2, "ui_daily_task18", 15],
    ["onlineReward", 2, "ui_daily_task32", 15],
    ["sendEnergy", 1, "ui_daily_task16", 10, "dailyTask"],
    ["feed", 3, "ui_daily_task25", 10, "pet"],
    ["petFight", 2, "ui_daily_task26", 15, "pet"],
    ["merge", 30, "ui_daily_task30", 15, "merge"],
    ["mergeOrder", 2, "ui_daily_task31", 15, "merge"],
  ]),
  { id: 12, deed: "spend:energy", need: 120, text: "ui_daily_task19", score: 20, insteadOf: 4 },
];

/**
 * Rows without a `system` or `insteadOf` add up to exactly 100, the last need. Row 12 has the same
 * 20 points as row 4, which it names.
 */
export const dailyBoxes: Step[] = [
  { id: 1, need: 20, free: { energy: 5 } },
  { id: 2, need: 40, free: { wood: 30 } },
  { id: 3, need: 60, free: { energy: 10 } },
  { id: 4, need: 80, free: { petFood: 50 } },
  { id: 5, need: 100, free: { diamond: 20 } },
];
