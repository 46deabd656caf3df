/*
 * Lists display options for three views by type; two name "BtnBack" as exit.
 */
import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const views: Feature["views"] = {
  [ViewType.BestMayorView]: { hidesTitle: true, exit: "BtnBack" },
  [ViewType.RankZoneView]: { exit: "BtnBack" },
  [ViewType.RankUpView]: { leavesScreenFree: true },
};
