import { EventCenter } from "#core/EventCenter.ts";
import type { SocketMessage } from "#core/net/wire.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { isChannelShown, isChatShown, isOwnMessage, selectChannel } from "#social/chat/ChatProxy.ts";
import type { ChatMsgRecord } from "#social/chat/wire.ts";
import { Channel, ChatType, memberChanges } from "#social/chat/wireKinds.ts";
import { guild, isOfficer } from "./guild.ts";
import { isTabOpen } from "./tabs.ts";

export const isGuildChatShown = () => isTabOpen("chat") || isChannelShown(Channel.guild);

/** Lists a pushed line. Off screen nothing is kept: the channel is fetched whole when it opens. */
export function listLine(line: ChatMsgRecord) {
  if (!isGuildChatShown()) return;
  if (memberChanges.includes(line.type) && !isOfficer()) return;
  guild.guildChatList.push(line);
  // The chat panel may be open over the guild's tab with another channel, where the line does not belong.
  if (!isChatShown() || isChannelShown(Channel.guild)) EventCenter.dispatchEvent(EventConst.ChatWorldMsg, line);
}

/** The chat panel and the guild's chat tab share one selection: the tab gets it back when the panel closes. */
export function resumeChatTab() {
  if (!isTabOpen("chat")) return;
  selectChannel(Channel.guild);
  EventCenter.dispatchEvent(EventConst.RefreshChat);
}

function changeLine(id: number, change: (line: ChatMsgRecord) => void) {
  if (!isGuildChatShown()) return;
  const line = guild.guildChatList.find((line) => line.id === id);
  if (line) change(line);
  EventCenter.dispatchEvent(EventConst.ChatWorldMsgRefresh, line);
}

export const cancelAsk = (id: number) => changeLine(id, (line) => (line.type = ChatType.ChatGuildMsgAskCancel));

/** No push tells of a collected piece, so the asker's client changes the line itself. */
export function markCollected(slotId: number) {
  const own = guild.guildChatList.find((line) => line.slotId === slotId && isOwnMessage(line));
  if (own?.id) changeLine(own.id, (line) => (line.type = ChatType.ChatGuildMsgAskGot));
}

export const helpAsk = (id: number, { fromUid }: SocketMessage) =>
  changeLine(id, (line) => {
    const isFruit = line.type === ChatType.ChatGuildMsgFruitAsking;
    line.type = isFruit ? ChatType.ChatGuildMsgFruitAsked : ChatType.ChatGuildMsgAskForHelp;
    const slot = guild.guildData.slotList.find((slot) => slot.id === line.slotId);
    if (slot && !isFruit && isOwnMessage(line)) slot.fid = fromUid;
  });
