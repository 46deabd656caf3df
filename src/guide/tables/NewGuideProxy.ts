import type { GuideEventType } from "#core/tables/GuideEventType.ts";
import { activityGuides } from "./activities.ts";
import { boardGuides } from "./board.ts";
import { firstGuide } from "./first.ts";
import { goalGuides } from "./goals.ts";
import { mergeGuides } from "./merge.ts";
import { parkingGuides } from "./parking.ts";
import { petGuides } from "./pets.ts";
import type { GuideTables } from "./steps.ts";
import { unlockGuides } from "./unlocks.ts";

/** The steps of all guides; loaded with the first step that is shown. One-shot flags have none. */
export const GuideMapData: GuideTables = {
  ...firstGuide,
  ...boardGuides,
  ...goalGuides,
  ...unlockGuides,
  ...activityGuides,
  ...petGuides,
  ...mergeGuides,
  ...parkingGuides,
};

export const getGuideStepInfo = (guide: GuideEventType, step: number) => GuideMapData[guide]?.[step] ?? null;
