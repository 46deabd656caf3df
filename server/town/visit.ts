import { byId } from "../core/params.ts";
import type { Visit } from "../core/visit.ts";
import { countIncome } from "./income.ts";
import type { Island, Town } from "./state.ts";

/** The town of a player who is there, up to date. */
export function enterTown({ player: { town }, now }: Visit): Town {
  countIncome(town, now);
  town.seenAt = now;
  return town;
}

export const currentIsland = (town: Town): Island => byId(town.islands, String(town.islandId));

/** An island that a request names, if it is open. */
export const islandNamed = (visit: Visit, islandId: string | undefined): Island =>
  byId(enterTown(visit).islands, islandId);
