import type { Feature } from "#core/feature.ts";

export const defaults: Feature["defaults"] = {
  activity: {
    slingshot: { beginRemain: 1000, endRemain: 1000 },
    jigsaw: { beginRemain: 1000, endRemain: 1000 },
  },
};
