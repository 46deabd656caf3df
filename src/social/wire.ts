import type { Flag, FriendBlock } from "#core/data/wire.ts";
import type { Jigsaws } from "#games/wire.ts";

export interface PrivateMsg {
  id: number;
  type: number;
  content: string;
}

/** A line of a private talk, or a change in it. */
export interface PrivateEvent {
  type: number;
  name: string;
  headImg: string;
  gender: number;
  prestige: number;
  isVip: Flag;
  privateMsg?: PrivateMsg;
  privateMsgList?: PrivateMsg[];
  pet?: { myPet?: object };
  mateStatus?: number;
}

export interface FriendRequest {
  uid: number;
  requestDot: Flag;
}

export interface ChatLine {
  at: number;
  type: number;
  content: unknown;
  uid: number;
  name: string;
  headImg: string;
  gender: number;
  isVip: Flag;
  prestige: number;
  /** The writer's guild; told with lines to the whole world. */
  guildName?: string;
}

/** A line of any chat, as the main screen shows it. */
export interface PreviewLine extends Partial<ChatLine> {
  type: number;
  uid: number;
  /** 1 world, 2 guild, 3 private. */
  chatType?: number;
  /** The text of a private line. */
  msg?: string;
}

declare module "#core/data/wire.ts" {
  interface FriendBlock {
    /** The newest first. Told when the list of friends is opened. */
    friendRequests?: FriendRequest[];
  }

  interface LoginBlocks {
    /** The newest lines for the main screen; never more than two. */
    worldChatMsg: PreviewLine[];
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/chat/show-world-msg": { params: { showWorldMsg: boolean }; reply: { jigsaws?: Jigsaws } };
    "/friend/show": { reply: FriendBlock };
  }

  interface Pushes {
    world: ChatLine;
    private: PrivateEvent;
    "chat:dot": "";
    "friend:dot": { donateDot: Flag; requestDot: Flag };
    "friend:request": FriendRequest;
  }
}
