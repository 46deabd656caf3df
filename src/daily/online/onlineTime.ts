/*
 * Reports to the server when the player leaves and returns, and reads the wait again on return.
 * Once `finish` is set, both hooks do nothing.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { MainScreenHooks } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";

/** Time in the background does not count for the online reward. */
export const onlineTime: MainScreenHooks = {
  onLeave() {
    if (!LoginData.online.finish) HttpServer._ins.postReq(ServerMsg.online_reward_time_end, {});
  },
  onReturn() {
    if (LoginData.online.finish) return;
    // The start is sent ahead of the read, and the answer then replaces `LoginData.online` whole.
    HttpServer._ins.postReq(ServerMsg.online_reward_time_start, {});
    HttpServer._ins.getReq(ServerMsg.online_reward_show, {}, ({ online }) => {
      LoginData.online = online;
      EventCenter.dispatchEvent(EventConst.RefreshOnline);
    });
    EventCenter.dispatchEvent(EventConst.RefreshOnline);
  },
};
