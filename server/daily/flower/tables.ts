import type { Schedule } from "../../core/calendar.ts";
import type { Step } from "../../core/ladder.ts";
import { listed } from "../listedTasks.ts";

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

/** The last step's frame, and the diamonds that its owner gets in its place. */
export const flowerPrize = { type: "avatarFrame14", val: 1 };
export const diamondsForFrame = 100;

export const flowerSteps: Step[] = [
  { id: 1, need: 30, free: { energy: 10, wood: 30 } },
  { id: 2, need: 80, free: { diamond: 20, petFood: 100 } },
  { id: 3, need: 140, free: { energy: 30, wood: 80 } },
  { id: 4, need: 220, free: { diamond: 50, petBoxKey1: 1 } },
  { id: 5, need: 300, free: { [flowerPrize.type]: flowerPrize.val, diamond: 100 } },
];
