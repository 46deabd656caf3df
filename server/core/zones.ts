import { zones } from "../people/tables/people.ts";
import { others } from "./directory.ts";
import { isTownsperson, townspersonIndex } from "./townspeople.ts";
import type { Visit } from "./visit.ts";

/** Players all live in one zone; townspeople are spread over several. */
export const zoneOf = (uid: number) =>
  isTownsperson(uid) ? zones.ofTownspeople[townspersonIndex(uid) % zones.ofTownspeople.length]! : zones.ofPlayers;

/** Everybody else in the player's zone. */
export const zoneRivals = (visit: Visit) => others(visit).filter(({ uid }) => zoneOf(uid) === zoneOf(visit.player.uid));
