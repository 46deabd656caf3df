/*
 * Opens the ranking's views. The main and the stage reward view wait for a reply, while the info
 * view opens at once from the dashboard record.
 */
import { ask } from "#core/net/ask.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { dashboard, type LimitRankViewType } from "./LimitRankM.ts";

export async function showLimitRankView() {
  // The record is filled before the view opens, because contestOf reads the contests from it.
  dashboard.take(await ask("/limit-rank/show-dashboard", {}));
  openView(ViewType.LimitRankView);
}

export const showLimitRankInfoView = (type: LimitRankViewType) => openView(ViewType.LimitRankInfoView, { type });

export async function showLimitRankRewardView(aid: number) {
  openView(ViewType.LimitRankRewardView, await ask("/limit-rank/show-stage-rewards", { aid }));
}
