import type { Feature } from "../core/feature.ts";

/** The parking game. No season runs yet. */
export const parking = {
  login: () => ({
    activity: { park: { beginRemain: 0, endRemain: 0, carBackRemain: -1, dot: 0 } },
  }),
} satisfies Feature;
