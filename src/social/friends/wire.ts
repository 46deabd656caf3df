import type { Flag, FriendBlock, Head, Rewards } from "#core/data/wire.ts";
import type { FriendDonateStatus, FriendRequestStatus } from "./wireStates.ts";

export interface FriendEntry extends Head {
  totalPetScore: number;
  guildName: string;
  /** When the friend was last online, in seconds since the epoch. */
  offlineAt: number;
  status: FriendDonateStatus;
}

export interface FriendRequestEntry extends Head {
  totalPetScore: number;
  status: FriendRequestStatus;
  /** Seconds since the epoch. */
  at: number;
}

export interface FriendData extends FriendBlock {
  friendLimit: number;
  /** The gifts collected today, and the most that a day allows. */
  donateCnt: number;
  donateLimit: number;
  friendList: FriendEntry[];
  /** The newest first. */
  friendRequests: FriendRequestEntry[];
}

export interface GiftReply extends Pick<FriendData, "friendList" | "donateCnt" | "donateDot"> {
  rewards?: Rewards;
  /** Why a gift was not collected. */
  tip?: string;
}

type About = { fid: number };
type Notifications = Pick<FriendData, "friendRequests" | "requestDot">;

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/friend/show": { reply: FriendData };
    "/friend/read-request-msg": { reply: FriendBlock };
    /** Collects or sends, by the friend's state. */
    "/friend/donate": { params: About; reply: GiftReply };
    "/friend/donate-all": { reply: GiftReply };
    /** Somebody who has asked the player becomes a friend at once. */
    "/friend/request": { params: About; reply: { isFriend: Flag } };
    "/friend/accept": { params: About; reply: FriendBlock & Pick<FriendData, "friendList" | "friendRequests"> };
    "/friend/reject": { params: About; reply: Notifications };
    "/friend/reject-all": { reply: Notifications };
    "/friend/del": { params: About; reply: Pick<FriendData, "friendList"> };
  }

  interface Pushes {
    "friend:dot": { donateDot: Flag; requestDot: Flag };
    "friend:request": FriendRequestEntry & { requestDot: Flag };
  }
}
