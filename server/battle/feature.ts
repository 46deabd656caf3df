import type { Feature } from "../core/feature.ts";
import { textOf } from "../core/texts.ts";
import { gradeConfigs, natureAddConfig, remedies, teamNatureAddConfig } from "./tables/battle.ts";

/** Pet battles and the exploration road. The league is still closed. */
export const battle = {
  login: ({ player: { language } }) => ({
    activity: {
      petFight: { dot: 0, endRemain: 0, unlock: 0, unlockNeedPet: 6 },
      petPeak: { guessDot: 0, exchangeDot: 0, isShow: 0, statusInfo: {} },
    },
    exploreActivity: {},
    selectRoad: null,
    gradeConfigs,
    natureAddConfig,
    teamNatureAddConfig,
    failPops: remedies.map((remedy) => ({ ...remedy, des: textOf(remedy.des, language) })),
  }),
} satisfies Feature;
