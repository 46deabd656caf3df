/*
 * Loads the stored contact into a text field and sends the edited text to the server. The local
 * guild record changes once the reply has come, and an event then announces the change. Leaving
 * without a contact saved, by the dialog's close button or by confirming an empty field when none
 * is stored, brings up a reminder.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Dialog, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type EditBox, Sprite } from "#engine";
import { GuildProxy, guild } from "../guild.ts";
import { textWidths } from "../wireRules.ts";
import { CutInput } from "./fields.tsx";

/** Edits how the leader can be reached outside the game. */
export class GuildEditConnectionView extends BaseView {
  private nameInput!: EditBox;

  override render() {
    return (
      <Dialog title="guild274" onClose={() => this.closeWithReminder()}>
        <Sprite src="image/guild/contacting" />
        <CutInput ref={(box) => (this.nameInput = box)} placeholder="guild276" cutAt={textWidths.contact} />
        <TextButton name="BtnConfirm" text="guild83" onClick={() => this.save()} />
      </Dialog>
    );
  }

  override onOpen() {
    this.nameInput.string = guild.guildData.contact;
  }

  private closeWithReminder() {
    this.close();
    ViewManager._ins.showAlert({ desc: i18n.t("guild277"), confirmBtnLabel: i18n.t("ui_main9") });
  }

  private save() {
    const content = this.nameInput.string;
    // Confirming nothing over nothing needs no request. An empty text over a stored contact does
    // go out, since that is how a contact is cleared.
    if (!content && !guild.guildData.contact) return this.closeWithReminder();
    submit(
      ServerMsg.guild_edit_contact,
      { content },
      {
        onReply: (reply) => {
          GuildProxy.refreshGuildRedData(reply);
          // Taken from the request, because the reply carries dots and not the text. It is set
          // before the event so that listeners read the new contact.
          guild.guildData.contact = content;
          EventCenter.dispatchEvent(EventConst.RefreshGuildConnection);
          TipSuccess.show(i18n.t("guild278"));
          this.close();
        },
      },
    );
  }
}
