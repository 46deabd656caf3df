import { DataProxy } from "#core/data/DataProxy.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { openView } from "#core/view/ways.ts";
import { isUnlocked } from "./unlockConfig.ts";

const actions: Partial<Record<string, () => void>> = {
  [FeatureType.CargoShip]: () => DataProxy.syncCargo(),
  [FeatureType.LostItem]: () => EventCenter.dispatchEvent(EventConst.EventsLookingGateRefresh),
  [FeatureType.AutoDice]: () => openView(ViewType.AutoDiceTipView),
};

/** Shows how to use a feature that has just been opened, unless another view has come up meanwhile. */
export function followUp(system: string) {
  if (!UIView._ins.isHideAllView(true, ViewType.UnlockFeatureView) || !isUnlocked(system)) return;
  actions[system]?.();
}
