import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import type { BestMayorData } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Services {
    /** Fetches the season and opens the mayor pass. */
    showBestMayorView(): void;
  }
}

/** The season of the mayor pass, as the server last sent it. */
export const BestMayorProxy = {
  data: null as BestMayorData | null,
  MAX_LEVEL: 0,
  /** The `videoMin` that the main view has last seen in this season; 0 before that. */
  unlockLevel: 0,

  setData(reply: BestMayorData) {
    if (reply.month !== this.data?.month) this.unlockLevel = 0;
    this.data = reply;
    this.MAX_LEVEL = reply.rewardsList.length;
    LoginData.battlePassEndRemain = reply.endRemain;
  },

  /** For the pass's views, which open only after `setData`. */
  getData() {
    return this.data!;
  },

  isGotAllRewards() {
    return this.data?.rewardsList.every(({ got }) => got.every(Boolean)) ?? false;
  },
};

export function showBestMayorView() {
  HttpServer._ins.getReq(ServerMsg.battle_passs_show, {}, (reply) => {
    BestMayorProxy.setData(reply);
    openView(ViewType.BestMayorView);
  });
}
