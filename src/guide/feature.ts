import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { firstGuideHooks } from "./first/firstGuide.ts";
import { isDimmed, nextGuide, showGuide } from "./machine/machine.ts";
import {
  getGuideDataStepCnt,
  getGuideStep,
  isGuideEnd,
  resetGuideLocalData,
  setGuideStep,
} from "./machine/progress.ts";
import { resumeGuides, showGuideLater } from "./machine/resume.ts";

/** The guides: the opening story, the lessons of the first town, and those of each feature. */
export const guide: Feature = {
  name: "guide",
  mainScreen: [firstGuideHooks, { onOpen: resumeGuides }],
  views: {
    [ViewType.NewGuideNode]: { isPermanent: true, allowsBar: true, isNeverRefused: true },
    [ViewType.NewGuideAnimationView]: { isNeverRefused: true },
  },
  services: {
    isGuideEnd,
    getGuideStep,
    setGuideStep,
    getGuideDataStepCnt,
    resetGuideLocalData,
    showGuide,
    showGuideLater,
    nextGuide,
    isDimmed,
  },
};
