import { DataProxy } from "#core/flows/DataProxy.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView, openWithReply } from "#core/view/openView.ts";

export const SelectionStatus = { ready: 1, open: 2, running: 3, decided: 4, resting: 5 } as const;

/** Opens the issue or its result. `ended` is told whether there was either. */
export function enterSelection(ended?: (isOn: boolean) => void) {
  HttpServer._ins.postReq(ServerMsg.selection_open, {}, (reply) => {
    DataProxy.refreshSelection(reply, true);
    if (reply.status < SelectionStatus.decided) openWithReply(ServerMsg.selection_show, ViewType.SelectionView);
    else if (reply.status === SelectionStatus.decided) openView(ViewType.SelectionRewardView);
    ended?.(reply.status <= SelectionStatus.decided);
  });
}
