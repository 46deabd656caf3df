/*
 * Lets a player look at other islands and shoot there. The list request picks townspeople and
 * stores them in the player's state, and later requests are checked against that choice, so a
 * client cannot name just any townsperson. Showing an island records the visit on both sides,
 * `visiting` for the guest and `guests` for the owner; `guestsOf` needs both to decide who is told
 * of hits. The shot itself is left to `shoot`.
 */
import type { SlingshotFriendEntry, SlingshotFriendList } from "#games/slingshot/wire.ts";
import { minute, secondsTo } from "../../core/clock.ts";
import { allTownspeople, headOf, nearest, personOf } from "../../core/directory.ts";
import { earn } from "../../core/earn.ts";
import type { Handlers } from "../../core/feature.ts";
import { Refusal } from "../../core/refusal.ts";
import { leftToday, useToday } from "../../core/today.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { blockBetween } from "../../social/chat/conversations.ts";
import { isFriend } from "../../social/friends/friendships.ts";
import { otherPlayer } from "../../social/otherPlayer.ts";
import { shotsLeft, showIsland } from "./island.ts";
import { requirePlaying } from "./records.ts";
import { shoot } from "./shots.ts";
import { limits, visits } from "./tables.ts";

/**
 * Must use the same key as the `useToday` call in the refresh request.
 */
export const listVideosLeft = (visit: Visit) => leftToday(visit, "slingshotList", visits.videosPerDay);

/** Half of the townspeople in the list are the player's friends, if there are enough; the rest are of like prestige. */
function chooseNeighbours(visit: Visit) {
  const { player, random, now } = visit;
  const friends = random.shuffle(player.friends.map(({ uid }) => uid).filter(isTownsperson));
  const alike = nearest(visit, ({ prestige }) => prestige, visits.chosenFrom, allTownspeople(visit));
  // The set drops a friend who also turns up among those of like prestige. With one such friend,
  // the list has that friend and up to 5 others.
  const chosen = new Set([...friends.slice(0, visits.neighbours / 2), ...random.shuffle(alike).map(({ uid }) => uid)]);
  player.slingshot.neighbours = [...chosen].slice(0, visits.neighbours);
  // Every new choice restarts the 30 minutes, also one paid for with a video.
  player.slingshot.freeRefreshAt = now + visits.refreshMinutes * minute;
}

function entryOf(owner: Visit, guestUid: number): SlingshotFriendEntry {
  const { quality, refreshRemain } = showIsland(owner);
  // A row whose wait ends soon turns into its next island without a request. Longer waits sort to the end of the list.
  const isDueSoon = refreshRemain > 0 && refreshRemain <= visits.refreshMinutes * 60;
  // With 360 seconds to wait, the row shows 3 although no box hangs. This is for display; `shoot`
  // still goes by `shotsLeft`.
  const canBeAttackCnt = isDueSoon ? visits.shots : shotsLeft(owner, guestUid);
  return { ...headOf(personOf(owner)), quality, refreshRemain, canBeAttackCnt };
}

/** Friends who are players are always listed. */
function listOf(visit: Visit): SlingshotFriendList {
  const { friends, slingshot, uid } = visit.player;
  const players = friends.map((friend) => friend.uid).filter((friend) => !isTownsperson(friend));
  const owners = [...players, ...slingshot.neighbours].flatMap((owner) => visit.of(owner) ?? []);
  return {
    friendList: owners.filter((owner) => !blockBetween(visit, owner)).map((owner) => entryOf(owner, uid)),
    friendRefreshRemain: secondsTo(slingshot.freeRefreshAt, visit.now),
  };
}

/** The owner of an island that the player may visit: a friend, or a townsperson who is listed or being visited. */
function hostOf(visit: Visit, fid: string | undefined) {
  const owner = otherPlayer(visit, fid);
  const { uid } = owner.player;
  const { neighbours, visiting } = visit.player.slingshot;
  // A townsperson being visited stays reachable after a refresh has dropped them from the list.
  const isNeighbour = isTownsperson(uid) && (neighbours.includes(uid) || visiting === uid);
  // A block outweighs friendship and gives the same refusal as a stranger's island.
  if (blockBetween(visit, owner) || !(isNeighbour || isFriend(visit, uid))) throw new Refusal("tips16");
  return owner;
}

export const visitHandlers = {
  "/slingshot/friend-list": (visit) => {
    requirePlaying(visit);
    // Chosen only when there is no list yet, so that asking again does not bring new townspeople
    // for free.
    if (visit.player.slingshot.neighbours.length === 0) chooseNeighbours(visit);
    return listOf(visit);
  },

  "/slingshot/refresh-friend": (visit, { rewardType }) => {
    requirePlaying(visit);
    // Has to be worked out before `chooseNeighbours` moves `freeRefreshAt` into the future.
    const { by, paid } = earn(visit, rewardType, { free: visit.player.slingshot.freeRefreshAt <= visit.now });
    if (by === "video") useToday(visit, "slingshotList", visits.videosPerDay);
    chooseNeighbours(visit);
    return { ...paid, ...listOf(visit), slingshotRefreshRemain: listVideosLeft(visit) };
  },

  "/slingshot/show-friend": (visit, { fid }) => {
    const { uid, slingshot } = visit.player;
    const owner = hostOf(visit, fid);
    const host = owner.player.slingshot;
    slingshot.visiting = owner.player.uid;
    // A guest who returns moves to the front without a second entry. Beyond 10, the one who came
    // longest ago drops out and is no longer told of hits.
    host.guests = [...new Set([uid, ...host.guests])].slice(0, limits.guests);
    return { ...showIsland(owner), canAttackCnt: shotsLeft(owner, uid) };
  },

  "/slingshot/attack-friend": (visit, { fid, idx }) => shoot(visit, hostOf(visit, fid), idx),
} satisfies Handlers;
