import { DataProxy } from "#core/data/DataProxy.ts";
import type { MainEntry } from "#core/feature.ts";
import { mainEntries } from "#core/plugins.ts";
import { hasPrefab } from "#core/view/prefabs.ts";
import { islandData } from "#town/model/IslandProxy.ts";

/** Until there are more shops than these there is enough to build; what else the game offers comes later. */
const firstShops = 2;

export const isTownOpen = () =>
  !DataProxy.isGuide() && (islandData.islandIdx > 1 || islandData.islandBuilds.length > firstShops);

function isMade(entry: MainEntry): boolean {
  if ("holds" in entry) return shownEntries(entry.holds).length > 0;
  return hasPrefab("item" in entry ? entry.item : entry.view);
}

/** Whether there is an entry for the player, once it is unlocked. */
export const isEntryReady = (entry: MainEntry) => isTownOpen() && isMade(entry) && (entry.isShown?.() ?? true);

/** Whether the player can use an entry now. Nothing else shows or hides it. */
export const isEntryShown = (entry: MainEntry): boolean =>
  (!entry.system || DataProxy.isUnlockFeature(entry.system)) && isEntryReady(entry);

export const shownEntries = (place: MainEntry["place"]) => mainEntries(place).filter(isEntryShown);
