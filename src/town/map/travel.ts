import { rereadIfLost } from "#core/data/intake.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { inTown, numberIn } from "#core/flows/navigation/ways.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { islandData } from "../model/IslandProxy.ts";

type Call = () => void;

/** Switches to the island that a navigation code names, if it is another one, and then calls `next`. */
export function onIsland(part: string | undefined, next: Call) {
  const island = numberIn(part);
  if (island && island !== islandData.islandIdx) gotoIsland(island, next);
  else next();
}

/** Goes to another island. */
export function gotoIsland(islandId: number, done?: Call) {
  if (!islandId) return;
  if (islandId > LoginData.unlockIsland) return TipDefeat.show(i18n.t("ui_pets527"));
  travel(islandId, done);
}

/**
 * After a failed request the player stays. If only its reply was lost, the server has them on the other island until the
 * state is read again.
 */
export const travel = (islandId: number, done?: Call) =>
  HttpServer._ins.getReq(ServerMsg.island_show, { islandId }, (reply) => arrive(reply, done), rereadIfLost);

/** Switches to the island of a reply, behind a cloud that stays until it is drawn. */
async function arrive(reply: Reply<"/island/show">, done?: Call) {
  // The cloud would wait for ever for the files of an island that does not exist.
  if (!Number.isInteger(reply.islandIdx)) return TipDefeat.show(i18n.t("ui_main56"));
  Global.isIslandChange = true;
  await ViewManager._ins.behindCloud(async () => {
    EventCenter.dispatchEvent(EventConst.IslandChange, reply);
    UIView._ins.destroyView(ViewType.MapView);
    inTown();
    if (Global.isIslandChange) await islandOpened();
  });
  done?.();
}

const islandOpened = () =>
  new Promise<void>((opened) => {
    const event = EventConst.IslandIsOpened;
    const drawn = () => {
      EventCenter.offEvent(event, drawn, opened);
      opened();
    };
    EventCenter.onEvent(event, drawn, opened);
  });
