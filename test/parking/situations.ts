import { townspeople } from "../../server/core/townspeople.ts";
import type { Visit } from "../../server/core/visit.ts";
import { arrive, hour, lotOf, minute } from "../../server/parking/stays.ts";

/** Beside the veteran's car at a townsperson's: an unprotected car of `lvl` on site 2, a protected one on site 3. */
export function crowdAway(visit: Visit, lvl = 2) {
  const { now, player } = visit;
  const lot = lotOf(visit, player.park.cars[1]!.host);
  const people = townspeople(visit);
  lot.trafficHour = Math.floor(now / hour) + 24;
  arrive(visit, lot, { siteId: 2, owner: people[20]!.uid, carId: 1, lvl, since: now - 2 * hour });
  arrive(visit, lot, { siteId: 3, owner: people[21]!.uid, carId: 1, lvl: 10, since: now - minute });
}
