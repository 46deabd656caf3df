/*
 * Lets a player look at other people's car parks: one request lists hosts worth a visit, the other
 * opens a single car park. Both begin with `enter`, which refuses while the event is closed and
 * joins the player on first use. Each car park is then read through `visitedLot`, which brings a
 * townsperson's hourly traffic up to date, so even building the list can change stored lots.
 * Opening one also makes the player a watcher of it.
 */
import { ParkingMark } from "#parking/rules/codes.ts";
import type { ParkingFriendEntry } from "#parking/wire.ts";
import { hour } from "../core/clock.ts";
import { findPerson, nearest, others, type Person } from "../core/directory.ts";
import type { Handlers } from "../core/feature.ts";
import { whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { fixedRandom, isTownsperson } from "../core/townspeople.ts";
import type { Visit } from "../core/visit.ts";
import { friendsOf } from "../social/friends/friendships.ts";
import { carParkOf, pointsOf } from "./records.ts";
import { enter } from "./season.ts";
import { freeSites, protectedUntil } from "./stays.ts";
import { limits } from "./tables.ts";
import { visitedLot } from "./traffic.ts";

/**
 * Looks with `get`, since `lotOf` would create the missing lot and so make anybody a host.
 */
const takesPart = (visit: Visit, uid: number) => isTownsperson(uid) || Boolean(visit.records("carPark").get(uid));

/** The other player's car park that a request names. */
export function otherLot(visit: Visit, fid: string | undefined) {
  const host = whole(fid, 1);
  if (host === visit.player.uid) throw new Refusal("tips16");
  // Has to come before `visitedLot`, which would store an empty lot for a player who has not
  // joined.
  if (!takesPart(visit, host)) throw new Refusal("park133");
  return visitedLot(visit, host);
}

/**
 * The order decides: an own car outranks a free site. A car of level 1 is protected for 10
 * minutes, so it gives `Protected` after 5 and `TakeBack` after 12.
 */
function markOf(visit: Visit, host: number): ParkingMark {
  const lot = visitedLot(visit, host);
  const own = lot.stays.filter(({ owner }) => owner === visit.player.uid);
  if (own.some((stay) => protectedUntil(stay) <= visit.now)) return ParkingMark.TakeBack;
  if (own.length) return ParkingMark.Protected;
  return freeSites(lot).length ? ParkingMark.FreeSite : ParkingMark.None;
}

const entriesOf = (visit: Visit, uids: number[]): ParkingFriendEntry[] =>
  uids.flatMap((uid) => {
    // Lists such as `guests` keep bare uids, so one that finds no person is dropped.
    const person = findPerson(visit, uid);
    if (!person) return [];
    const { name, headImg, nowAvatarFrame } = person;
    return { uid, name, headImg, nowAvatarFrame, status: markOf(visit, uid) };
  });

/** Where the player's cars stand, then friends, players before townspeople, then people of about the same prestige. */
function offeredHosts(visit: Visit): number[] {
  const { uid: own, park } = visit.player;
  const isHost = ({ uid }: Person) => takesPart(visit, uid);
  // Other townspeople each hour, so that a player with many friends meets them all.
  const hosts = fixedRandom(own, `hosts${Math.floor(visit.now / hour)}`).shuffle(friendsOf(visit).filter(isHost));
  // The sort is stable, so the hourly shuffle still decides the order within players and within
  // townspeople, and thus who makes the cut.
  const friends = hosts
    .sort((one, other) => Number(isTownsperson(one.uid)) - Number(isTownsperson(other.uid)))
    .slice(0, limits.offeredFriends);
  const peers = nearest(visit, ({ prestige }) => prestige, limits.offered, others(visit).filter(isHost));
  // Garaged cars add host 0, which is filtered out below with the player's own uid. The set keeps
  // the first of duplicates: 0, 7 and then 7, 9 become 7, 9.
  const uids = [...park.cars.map(({ host }) => host), ...[...friends, ...peers].map(({ uid }) => uid)];
  return [...new Set(uids)].filter((uid) => uid && uid !== own).slice(0, limits.offered);
}

export const visitHandlers = {
  "/park/show-friend-list": (visit) => {
    enter(visit);
    return { random: entriesOf(visit, offeredHosts(visit)), enemy: entriesOf(visit, visit.player.park.guests) };
  },

  "/park/show-friend": (visit, { fid }) => {
    enter(visit);
    const lot = otherLot(visit, fid);
    // A returning visitor moves to the front instead of being listed twice, and the longest absent
    // falls out beyond ten.
    lot.watchers = [...new Set([visit.player.uid, ...lot.watchers])].slice(0, limits.watchers);
    return { friendParkSite: carParkOf(visit, lot), money: pointsOf(visit) };
  },
} satisfies Handlers;
