import { EventCenter } from "#core/EventCenter.ts";
import type { SocketMessage } from "#core/net/wire.ts";
import { isOwnMessage } from "#social/chat/ChatProxy.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { changeLine } from "../chat/lines.ts";
import { guild } from "../guild.ts";

/*
 * The states of a request's line in the guild's chat.
 */

export function cancelAsk(id: number) {
  EventCenter.dispatchEvent("GuildRequestOver", id);
  changeLine(id, (line) => (line.type = ChatType.ChatGuildMsgAskCancel));
}

/** No push tells of a collected piece, so the asker's client changes the line itself. */
export function markCollected(slotId: number) {
  const own = guild.guildChatList.find((line) => line.slotId === slotId && isOwnMessage(line));
  if (own?.id) changeLine(own.id, (line) => (line.type = ChatType.ChatGuildMsgAskGot));
}

export function helpAsk(id: number, { fromUid }: SocketMessage) {
  EventCenter.dispatchEvent("GuildRequestOver", id);
  changeLine(id, (line) => {
    const isFruit = line.type === ChatType.ChatGuildMsgFruitAsking;
    line.type = isFruit ? ChatType.ChatGuildMsgFruitAsked : ChatType.ChatGuildMsgAskForHelp;
    line.giver = fromUid;
    const slot = guild.guildData.slotList.find((slot) => slot.id === line.slotId);
    if (slot && !isFruit && isOwnMessage(line)) slot.fid = fromUid;
  });
}
