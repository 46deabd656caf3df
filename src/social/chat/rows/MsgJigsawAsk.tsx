/*
 * Draws a world chat message that asks for a jigsaw piece, and turns the player's own request into
 * ordinary text. `render` builds the card and keeps its picture and label, which `onData` fills
 * from the message in `this.data`. A click on the button passes the message's sender and `params`
 * on to `ChatProxy.selectPrivate`. `rewriteOwnAsk` works on the record and not on a row, so it has
 * to run before a row is picked by the record's type.
 */
import { colours, Line, Name, pointsOut, TextButton, Tile } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { type Label, Node, Sprite } from "#engine";
import { pieceImage } from "#games/jigsaw/JigsawProxy.ts";
import { ChatProxy, chat, isOwnMessage, textOfMessage } from "../ChatProxy.ts";
import type { ChatMsgRecord } from "../wire.ts";
import { ChatType } from "../wireKinds.ts";
import { ChatBaseItem, rowWidth } from "./ChatBaseItem.ts";
import { belowName, MsgCommon } from "./MsgCommon.tsx";

const [width, height] = [440, 164];

/** Players cannot answer their own request, so it becomes a plain text. */
export function rewriteOwnAsk(record: ChatMsgRecord) {
  // After the rewrite the type no longer matches, so a second call stops here and the finished
  // sentence is not wrapped in `guild155` again.
  if (record.type !== ChatType.WorldMsgJigsawExchange || !isOwnMessage(record)) return;
  record.content = i18n.t("guild155", { 1: textOfMessage(record) });
  record.type = ChatType.WorldMsgNormal;
}

/** Another player's request for a piece in the world chat. Its button leads to a private conversation. */
export class MsgJigsawAsk extends ChatBaseItem {
  private helpLabel!: Label;
  private icon!: Sprite;

  override render() {
    return (
      <Node name="MsgJigsawAsk" anchor={[0.5, 1]} size={[rowWidth, belowName + height]}>
        <MsgCommon ref={(common) => (this.msgCommon = common)} hasSender />
        <Sprite
          src="image/kit/row"
          size={[width, height]}
          x={width / 2 - 184}
          y={-belowName - height / 2}
          components={[pointsOut()]}
        >
          <Tile ref={(icon) => (this.icon = icon)} colour="purple" size={[110, 110]} share={0.9} x={-150} y={2} />
          <Line
            name="Words"
            ref={(label) => (this.helpLabel = label)}
            anchor={[0, 0.5]}
            x={-82}
            y={40}
            maxWidth={292}
            fontSize={22}
            color={colours.text}
          />
          <Name text="ui_chat6" fontSize={28} anchor={[0, 0.5]} x={-82} y={-28} />
          <TextButton
            name="BtnHelp"
            text="guild170"
            colour="orange"
            isSmall
            x={136}
            y={-30}
            scale={0.85}
            ref={(button) => (button.sound = null)}
            onClick={() => this.gotoPriavte()}
          />
        </Sprite>
      </Node>
    );
  }

  protected onData() {
    // The content is the piece's number as text. It picks the picture and also fills the sentence
    // that `rewriteOwnAsk` uses.
    const number = textOfMessage(this.data);
    this.icon.src = pieceImage(number);
    Object.assign(this.helpLabel, { values: { 1: number }, text: "guild155" });
  }

  private gotoPriavte() {
    const { uid = 0, params } = this.data;
    // A listed conversation has `params` of its own, so it takes over those of this message. For a
    // sender who is not listed, the selection below still carries them through the spread.
    const listed = chat.ChatMsgData.privateList[ChatProxy.getPrivateItemId(uid)];
    if (listed) listed.params = params;
    ChatProxy.selectPrivate({ ...this.data, uid });
  }
}
