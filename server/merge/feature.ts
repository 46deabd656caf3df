import type { Feature } from "../core/feature.ts";

/** The merge game. Its board is still closed. */
export const merge = {
  login: () => ({
    mergeDot: 0,
    mergeOneBond: { remainTrial: 0, useCnt: 0 },
  }),
} satisfies Feature;
