/*
 * Describes the merge button of the main screen and the conditions for the feature's dots, which
 * are functions so that each call reads the current state.
 */
import type { Feature } from "#core/feature.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { mergeData } from "./model/mergeData.ts";

export const entries: Feature["entries"] = [
  {
    name: "menu_btn_merge",
    place: "bottomLeft",
    order: 40,
    icon: "image/main/merge",
    text: "ui_unlock37",
    dot: "merge",
    goto: "merge",
    system: FeatureType.merge,
    decoration: "DiceMaxMark",
    lock: { name: "lockMerge", key: FeatureType.merge, text: "ui_unlock37" },
  },
];

export const dots: Feature["dots"] = {
  // 2 shows the "full" mark instead.
  merge: () => LoginData.mergeDot === 1,
  // Unlike `merge`, where 2 must not light the dot, anything but 0 counts here.
  mergeEnergy: () => mergeData.energyDot !== 0,
  mergeGift: () => mergeData.giftDot !== 0,
};
