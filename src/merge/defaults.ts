/*
 * Holds the starting value of `mergeOneBond`, with both counters at zero.
 */
import type { Feature } from "#core/feature.ts";

export const defaults: Feature["defaults"] = {
  mergeOneBond: { remainTrial: 0, useCnt: 0 },
};
