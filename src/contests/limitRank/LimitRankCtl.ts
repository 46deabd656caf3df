import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import type { LimitRankViewType } from "./LimitRankM.ts";
import type { LimitRankContest } from "./wire.ts";

export const showLimitRankView = () => openWithReply(ServerMsg.limit_rank_show_dashboard, ViewType.LimitRankView);

export const showLimitRankInfoView = (arg: { type: LimitRankViewType; data: LimitRankContest }) =>
  openView(ViewType.LimitRankInfoView, arg);

export function showLimitRankRewardView(aid: number, nowScore: number, desc: string) {
  HttpServer._ins.getReq(ServerMsg.limit_rank_show_stage_rewards, { aid }, (data) =>
    openView(ViewType.LimitRankRewardView, { data, nowScore, desc }),
  );
}
