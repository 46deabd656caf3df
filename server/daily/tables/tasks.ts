/*
 * Builds the task rows and reward steps of two point races: the daily tasks with their boxes, and
 * a seven-day flower event. Both turn short tuples into full tasks through one helper, which
 * numbers them by position. The scores of the rows and the needs of the steps belong together, so
 * a change to one side shifts what players can reach.
 */
import type { Schedule } from "../../core/calendar.ts";
import type { Deed } from "../../core/deeds.ts";
import type { Step } from "../../core/ladder.ts";
import type { Task } from "../../core/tasks.ts";
import type { TextKey } from "../../core/texts.ts";

export interface ListedTask extends Task {
  text: TextKey;
  /** Points of the day, or coins of the event. */
  score: number;
  /**
   * The name of the screen that belongs to the task, such as "dice" or "build".
   */
  goto: string;
  /** It is offered once this feature is unlocked. */
  system?: string;
}

/**
 * The order of the tuple is the order in which `listed` takes it apart; `system` may be left off.
 */
type Row = [deed: Deed, need: number, text: TextKey, score: number, goto: string, system?: string];

/**
 * Ids follow the position, counted from `firstId`, so a row put in the middle renumbers all rows
 * after it.
 */
const listed = (rows: Row[], firstId = 1): ListedTask[] =>
  rows.map(([deed, need, text, score, goto, system], index) => ({
    id: firstId + index,
    deed,
    need,
    text,
    score,
    goto,
    system,
  }));

/** Those without a `system` reach the last box by themselves. */
export const dailyTaskRows = listed([
  ["sign", 1, "ui_daily_task8", 10, "sign"],
  ["spend:energy", 30, "ui_daily_task19", 20, "dice"],
  ["spend:energy", 80, "ui_daily_task19", 20, "dice"],
  ["upgradeShop", 10, "ui_daily_task9", 20, "build"],
  ["video", 2, "ui_daily_task18", 15, "dice"],
  ["onlineReward", 2, "ui_daily_task32", 15, "island"],
  ["sendEnergy", 1, "ui_daily_task16", 10, "friend", "dailyTask"],
  ["feed", 3, "ui_daily_task25", 10, "pet", "pet"],
  ["petFight", 2, "ui_daily_task26", 15, "petFight", "pet"],
  ["merge", 30, "ui_daily_task30", 15, "merge", "merge"],
  ["mergeOrder", 2, "ui_daily_task31", 15, "merge", "merge"],
]);

/**
 * The last need equals the sum of the rows without a `system`: 10 + 20 + 20 + 20 + 15 + 15 = 100.
 */
export const dailyBoxes: Step[] = [
  { id: 1, need: 20, free: { energy: 5 } },
  { id: 2, need: 40, free: { wood: 30 } },
  { id: 3, need: 60, free: { energy: 10 } },
  { id: 4, need: 80, free: { petFood: 50 } },
  { id: 5, need: 100, free: { diamond: 20 } },
];

/**
 * Must match the seven days listed in `flowerTasks`.
 */
export const flowerWeek: Schedule = { days: 7 };

/** Every day of the event opens three tasks, which count from its beginning. */
export const flowerTasks = [1, 2, 3, 4, 5, 6, 7].flatMap((day) =>
  listed(
    [
      ["sign", day, "ui_sign13", 10, "sign"],
      ["spend:energy", 60 * day, "cyclic_task2", 20, "dice"],
      day % 2 ? ["upgradeShop", 10 * day, "cyclic_task3", 20, "build"] : ["video", 2 * day, "cyclic_task8", 20, "dice"],
    ],
    day * 100 + 1,
  ).map((task) => ({ ...task, day })),
);

/**
 * Kept apart so that the last of the `flowerSteps` takes both its key and its amount from here.
 */
export const flowerPrize = { type: "avatarFrame14", val: 1 };

/**
 * Each day's tasks are worth 10 + 20 + 20 = 50, or 350 over the week, so the last step at 300
 * leaves one day's worth to spare.
 */
export const flowerSteps: Step[] = [
  { id: 1, need: 30, free: { energy: 10, wood: 30 } },
  { id: 2, need: 80, free: { diamond: 20, petFood: 100 } },
  { id: 3, need: 140, free: { energy: 30, wood: 80 } },
  { id: 4, need: 220, free: { diamond: 50, petBoxKey1: 1 } },
  { id: 5, need: 300, free: { [flowerPrize.type]: flowerPrize.val, diamond: 100 } },
];
