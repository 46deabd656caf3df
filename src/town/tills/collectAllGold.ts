/*
 * Sends one request for all tills, then stores the new cool-down and building records and opens
 * the ledger with the collected amounts.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { islandData, refreshAllBuildInfo } from "../model/IslandProxy.ts";

/** Empties the tills of all shops on all islands, and shows what was in each. */
export function collectAllGold(done: (cool: number) => void) {
  const { islandIdx: islandId } = islandData;
  claim(
    ServerMsg.island_got_all_build_gold,
    { islandId },
    {
      onReply: (reply) => {
        // Stored before the event goes out, so that listeners to RefreshGetAllCoinBtn find the new
        // value.
        LoginData.gotAllBuildCool = reply.gotAllBuildCool;
        // The records fit only the island asked for; the cool-down is taken over in either case.
        if (islandData.islandIdx === islandId) refreshAllBuildInfo(reply.islandBuilds);
        EventCenter.dispatchEvent(EventConst.RefreshGetAllCoinBtn);
        done(reply.gotAllBuildCool);
      },
      onShown: ({ goldMap }) => openView(ViewType.StoreLedgerView, goldMap),
    },
  );
}
