import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { refreshData } from "../model/PetSmashProxy.ts";
import { LineupPicker } from "./LineupPicker.tsx";

/** Picks the six pets of the saved lineup. The opener's `closeCall` runs only after a save. */
export class PetLineupView extends LineupPicker {
  private isSaved = false;

  override onOpen() {
    this.begin();
  }

  override onClose() {
    if (!this.isSaved) this.closeCall = null;
  }

  protected save() {
    submit(
      ServerMsg.pet_fight_save_team,
      { petIds: this.selection.join("_") },
      {
        onReply: (reply) => {
          refreshData(reply);
          this.isSaved = true;
          this.close();
          EventCenter.dispatchEvent(EventConst.PetSmashRefreshLineup);
          EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
        },
      },
    );
  }
}
