import type { CoinsReply, Head, PlayerRecord, Rewards } from "#core/data/wire.ts";

export type ReceivedRedBag = PlayerRecord["receiveRedBagList"][number];

/** How many red bags the player and somebody else have sent each other. */
export interface RedBagHistory {
  friend: Head;
  sendHimRedbag: number;
  sendMeRedbag: number;
}

export interface RedBagCandidate extends Omit<Head, "isVip"> {
  /** "fromGuild", "fromFriend", or empty for a stranger. */
  fromType: string;
}

declare module "#core/data/wire.ts" {
  interface BoardBlock {
    redBagList: RedBagCandidate[];
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/red-bag/send": { params: { fid: number }; reply: CoinsReply & { rewards: Rewards } };
    "/friend-interact/show": { params: { fid: number }; reply: RedBagHistory };
    /** Opens the oldest bag of this sender. */
    "/red-bag/got-receive-red-bag": {
      params: { fid: number };
      reply: CoinsReply & { rewards: Rewards; receiveRedBagList: ReceivedRedBag[] };
    };
  }

  interface Pushes {
    sendRedBag: ReceivedRedBag;
  }
}
