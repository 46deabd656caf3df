import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { JigsawProxy } from "#games/jigsaw/JigsawProxy.ts";
import { isGuildChatShown } from "#guild/chatLines.ts";
import { guild } from "#guild/guild.ts";
import { ChatProxy, chat, isChannelShown, isChatShown, isOwnMessage, openPartner } from "./ChatProxy.ts";
import { Channel } from "./wireKinds.ts";

declare module "#core/feature.ts" {
  interface Services {
    /** Selects the private chat with a player in the open chat view; a new one is put first in the list. */
    addPrivate(fid: number): void;
  }
}

function fetchChat(done: () => void) {
  HttpServer._ins.getReq(ServerMsg.chat_show_world_msg, { showWorldMsg: chat.firstShow }, (reply) => {
    const { horn, privateList, worldChatList } = reply;
    JigsawProxy.refreshJigsawData(reply);
    Object.assign(chat.ChatMsgData, { horn, privateList: privateList ?? [] });
    if (chat.firstShow && worldChatList) {
      chat.firstShow = false;
      chat.ChatMsgData.worldChatList = worldChatList;
    }
    done();
  });
}

export function fetchGuildChat(done: () => void, failed?: () => void) {
  HttpServer._ins.getReq(
    ServerMsg.guild_chat_show,
    {},
    ({ list }) => {
      guild.guildChatList = list ?? [];
      done();
    },
    failed,
  );
}

/** Fetches the chat and opens it. `opened` is called when the view is there, `fetched` as soon as the reply is. */
export function openChat(opened?: () => void, fetched?: () => void) {
  fetchChat(() => {
    openView(ViewType.ChatView, undefined, { openCall: opened });
    fetched?.();
  });
}

/** Selects the conversation with a player of whom only the uid is known. */
export function addPrivate(uid: number) {
  if (ChatProxy.getPrivateItemId(uid) >= 0) return ChatProxy.selectPrivate({ uid });
  HttpServer._ins.getReq(ServerMsg.friend_show_player, { fid: uid }, (card) =>
    ChatProxy.selectPrivate({ ...card, uid }),
  );
}

/** Shows the world's messages that are newer than the preview's lines. */
function previewMissed() {
  const newest = Math.max(0, ...LoginData.worldChatMsg.map((line) => (line.privateMsg ?? line).at ?? 0));
  const missed = chat.ChatMsgData.worldChatList.filter((record) => (record.at ?? 0) > newest && !isOwnMessage(record));
  for (const record of missed) ChatProxy.preview(record);
}

/** Fetches what was written while the push channel was down. */
export function catchUp() {
  const refill = () => EventCenter.dispatchEvent(EventConst.RefreshChat);
  chat.firstShow = true;
  if (isGuildChatShown()) fetchGuildChat(refill);
  const listed = chat.ChatMsgData.privateList;
  fetchChat(() => {
    const { privateList } = chat.ChatMsgData;
    previewMissed();
    chat.redPoint = privateList.some(({ dot }) => dot === 1);
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    if (!isChatShown()) return;
    const partner = openPartner();
    // The server does not list a conversation in which nothing was said yet.
    const isMissing = partner && ChatProxy.getPrivateItemId(partner.uid) < 0;
    if (isMissing) privateList.unshift(...listed.filter(({ uid }) => uid === partner.uid));
    EventCenter.dispatchEvent(EventConst.ChatRefreshPrivate);
    if (partner) EventCenter.dispatchEvent(EventConst.ChatRefreshPrivateReq, partner.uid);
    else if (isChannelShown(Channel.world)) refill();
  });
}
