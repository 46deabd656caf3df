import type { FriendRequestEntry } from "#social/friends/wire.ts";
import { findPerson, type Person } from "../../core/directory.ts";
import { Refusal } from "../../core/refusal.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { limits } from "./tables.ts";

export interface Friendship {
  uid: number;
  /** The friend's gift of energy waits to be collected. */
  hasGift: boolean;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** Always mutual, the oldest first. */
    friends: Friendship[];
    /** Requests and their answers, the newest first; one for each sender. */
    friendNotices: Pick<FriendRequestEntry, "uid" | "status" | "at">[];
    hasUnreadFriendNotices: boolean;
  }
}

export const friendshipWith = ({ player }: Visit, uid: number) => player.friends.find((one) => one.uid === uid);

export const isFriend = (visit: Visit, uid: number) => friendshipWith(visit, uid) !== undefined;

/** The profiles of the player's friends, players and townspeople alike. Loads nobody's state. */
export const friendsOf = (visit: Visit): Person[] =>
  visit.player.friends.flatMap(({ uid }) => findPerson(visit, uid) ?? []);

/** Townspeople have room for everybody, so that late players find friends too. */
export const hasRoom = ({ player }: Visit) => isTownsperson(player.uid) || player.friends.length < limits.friends;

export function checkRoom(visit: Visit, other: Visit) {
  if (!hasRoom(visit)) throw new Refusal("friend17");
  if (!hasRoom(other)) throw new Refusal("friend18");
}

/** Makes two players friends, without asking or telling either. */
export function befriend(one: Visit, other: Visit) {
  if (isFriend(one, other.player.uid)) return;
  one.player.friends.push({ uid: other.player.uid, hasGift: false });
  other.player.friends.push({ uid: one.player.uid, hasGift: false });
}

export function unfriend({ player: one }: Visit, { player: other }: Visit) {
  one.friends = one.friends.filter(({ uid }) => uid !== other.uid);
  other.friends = other.friends.filter(({ uid }) => uid !== one.uid);
}
