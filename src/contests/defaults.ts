/*
 * Supplies the starting values of the limitRank and rankZoneDecline records, typed as a feature's
 * defaults.
 */
import type { Feature } from "#core/feature.ts";

export const defaults: Feature["defaults"] = {
  limitRank: {
    limitRankStageDot: 0,
    limitRankRewardDot: 0,
    now: 1098,
    declineVal: 98,
  },
  rankZoneDecline: {
    title: "分产排名信息",
    now: 0,
    declineVal: 0,
    type: "speed",
  },
};
