import { claim, submit } from "#core/data/claim.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Name, TextButton, Tile } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { Node, Sprite } from "#engine";
import { JigsawProxy, pieceImage } from "#games/jigsaw/JigsawProxy.ts";
import type { JigsawReply } from "#games/jigsaw/wire.ts";
import { isOwnMessage, openPartner, textOfMessage } from "../ChatProxy.ts";
import { ChatType } from "../wireKinds.ts";
import { ChatBaseItem, rowWidth } from "./ChatBaseItem.ts";
import { belowName, MsgCommon } from "./MsgCommon.tsx";

const { ChatMsgRequestSendJigsaw: waiting, ChatMsgRevokeSendJigsaw: revoked, ChatMsgAgreeSendJigsaw: taken } = ChatType;

/** The text keys of a settled offer. */
const outcomes: Partial<Record<ChatType, { giver: string; receiver: string }>> = {
  [revoked]: { giver: "guild154", receiver: "guild156" },
  [taken]: { giver: "guild157", receiver: "guild168" },
  [ChatType.ChatMsgExpireSendJigsaw]: { giver: "guild158", receiver: "guild158" },
};

export const jigsawOfferKinds: ChatType[] = [waiting, ...Object.keys(outcomes).map(Number)];

const [width, height] = [380, 156];

/** A gift of pieces in a private conversation: the giver may take it back until the receiver collects it. */
export class MsgJigsawHelp extends ChatBaseItem {
  private jigsawNode!: Sprite;

  override render() {
    return (
      <Node name="MsgJigsawHelp" anchor={[0.5, 1]} size={[rowWidth, belowName + height]}>
        <MsgCommon ref={(common) => (this.msgCommon = common)} hasSender />
        <Sprite ref={(panel) => (this.jigsawNode = panel)} size={[width, height]} y={-belowName - height / 2} />
      </Node>
    );
  }

  protected onData() {
    const { data, jigsawNode } = this;
    const isOwn = isOwnMessage(data);
    const number = textOfMessage(data);
    const outcome = outcomes[data.type]?.[isOwn ? "giver" : "receiver"];
    jigsawNode.src = isOwn ? "image/kit/row_green" : "image/kit/row";
    jigsawNode.node.x = isOwn ? 176 - width / 2 : width / 2 - 184;
    jigsawNode.node.removeChildren();
    jigsawNode.node.add(
      <Node>
        <Tile src={pieceImage(number)} colour="purple" size={[116, 116]} share={0.9} x={-110} y={2}>
          <Caption name="Count" string={`x${data.cnt || 1}`} fontSize={26} anchor={[1, 0.5]} x={52} y={-38} />
        </Tile>
        <Name name="Number" text="guild159" values={{ 1: number }} fontSize={30} x={68} y={40} />
        {outcome ? (
          <Name name="Status" text={outcome} fontSize={28} color={colours.soft} x={68} y={-22} />
        ) : (
          <TextButton
            name="BtnOffer"
            text={isOwn ? "guild160" : "guild84"}
            colour={isOwn ? "blue" : "green"}
            isSmall
            x={68}
            y={-24}
            scale={0.9}
            ref={(button) => (button.sound = null)}
            onClick={() => this.jigsawBtnClick()}
          />
        )}
      </Node>,
    );
  }

  private jigsawBtnClick() {
    // The row is pooled, and may show another message when the reply comes.
    const record = this.data;
    const partner = openPartner();
    if (record.type !== waiting || !partner) return;
    const isOwn = isOwnMessage(record);
    const type = isOwn ? revoked : taken;
    const onReply = (reply: JigsawReply) => {
      JigsawProxy.refreshJigsawData(reply);
      record.type = type;
      EventCenter.dispatchEvent(EventConst.ChatWorldMsgRefresh, record);
      if (isOwn) return;
      EventCenter.dispatchEvent(EventConst.RefreshChat);
      EventCenter.dispatchEvent(EventConst.ChatRefreshPrivateBtn);
    };
    const send = isOwn ? submit : claim;
    send(ServerMsg.chat_send_private_msg, { fid: partner.uid, type, msgId: record.id }, { onReply });
  }
}
