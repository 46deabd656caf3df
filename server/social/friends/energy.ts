import type { FriendBlock } from "#core/data/wire.ts";
import { FriendDonateStatus } from "#social/friends/wireStates.ts";
import { flagOf } from "../../core/replies.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { lifeCardFactor } from "../../shop/privileges/perks.ts";
import { type Friendship, friendshipWith } from "./friendships.ts";
import { energyGift } from "./tables.ts";

/** Counted by the day and not in the friendship, so that ending and renewing it gives no second gift. */
const sentKey = (uid: number) => `friendGiftTo${uid}`;
const collectedKey = "friendGifts";

const canSend = (visit: Visit, uid: number) => leftToday(visit, sentKey(uid), 1) > 0;
const collectsLeft = (visit: Visit) => leftToday(visit, collectedKey, energyGift.collectedPerDay);
export const collectedToday = (visit: Visit) => energyGift.collectedPerDay - collectsLeft(visit);

export function giftStatus(visit: Visit, { uid, hasGift }: Friendship): FriendDonateStatus {
  if (hasGift) return FriendDonateStatus.FriendDonateStatusCanGot;
  if (canSend(visit, uid)) return FriendDonateStatus.FriendDonateStatusCanSend;
  const friend = visit.of(uid);
  const isUncollected = friend && friendshipWith(friend, visit.player.uid)?.hasGift;
  return isUncollected ? FriendDonateStatus.FriendDonateStatusWaitGot : FriendDonateStatus.FriendDonateStatusFinish;
}

export function friendDots(visit: Visit): FriendBlock {
  const { friends, hasUnreadFriendNotices } = visit.player;
  const canAct = friends.some(({ uid, hasGift }) => (hasGift && collectsLeft(visit) > 0) || canSend(visit, uid));
  return { donateDot: flagOf(canAct), requestDot: flagOf(hasUnreadFriendNotices) };
}

export const pushDots = (visit: Visit) => visit.push("friend:dot", friendDots(visit));

/** Sends today's gift to a friend. Returns false when it was sent already. */
export function sendEnergy(visit: Visit, friend: Visit) {
  const theirs = friendshipWith(friend, visit.player.uid);
  if (!theirs || !canSend(visit, friend.player.uid)) return false;
  useToday(visit, sentKey(friend.player.uid), 1);
  theirs.hasGift = true;
  visit.did("sendEnergy");
  pushDots(friend);
  return true;
}

/** Takes the waiting gifts, as far as the day's limit allows. Returns their energy, for the caller to grant. */
export function collectEnergy(visit: Visit, from: Friendship[]) {
  const taken = from.filter(({ hasGift }) => hasGift).slice(0, collectsLeft(visit));
  for (const friendship of taken) {
    friendship.hasGift = false;
    useToday(visit, collectedKey, energyGift.collectedPerDay);
  }
  return taken.length * energyGift.energy * lifeCardFactor(visit.player);
}
