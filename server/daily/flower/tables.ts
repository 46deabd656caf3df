/*
 * Holds the event's schedule, tasks and track of rewards. Each day has its own tasks, whose
 * `score` is the coins that climb `flowerSteps`.
 */
import type { Schedule } from "../../core/calendar.ts";
import type { Deed } from "../../core/deeds.ts";
import type { Step } from "../../core/ladder.ts";
import type { TextKey } from "../../core/texts.ts";
import type { ListedTask } from "../listedTasks.ts";

export const flowerWeek: Schedule = { days: 7 };

/**
 * Needs grow with the day because progress runs from the start of the event: day 3, place 2, with
 * a need of 60 gives id 302 and a need of 180.
 */
const flowerTask = (day: number, place: number, deed: Deed, need: number, text: TextKey, score: number) => ({
  id: day * 100 + place,
  day,
  deed,
  need: need * day,
  text,
  score,
});

/** Every day of the event opens three tasks, which count from its beginning. */
export const flowerTasks: (ListedTask & { day: number })[] = [1, 2, 3, 4, 5, 6, 7].flatMap((day) => [
  flowerTask(day, 1, "sign", 1, "ui_sign13", 10),
  flowerTask(day, 2, "spend:energy", 60, "cyclic_task2", 20),
  ...(day % 2
    ? [
        flowerTask(day, 3, "upgradeShop", 10, "cyclic_task3", 20),
        { ...flowerTask(day, 4, "petFight", 2, "cyclic_task10", 20), insteadOf: day * 100 + 3 },
      ]
    : [flowerTask(day, 3, "video", 2, "cyclic_task8", 20)]),
]);

/** The last step's frame, and the diamonds that its owner gets in its place. */
export const flowerPrize = { type: "avatarFrame14", val: 1 };
/**
 * Paid on top of the last step's own 100 diamonds, so an owner gets 200.
 */
export const diamondsForFrame = 100;

/**
 * Three tasks a day bring 50 coins, or 350 in a week, so the last step at 300 leaves room to miss
 * one day's worth.
 */
export const flowerSteps: Step[] = [
  { id: 1, need: 30, free: { energy: 10, wood: 30 } },
  { id: 2, need: 80, free: { diamond: 20, petFood: 100 } },
  { id: 3, need: 140, free: { energy: 30, wood: 80 } },
  { id: 4, need: 220, free: { diamond: 50, petBoxKey1: 1 } },
  { id: 5, need: 300, free: { [flowerPrize.type]: flowerPrize.val, diamond: 100 } },
];
