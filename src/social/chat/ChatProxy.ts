import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { getNowTime } from "#core/utils/times.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Vec2 } from "#engine";
import type { ChatMsgRecord, PreviewLine, PrivateChatEntry, PrivatePet } from "./wire.ts";
import { Channel, ChatType, MateStatus, offerKinds } from "./wireKinds.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** A new message of the channel on screen, whichever that is. */
    ChatWorldMsg: ChatMsgRecord;
    ChatWorldMsgRefresh: ChatMsgRecord | undefined;
    RefreshChatGate: PreviewLine | undefined;
    /** An index into `privateList`. */
    ChatSelectPrivateItem: number;
    /** The index that was removed. */
    ChatDelPrivate: number;
    ChatShowPrivateNode: { id: number; worldVec: Vec2 };
    /** The partner's uid. */
    ChatRefreshPrivateReq: number;
    ChatEmojiSelect: number;
  }
}

/** The channel on screen, and in a private one the partner. */
export interface ChatSelection {
  type: Channel;
  uid: number;
  headImg: string;
  name: string;
  mateStatus: MateStatus;
}

const previewLength = 2;

/** What messages tell of the blacklist: whether the partners are blocked from then on. */
const blockNews: Partial<Record<ChatType, boolean>> = {
  [ChatType.ChatMsgBlock]: true,
  [ChatType.ChatMsgFailedByBlock]: true,
  [ChatType.ChatMsgFailedByFriendBlock]: true,
  [ChatType.ChatMsgCancelBlock]: false,
  [ChatType.ChatMsgCancelBlockByFriend]: false,
};

export const chat = {
  /** Whether the world's history has to be fetched. */
  firstShow: true,
  worldMsgMaxNum: 50,
  emojiLength: 16,
  /** Keeps its value after the view has closed. */
  selecteData: null as ChatSelection | null,
  /** The conversation that was opened last, oldest first. */
  privateMsgData: [] as ChatMsgRecord[],
  privatePet: null as PrivatePet | null,
  ChatMsgData: { horn: 0, privateList: [] as PrivateChatEntry[], worldChatList: [] as ChatMsgRecord[] },

  get redPoint() {
    return Boolean(LoginData.chatDot);
  },
  set redPoint(isLit: boolean) {
    LoginData.chatDot = isLit ? 1 : 0;
  },
};

/** Selects a channel that has no partner. */
export function selectChannel(type: Exclude<Channel, Channel.private>) {
  chat.selecteData = { type, uid: -1, headImg: "", name: "", mateStatus: MateStatus.outside };
}

/** The selection while it is a private conversation. */
export const openPartner = () => (chat.selecteData?.type === Channel.private ? chat.selecteData : null);

export const isChatShown = () => UIView._ins.isShow(ViewType.ChatView);

export const isChannelShown = (channel: Channel) => isChatShown() && chat.selecteData?.type === channel;

export const isOwnMessage = ({ uid }: ChatMsgRecord) => uid === LoginData.uid;

/** A message's content as text; a pet card gives its line. */
export const textOfMessage = ({ content }: ChatMsgRecord) =>
  String((typeof content === "object" ? content?.msg : content) ?? "");

/** Adds a record's `params` to a request. They come from another player, so the request's own keys win. */
export const withParams = <Own extends object>(own: Own, params = ""): Own => ({
  ...Object.fromEntries([...new URLSearchParams(params)].filter(([key]) => /^\w+$/.test(key))),
  ...own,
});

export class ChatProxy {
  /** A record of the player's own message, without an id. */
  static getChatMsgData(
    content: ChatMsgRecord["content"],
    type?: ChatType,
    name?: string,
    cnt?: number,
  ): ChatMsgRecord {
    const { uid, nowAvatarFrame, gender, title, headImg, prestige, totalPetScore } = LoginData;
    return {
      uid,
      nowAvatarFrame,
      gender,
      title,
      headImg,
      prestige,
      totalPetScore,
      content,
      cnt,
      at: getNowTime(true) / 1000,
      isVip: DataProxy.isVip() ? 1 : 0,
      type: type || ChatType.WorldMsgNormal,
      name: name || LoginData.name,
    };
  }

  /** The index of a partner in `privateList`, or -1. */
  static getPrivateItemId(uid: number | string | undefined) {
    return chat.ChatMsgData.privateList.findIndex((entry) => Number(entry.uid) === Number(uid));
  }

  static addWorldMsg(record: ChatMsgRecord) {
    const list = chat.ChatMsgData.worldChatList;
    list.push(record);
    list.splice(0, list.length - chat.worldMsgMaxNum);
  }

  /** Merges the messages of a reply or push into the open conversation. */
  static delPetMsg({ privateMsgList }: { privateMsgList?: ChatMsgRecord[] }) {
    for (const record of privateMsgList ?? []) {
      const isNew = ChatProxy.storePrivateMsg(record);
      EventCenter.dispatchEvent(isNew ? EventConst.ChatWorldMsg : EventConst.ChatWorldMsgRefresh, record);
    }
  }

  /** Replaces the message of the same id, or appends this one. Returns whether it is new. */
  static storePrivateMsg(record: ChatMsgRecord) {
    const list = chat.privateMsgData;
    const index = record.id === undefined ? -1 : list.findIndex(({ id }) => id === record.id);
    list[index < 0 ? list.length : index] = record;
    return index < 0;
  }

  /** Whether either partner of the open conversation has blocked the other, as far as its messages tell. */
  static isBlocked() {
    const told = chat.privateMsgData.findLast((record) => record.type in blockNews || isOwnMessage(record));
    return told !== undefined && blockNews[told.type] === true;
  }

  /** Whether an offer of the partner is waiting. */
  static showClickBtn(list: ChatMsgRecord[] = []) {
    return list.some((record) => !isOwnMessage(record) && offerKinds.includes(record.type));
  }

  /** Adds a line to the previews. */
  static preview(line: PreviewLine) {
    LoginData.worldChatMsg = [...LoginData.worldChatMsg, line].slice(-previewLength);
    EventCenter.dispatchEvent(EventConst.RefreshChatGate, line);
  }

  /** Takes a channel's lines out of the previews. */
  static forget(channel: Channel) {
    LoginData.worldChatMsg = LoginData.worldChatMsg.filter(({ chatType }) => chatType !== channel);
    EventCenter.dispatchEvent(EventConst.RefreshChatGate);
  }

  /** Shows the conversation with a player in the open chat view; a new one is put first in the list. */
  static selectPrivate({ uid, name, headImg, gender, nowAvatarFrame, params }: Omit<PrivateChatEntry, "dot" | "at">) {
    const index = ChatProxy.getPrivateItemId(uid);
    if (index < 0) {
      const entry = { uid, name, headImg, gender, nowAvatarFrame, params };
      chat.ChatMsgData.privateList.unshift({ ...entry, dot: 0, at: getNowTime(true) });
    }
    EventCenter.dispatchEvent(EventConst.ChatSelectPrivateItem, Math.max(index, 0));
  }
}
