/*
 * Receives chat messages pushed by the server and passes them to the model, the previews and the
 * open panel. World messages are stored, and announced if their channel is on screen. A private
 * message takes one of three ways: it lights the chat dot when no chat is shown, updates the
 * conversation if its partner is open, or otherwise marks that partner as unread.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { isOwn } from "#core/net/isOwn.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { getNowTime } from "#core/utils/times.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { takePushedPet } from "#pets/pairing/context.ts";
import {
  ChatProxy,
  type ChatSelection,
  chat,
  isChannelShown,
  isChatShown,
  openPartner,
  textOfMessage,
} from "./ChatProxy.ts";
import type { PrivateEvent } from "./wire.ts";
import { Channel, ChatType } from "./wireKinds.ts";

/** Kinds that their writer sees only when they are pushed back; all others are echoed at once. */
const posts = [ChatType.WorldMsgPetMating, ChatType.WorldMsgGuildRecruit];

const lightChat = () => DataProxy.light(LoginData, "chatDot");

function updateConversation(partner: ChatSelection, event: PrivateEvent) {
  const { privateMsg, pet, mateStatus, headImg, prestige, isVip } = event;
  if (privateMsg) {
    const isNew = ChatProxy.storePrivateMsg(privateMsg);
    // Also for a changed message: a revoked offer takes the accept-all button away.
    EventCenter.dispatchEvent(EventConst.ChatRefreshPrivateBtn);
    EventCenter.dispatchEvent(isNew ? EventConst.ChatWorldMsg : EventConst.ChatWorldMsgRefresh, privateMsg);
  } else ChatProxy.delPetMsg(event);
  if (pet) {
    const pairing = (chat.privatePet ??= {});
    // Only truthy values are copied, so a push of { a: 5, b: 0 } changes `a` and leaves the known
    // `b` as it is.
    Object.assign(pairing, Object.fromEntries(Object.entries(pet).filter(([, value]) => value)));
    pairing.friend = { ...pairing.friend, uid: partner.uid, name: partner.name, headImg, prestige, isVip };
  }
  // Tested by type, because a status of 0 is a valid change and would fail a test for truth.
  if (typeof mateStatus === "number") {
    partner.mateStatus = mateStatus;
    EventCenter.dispatchEvent(EventConst.ChatRefreshPrivateBtn);
  }
  // The message is already on screen, so the server is told that this conversation has been read.
  HttpServer._ins.getReq(ServerMsg.chat_read_private_msg, { fid: partner.uid }, () => {});
}

/**
 * Moves the partner to the front of the list, or adds a new entry there: with A, B, C listed, a
 * message from C gives C, A, B.
 */
function markUnread(uid: number, { type, name, headImg, gender, nowAvatarFrame }: PrivateEvent) {
  const { privateList } = chat.ChatMsgData;
  const index = ChatProxy.getPrivateItemId(uid);
  const [listed] = index < 0 ? [] : privateList.splice(index, 1);
  const entry = listed ?? { uid, type, name, headImg, gender, nowAvatarFrame, at: getNowTime(true) };
  // A listed entry is changed in place, not replaced. ChatView relies on this to notice a message
  // that arrives while it is waiting for the conversation.
  privateList.unshift(Object.assign(entry, { dot: 1 as const }));
  EventCenter.dispatchEvent(EventConst.ChatRefreshPrivate);
  if (!listed && type === ChatType.ChatMsgCancelBlockByFriend) {
    TipDefeat.show(i18n.t("chat_unblocked", { 1: name ?? "" }));
  }
}

export const chatPushes: Feature["pushes"] = {
  world: {
    content: { type: "number", name: "text?" },
    run: (content, message) => {
      const { fromUid: uid, guildName } = message;
      // The player's own messages come back as pushes and would appear twice, except for the kinds
      // in `posts`, which are shown first from here.
      const isEchoed = isOwn(message) && !posts.includes(content.type);
      if (isEchoed || LoginData.blackIds.includes(uid)) return;
      const record = { ...content, uid, guildName, chatType: Channel.world };
      ChatProxy.preview(record);
      ChatProxy.addWorldMsg(record);
      // The record is stored before this check, so it is kept even when another channel is on
      // screen.
      if (isChannelShown(Channel.world)) EventCenter.dispatchEvent(EventConst.ChatWorldMsg, record);
    },
    isWhole: true,
  },

  private: {
    content: { type: "number", name: "text?", privateMsg: "record?", privateMsgList: "list?", pet: "record?" },
    run: (event, message) => {
      if (isOwn(message)) return;
      const uid = message.fromUid;
      SoundManager._ins.playEffect(SoundType.msg_new);
      // It may be the player's own card in a new state.
      const msg = event.privateMsg?.uid === uid ? textOfMessage(event.privateMsg) : "";
      ChatProxy.preview({ ...event, uid, chatType: Channel.private, msg });
      if (event.pet?.myPet) takePushedPet(event.pet.myPet);
      const partner = openPartner();
      // With the panel closed the private list is left untouched; only the dot is lit.
      if (!isChatShown()) lightChat();
      else if (partner?.uid === uid) updateConversation(partner, event);
      else markUnread(uid, event);
    },
    isWhole: true,
  },

  "chat:dot": lightChat,
};
