/*
 * Sends one request and spreads its reply: first the cool-down and coins, then the shops on view,
 * then the button and the caller. The reward window comes last and is handed the opening of the
 * ledger, with the reply's `goldMap`, as its follow-up.
 */
import { LoginData } from "#core/data/LoginData.ts";
import { refreshCoinsData } from "#core/data/refreshes.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { ViewManager } from "#core/view/ViewManager.ts";
import { islandData, refreshAllBuildInfo } from "../model/IslandProxy.ts";
import { openIfMade } from "../openIfMade.ts";

/** Empties the tills of all shops on all islands, and shows what was in each. */
export function collectAllGold(done: (cool: number) => void) {
  const { islandIdx } = islandData;
  HttpServer._ins.postReq(ServerMsg.island_got_all_build_gold, {}, (reply) => {
    LoginData.gotAllBuildCool = reply.gotAllBuildCool;
    refreshCoinsData(reply);
    // The player may have moved to another island while the request ran, and these builds would
    // then overwrite the wrong island's records.
    if (islandData.islandIdx === islandIdx) refreshAllBuildInfo(reply.islandBuilds);
    EventCenter.dispatchEvent(EventConst.RefreshGetAllCoinBtn);
    done(reply.gotAllBuildCool);
    ViewManager._ins.showGotReward(reply, () => openIfMade(ViewType.StoreLedgerView, LayerType.uiLayer, reply.goldMap));
  });
}
