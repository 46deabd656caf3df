import { EventCenter } from "#core/EventCenter.ts";
import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { JigsawProxy } from "#games/jigsaw/JigsawProxy.ts";
import { isGuildChatShown } from "#guild/chat/lines.ts";
import { guild } from "#guild/guild.ts";
import { ChatProxy, chat, isChannelShown, isChatShown, isOwnMessage, openPartner } from "./ChatProxy.ts";
import type { PrivateChatEntry } from "./wire.ts";
import { Channel } from "./wireKinds.ts";

declare module "#core/feature.ts" {
  interface Services {
    /** Selects the private chat with a player in the open chat view; a new one is put first in the list. */
    addPrivate(fid: number): Promise<void>;
  }
}

/** Reads the conversations, and the world's messages if some may have been missed. */
async function fetchChat() {
  const reply = await ask("/chat/show-world-msg", { showWorldMsg: chat.firstShow });
  const { horn, privateList, worldChatList } = reply;
  JigsawProxy.refreshJigsawData(reply);
  Object.assign(chat.ChatMsgData, { horn, privateList: privateList ?? [] });
  if (!chat.firstShow || !worldChatList) return;
  chat.firstShow = false;
  chat.ChatMsgData.worldChatList = worldChatList;
}

export async function fetchGuildChat() {
  const { list } = await ask("/guild/chat-show", {});
  guild.guildChatList = list ?? [];
}

/** Opens the chat on the world channel. Resolves when it is there. */
export async function openChat() {
  await fetchChat();
  await openView(ViewType.ChatView).opened;
}

/** Selects the conversation with a player of whom only the uid is known. */
export async function addPrivate(uid: number) {
  const isListed = ChatProxy.getPrivateItemId(uid) >= 0;
  ChatProxy.selectPrivate(isListed ? { uid } : { ...(await ask("/friend/show-player", { fid: uid })), uid });
}

/** Shows the world's messages that are newer than the preview's lines. */
function previewMissed() {
  const newest = Math.max(0, ...LoginData.worldChatMsg.map((line) => (line.privateMsg ?? line).at ?? 0));
  const missed = chat.ChatMsgData.worldChatList.filter((record) => (record.at ?? 0) > newest && !isOwnMessage(record));
  for (const record of missed) ChatProxy.preview(record);
}

/** Whether the chat panel or the guild's chat tab is on the screen. */
export const isAnyChatShown = () => isChatShown() || isGuildChatShown();

/** Fetches what was written while the push channel was down. */
export async function catchUp() {
  const listed = chat.ChatMsgData.privateList;
  chat.firstShow = true;
  await fetchChat();
  previewMissed();
  chat.redPoint = chat.ChatMsgData.privateList.some(({ dot }) => dot === 1);
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  if (isChatShown()) showMissed(listed);
  if (!isGuildChatShown()) return;
  await fetchGuildChat();
  EventCenter.dispatchEvent(EventConst.RefreshChat);
}

function showMissed(listed: PrivateChatEntry[]) {
  const { privateList } = chat.ChatMsgData;
  const partner = openPartner();
  // The server does not list a conversation in which nothing was said yet.
  const isMissing = partner && ChatProxy.getPrivateItemId(partner.uid) < 0;
  if (isMissing) privateList.unshift(...listed.filter(({ uid }) => uid === partner.uid));
  EventCenter.dispatchEvent(EventConst.ChatRefreshPrivate);
  if (partner) EventCenter.dispatchEvent(EventConst.ChatRefreshPrivateReq, partner.uid);
  else if (isChannelShown(Channel.world)) EventCenter.dispatchEvent(EventConst.RefreshChat);
}
