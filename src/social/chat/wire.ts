import type { Flag, Head } from "#core/data/wire.ts";
import type { Jigsaws } from "#games/jigsaw/wire.ts";
import type { PetAdultData } from "#pets/wire.ts";
import type { Channel, ChatType, MateStatus } from "./wireKinds.ts";

/** The content of a pairing message. */
export interface PetCard {
  msg?: string;
  species?: number;
  quality?: string;
  qualityLvl?: number;
}

/** One message of any channel. Rows show what is there. */
export interface ChatMsgRecord extends Partial<Head> {
  type: ChatType;
  id?: number;
  /** Seconds since the epoch. */
  at?: number;
  title?: number;
  totalPetScore?: number;
  /** By kind: a text, a number or JSON as text, or a pet. */
  content?: string | PetCard | null;
  /** The number of things in an offer. */
  cnt?: number;
  /** A query for requests about the sender; read it with `withParams`. */
  params?: string;
  guildName?: string;
  /** The guild's jigsaw request that the message belongs to. */
  slotId?: number;
  /** Who has given what the message asks for. */
  giver?: number;
  extraData?: { fruitId?: number; cnt?: number };
  /** The state of a recruitment post. */
  status?: number;
  verify?: number;
}

export interface PrivateChatEntry extends Partial<Head> {
  uid: number;
  /** 1 while something is unread. */
  dot: Flag;
  at: number;
  /** The kind of the latest message. */
  type?: ChatType;
  params?: string;
}

/** The pet pairing of a private conversation. */
export interface PrivatePet {
  /** The id is 0 until that side has chosen. */
  myPet?: PetAdultData | { id: 0 };
  friendPet?: PetAdultData | { id: 0 };
  startUID?: number;
  friend?: Partial<Head> & { params?: string };
  params?: string;
}

/** A new private message, or a change in the conversation. */
export interface PrivateEvent extends Partial<Head> {
  type: ChatType;
  privateMsg?: ChatMsgRecord;
  privateMsgList?: ChatMsgRecord[];
  pet?: PrivatePet;
  mateStatus?: MateStatus;
}

/** A line of any channel, as the preview shows it. */
export interface PreviewLine extends ChatMsgRecord {
  /** The world when absent. */
  chatType?: Channel;
  /** The text of a private line. */
  msg?: string;
  privateMsg?: ChatMsgRecord;
}

export interface ChatShowReply {
  jigsaws?: Jigsaws;
  horn: number;
  privateList: PrivateChatEntry[];
  /** Oldest first; sent only when asked for. */
  worldChatList?: ChatMsgRecord[];
}

export interface Conversation {
  list: ChatMsgRecord[];
  pet?: PrivatePet;
  params?: string;
  mateStatus?: MateStatus;
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    /** The newest lines for the preview; never more than two. */
    worldChatMsg: PreviewLine[];
  }
}

/** What the player holds of the things that can be given. */
export interface GiftCounts {
  jigsaws?: Jigsaws;
  slingshotBags?: number[];
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/chat/show-world-msg": { params: { showWorldMsg: boolean }; reply: ChatShowReply };
    /** Sends a text, or with `type` asks for the jigsaw piece `idx`. */
    "/chat/send-word-msg": {
      params: { msg?: string; type?: ChatType; idx?: number };
      reply: { horn?: number; askJigsawRemain?: number };
    };
    "/chat/show-private-msg": { params: { fid: number }; reply: Conversation };
    /** Sends a text, or with `type` makes or settles an offer. */
    "/chat/send-private-msg": {
      params: { fid: number; msg?: string; type?: number; idx?: number; cnt?: number; msgId?: number };
      reply: { msgType?: ChatType; msgId?: number } & GiftCounts;
    };
    "/chat/read-private-msg": { params: { fid: number } };
    "/chat/delete-private-msg": { params: { fid: number } };
    "/chat/delete-all-private-msg": { reply: { privateList: PrivateChatEntry[] } };
    "/guild/chat-show": { reply: { list: ChatMsgRecord[] } };
    "/guild/chat-send": { params: { msg: string } };
    "/player/report": { params: { fid: number; content: string } };
  }

  interface Pushes {
    world: ChatMsgRecord;
    private: PrivateEvent;
    "chat:dot": "";
  }
}
