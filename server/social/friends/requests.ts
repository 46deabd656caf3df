/*
 * Keeps the life of a friendship: asked, accepted, rejected, ended. A request is stored only with
 * its receiver, as a waiting notice under the sender's uid, and the answer goes back as a notice
 * in the asker's own list. Each change of state therefore updates the friends or notices first and
 * then calls notify, which stores the notice and pushes it to the other side.
 */
import type { FriendRequestEntry } from "#social/friends/wire.ts";
import { FriendRequestStatus, isWaiting } from "#social/friends/wireStates.ts";
import { unixTime } from "../../core/clock.ts";
import { findPerson, headOf } from "../../core/directory.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { blockBetween } from "../chat/conversations.ts";
import { turnDown } from "../turnedDown.ts";
import { pushDots } from "./energy.ts";
import { befriend, checkRoom, isFriend, unfriend } from "./friendships.ts";
import { limits } from "./tables.ts";

export const notifications = (visit: Visit): FriendRequestEntry[] =>
  visit.player.friendNotices.flatMap((notice) => {
    const person = findPerson(visit, notice.uid);
    return person ? { ...headOf(person), totalPetScore: person.petScore, ...notice } : [];
  });

export const hasRequestFrom = ({ player }: Visit, uid: number) =>
  player.friendNotices.some((notice) => notice.uid === uid && isWaiting(notice));

export const requestersOf = ({ player }: Visit) => player.friendNotices.filter(isWaiting).map(({ uid }) => uid);

/**
 * Removes only a waiting request. A notice from the same uid that tells of an answer stays.
 */
export function dropRequest({ player }: Visit, uid: number) {
  player.friendNotices = player.friendNotices.filter((notice) => notice.uid !== uid || !isWaiting(notice));
}

function notify(from: Visit, to: Visit, status: FriendRequestStatus) {
  const { uid } = from.player;
  // A new notice replaces the sender's older one, so a request that was rejected and then repeated
  // shows once, at the top.
  const older = to.player.friendNotices.filter((notice) => notice.uid !== uid);
  // With 50 notices kept, a 51st pushes out the oldest, whatever its status.
  to.player.friendNotices = [{ uid, status, at: unixTime(to.now) }, ...older].slice(0, limits.notifications);
  to.player.hasUnreadFriendNotices = true;
  to.push("friend:request", { ...notifications(to)[0]!, requestDot: 1 }, uid);
  pushDots(to);
}

/** Why the player cannot ask the other for friendship; null when they can. */
export function requestObstacle(visit: Visit, other: Visit) {
  if (isFriend(visit, other.player.uid)) return "friend_already";
  if (blockBetween(visit, other)) return "friend_blocked";
  // Looks in the other's notices, since that is where the player's own request would wait.
  return hasRequestFrom(other, visit.player.uid) ? "friend7" : null;
}

/** Asks the other for friendship. If they have asked already, that accepts it. */
export function askFriendship(visit: Visit, other: Visit) {
  const obstacle = requestObstacle(visit, other);
  if (obstacle) throw new Refusal(obstacle);
  // Must come before the notify below, or both would hold a request from each other.
  if (hasRequestFrom(visit, other.player.uid)) return acceptRequest(visit, other);
  checkRoom(visit, other);
  notify(visit, other, FriendRequestStatus.FriendRequestStatusWaiting);
}

export function acceptRequest(visit: Visit, asker: Visit) {
  if (!hasRequestFrom(visit, asker.player.uid)) throw new Refusal("friend_gone");
  // Checked before anything changes, so that a refusal for lack of room leaves the request
  // waiting.
  checkRoom(visit, asker);
  dropRequest(visit, asker.player.uid);
  befriend(visit, asker);
  notify(visit, asker, FriendRequestStatus.FriendRequestStatusAccept);
}

/** A request that is no longer there is no error: the reply then corrects the client's list. */
export function rejectRequest(visit: Visit, asker: Visit) {
  if (!hasRequestFrom(visit, asker.player.uid)) return;
  dropRequest(visit, asker.player.uid);
  turnDown(visit, visit.player.uid, asker.player.uid);
  notify(visit, asker, FriendRequestStatus.FriendRequestStatusReject);
}

export function endFriendship(visit: Visit, other: Visit) {
  if (!isFriend(visit, other.player.uid)) return;
  unfriend(visit, other);
  turnDown(visit, visit.player.uid, other.player.uid);
  notify(visit, other, FriendRequestStatus.FriendRequestStatusDel);
  // The friendship took its uncollected gift with it, and notify refreshes only the other's dots.
  pushDots(visit);
}
