/*
 * Starting values for the feature's part of the login data, with no road yet.
 */
import type { Feature } from "#core/feature.ts";

export const defaults: Feature["defaults"] = {
  selectRoad: null,
  activity: {
    petFight: { dot: 1, endRemain: 10000, unlock: 1, unlockNeedPet: 1 },
    petPeak: { guessDot: 1, exchangeDot: 1, isShow: 1, statusInfo: {} },
  },
};
