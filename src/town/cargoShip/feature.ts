/*
 * Handles two trips to the cargo ship: one opens its goods directly, the other moves the view to
 * the berth first and then decides what to open. Both stop at once while the ship is locked, and
 * both look up the berth inside the `inTown` callback.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { inTown, isLocked } from "#core/flows/navigation/ways.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { nodeIn } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { islandData } from "../model/IslandProxy.ts";

/**
 * Looked up at each call, because switching islands replaces the nodes.
 */
const quay = () => nodeIn(ComponentManager._ins.IslandComponent?.node, "freighterNode");
const isShipLocked = () => isLocked(FeatureType.CargoShip, i18n.t("tips8"));

function openHold({ done }: Trip) {
  if (isShipLocked()) return;
  // With `hideRemain` at 0 the trip ends with a tip, and `done` is not called.
  if (!islandData.cargoShip.hideRemain) return TipDefeat.show(i18n.t("tips9"));
  inTown(() => {
    const ship = quay();
    if (ship) EventCenter.dispatchEvent(EventConst.IslandFocusBuild, ship.toWorld());
    // Leaves the focus movement 600 ms before the view covers it.
    clock.after(600, () => openView(ViewType.FreighterView));
  });
  done?.();
}

/** Zooms to the ship's berth, and opens its goods if it has arrived with any. */
function lookAtShip({ done }: Trip) {
  if (isShipLocked()) return;
  UIView._ins.closeAllView();
  const callback = () => {
    const { showRemain, list } = islandData.cargoShip;
    // With `showRemain` 0 and three wares the goods open; with 40 left, or an empty list, the menu
    // returns instead.
    if (showRemain === 0 && list.length) openView(ViewType.FreighterView);
    else EventCenter.dispatchEvent(EventConst.IslandShowMenu);
  };
  inTown(() => {
    const target = quay();
    if (!target) return;
    const focus = { pos: target.toWorld(), offset: { x: 0, y: -300 }, target, callback };
    EventCenter.dispatchEvent(EventConst.OpenLevelUpFocusAction, focus);
    done?.();
  });
}

export const cargoShip: Feature = {
  name: "cargoShip",
  goto: { cargoShip: openHold, "cargoShip*": lookAtShip },
};
