/*
 * Supplies parking times under which the round has not opened yet.
 */
import type { Feature } from "#core/feature.ts";

export const defaults: Feature["defaults"] = {
  activity: {
    park: { beginRemain: 1000, endRemain: 1000, carBackRemain: -1, dot: 0 },
  },
};
