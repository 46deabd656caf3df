import { mayHaveActed } from "#core/data/intake.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { pieceImage } from "#games/jigsaw/JigsawProxy.ts";
import { collectibleImage } from "#games/slingshot/SlingshotProxy.ts";
import { ChatProxy, chat, openPartner } from "../chat/ChatProxy.ts";
import { ChatType } from "../chat/wireKinds.ts";
import { takeCounts } from "./takeCounts.ts";

export interface Gift {
  type: ChatType;
  /** The partner. */
  uid: number;
  /** The number of the piece or item, from 1, and how many the player holds. */
  idx: number;
  num: number;
}

export const giftIcon = (type: ChatType, idx: number) =>
  type === ChatType.ChatMsgRequestSendSlingshot ? collectibleImage(idx) : pieceImage(idx);

/**
 * Offers a gift and shows it in the conversation. Without `cnt` it is a single one. `sent` is called unless the server has
 * refused it: after a lost reply the conversation, which is then read again, tells whether it was given.
 */
export function sendGift({ type, uid, idx }: Gift, cnt?: number, sent?: () => void) {
  submit(
    ServerMsg.chat_send_private_msg,
    { fid: uid, type, idx, ...(cnt ? { cnt } : {}) },
    {
      onReply: (reply) => {
        takeCounts(reply);
        if (openPartner()?.uid === uid) {
          const record = { ...ChatProxy.getChatMsgData(String(idx), type, undefined, cnt), id: reply.msgId };
          chat.privateMsgData.push(record);
          EventCenter.dispatchEvent(EventConst.ChatWorldMsg, record);
        }
        sent?.();
      },
      onFail: (code) => mayHaveActed(code) && sent?.(),
    },
  );
}
