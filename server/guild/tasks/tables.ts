import type { Deed } from "../../core/deeds.ts";
import type { TextKey } from "../../core/texts.ts";
import type { BoxKind } from "../boxes/tables.ts";

/** By difficulty. */
export const taskLevels = [
  { exp: 1, guildCoin: 100 },
  { exp: 2, guildCoin: 180 },
  { exp: 3, guildCoin: 300 },
];

/** `needs` has the target of each difficulty. A kind with a `feature` is offered only once that is unlocked. */
export const taskKinds: { desc: TextKey; deed: Deed; needs: number[]; feature?: string }[] = [
  { desc: "guild44", deed: "spend:energy", needs: [20, 40, 80] },
  { desc: "guild46", deed: "attack", needs: [1, 2, 4] },
  { desc: "guild47", deed: "ad", needs: [1, 2, 3] },
  { desc: "guild48", deed: "upgradeShop", needs: [5, 10, 20] },
  { desc: "guild55", deed: "video", needs: [1, 3, 5] },
  { desc: "guild78", deed: "spend:diamond", needs: [10, 30, 60] },
  { desc: "guild79", deed: "dailyTask", needs: [2, 4, 6] },
  { desc: "guild53", deed: "giveJigsaw", needs: [1, 2, 3], feature: "jigsaw" },
  { desc: "guild57", deed: "feed", needs: [2, 4, 8], feature: "pet" },
  { desc: "guild59", deed: "openPetBox", needs: [1, 2, 4], feature: "pet" },
];

/** The day's boxes, each with the stars that fill it. */
export const taskBoxes: { need: number; kind: BoxKind }[] = [
  { need: 6, kind: "task1" },
  { need: 10, kind: "task2" },
  { need: 14, kind: "task3" },
];

/** The chance that a townsperson takes a task, or finishes theirs, in one tick. */
export const townTasks = { minutes: 60, atMost: 12, takeChance: 0.04, finishChance: 0.3 };
