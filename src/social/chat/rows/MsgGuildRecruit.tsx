/*
 * Draws a guild's recruitment post and sends the request to join. `onData` reads the guild's
 * figures from the JSON in `params`, sizes the panel to the text and passes the terms to the
 * `JoinButton`. A click leads to `joinBtnClick`, whose reply either closes the chat and enters the
 * guild or marks the record and draws the row again.
 */
import { submit } from "#core/flows/claim.ts";
import { JoinButton } from "#core/kit/buttons/JoinButton.tsx";
import { colours, Fit, Line, Name, pointsOut } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { Node, Sprite, use } from "#engine";
import type { RecruitParams } from "#guild/members/wire.ts";
import { enterGuild } from "#guild/membership.ts";
import { JoinRule } from "#guild/wireRules.ts";
import { isOwnMessage, textOfMessage } from "#social/chat/ChatProxy.ts";
import { ChatBaseItem, rowWidth } from "./ChatBaseItem.ts";
import { belowName, MsgCommon } from "./MsgCommon.tsx";

const panelWidth = 420;

/** A guild's recruitment post in the world channel, with a button to join or apply. */
export class MsgGuildRecruit extends ChatBaseItem {
  private panel!: Sprite;

  override render() {
    return (
      <Node name="MsgGuildRecruit" anchor={[0.5, 1]} size={[rowWidth, 160]}>
        <MsgCommon ref={(common) => (this.msgCommon = common)} hasSender />
        <Sprite
          ref={(panel) => (this.panel = panel)}
          anchor={[0.5, 1]}
          size={[panelWidth, 160]}
          y={-belowName}
          components={[pointsOut()]}
        />
      </Node>
    );
  }

  /**
   * The `data` setter calls this without an argument, so a failed attempt disables the button only
   * until the row is next filled; the failure is not kept in the record.
   */
  protected onData(hasFailed = false) {
    const { data, panel } = this;
    // Unlike an absent status, absent params are an error: parsing an empty string throws, and the
    // post is not drawn.
    const { gid, memberLen, memberLimit: seats, joinPrestige }: RecruitParams = JSON.parse(data.params ?? "");
    const isOwn = isOwnMessage(data);
    const left = { x: 24 - panelWidth / 2, anchor: [0, 1] as [number, number] };
    const words = (
      <Line {...left} y={-118} string={textOfMessage(data)} color={colours.text} maxWidth={panelWidth - 48} />
    );
    // A member has no application left.
    const status = LoginData.guild.gid > 0 ? 0 : (data.status ?? 0);
    const offer = { status, verify: data.verify ?? JoinRule.anyone, prestige: joinPrestige };
    panel.src = isOwn ? "image/kit/row_green" : "image/kit/row_orange";
    panel.node.removeChildren();
    // The text begins at -118, so 138 leaves 20 below it: text 30 high gives a panel of 168 and a
    // row of 76 + 168 = 244.
    panel.node.resize(panelWidth, words.height + 138);
    panel.node.x = (isOwn ? 1 : -1) * (184 - panelWidth / 2);
    panel.node.add(
      <Node>
        <Name {...left} y={-20} string={data.guildName} components={[use(Fit, { width: 220 })]} />
        <Line {...left} y={-70} fontSize={24} string={`ID:${gid}  ${memberLen}/${seats}`} />
        {words}
        <JoinButton
          offer={offer}
          isDisabled={isOwn || hasFailed}
          x={128}
          y={-62}
          scale={0.85}
          onClick={() => this.joinBtnClick(gid)}
        />
      </Node>,
    );
    this.node.height = belowName + panel.node.height;
  }

  private joinBtnClick(id: number) {
    // Membership is checked again at the click, because the player may have joined a guild since
    // the row was drawn. Nothing is sent then.
    if (LoginData.guild.gid > 0) return TipDefeat.show(i18n.t("guild248"));
    const { data } = this;
    // The row is pooled, and may show another message by the time of the reply.
    const redraw = (hasFailed: boolean) => this.isValid && this.data === data && this.onData(hasFailed);
    submit(
      ServerMsg.guild_join,
      { id },
      {
        onReply: (reply) => {
          if (reply.success === 1) {
            UIView._ins.destroyView(ViewType.ChatView);
            return enterGuild(reply.guild);
          }
          // Kept in the record even if the row has moved on, so the post shows the new status
          // whenever it is drawn again.
          data.status = 1;
          redraw(false);
        },
        onFail: () => redraw(true),
      },
    );
  }
}
