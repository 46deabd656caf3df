/*
 * Asks the server how the selection stands and opens the view that fits: the issue up to running,
 * the result once decided, and nothing while resting.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ask } from "#core/net/ask.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView, openWithReply } from "#core/view/openView.ts";

/**
 * The numeric order matters, since callers compare with < and > as well as for equality.
 */
export const SelectionStatus = { ready: 1, open: 2, running: 3, decided: 4, resting: 5 } as const;

/** Opens the issue or its result. Returns whether there was either. */
export async function enterSelection() {
  const reply = await ask("/selection/open", {}, "POST");
  DataProxy.refreshSelection(reply, true);
  if (reply.status < SelectionStatus.decided) openWithReply(ServerMsg.selection_show, ViewType.SelectionView);
  else if (reply.status === SelectionStatus.decided) openView(ViewType.SelectionRewardView);
  return reply.status <= SelectionStatus.decided;
}
