import type { Feature } from "#core/feature.ts";

export const defaults: Feature["defaults"] = {
  race: { icon: "", val: 2, nowVal: 3, raceDot: [0, 0, 1] },
};
