import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import type { ReceivedRedBag } from "./wire.ts";

/** Shows a gift that waits, with what its sender and the player have given each other. `index` is its spot on the island. */
export const openRedBag = (data: ReceivedRedBag, index = -1) =>
  HttpServer._ins.getReq(ServerMsg.friend_interact_show, { fid: data.uid }, (history) =>
    openView(ViewType.RedbagGain, { ...history, index, data }),
  );
