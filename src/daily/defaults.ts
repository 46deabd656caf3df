import type { Feature } from "#core/feature.ts";

export const defaults: Feature["defaults"] = {
  invest: {
    config: {
      id: 1,
      prestige: 50,
      second: 86400,
      superRewards: { diamond: 100, gold: 100, superStaff1001: 100, wood: 100 },
      rewards1: { gold: 0, wood: 0 },
      rewards2: { gold: 0, wood: 0 },
    },
    remainSecond: 0,
    canBegin: 0,
    got1: 0,
    got2: 0,
    showSuper: 0,
  },
  activity: {
    popularize: { dot: 1, endRemain: 10000 },
    redFlower: { dot: 1, endRemain: 10000 },
    christmas: { dot: 1, endRemain: 10000 },
    holiday: { dot: 1, endRemain: 360528 },
    springFestival: { dot: 1, endRemain: 10000 },
    nian: { nianDot: 1, endRemain: 10000 },
  },
};
