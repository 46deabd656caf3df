import type { Feature } from "#core/feature.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { defaults } from "./defaults.ts";
import { firstGuideHooks } from "./first/firstGuide.ts";
import { goto } from "./goto.ts";
import { nextGuide, showGuide } from "./machine/machine.ts";
import {
  getGuideDataStepCnt,
  getGuideStep,
  isGuideEnd,
  resetGuideLocalData,
  setGuideStep,
} from "./machine/progress.ts";
import { entries } from "./mainScreen.ts";
import { pushes } from "./pushes.ts";
import { views } from "./screen.ts";

export const guide: Feature = {
  name: "guide",
  goto,
  entries,
  mainScreen: [firstGuideHooks],
  pushes,
  views,
  ignoreLoading: [ServerMsg.new_goal_show],
  defaults,
  services: { isGuideEnd, getGuideStep, setGuideStep, getGuideDataStepCnt, resetGuideLocalData, showGuide, nextGuide },
};
