/*
 * Takes a new guild name, checks it together with the price and asks the server to rename. The
 * dialog shows the current flag above an empty field; `checkName` stops a name that is too short
 * or a purse that is too small before anything is sent. After the reply the name is written to the
 * local record, an event announces it and the dialog closes.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Dialog } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type EditBox, Sprite } from "#engine";
import { GuildProxy, guild } from "../guild.ts";
import { renamePrice, textWidths } from "../wireRules.ts";
import { CutInput, checkName, PaidConfirmButton } from "./fields.tsx";

/** Renames the guild for diamonds. */
export class GuildRenameView extends BaseView {
  private nameInput!: EditBox;

  override render() {
    return (
      <Dialog title="guild138" onClose={() => this.close()}>
        <Sprite src="image/guild/renaming">
          <Sprite src={GuildProxy.getGuildIcon(guild.guildData.icon)} fit={[150, 150]} x={-10} y={-10} />
        </Sprite>
        <CutInput ref={(box) => (this.nameInput = box)} placeholder="guild139" cutAt={textWidths.name} />
        <PaidConfirmButton text="guild83" price={renamePrice} onClick={() => this.renameBtnClick()} />
      </Dialog>
    );
  }

  private renameBtnClick() {
    // Trimming comes before the check, so a name of spaces counts as empty.
    const name = this.nameInput.string.trim();
    // `checkName` tells the player the reason itself, so nothing more is shown here.
    if (!checkName(name, renamePrice)) return;
    submit(
      ServerMsg.guild_rename,
      { name },
      {
        onReply: () => {
          guild.guildData.name = name;
          EventCenter.dispatchEvent(EventConst.RefreshGuildHallBaseInfo);
          TipSuccess.show(i18n.t("guild102"));
          this.close();
        },
      },
    );
  }
}
