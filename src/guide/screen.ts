/*
 * Sets how three views of the guide behave on screen, keyed by their view type.
 */
import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const views: Feature["views"] = {
  [ViewType.NewGuideNode]: { isPermanent: true, allowsBar: true, isNeverRefused: true },
  [ViewType.NewGuideAnimationView]: { isNeverRefused: true },
  [ViewType.NewGoalComplete]: { leavesScreenFree: true },
};
