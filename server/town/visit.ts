import { byId } from "../core/params.ts";
import type { Visit } from "../core/visit.ts";
import { putStaffToWork } from "../games/cards/effects.ts";
import { hiredUntil } from "../shop/privileges/perks.ts";
import { countIncome } from "./income.ts";
import type { Island, Town } from "./state.ts";
import { mischief } from "./tables/trouble.ts";
import { openIn } from "./values.ts";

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

/** The island on the player's screen. It decides what replies describe, never what the town is worth, suffers or is given. */
export const currentIsland = (town: Town): Island => byId(town.islands, String(town.islandId));

/** The open shops of the whole town. */
export const openShops = (town: Town) => town.islands.flatMap(openIn);

/** Beginners are spared, and get no presents from strangers yet. */
export const isBeginner = (town: Town) => openShops(town).length < mischief.fromShops;

/** Where the town earns its living, and where others come to: the latest island with an open shop. */
export const workingIsland = ({ islands }: Town): Island =>
  islands.findLast((island) => openIn(island).length > 0) ?? islands[0]!;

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
