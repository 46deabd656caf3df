/*
 * Adds saving to the inherited picker: the chosen ids travel as one string joined by "_", and the
 * reply updates the season record before anyone is told.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { send } from "#core/flows/send.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { refreshData } from "../model/PetSmashProxy.ts";
import { LineupPicker } from "./LineupPicker.tsx";

declare module "#core/feature.ts" {
  interface Views {
    PetLineupView: { onSaved: () => void; isFightNext: boolean } | undefined;
  }
}

/** Picks the six pets of the saved lineup. */
export class PetLineupView extends LineupPicker<"PetLineupView"> {
  override onOpen() {
    super.onOpen();
    if (this.data?.isFightNext) this.saveLabel.text = "ui_pets386";
  }

  protected async save() {
    // If the request rejects, nothing below runs and the view stays open. onSaved precedes close
    // because pickLineup reads its flag once the view has closed.
    refreshData(await send("/pet-fight/save-team", { petIds: this.selection.join("_") }));
    this.data?.onSaved();
    this.close();
    EventCenter.dispatchEvent(EventConst.PetSmashRefreshLineup);
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  }
}
