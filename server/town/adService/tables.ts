import type { Deed } from "../../core/deeds.ts";
import type { TextKey } from "../../core/texts.ts";

/** The videos of a day that open the service, and how long its buffs last. */
export const service = { videos: 10, buffMinutes: 60 };

/** The day's gift is one of these. */
export const gifts = [
  { id: 1, type: "energy", cnt: 20, weight: 4 },
  { id: 2, type: "energy", cnt: 50, weight: 1 },
  { id: 3, type: "diamond", cnt: 20, weight: 4 },
  { id: 4, type: "diamond", cnt: 60, weight: 1 },
];

/** Where videos can be watched, and how many a day are suggested there. */
export const videoTasks: { deed: Deed; des: TextKey; limit: number }[] = [
  { deed: "video:VideoViewShare", des: "ui_video_task1", limit: 5 },
  { deed: "video:FreeEnergyOrGoldShare", des: "ui_video_task2", limit: 3 },
  { deed: "video:WindfallShare", des: "ui_video_task3", limit: 3 },
  { deed: "video:ShopWheelShare", des: "ui_video_task4", limit: 3 },
];
