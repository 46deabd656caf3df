import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { isChannelShown, isChatShown, selectChannel } from "#social/chat/ChatProxy.ts";
import type { ChatMsgRecord } from "#social/chat/wire.ts";
import { Channel, memberChanges } from "#social/chat/wireKinds.ts";
import { guild, isOfficer } from "../guild.ts";
import { isTabOpen } from "../tabs.ts";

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

/** Changes a line if the chat is on the screen. */
export function changeLine(id: number, change: (line: ChatMsgRecord) => void) {
  if (!isGuildChatShown()) return;
  const line = guild.guildChatList.find((line) => line.id === id);
  if (line) change(line);
  EventCenter.dispatchEvent(EventConst.ChatWorldMsgRefresh, line);
}
