import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const views: Feature["views"] = {
  [ViewType.BestMayorView]: { hidesTitle: true, exit: "closeBtn" },
  [ViewType.RankZoneView]: { exit: "eCloseBtn" },
  [ViewType.RankUpView]: { leavesScreenFree: true },
};
