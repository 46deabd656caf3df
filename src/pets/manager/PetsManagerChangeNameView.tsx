/*
 * Asks for a new name for one pet and sends it to the server. Nothing changes on the client until
 * the reply comes; then the stored pet gets the name, the dialog closes, and two events pass the
 * change to the roster and to the pet's open sheet.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Dialog, Input, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type EditBox, Sprite } from "#engine";
import { getPetDataById } from "../model/PetsProxy.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetsManagerChangeNameView: { id: number };
  }
  interface Events {
    /** The new name of the pet on show. */
    PetsRefreshPetInfo: string;
  }
}

const nameWidth = 12;

/** Renames a pet, free of charge. */
export class PetsManagerChangeNameView extends BaseView<"PetsManagerChangeNameView"> {
  private field!: EditBox;

  override render() {
    return (
      <Dialog title="ui_petRename" onClose={() => this.hide()}>
        <Sprite src="image/pets/scenes/name_tag" />
        <Input
          name="Input"
          ref={(field) => (this.field = field)}
          placeholder="ui_set31"
          maxWidth={nameWidth}
          onEnd={() => this.editBoxInputEnd()}
        />
        <TextButton name="BtnChange" text="guild83" onClick={() => this.onClickBtnChange()} />
      </Dialog>
    );
  }

  /**
   * Runs when editing ends and once more on confirmation, so the name that is sent has been
   * through `ReplaceCharEx` in either case.
   */
  private editBoxInputEnd() {
    this.field.string = ReplaceCharEx(this.field.string, nameWidth);
  }

  private onClickBtnChange() {
    this.editBoxInputEnd();
    const name = this.field.string.trim();
    // A name of spaces only is empty after the trim; it brings up the placeholder's text as a
    // toast, and nothing is sent.
    if (!name) return TipDefeat.show(i18n.t("ui_set31"));
    const petId = this.data.id;
    const onReply = () => {
      TipSuccess.show(i18n.t("ui_set30"));
      // The pet may have left the roster by the time of the reply, so a missing record is skipped.
      const stored = getPetDataById(petId);
      if (stored) stored.name = name;
      this.hide();
      EventCenter.dispatchEvent(EventConst.PetsRefreshManager);
      // The sheet works on its own copy of the pet, so changing the stored record does not reach
      // it; the event carries the name there.
      EventCenter.dispatchEvent(EventConst.PetsRefreshPetInfo, name);
    };
    submit(ServerMsg.pet_rename, { petId, name }, { onReply });
  }
}
