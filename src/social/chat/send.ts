/*
 * Sends what the player types to the world, the guild or a private partner, depending on the
 * selected channel. World and private messages are turned into local records once the server has
 * replied, then shown in the preview and, if their channel is still open, echoed to the chat on
 * screen. `sent` runs first in each reply.
 */
import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { ChatProxy, type ChatSelection, chat, openPartner } from "./ChatProxy.ts";
import type { ChatMsgRecord } from "./wire.ts";
import { Channel, ChatType } from "./wireKinds.ts";

/** The tip that follows a message that was not delivered. */
const blockTips: Partial<Record<ChatType, ChatType>> = {
  [ChatType.ChatMsgFailedByBlock]: ChatType.ChatMsgBlockTip,
  [ChatType.ChatMsgFailedByFriendBlock]: ChatType.ChatMsgFriendBlockTip,
};

const echo = (record: ChatMsgRecord) => EventCenter.dispatchEvent(EventConst.ChatWorldMsg, record);

export const openHornShop = () => openView(ViewType.ChatHornView, shopDiamondItemConfigs.horn);

/** Sends a text to the channel on screen. `sent` is called when the server has taken it. */
export function sendText(msg: string, sent: () => void) {
  const selection = chat.selecteData;
  if (selection?.type === Channel.world) sendToWorld(msg, sent);
  // Guild messages come back by push, so they need no echo.
  else if (selection?.type === Channel.guild) submit(ServerMsg.guild_chat_send, { msg }, { onReply: sent });
  else if (selection?.type === Channel.private) sendToPartner(selection, msg, sent);
}

function sendToWorld(msg: string, sent: () => void) {
  // Without a horn nothing is sent and `sent` is not called; the shop opens instead.
  if (LoginData.horn < 1) return openHornShop();
  const onReply = () => {
    sent();
    const record = ChatProxy.getChatMsgData(msg);
    ChatProxy.preview(record);
    ChatProxy.addWorldMsg(record);
    // The player may have changed channel while waiting. The record is stored and previewed in
    // either case.
    if (chat.selecteData?.type === Channel.world) echo(record);
  };
  submit(ServerMsg.chat_send_world_msg, { msg }, { onReply });
}

function sendToPartner({ uid, name }: ChatSelection, msg: string, sent: () => void) {
  submit(
    ServerMsg.chat_send_private_msg,
    { fid: uid, msg },
    {
      onReply: ({ msgType, msgId }) => {
        sent();
        // `msgType` can turn the text into one of the undelivered kinds. The `id` is the one the
        // server gave the message.
        const record = { ...ChatProxy.getChatMsgData(msg, msgType), id: msgId };
        if (openPartner()?.uid === uid) {
          chat.privateMsgData.push(record);
          echo(record);
          const tip = blockTips[record.type];
          // The tip is echoed but, unlike the message, not added to `privateMsgData`.
          if (tip) echo(ChatProxy.getChatMsgData("", tip, name));
        }
        ChatProxy.preview({ ...record, chatType: Channel.private, msg });
      },
    },
  );
}
