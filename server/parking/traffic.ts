import { hour, minute } from "../core/clock.ts";
import type { Duty } from "../core/feature.ts";
import type { Random } from "../core/random.ts";
import { fixedRandom, isTownsperson, townspeople } from "../core/townspeople.ts";
import type { Visit } from "../core/visit.ts";
import { canTicket, expel, grab, ticket } from "./conflicts.ts";
import type { Lot } from "./state.ts";
import {
  announce,
  arrive,
  freeSites,
  fullAt,
  leave,
  lotOf,
  type Place,
  parkedCars,
  protectedUntil,
  stayOn,
} from "./stays.ts";
import { carLevels, siteIds, traffic } from "./tables.ts";

/** The car of a townsperson who is not on this car park yet; the further they have got, the better it is. */
function passingCar(visit: Visit, lot: Lot, random: Random) {
  const present = [lot.host, ...lot.stays.map(({ owner }) => owner)];
  const { uid, progress } = random.pick(townspeople(visit).filter((who) => !present.includes(who.uid)));
  const lvl = Math.min(carLevels.length, Math.floor(progress * carLevels.length) + random.whole(1, 3));
  return { owner: uid, carId: 1, lvl };
}

function sendFullCarsHome(visit: Visit, lot: Lot, at: number) {
  for (const stay of lot.stays) if (isTownsperson(stay.owner) && fullAt(stay) <= at) leave(visit, { lot, stay }, at);
}

/** A car park as a visitor finds it. On a townsperson's, other townspeople come and go once an hour. */
export function visitedLot(visit: Visit, host: number): Lot {
  const { now } = visit;
  const lot = lotOf(visit, host);
  const thisHour = Math.floor(now / hour);
  if (!isTownsperson(host) || lot.trafficHour >= thisHour) return lot;
  lot.trafficHour = thisHour;
  sendFullCarsHome(visit, lot, now);
  const random = fixedRandom(host, `traffic${thisHour}`);
  const missing = Math.max(0, random.whole(1, siteIds.length) - lot.stays.length);
  for (const siteId of random.shuffle(freeSites(lot)).slice(0, missing)) {
    const since = now - random.whole(0, traffic.longestStayMinutes) * minute;
    arrive(visit, lot, { ...passingCar(visit, lot, random), siteId, since });
  }
  return lot;
}

const guestsOn = ({ host, stays }: Lot) => stays.filter(({ owner }) => owner !== host);

/** A townsperson parks at the player's. */
export const parkingGuest: Duty = {
  minutes: traffic.guestMinutes,
  whileAway: 2,
  run: (visit, at) => {
    const { player, random } = visit;
    if (!player.park.hasJoined || !player.park.hasParked) return;
    const lot = lotOf(visit, player.uid);
    sendFullCarsHome(visit, lot, at);
    const free = freeSites(lot);
    if (free.length && guestsOn(lot).length < traffic.mostGuests) {
      arrive(visit, lot, { ...passingCar(visit, lot, random), siteId: random.pick(free), since: at });
    }
    announce(visit, lot, 0);
  },
};

/** Who wins a player's last site at home, where it earns most, takes the points and drives on. */
function challenge(visit: Visit, place: Place, at: number) {
  const { lot, stay } = place;
  const { success } = grab(visit, place, { ...passingCar(visit, lot, visit.random), siteId: stay.siteId, since: at });
  const winner = stayOn(lot, stay.siteId)!;
  if (success && !isTownsperson(lot.host) && guestsOn(lot).length > traffic.mostGuests)
    leave(visit, { lot, stay: winner }, at);
}

/** A townsperson tickets, expels or tries to grab one of the player's unprotected cars. */
export const parkingRival: Duty = {
  minutes: traffic.rivalMinutes,
  whileAway: 3,
  run: (visit, at) => {
    const { player, random } = visit;
    const exposed = parkedCars(visit).filter(({ stay }) => protectedUntil(stay) <= at && canTicket(stay, at));
    if (!player.park.hasParked || !exposed.length) return;
    const place = random.pick(exposed);
    const { lot } = place;
    const [deed] = isTownsperson(lot.host) ? random.pickBy(Object.entries(traffic.deeds), ([, weight]) => weight) : [];
    if (deed === "ticket") ticket(visit, place, at);
    else if (deed === "expel") expel(visit, place, at);
    else challenge(visit, place, at);
  },
};
