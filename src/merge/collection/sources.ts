import { chestType, isMovable, itemOf } from "../rules/items.ts";
import { type MergeAtlasChain, type MergeCell, type MergeItem, mergeIconStatus } from "../rules/types.ts";
import type { MergeData } from "../wire.ts";

/** An item that yields others. One on the board has its cell, and that cell's key in `pos`. */
export type Source = MergeItem | (MergeCell & { pos: string });

const most = 3;

/** Where the items of a chain come from: the player's best producers, or else chests. */
export function sourcesOf({ board, bags, syncElementLvl }: MergeData, chain: MergeAtlasChain | undefined): Source[] {
  const { fromType = 0, fromIds = [] } = chain ?? {};
  // Chests hold no parts of a producer that the player has.
  const { type = 0, produceLvl = 0 } = chain ?? {};
  const held = [...Object.values(board).filter(isMovable), ...bags.list];
  if (produceLvl > 0 && held.some((item) => item.type === type && item.lvl >= produceLvl)) return [];
  if (fromType <= 0) return fromIds.length ? fromIds.slice(0, most).map(itemOf) : [{ type: chestType, lvl: 1 }];
  const lowest = syncElementLvl[fromType] ?? Number.POSITIVE_INFINITY;
  const onBoard = Object.entries(board)
    .filter(([, cell]) => cell.status === mergeIconStatus.normal)
    .map(([pos, cell]) => ({ ...cell, pos }));
  const makers = [...onBoard, ...bags.list].filter(({ type, lvl }) => type === fromType && lvl >= lowest);
  return makers.length > most ? makers.sort((a, b) => b.lvl - a.lvl).slice(0, most) : makers;
}
