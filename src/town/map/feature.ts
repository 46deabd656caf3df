/*
 * Registers the map button and the trips that open the map, travel to an island or unlock the next
 * one. Unlocking waits for the server, stores the new count and then opens the map with the
 * island's number, which makes the map play its unlocking scene. An ordinary visit passes no
 * number.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { submit } from "#core/flows/claim.ts";
import { isLocked, isOnBoard } from "#core/flows/navigation/ways.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { platform } from "#core/platform.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { onIsland } from "./travel.ts";

function openMap({ done }: Trip) {
  // A locked map ends the trip here, without calling done.
  if (isLocked(FeatureType.Map, i18n.t("tips7"))) return;
  openView(ViewType.MapView);
  done?.();
}

function goToIsland({ parts: [part], done }: Trip) {
  onIsland(part, () => {
    // Runs once onIsland calls back; the change to town is needed just when the player is on the
    // board.
    if (isOnBoard()) ViewManager._ins.viewToTown();
    done?.();
  });
}

/** Unlocks the island after the last open one, wherever the player is. */
function passIsland() {
  // With unlockIsland at 3 this asks for island 4. The number is fixed before the request, so the
  // log and the map still use 4 after the reply has raised unlockIsland.
  const islandId = LoginData.unlockIsland + 1;
  submit(
    ServerMsg.island_unlock_island,
    { islandId },
    {
      onReply: (reply) => {
        platform.logEvent(`island${islandId}`, 1);
        // Stored before the event, so that listeners see the new count.
        LoginData.unlockIsland = reply.unlockIsland;
        EventCenter.dispatchEvent(EventConst.RefreshBuildBtn);
        openView(ViewType.MapView, islandId);
        UIView._ins.hideView(ViewType.BuildCreateView);
      },
    },
  );
}

export const map: Feature = {
  name: "map",
  entries: [
    {
      name: "m_map",
      place: "bottomRight",
      order: 30,
      icon: "image/main/task_map",
      text: "ui_main5",
      goto: "map",
      system: FeatureType.Map,
      decoration: "MapPoint",
    },
  ],
  goto: { map: openMap, "island*": goToIsland, passIsland },
};
