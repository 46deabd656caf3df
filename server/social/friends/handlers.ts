/*
 * Answers the client's friend requests by path. A handler looks up the friendship or the other
 * player, lets requests.ts or energy.ts change both sides, and then builds its reply from the
 * changed state, so the order of those steps matters. Lookups and rules refuse by throwing, which
 * skips all that follows in the handler. Gifts and requests to townspeople are also queued through
 * expectAnswer, as nobody plays for them.
 */
import type { FriendEntry, GiftReply } from "#social/friends/wire.ts";
import { unixTime } from "../../core/clock.ts";
import { findPerson, headOf } from "../../core/directory.ts";
import type { Handlers } from "../../core/feature.ts";
import { whole } from "../../core/params.ts";
import { offlineSeconds } from "../../core/presence.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { textOf } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { otherPlayer } from "../otherPlayer.ts";
import { turnDown } from "../turnedDown.ts";
import { collectEnergy, collectedToday, friendDots, giftStatus, sendEnergy } from "./energy.ts";
import { type Friendship, friendshipWith, isFriend } from "./friendships.ts";
import {
  acceptRequest,
  askFriendship,
  dropRequest,
  endFriendship,
  notifications,
  rejectRequest,
  requestersOf,
} from "./requests.ts";
import { energyGift, limits } from "./tables.ts";
import { expectAnswer } from "./townLife.ts";

const friendList = (visit: Visit): FriendEntry[] =>
  visit.player.friends.flatMap((friendship) => {
    // A friend without a profile is left out, so the list can be shorter than the player's
    // friends.
    const person = findPerson(visit, friendship.uid);
    if (!person) return [];
    return {
      ...headOf(person),
      totalPetScore: person.petScore,
      guildName: person.guildName,
      offlineAt: unixTime(visit.now) - offlineSeconds(visit, person.uid),
      status: giftStatus(visit, friendship),
    };
  });

/**
 * Collects before it sends, then reports the state after both. The two lists may be the same
 * array, as in donate-all.
 */
function exchangeGifts(visit: Visit, collectFrom: Friendship[], sendTo: Friendship[]): GiftReply {
  const energy = collectEnergy(visit, collectFrom);
  // Friends whose state cannot be had are skipped. An answer is expected only where sendEnergy
  // reports success.
  for (const friend of sendTo.flatMap(({ uid }) => visit.of(uid) ?? []))
    if (sendEnergy(visit, friend)) expectAnswer(visit, friend.player.uid);
  // These are the player's own friendship objects, read again after collecting: a gift still
  // marked here was left behind, which calls for the tip.
  const isOverLimit = collectFrom.some(({ hasGift }) => hasGift);
  return {
    ...(energy > 0 && grant(visit, { energy })),
    friendList: friendList(visit),
    donateCnt: collectedToday(visit),
    donateDot: friendDots(visit).donateDot,
    tip: isOverLimit ? textOf("friend_giftLimit", visit.player.language) : "",
  };
}

const notificationsReply = (visit: Visit) => ({ ...friendDots(visit), friendRequests: notifications(visit) });

export const friendHandlers = {
  "/friend/show": (visit) => ({
    ...notificationsReply(visit),
    friendList: friendList(visit),
    friendLimit: limits.friends,
    donateCnt: collectedToday(visit),
    donateLimit: energyGift.collectedPerDay,
  }),

  "/friend/read-request-msg": (visit) => {
    visit.player.hasUnreadFriendNotices = false;
    return friendDots(visit);
  },

  "/friend/donate": (visit, { fid }) => {
    const friendship = friendshipWith(visit, whole(fid, 1));
    if (!friendship) throw new Refusal("friend_notFriend");
    // One call either collects or sends: with a gift waiting nothing is sent back, without one the
    // friend gets energy.
    return exchangeGifts(visit, [friendship], friendship.hasGift ? [] : [friendship]);
  },

  "/friend/donate-all": (visit) => exchangeGifts(visit, visit.player.friends, visit.player.friends),

  "/friend/request": (visit, { fid }) => {
    const other = otherPlayer(visit, fid);
    askFriendship(visit, other);
    // Comes after askFriendship, which throws on an obstacle, so a refused request queues no
    // answer.
    expectAnswer(visit, other.player.uid);
    // Already true here if the other had asked first, because askFriendship then accepts at once.
    return { isFriend: flagOf(isFriend(visit, other.player.uid)) };
  },

  "/friend/accept": (visit, { fid }) => {
    acceptRequest(visit, otherPlayer(visit, fid));
    visit.player.hasUnreadFriendNotices = false;
    return { ...notificationsReply(visit), friendList: friendList(visit) };
  },

  "/friend/reject": (visit, { fid }) => {
    rejectRequest(visit, otherPlayer(visit, fid));
    visit.player.hasUnreadFriendNotices = false;
    return notificationsReply(visit);
  },

  // Ignoring tells the senders nothing.
  "/friend/reject-all": (visit) => {
    for (const uid of requestersOf(visit)) {
      // dropRequest replaces the notices, but the loop runs over a separate list of uids, so none
      // is passed over.
      dropRequest(visit, uid);
      turnDown(visit, visit.player.uid, uid);
    }
    visit.player.hasUnreadFriendNotices = false;
    return notificationsReply(visit);
  },

  "/friend/del": (visit, { fid }) => {
    endFriendship(visit, otherPlayer(visit, fid));
    return { friendList: friendList(visit) };
  },
} satisfies Handlers;
