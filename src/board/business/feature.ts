/*
 * Registers the trader with an empty offer as its starting state, and counts down its remaining
 * time through the feature's everySecond hook.
 */
import type { Feature } from "#core/feature.ts";
import { countDown } from "#core/flows/seconds.ts";
import { LoginData } from "#core/state/LoginData.ts";

/** The passing trader. */
export const business: Feature = {
  name: "business",
  defaults: { passBusiness: { endRemain: 0, list: [] } },
  everySecond: () => countDown(LoginData.passBusiness, "endRemain"),
};
