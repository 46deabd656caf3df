import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";

/** These draw their state once: reopened after a navigation, they would show it stale or twice. */
const drawnOnce = [
  ViewType.RankView,
  ViewType.RankChangeDownView,
  ViewType.BestMayorTaskView,
  ViewType.BestMayorBuyView,
  ViewType.BestMayorHelpView,
  ViewType.BestMayorMesView,
  ViewType.BestMayorUnlockView,
  ViewType.BestMayorLeaflet,
  ViewType.LimitRankInfoView,
  ViewType.ComparisonOpenView,
  ViewType.ComparisonStartView,
  ViewType.ComparisonView,
  ViewType.ComparisonEndView,
  ViewType.SelectionView,
  ViewType.SelectionRewardView,
];

export const views: Feature["views"] = {
  ...Object.fromEntries(drawnOnce.map((view) => [view, { isNeverKept: true }])),
  [ViewType.BestMayorView]: { hidesTitle: true, exit: "BtnBack" },
  [ViewType.RankZoneView]: { exit: "BtnBack" },
  [ViewType.RankUpView]: { leavesScreenFree: true, isNeverKept: true },
};
