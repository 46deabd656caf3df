/*
 * Sets the screen flags of four town views; allowsBar holds for all, leavesScreenFree for
 * VideoNewday alone.
 */
import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const views: Feature["views"] = {
  [ViewType.BuildLockView]: { allowsBar: true },
  [ViewType.BuildCreateView]: { allowsBar: true },
  [ViewType.BuildLevelUpView]: { allowsBar: true },
  [ViewType.VideoNewday]: { allowsBar: true, leavesScreenFree: true },
};
