/*
 * Answers the requests that move cars: parking at home or at another lot, recalling, ticketing and
 * expelling. Each handler calls enter first, looks up the car or the place, and throws a Refusal
 * where a rule forbids the move. The effects of a grab, ticket or expulsion live in conflicts.ts,
 * which does not check permission, so the checks here have to come first. The reply is built last,
 * so that it shows the state after the move.
 */
import { outdated } from "#core/tables/limits.ts";
import type { Handlers, Received } from "../core/feature.ts";
import { flag, oneOf, whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import type { TextKey } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import { charge } from "../core/wallet.ts";
import { canTicket, expel, grab, ticket } from "./conflicts.ts";
import { burnGas } from "./gas.ts";
import { actionReply, carParkOf } from "./records.ts";
import { enter } from "./season.ts";
import type { Lot } from "./state.ts";
import { type Arrival, announce, arrive, leave, lotOf, type Place, placeOf, protectedUntil, stayOn } from "./stays.ts";
import { minutesBetweenTickets, siteIds } from "./tables.ts";
import { otherLot } from "./visits.ts";

/** The player's car that a request names. */
export function ownCar({ player }: Visit, param: string | undefined) {
  const carId = whole(param);
  const car = player.park.cars.find((one) => one.carId === carId);
  if (!car) throw new Refusal("tips11");
  return car;
}

/** Takes an idle car out of the garage for a barrel of gas. */
function driveOut(visit: Visit, params: Received<"/park/parking">): Arrival {
  const { carId, lvl, host } = ownCar(visit, params.carId);
  // A car's host is 0 while it is idle and the uid of the lot's host while it is out, so this
  // keeps a car in one place.
  if (host) throw new Refusal("park134", {}, outdated);
  // The barrel is burnt before the site is checked, so a lost grab still costs it. The tests
  // expect a refused parking to leave the gas as it was.
  burnGas(visit);
  return { siteId: oneOf(params.siteId, siteIds), owner: visit.player.uid, carId, lvl, since: visit.now };
}

/**
 * Runs once a parking or a grab has succeeded: it ends the newcomer state and reports the deed.
 */
function countParking(visit: Visit) {
  Object.assign(visit.player.park, { hasParked: true, isNewcomer: false });
  visit.did("park");
}

function park(visit: Visit, lot: Lot, arrival: Arrival) {
  if (stayOn(lot, arrival.siteId)) throw new Refusal("park135", {}, outdated);
  arrive(visit, lot, arrival);
  announce(visit, lot, arrival.owner);
  countParking(visit);
  return { success: true, addMoney: 0 };
}

/** Somebody else's unprotected car on a site. */
function exposedCar(visit: Visit, lot: Lot, siteId: number, whenProtected: TextKey): Place {
  const stay = stayOn(lot, siteId);
  if (!stay || stay.owner === visit.player.uid) throw new Refusal("park136", {}, outdated);
  // The end is exclusive: at the very moment protection runs out the car is exposed.
  if (protectedUntil(stay) > visit.now) throw new Refusal(whenProtected, {}, outdated);
  return { lot, stay };
}

function challenge(visit: Visit, lot: Lot, arrival: Arrival) {
  const outcome = grab(visit, exposedCar(visit, lot, arrival.siteId, "park121"), arrival);
  // A lost grab leaves the car idle and does not count as parking.
  if (outcome.success) countParking(visit);
  return outcome;
}

const guestOn = (visit: Visit, siteId: string | undefined) =>
  exposedCar(visit, lotOf(visit, visit.player.uid), oneOf(siteId, siteIds), "park137");

export const actionHandlers = {
  "/park/parking": (visit, params) => {
    enter(visit);
    park(visit, lotOf(visit, visit.player.uid), driveOut(visit, params));
    return actionReply(visit);
  },

  "/park/parking-friend": (visit, params) => {
    enter(visit);
    const lot = otherLot(visit, params.fid);
    const outcome = (flag(params.grab) ? challenge : park)(visit, lot, driveOut(visit, params));
    return { ...actionReply(visit), ...outcome, friendParkSite: carParkOf(visit, lot) };
  },

  "/park/recall": (visit, { carId }) => {
    enter(visit);
    const place = placeOf(visit, ownCar(visit, carId));
    if (!place) throw new Refusal("park136", {}, outdated);
    if (protectedUntil(place.stay) > visit.now) throw new Refusal("park122");
    leave(visit, place, visit.now);
    announce(visit, place.lot, visit.player.uid);
    return { ...actionReply(visit), friendParkSite: carParkOf(visit, place.lot) };
  },

  "/park/paste": (visit, { siteId }) => {
    enter(visit);
    const place = guestOn(visit, siteId);
    if (!canTicket(place.stay, visit.now)) throw new Refusal("park138", { 1: minutesBetweenTickets });
    ticket(visit, place, visit.now);
    return actionReply(visit);
  },

  "/park/expel": (visit, { siteId }) => {
    enter(visit);
    const place = guestOn(visit, siteId);
    // Charging first means that a player without a card is refused before the car is touched.
    charge(visit, { parkExpelCard: 1 });
    expel(visit, place, visit.now);
    return actionReply(visit);
  },
} satisfies Handlers;
