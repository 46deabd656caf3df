import { roundAt, spanOf } from "../../server/core/calendar.ts";
import { hour, minute } from "../../server/core/clock.ts";
import { townspeople } from "../../server/core/townspeople.ts";
import type { Visit } from "../../server/core/visit.ts";
import { arrive, leave, lotOf, parkedCars } from "../../server/parking/stays.ts";
import { season } from "../../server/parking/tables.ts";

/** Beside the veteran's car at a townsperson's: an unprotected car of `lvl` on site 2, a protected one on site 3. */
export function crowdAway(visit: Visit, lvl = 2) {
  const { now, player } = visit;
  const lot = lotOf(visit, player.park.cars[1]!.host);
  const people = townspeople(visit);
  lot.trafficHour = Math.floor(now / hour) + 24;
  arrive(visit, lot, { siteId: 2, owner: people[20]!.uid, carId: 1, lvl, since: now - 2 * hour });
  arrive(visit, lot, { siteId: 3, owner: people[21]!.uid, carId: 1, lvl: 10, since: now - minute });
}

/** One idle car of the highest level, and one point too few for the second. */
export function topCarOnly(visit: Visit) {
  for (const place of parkedCars(visit)) leave(visit, place, visit.now);
  Object.assign(visit.player.park, { cars: [{ carId: 1, lvl: 10, host: 0 }], points: 2999, claimed: 0 });
}

/** Adds older messages of the other kinds to the veteran's ticket. */
export function allKindsOfMessages({ player: { park } }: Visit) {
  const ticket = park.messages[0]!;
  for (const type of [1, 2, 4, 5, 6]) park.messages.push({ ...ticket, type, lvl: type, at: ticket.at - type * 36_000 });
}

/** Moves the player's opening time into the future. */
export function waitForOpening({ player, now }: Visit, hours: number) {
  player.park.hasJoined = false;
  player.park.headStart = spanOf(season, roundAt(season, now).id, "open").begins - now - hours * hour;
}
