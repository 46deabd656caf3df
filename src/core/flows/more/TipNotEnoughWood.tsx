/*
 * Gives the wood tip its ways, with the cargo ship between the two fixed ones only while it is
 * unlocked and has wood on sale. `ways` is asked at each `draw`, so the ship's row follows the
 * current state.
 */
import { isUnlockFeature } from "../../data/queries.ts";
import { FeatureType } from "../../tables/FeatureType.ts";
import { isWoodOnShip } from "./more.ts";
import { ShortageTip, type Way } from "./ShortageTip.tsx";

export class TipNotEnoughWood extends ShortageTip {
  protected override readonly title = "ui_main43";

  protected override ways(): Way[] {
    const isShipIn = isUnlockFeature(FeatureType.CargoShip) && isWoodOnShip();
    return [
      { text: "ui_main44", icon: "image/ways/board", goto: "dice" },
      ...(isShipIn ? [{ text: "ui_main45" as const, icon: "image/ways/ship", goto: "cargoShip" }] : []),
      { text: "ui_tip_merge", icon: "image/ways/merge", goto: "merge" },
    ];
  }
}
