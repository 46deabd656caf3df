import { hour } from "../core/clock.ts";
import { townspeople } from "../core/townspeople.ts";
import type { Visit } from "../core/visit.ts";
import { ticket } from "./conflicts.ts";
import { join, timesOf } from "./season.ts";
import { arrive, lotOf, stayOn } from "./stays.ts";
import { milestones, partsTask } from "./tables.ts";

/** A full car and a guest at home, a ticketed car at a townsperson's, two idle cars, and something to claim. */
export function veteran(visit: Visit) {
  const { player, now } = visit;
  const { uid: owner, park } = player;
  Object.assign(park, {
    cars: [6, 5, 3, 1].map((lvl, index) => ({ carId: index + 1, lvl, host: 0 })),
    points: milestones[4]!.need + 500,
    claimed: 4,
    dice: partsTask.need + 10,
    headStart: timesOf(visit).beginRemain * 1000,
    isNewcomer: false,
  });
  Object.assign(player.bag, { parkParts: 120, parkExpelCard: 2 });
  join(visit);

  const people = townspeople(visit).map(({ uid }) => uid);
  const home = lotOf(visit, owner);
  arrive(visit, home, { siteId: 1, owner, carId: 1, lvl: 6, since: now - 7 * hour });
  arrive(visit, home, { siteId: 2, owner: people[0]!, carId: 1, lvl: 9, since: now - 2 * hour });

  // Each veteran of a world needs a free site.
  const away = people.slice(1).find((uid) => !stayOn(lotOf(visit, uid), 1));
  if (!away) return;
  const lot = lotOf(visit, away);
  arrive(visit, lot, { siteId: 1, owner, carId: 2, lvl: 5, since: now - hour });
  ticket(visit, { lot, stay: stayOn(lot, 1)! }, now - hour / 4);
}
