import type { Handlers } from "../../core/feature.ts";
import { oneOf, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { leftToday, useToday } from "../../core/today.ts";
import { fixedRandom, townsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { type ListName, zoneList } from "./lists.ts";
import { likes } from "./tables.ts";

declare module "../../core/state.ts" {
  interface WorldParts {
    /** The likes that players have given, by list and uid: "speed 1001". */
    rankLikes: Record<string, number>;
  }
}

export function likesOf(visit: Visit, list: ListName, uid: number) {
  const popularity = 0.8 + 0.4 * fixedRandom(uid, `likes ${list}`).next();
  const initial = Math.floor((townsperson(visit, uid)?.progress ?? 0) * likes.ofTownspeople * popularity);
  return initial + (visit.world.rankLikes[`${list} ${uid}`] ?? 0);
}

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
    const list = oneOf(type || "prestige", ["prestige", "speed", "pet"]);
    const uid = whole(fid);
    const best = zoneList(visit, list).slice(0, likes.places);
    if (!best.some((standing) => standing.uid === uid)) throw new Refusal("rankzone022");
    useToday(visit, `like:${list}`, likes.perDay);
    const { rankLikes } = visit.world;
    rankLikes[`${list} ${uid}`] = (rankLikes[`${list} ${uid}`] ?? 0) + 1;
    return { ...grant(visit, likes.rewards), ...likesLeft(visit), newLikeVal: likesOf(visit, list, uid) };
  },
} satisfies Handlers;
