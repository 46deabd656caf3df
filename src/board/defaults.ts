/*
 * Supplies an empty trader offer with no time left as default data.
 */
import type { Feature } from "#core/feature.ts";

export const defaults: Feature["defaults"] = {
  passBusiness: { endRemain: 0, list: [] },
};
