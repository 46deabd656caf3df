import type { PARKING_MSG_TYPE } from "#parking/rules/codes.ts";
import { hour, minute, unixTime } from "../core/clock.ts";
import { findPerson } from "../core/directory.ts";
import { noteDeed } from "../core/presence.ts";
import { isTownsperson } from "../core/townspeople.ts";
import type { Scene } from "../core/turn.ts";
import type { Visit } from "../core/visit.ts";
import type { Car, Lot, Stay } from "./state.ts";
import { earning, levelOf, limits, siteIds } from "./tables.ts";

export const currentLevel = ({ lvl, upgradedTo }: Stay) => upgradedTo ?? lvl;
export const protectedUntil = ({ since, lvl }: Stay) => since + levelOf(lvl).protectMinutes * minute;
export const fullAt = ({ since, lvl }: Stay) => since + levelOf(lvl).earnHours * hour;

export const pointsPerStep = (lot: Lot, { owner, lvl }: Stay) =>
  ((levelOf(lvl).output * earning.stepSeconds) / 60) * (owner === lot.host ? earning.homeFactor : 1);

export function pointsAt(lot: Lot, stay: Stay, at: number) {
  const steps = Math.floor((Math.min(at, fullAt(stay)) - stay.since) / (earning.stepSeconds * 1000));
  return Math.max(0, steps * pointsPerStep(lot, stay) - stay.lost);
}

export function lotOf(scene: Scene, host: number): Lot {
  const lots = scene.records("carPark");
  if (!lots.get(host)) lots.set(host, { host, stays: [], watchers: [], trafficHour: 0 });
  return lots.get(host)!;
}

export const stayOn = (lot: Lot, siteId: number) => lot.stays.find((stay) => stay.siteId === siteId);
export const freeSites = (lot: Lot) => siteIds.filter((siteId) => !stayOn(lot, siteId));

export interface Place {
  lot: Lot;
  stay: Stay;
}

/** Where one of the player's cars stands; null while it is in the garage. */
export function placeOf(visit: Visit, { host, carId }: Car): Place | null {
  const lot = host ? visit.records("carPark").get(host) : undefined;
  const stay = lot?.stays.find((one) => one.owner === visit.player.uid && one.carId === carId);
  return lot && stay ? { lot, stay } : null;
}

export const parkedCars = (visit: Visit) => visit.player.park.cars.flatMap((car) => placeOf(visit, car) ?? []);

/** Townspeople keep no garage, points or messages: their cars exist only while they are parked. */
const playerOf = (visit: Visit, uid: number) => (isTownsperson(uid) ? null : visit.of(uid));

export function addPoints(visit: Visit, uid: number, points: number) {
  const earner = playerOf(visit, uid);
  if (earner) earner.player.park.points += points;
}

function moveCar(visit: Visit, { owner, carId }: Stay, host: number) {
  const car = playerOf(visit, owner)?.player.park.cars.find((one) => one.carId === carId);
  if (car) car.host = host;
}

export type Arrival = Pick<Stay, "siteId" | "owner" | "carId" | "lvl" | "since">;

/** Puts a car on a free site. */
export function arrive(visit: Visit, lot: Lot, arrival: Arrival) {
  const stay = { ...arrival, lost: 0, tickets: 0, ticketedAt: 0 };
  lot.stays.push(stay);
  noteDeed(visit, stay.owner, stay.since);
  moveCar(visit, stay, lot.host);
  const park = stay.owner === lot.host ? undefined : playerOf(visit, lot.host)?.player.park;
  if (park) park.guests = [...new Set([stay.owner, ...park.guests])].slice(0, limits.guests);
}

/** Sends a car home and pays its owner. Returns the points. */
export function leave(visit: Visit, { lot, stay }: Place, at: number): number {
  const points = pointsAt(lot, stay, at);
  lot.stays = lot.stays.filter(({ siteId }) => siteId !== stay.siteId);
  moveCar(visit, stay, 0);
  addPoints(visit, stay.owner, points);
  return points;
}

/** Tells the host and the visitors that a car park has changed; the actor has the reply instead. */
export function announce(visit: Visit, lot: Lot, actor: number) {
  for (const uid of [lot.host, ...lot.watchers])
    if (uid !== actor) playerOf(visit, uid)?.push("park:refresh", lot.host);
}

interface Incident {
  type: PARKING_MSG_TYPE;
  actor: number;
  money: number;
  at: number;
}

/** Leaves a message for the owner of a car that something was done to. */
export function tellOwner(visit: Visit, { lot, stay }: Place, { type, actor, money, at }: Incident) {
  const owner = playerOf(visit, stay.owner);
  if (!owner) return;
  noteDeed(visit, actor, at);
  const { park } = owner.player;
  const { name: name1, headImg: headImg1 } = findPerson(visit, actor) ?? { name: "", headImg: "" };
  const name2 = findPerson(visit, lot.host)?.name ?? "";
  const message = {
    type,
    at: unixTime(at),
    lvl: currentLevel(stay),
    money,
    fid1: actor,
    name1,
    headImg1,
    name2,
  };
  park.messages = [...park.messages, { ...message, parkedAt: stay.since }].slice(-limits.messages);
  park.unread++;
  owner.push("park:dot", "");
  owner.push("park:message", message);
  // The points and dots of their own car park have changed too.
  if (stay.owner !== lot.host) owner.push("park:refresh", stay.owner);
}

/** Takes the cars of a deleted account off all car parks: a new player of that uid must not earn with them. */
export function removeCars(visit: Visit) {
  for (const place of parkedCars(visit)) {
    leave(visit, place, visit.now);
    announce(visit, place.lot, visit.player.uid);
  }
}
