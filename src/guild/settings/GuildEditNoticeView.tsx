/*
 * Lets the player edit the stored notice in a five-line field, flattens it to one line and sends
 * it. The local record, the refresh event and the closing of the dialog wait for the reply; until
 * then the old notice stays in place.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Dialog, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type EditBox, Sprite } from "#engine";
import { guild } from "../guild.ts";
import { textWidths } from "../wireRules.ts";
import { CutInput } from "./fields.tsx";

/** Edits the notice of the chat tab. */
export class GuildEditNoticeView extends BaseView {
  private nameInput!: EditBox;

  override render() {
    return (
      <Dialog title="guild109" onClose={() => this.close()}>
        <Sprite src="image/guild/announcing" />
        <CutInput ref={(box) => (this.nameInput = box)} placeholder="guild151" cutAt={textWidths.notice} lines={5} />
        <TextButton name="BtnConfirm" text="guild83" onClick={() => this.save()} />
      </Dialog>
    );
  }

  override onOpen() {
    this.nameInput.string = guild.guildData.notice;
  }

  /**
   * Whitespace around a line break goes with it, so "a  \n\n b" becomes "a b"; a break at the very
   * start or end leaves one space.
   */
  private save() {
    // The board has no room for many short lines.
    const notice = this.nameInput.string.replace(/\s*\n\s*/g, " ");
    submit(
      ServerMsg.guild_edit_notice,
      { notice },
      {
        onReply: () => {
          // The flattened text is stored, the same string that was sent, and before the event so
          // that listeners find it.
          guild.guildData.notice = notice;
          EventCenter.dispatchEvent(EventConst.RefreshGuildNotice);
          TipSuccess.show(i18n.t("guild152"));
          this.close();
        },
      },
    );
  }
}
