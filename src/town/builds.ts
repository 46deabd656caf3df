import { rereadIfLost } from "#core/data/intake.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { inTown } from "#core/flows/navigation/ways.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { getNowBuild, islandData } from "./model/IslandProxy.ts";

type Call = () => void;

/** Opens what a shop needs now: its upgrades, or the next step of building. Without a shop, whatever comes next. */
export function selectToBuildView(shop = 0, done?: Call) {
  const next = getNowBuild() ?? islandData.nextBuilds[0];
  if (shop && DataProxy.isFinished(shop)) {
    openView(ViewType.BuildLevelUpView, shop);
    done?.();
  } else if (shop && next?.id !== shop) TipDefeat.show(i18n.t("ui_build49"));
  else gotoBuild(shop, done);
}

function gotoBuild(id = 0, done?: Call) {
  const shop = id || getNowBuild()?.id;
  const isNext = shop === islandData.nextBuilds[0]?.id;
  inTown(() => {
    if (shop && !isNext && !DataProxy.isBuildFinish(shop)) return TipDefeat.show(i18n.t("tips1"));
    // A shop that is not begun yet may need more income or be held by an enemy; `openBuilds` picks the view.
    if (!shop || isNext) EventCenter.dispatchEvent(EventConst.IslandOpenBuilds);
    else openView(ViewType.BuildCreateView, { id: shop, type: "build" });
    done?.();
  });
}

/** Opens a shop's upgrades; without a shop, those of the first. */
export function gotoUpgrade(id = 0, opened?: Call) {
  const shop = id || 1;
  inTown(() => {
    if (DataProxy.isBuildFinish(shop)) return openView(ViewType.BuildLevelUpView, shop, { openCall: opened });
    TipDefeat.show(i18n.t("tips2"));
    selectToBuildView(getNowBuild()?.id);
  });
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
