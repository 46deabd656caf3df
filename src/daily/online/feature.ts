/*
 * Registers the online reward: its main screen entry, a way to go to it, a count-down every
 * second, and hooks for leaving and returning. These parts share `LoginData.online`, and
 * `RefreshOnline` announces that it should be read again.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, MainScreenHooks } from "#core/feature.ts";
import { inTown } from "#core/flows/navigation/ways.ts";
import { countDown } from "#core/flows/seconds.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { openOnline } from "./openOnline.ts";

/** Time in the background does not count. */
const pauses: MainScreenHooks = {
  onLeave() {
    if (!LoginData.online.finish) HttpServer._ins.postReq(ServerMsg.online_reward_time_end, {});
  },
  onReturn() {
    if (LoginData.online.finish) return;
    HttpServer._ins.postReq(ServerMsg.online_reward_time_start, {});
    // The answer replaces the local count, which may differ from the server's. The event below
    // does not wait for it, so a second one follows once the new value is stored.
    HttpServer._ins.getReq(ServerMsg.online_reward_show, {}, ({ online }) => {
      LoginData.online = online;
      EventCenter.dispatchEvent(EventConst.RefreshOnline);
    });
    EventCenter.dispatchEvent(EventConst.RefreshOnline);
  },
};

/** Rewards for time spent in the game, anew every day. */
export const onlineReward: Feature = {
  name: "onlineReward",
  entries: [
    {
      name: "onlineItem",
      place: "top",
      order: 20,
      item: "OnlineItem",
      isShown: () => !LoginData.online.finish,
      refreshOn: [EventConst.RefreshOnline],
    },
  ],
  goto: {
    onlineReward: ({ done }) =>
      inTown(async () => {
        // `done` is called only if `openOnline` gives a true value, so a view that did not open
        // does not complete the step.
        if (await openOnline()) done?.();
      }),
  },
  everySecond: () => countDown(LoginData.online, "remain"),
  mainScreen: [pauses],
};
