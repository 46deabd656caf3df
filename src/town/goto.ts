/*
 * Maps the codes of trips to actions in the town. A code's numbers arrive as `parts`, usually the
 * island first and then a building, and `onIsland` switches islands before the rest runs. Most
 * trips take an optional `done`, to be called once they are under way or their view is open; a
 * trip that is refused returns without calling it. A last part "hand" asks for a pointing finger.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { submit } from "#core/flows/claim.ts";
import { hasEntry, inTown, isLocked, isOnBoard, numberIn } from "#core/flows/navigation/ways.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { platform } from "#core/platform.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { nodeIn, pointAt } from "#core/view/hands.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { gotoIsland, gotoUpgrade, selectToBuildView } from "./builds.ts";
import { buildLevelHandType, showBuildLevelHand, showPublicHand } from "./hands.ts";
import { showLostItem } from "./lostItem/quest.ts";
import { getNowBuild, islandData } from "./model/IslandProxy.ts";

/** Switches to the island that a code names, if it is another one, and then calls `next`. */
function onIsland(part: string | undefined, next: () => void) {
  // A code without an island number stays on the current island, and `next` runs at once.
  const island = numberIn(part);
  if (island && island !== islandData.islandIdx) gotoIsland(island, next);
  else next();
}

/** "build2_5": the shop 5 of island 2. */
const build = ({ parts: [island, shop], done }: Trip) =>
  onIsland(island, () => selectToBuildView(numberIn(shop), done));

/**
 * "buildPublic2_103_hand" switches to island 2, opens facility 103 as `public_103` and points at
 * it a second later. A `done` takes the place of the finger.
 */
function buildPublic({ parts: [island, facility, hand], done }: Trip) {
  const id = numberIn(facility);
  const point = () => clock.after(1000, () => showPublicHand(id));
  onIsland(island, () =>
    inTown(() => {
      EventCenter.dispatchEvent(EventConst.IslandOpenBuilds, { type: "public", id, publicStr: `public_${id}` });
      if (done) done();
      else if (hand === "hand") point();
    }),
  );
}

/** Opens a shop's upgrades; with "hand", the finger points at the upgrade of that kind. */
const upgrade =
  (kind?: buildLevelHandType) =>
  ({ parts: [island, part, hand], done }: Trip) => {
    const shop = numberIn(part);
    // Passed on as a callback, so both steps wait for the upgrades. Unlike for facilities, `done`
    // does not replace the finger here.
    const opened = () => {
      done?.();
      if (kind && hand === "hand") showBuildLevelHand(kind, shop);
    };
    // For "bLvl2_5_hand" this goes to island 2, opens shop 5 and points at the level upgrade.
    // "upgrade2_5_hand" has no kind, so no finger shows.
    onIsland(island, () => gotoUpgrade(shop, opened));
  };

function island({ parts: [part], done }: Trip) {
  onIsland(part, () => {
    if (isOnBoard()) ViewManager._ins.viewToTown();
    done?.();
  });
}

function visitor({ parts: [island, hand], done }: Trip) {
  const point = () => clock.after(600, () => pointAt(ViewType.BuildVisitorView, "BtnUpgrade"));
  // `done` wins over the finger. With neither, the view opens without a callback.
  const opened = done ?? (hand === "hand" ? point : undefined);
  onIsland(island, () => inTown(() => openView(ViewType.BuildVisitorView, undefined, { openCall: opened })));
}

/** Unlocks the next island. */
function passIsland() {
  // Fixed before the request, so that the log and the map use the same island even if the player
  // has moved on when the reply comes.
  const islandId = islandData.islandIdx + 1;
  submit(
    ServerMsg.island_unlock_island,
    { islandId },
    {
      onReply: (reply) => {
        platform.logEvent(`island${islandId}`, 1);
        // Stored before the event, so that whoever redraws the build button reads the new value.
        LoginData.unlockIsland = reply.unlockIsland;
        EventCenter.dispatchEvent(EventConst.RefreshBuildBtn);
        openView(ViewType.MapView, islandId);
        UIView._ins.hideView(ViewType.BuildCreateView);
      },
    },
  );
}

