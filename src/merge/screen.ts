/*
 * Tells the core which button exits the merge view and where the heart and energy icons are,
 * looked up on the open board when called.
 */
import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { nodeIn } from "#core/view/hands.ts";
import { openBoard } from "./model/announcements.ts";

export const views: Feature["views"] = {
  [ViewType.MergeView]: { exit: "BtnClose" },
};

export const rewardPlaces: Feature["rewardPlaces"] = {
  heart: () => nodeIn(openBoard()?.eResource, "heartIcon"),
  mergeEnergy: () => nodeIn(openBoard()?.eResource, "mergeEnergyIcon"),
};
