import type { TextKey } from "../../core/texts.ts";

/** Talks that are also spoken, by the guide's name and the step's number from 1. The key names text and voice line. */
export const spokenTalks: Record<string, { content: TextKey }> = {
  GuideFirst_1: { content: "guide_1_1" },
  GuideFirst_2: { content: "guide_1_2" },
  GuideFirst_4: { content: "guide_1_3" },
  GuideFirst_8: { content: "guide_1_4" },
  GuideFirst_10: { content: "guide_1_5" },
  GuideFirst_12: { content: "guide_1_6" },
  GuideFirst_13: { content: "guide_1_7" },
  GuideFirst_15: { content: "guide_1_8" },
  GuideFirst_17: { content: "guide_1_9" },
  GuideTask_AddGoldPet_1: { content: "guide_addgoldpet_1" },
  GuideTask_AddGoldPet_3: { content: "guide_addgoldpet_3" },
};
