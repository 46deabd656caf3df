/*
 * Carries out grabs, tickets and expulsions on a car that the caller has already found to be
 * exposed. A won grab, a ticket and an expulsion take a share of the car's points for the taker,
 * tell the car's owner and announce the change to the lot. The share has to be taken before the
 * car leaves, because leaving settles what remains.
 */
import { mostTickets } from "#parking/rules/cars.ts";
import { PARKING_MSG_TYPE } from "#parking/rules/codes.ts";
import { minute } from "../core/clock.ts";
import { clamp } from "../core/numbers.ts";
import type { Visit } from "../core/visit.ts";
import type { Stay } from "./state.ts";
import {
  type Arrival,
  addPoints,
  announce,
  arrive,
  currentLevel,
  leave,
  type Place,
  pointsAt,
  tellOwner,
} from "./stays.ts";
import { minutesBetweenTickets, odds, shares } from "./tables.ts";

/*
 * What players and townspeople do to each other's cars. The callers check that it is allowed.
 */

const { ROB_CAR_MINE, ROB_CAR_OTHER, STICK_CAR_OTHER, STICK_THREE, EXPEL_CAR } = PARKING_MSG_TYPE;

/**
 * Equal levels give odds.even, and each level of difference shifts the chance by odds.perLevel
 * within the two bounds.
 */
export const grabPercent = (lvl: number, against: number) =>
  clamp(odds.even + (lvl - against) * odds.perLevel, odds.least, odds.most);

export const canTicket = ({ ticketedAt }: Stay, at: number) => at >= ticketedAt + minutesBetweenTickets * minute;

/**
 * Rounds down and adds the taken points to stay.lost, so the next share is cut from what remains:
 * 2880 points at a tenth give 288, then 259, then 233.
 */
function takeShare(visit: Visit, { lot, stay }: Place, taker: number, share: number, at: number) {
  const points = Math.floor(pointsAt(lot, stay, at) * share);
  stay.lost += points;
  addPoints(visit, taker, points);
  return points;
}

export function ticket(visit: Visit, place: Place, at: number) {
  const { lot, stay } = place;
  takeShare(visit, place, lot.host, shares.ticket, at);
  stay.ticketedAt = at;
  const isLast = ++stay.tickets >= mostTickets;
  // The last ticket sends the car home, so the message carries what was paid out; otherwise it
  // carries what the car still holds.
  const money = isLast ? leave(visit, place, at) : pointsAt(lot, stay, at);
  tellOwner(visit, place, { type: isLast ? STICK_THREE : STICK_CAR_OTHER, actor: lot.host, money, at });
  announce(visit, lot, lot.host);
}

export function expel(visit: Visit, place: Place, at: number) {
  const { host } = place.lot;
  takeShare(visit, place, host, shares.expel, at);
  tellOwner(visit, place, { type: EXPEL_CAR, actor: host, money: leave(visit, place, at), at });
  announce(visit, place.lot, host);
}

/** The duel for a site. The winner's car takes it, with a share of the loser's points. */
export function grab(visit: Visit, place: Place, challenger: Arrival) {
  const { lot, stay } = place;
  const { owner: actor, since: at } = challenger;
  if (!visit.random.chance(grabPercent(challenger.lvl, currentLevel(stay)) / 100))
    return { success: false, addMoney: 0 };
  const addMoney = takeShare(visit, place, actor, shares.grab, at);
  const type = stay.owner === lot.host ? ROB_CAR_MINE : ROB_CAR_OTHER;
  tellOwner(visit, place, { type, actor, money: leave(visit, place, at), at });
  // The loser has left by now, so the site is free for the challenger.
  arrive(visit, lot, challenger);
  announce(visit, lot, actor);
  return { success: true, addMoney };
}