const freighter = () => nodeIn(ComponentManager._ins.IslandComponent?.node, "freighterNode");
const isShipLocked = () => isLocked(FeatureType.CargoShip, i18n.t("tips8"));

function cargoShip({ done }: Trip) {
  if (isShipLocked()) return;
  // The ship cannot be visited while `hideRemain` is 0; the player gets a tip instead.
  if (!islandData.cargoShip.hideRemain) return TipDefeat.show(i18n.t("tips9"));
  inTown(() => {
    const ship = freighter();
    if (ship) EventCenter.dispatchEvent(EventConst.IslandFocusBuild, ship.toWorld());
    clock.after(600, () => openView(ViewType.FreighterView));
  });
  // Called right after the trip is started, without waiting for the 600 ms or the view.
  done?.();
}

/** Zooms to the ship's berth, and opens its goods if it has arrived with any. */
function lookAtShip({ done }: Trip) {
  if (isShipLocked()) return;
  UIView._ins.closeAllView();
  const target = freighter();
  if (!target) return;
  const callback = () => {
    const { showRemain, list } = islandData.cargoShip;
    // Decided when the focus movement calls back, so a ship that arrives or leaves during it is
    // taken into account.
    if (showRemain === 0 && list.length) openView(ViewType.FreighterView);
    else EventCenter.dispatchEvent(EventConst.IslandShowMenu);
  };
  const focus = { pos: target.toWorld(), offset: { x: 0, y: -300 }, target, callback };
  EventCenter.dispatchEvent(EventConst.OpenLevelUpFocusAction, focus);
  done?.();
}

function lostItem({ done }: Trip) {
  const look = () => {
    // Without its entry on the screen there is nothing to look for, and the trip ends quietly.
    if (!hasEntry("eventsLookingGate")) return;
    showLostItem(() => {
      openView(ViewType.EventsLooking);
      done?.();
    });
  };
  // `inTown` does the way back when the player is on the board. Otherwise the open views are
  // removed and the top menu is shown before `look` checks for the entry.
  if (isOnBoard()) return inTown(look);
  UIView._ins.destroyAllView();
  EventCenter.dispatchEvent(EventConst.MenuTopActive, true);
  look();
}

/**
 * Keys with a star take codes that carry parts; the plain ones need none.
 */
export const goto: Feature["goto"] = {
  // Without a number the current building is chosen, or undefined is passed when there is none.
  build: ({ done }) => selectToBuildView(getNowBuild()?.id, done),
  "build*": build,
  "buildPublic*": buildPublic,

  // Despite its key this opens shop 1.
  lastBuild: ({ done }) => gotoUpgrade(1, done),
  "upgrade*": upgrade(),
  "bPet*": upgrade(buildLevelHandType.goldPet),
  "bLvl*": upgrade(buildLevelHandType.buildLvl),
  "bPerson*": upgrade(buildLevelHandType.personLvl),

  "island*": island,
  passIsland,
  map: ({ done }) => {
    if (isLocked(FeatureType.Map, i18n.t("tips7"))) return;
    openView(ViewType.MapView);
    done?.();
  },
  home: ({ done }) => {
    inTown();
    done?.();
  },

  // `done` does not wait for the view here, while the starred form calls it when the view has
  // opened.
  visitor: ({ done }) => {
    inTown(() => openView(ViewType.BuildVisitorView));
    done?.();
  },
  "visitor*": visitor,

  cargoShip,
  "cargoShip*": lookAtShip,
  lostItem,

  showAdServer: () => openWithReply(ServerMsg.video_ultimate_service_show_video, ViewType.AdServerMoreAdView),
  upPetScore: () => openWithReply(ServerMsg.pet_show_total_score_po, ViewType.PetScoreUpView),
  upSpeed: () => openWithReply(ServerMsg.island_show_speed_map, ViewType.BuildSpeedUpView),
};
