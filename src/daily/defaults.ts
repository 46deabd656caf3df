/*
 * Default activity values: each event has a dot flag and an `endRemain`, and `nian` calls its flag
 * `nianDot`.
 */
import type { Feature } from "#core/feature.ts";

export const defaults: Feature["defaults"] = {
  activity: {
    popularize: { dot: 1, endRemain: 10000 },
    redFlower: { dot: 1, endRemain: 10000 },
    christmas: { dot: 1, endRemain: 10000 },
    holiday: { dot: 1, endRemain: 360528 },
    springFestival: { dot: 1, endRemain: 10000 },
    nian: { nianDot: 1, endRemain: 10000 },
  },
};
