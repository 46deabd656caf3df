import type { MainEntry } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { mainEntries } from "#core/plugins.ts";
import { islandData } from "#town/model/IslandProxy.ts";

/** The town is open once it has more shops than these. */
const firstShops = 2;

export const isTownOpen = () => islandData.islandIdx > 1 || islandData.islandBuilds.length > firstShops;

const townPlaces: MainEntry["place"][] = ["left", "right", "menu", "activities"];

/** Whether an entry is out of reach because the town is not open yet. */
export const waitsForTown = ({ place, needsTown }: MainEntry) =>
  (Boolean(needsTown) || townPlaces.includes(place)) && !isTownOpen();

/** Whether an entry shows only in a pop-up group. */
export const isInGroup = ({ place }: MainEntry) => place === "menu" || place === "activities";

const isEmptyGroup = (entry: MainEntry): boolean => "holds" in entry && shownEntries(entry.holds).length === 0;

/** Whether the player can use an entry now. Nothing else shows or hides it. */
export const isEntryShown = (entry: MainEntry): boolean =>
  (!entry.system || DataProxy.isUnlockFeature(entry.system)) &&
  !waitsForTown(entry) &&
  !isEmptyGroup(entry) &&
  (entry.isShown?.() ?? true);

/** Whether a lock mark stands in the entry's place. */
export function isEntryLocked(entry: MainEntry): boolean {
  if (!("lock" in entry) || !entry.lock) return false;
  return !isEntryShown(entry) && (entry.lock.isShown?.() ?? true);
}

export const shownEntries = (place: MainEntry["place"]) => mainEntries(place).filter(isEntryShown);
