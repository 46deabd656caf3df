/*
 * Lets a member write a message to the guild asking for a defender. The view's data is the block
 * itself, which gives the heading in `onOpen` and the id in `send`. `render` only builds the
 * fields and keeps the label and the input for those two methods.
 */
import { submit } from "#core/flows/claim.ts";
import { colours, Dialog, Input, Line, Name, TextButton } from "#core/kit/index.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type EditBox, type Label, Layout } from "#engine";
import type { GoldWashBlockRecord } from "../wire.ts";
import { invitationLength } from "../wireKinds.ts";
import { blockTitle } from "./parts.tsx";

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashInviteMembersView: GoldWashBlockRecord;
  }
}

/** Asks in the guild's chat for somebody to defend a block. */
export class GuildGoldWashInviteMembersView extends BaseView<"GuildGoldWashInviteMembersView"> {
  /**
   * This label and the box below are set by their `ref` in `render`, so neither may be used before
   * it has run.
   */
  private post!: Label;
  private message!: EditBox;

  override render() {
    return (
      <Dialog title="guildGoldWash31" onClose={() => this.close()}>
        <Layout type="column" align="start" spacing={16} width={560}>
          <Name name="BlockName" ref={(label) => (this.post = label)} fontSize={32} />
          <Line text="guildGoldWash33" color={colours.text} fontSize={28} />
          <Input
            name="Message"
            ref={(box) => (this.message = box)}
            size={[560, 190]}
            multiline
            maxLength={invitationLength}
            placeholder="guild187"
          />
          <Line text="guildGoldWash35" fontSize={24} />
        </Layout>
        <TextButton name="BtnSend" text="guildGoldWash34" size={[300, 96]} onClick={() => this.send()} />
      </Dialog>
    );
  }

  override onOpen() {
    // The heading joins a fixed text with the block's title and is filled in here because the
    // label starts out empty.
    this.post.string = i18n.t("guildGoldWash32") + blockTitle(this.data);
  }

  private send() {
    const params = { blockId: this.data.base[0], content: this.message.string };
    // The dialog closes on the reply and not on the click, so the words remain in the box until
    // the server has answered.
    submit(ServerMsg.guild_gold_wash_send_to_guild, params, { onReply: () => this.close() });
  }
}
