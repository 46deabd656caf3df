import { DataProxy } from "#core/data/DataProxy.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { TipDefeat } from "#core/kit/toasts/TipDefeat.tsx";
import { HttpServer } from "#core/net/HttpServer.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { UIView } from "#core/view/UIView.tsx";
import { hasEntry, inTown, isLocked, isOnBoard, openView, openWithReply } from "#core/view/ways.ts";

const notOpen = () => i18n.t("ui_daily_task36");

/** The selection has a result, which waits to be looked at. */
const decided = 4;

function openSelection(done?: () => void) {
  HttpServer._ins.postReq(ServerMsg.selection_open, {}, (reply) => {
    DataProxy.refreshSelection(reply, true);
    if (reply.status < decided) openWithReply(ServerMsg.selection_show, ViewType.SelectionView);
    else if (reply.status === decided) openView(ViewType.SelectionRewardView);
    else TipDefeat.show(notOpen());
    done?.();
  });
}

function selection({ done }: Trip) {
  if (isLocked(FeatureType.Selection, notOpen())) return;
  if (!isOnBoard()) return openSelection(done);
  inTown(() => {
    if (hasEntry("selectionRightNode")) openSelection(done);
    else TipDefeat.show(notOpen());
  });
}

export const goto: Feature["goto"] = {
  selection,
  limitRankView: () => {
    UIView._ins.closeAllView();
    openWithReply(ServerMsg.limit_rank_show_dashboard, ViewType.LimitRankView);
  },
};
