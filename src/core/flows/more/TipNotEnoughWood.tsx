import { isUnlockFeature } from "../../data/queries.ts";
import { LoginData } from "../../state/LoginData.ts";
import { FeatureType } from "../../tables/FeatureType.ts";
import { ShortageTip, type Way } from "./ShortageTip.tsx";

/** The `status` of a ship in the harbour. */
const docked = 2;

export class TipNotEnoughWood extends ShortageTip {
  protected override readonly title = "ui_main43";

  protected override ways(): Way[] {
    // The ship brings wood only while it lies in the harbour.
    const ship = LoginData.island?.cargoShip;
    const isShipIn = isUnlockFeature(FeatureType.CargoShip) && ship?.status === docked && ship.hideRemain > 0;
    return [
      { text: "ui_main44", icon: "image/ways/board", goto: "dice" },
      ...(isShipIn ? [{ text: "ui_main45" as const, icon: "image/ways/ship", goto: "cargoShip" }] : []),
      { text: "ui_tip_merge", icon: "image/ways/merge", goto: "merge" },
    ];
  }
}
