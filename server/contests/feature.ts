import type { Feature } from "../core/feature.ts";

/** Rankings and contests. None runs yet. */
export const contests = {
  login: () => ({
    addSpeed: 0,
    addSpeedRank: 0,
    addPetScore: 0,
    addPetScoreRank: 0,
    rankDotNew: [0, 0],
    rankLikeRemain: 0,
    speedRankLikeRemain: 0,
    rankZoneDecline: { title: "", now: 0, declineVal: 0, type: "speed" },
    battlePassDot: 0,
    battlePassEndRemain: 0,
    battlePassMonth: 0,
  }),
} satisfies Feature;
