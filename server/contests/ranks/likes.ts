/*
 * Counts the likes of ranked people and handles giving them. A shown number is the sum of a
 * computed start, which townspeople have from their progress, and the stored count in
 * `world.rankLikes`. That count grows when a player likes somebody and when the nightly settlement
 * runs. The daily allowance is kept apart for each list, and likesLeft reports it after a like as
 * well as at login.
 */
import { everyDay } from "../../core/calendar.ts";
import type { Settlement } from "../../core/catchUp.ts";
import { everybody } from "../../core/directory.ts";
import type { Handlers } from "../../core/feature.ts";
import { oneOf, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { leftToday, useToday } from "../../core/today.ts";
import { fixedRandom, isTownsperson, townsperson } from "../../core/townspeople.ts";
import type { Scene } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { zoneOf } from "../../core/zones.ts";
import { zones } from "../../people/tables/people.ts";
import { type ListName, rankBy, zoneList } from "./lists.ts";
import { likes } from "./tables.ts";

declare module "../../core/state.ts" {
  interface WorldParts {
    /** The likes that players have given, or townspeople to players, by list and uid: "speed 1001". */
    rankLikes: Record<string, number>;
  }
}

export function likesOf(visit: Visit, list: ListName, uid: number) {
  // Drawn from the uid and the list, not from the moment, so the start does not jump between
  // requests.
  const popularity = 0.8 + 0.4 * fixedRandom(uid, `likes ${list}`).next();
  // With progress 0.5 and popularity 1.1 this is 0.5 * 400 * 1.1 = 220. A player is no townsperson
  // and starts at 0.
  const initial = Math.floor((townsperson(visit, uid)?.progress ?? 0) * likes.ofTownspeople * popularity);
  return initial + (visit.world.rankLikes[`${list} ${uid}`] ?? 0);
}

/**
 * The other pet lists can be shown but not liked.
 */
const likedLists = ["prestige", "speed", "pet"] as const;

/**
 * The key must have the same form as in likesOf, or the likes would be stored but not shown.
 */
function addLikes({ world: { rankLikes } }: Scene, list: ListName, uid: number, count: number) {
  rankLikes[`${list} ${uid}`] = (rankLikes[`${list} ${uid}`] ?? 0) + count;
}

/** Each night townspeople like the players among the first, who would otherwise have none beside the townspeople's many. */
export const nightlyLikes: Settlement = {
  schedule: everyDay,
  // The round's id goes into the draw, so the same player gets a new number each night.
  world: (turn, { id }) => {
    const people = everybody(turn).filter(({ uid }) => zoneOf(uid) === zones.ofPlayers);
    for (const list of likedLists) {
      // The first three are taken before townspeople are skipped, so a player in fourth place gets
      // nothing even if townspeople hold all three.
      for (const { uid } of rankBy(people, list).slice(0, likes.places))
        if (!isTownsperson(uid)) addLikes(turn, list, uid, fixedRandom(uid, `${list}${id}`).whole(...likes.perNight));
    }
  },
};

export function likesLeft(visit: Visit) {
  const left = (list: ListName) => leftToday(visit, `like:${list}`, likes.perDay);
  return {
    rankDotNew: [flagOf(left("speed")), flagOf(left("pet"))],
    rankLikeRemain: left("prestige"),
    speedRankLikeRemain: left("speed"),
  };
}

export const liking = {
  "/rank/like": (visit, { fid, type }) => {
    // A request without a type means the prestige list.
    const list = oneOf(type || "prestige", likedLists);
    const uid = whole(fid);
    const best = zoneList(visit, list).slice(0, likes.places);
    if (!best.some((standing) => standing.uid === uid)) throw new Refusal("rankzone022");
    // Comes after the check of the place, so a refused like does not cost the day's allowance, and
    // before addLikes, so a like beyond the allowance is not counted.
    useToday(visit, `like:${list}`, likes.perDay);
    addLikes(visit, list, uid, 1);
    return { ...grant(visit, likes.rewards), ...likesLeft(visit), newLikeVal: likesOf(visit, list, uid) };
  },
} satisfies Handlers;
