/*
 * Gives SelectWayView its view settings, with BtnBack as the exit.
 */
import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const views: Feature["views"] = {
  [ViewType.SelectWayView]: { leavesScreenFree: true, exit: "BtnBack" },
};
