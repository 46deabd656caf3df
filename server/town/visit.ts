import { byId } from "../core/params.ts";
import type { Visit } from "../core/visit.ts";
import { putStaffToWork } from "../games/cards/effects.ts";
import { hiredUntil } from "../shop/privileges/perks.ts";
import { countIncome } from "./income.ts";
import type { Island, Town } from "./state.ts";

/** The player's town, brought up to date and marked as visited now. */
export function enterTown({ player, now }: Visit): Town {
  const { town } = player;
  countIncome(town, now);
  const managedUntil = hiredUntil(player, "manager");
  if (managedUntil > now) for (const island of town.islands) island.managedUntil = managedUntil;
  putStaffToWork(player);
  town.seenAt = now;
  return town;
}

export const currentIsland = (town: Town): Island => byId(town.islands, String(town.islandId));

/** An island that a request names, if it is open. */
export const islandNamed = (visit: Visit, islandId: string | undefined): Island =>
  byId(enterTown(visit).islands, islandId);

/** The same, or the island that the player is on when the request names none. */
export const islandShown = (visit: Visit, islandId: string | undefined): Island =>
  islandId ? islandNamed(visit, islandId) : currentIsland(enterTown(visit));

/** Moves the player to the island that their client shows: the reply to their last journey may have been lost. */
export function followClient({ player: { town } }: Visit, islandId: string | undefined) {
  const island = town.islands.find(({ id }) => String(id) === islandId);
  if (island) town.islandId = island.id;
}
