import type { Feature } from "#core/feature.ts";
import { findInView } from "#core/kit/rewards/rewardPlace.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const rewardPlaces: Feature["rewardPlaces"] = {
  heart: () => findInView(ViewType.MergeView, "eHeartIcon"),
};
