/*
 * Lets the player edit a recruitment text and send it, in a free or an ordinary mode. The view
 * data selects the mode: it decides the first text in the box, the look of the button and the
 * `free` flag of the request. `onOpen` fills the box that `render` made, while `draw` rebuilds
 * only the button, so a redraw does not disturb what is being typed.
 */
import { submit } from "#core/flows/claim.ts";
import { Dialog, Input, Line, Name, TextButton } from "#core/kit/index.ts";
import { HttpErrorType } from "#core/net/failures.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type EditBox, Node } from "#engine";
import { guild } from "../guild.ts";
import { longestRecruitText } from "../wireRules.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** True for the free message after founding. */
    GuildMembersRecruitView: true | undefined;
  }
}

/** Sends a recruitment post to the world channel. */
export class GuildMembersRecruitView extends BaseView<"GuildMembersRecruitView"> {
  private nameInput!: EditBox;
  private buttonPlace!: Node;

  override render() {
    return (
      <Dialog title="guild216" spacing={24} onClose={() => this.close()}>
        <Name text="guild212" align="center" />
        <Input
          name="Text"
          ref={(box) => (this.nameInput = box)}
          placeholder="guild218"
          multiline
          maxLength={longestRecruitText}
          size={[560, 200]}
        />
        <Line text="guild217" align="center" />
        <Node ref={(node) => (this.buttonPlace = node)} size={[320, 96]} />
      </Dialog>
    );
  }

  override onOpen() {
    // In the ordinary mode the box starts with the text that was last sent, which `onReply`
    // stores.
    this.nameInput.string = this.data ? i18n.t("guild267") : guild.guildData.recruitNotice;
  }

  override draw() {
    // The label contains the number of horns at the time of drawing, so the button is made anew.
    // The old one must go first, or the two would lie on top of each other.
    this.buttonPlace.removeChildren();
    this.buttonPlace.add(
      <TextButton
        name="BtnSend"
        string={this.data ? i18n.t("guild_freeRecruit") : `${i18n.t("guild116")} (${formatNum(LoginData.horn)})`}
        icon={this.data ? undefined : "image/comIcon/comIcon_horn"}
        size={[320, 96]}
        onClick={() => this.onClickBtnRecruit()}
      />,
    );
  }

  private onClickBtnRecruit() {
    // Read once, so that the text remembered in `onReply` is the one that was sent, even if the
    // box changes in the meantime.
    const notice = this.nameInput.string;
    submit(
      ServerMsg.guild_recruit,
      { notice, free: this.data ? 1 : 0 },
      {
        // The guild's notice is changed only on success, so a failed post leaves the earlier text
        // in place for the next opening.
        onReply: () => {
          guild.guildData.recruitNotice = notice;
          this.close();
          TipSuccess.show(i18n.t("guild249"));
        },
        // The free post has been sent already, if its text is not to blame.
        onFail: (code) => this.data && notice.trim() && code >= HttpErrorType.codeerror && this.close(),
      },
    );
  }
}
