import { cellKeys, cellWith, columnOf, emptyCell, itemOf, rowOf } from "#merge/rules/items.ts";
import {
  type MergeCell,
  type MergeCloudRegion,
  type MergeGame,
  type MergeState,
  mergeIconStatus,
} from "#merge/rules/types.ts";
import type { Visit } from "../core/visit.ts";
import { atlasOf, elementMaxLvlConfig } from "./atlas.ts";
import { autoMergeTrial, bag, clouds, energy, firstBoard, veilDiamonds } from "./tables/board.ts";

export interface MergePart {
  /** In the form that the client gets, so that both run the same rules on it. */
  state: MergeState;
  /** The moment that the state's count-downs stand at; 0 before the first visit. */
  countedAt: number;
  lastSeq: number;
  /** Which client made the latest moves, each up to which number; oldest first. */
  players: { by?: string; upTo: number }[];
  /** By item id: 1 is found, 2 is found and its atlas reward claimed. */
  found: Record<number, number>;
  ordersMade: number;
  ordersDone: number;
  trials: number;
}

declare module "../core/state.ts" {
  interface PlayerParts {
    merge: MergePart;
  }
}

function keysUnder({ begin, type }: MergeCloudRegion) {
  const within = (offset: number, size: number) => offset >= 0 && offset < size;
  return cellKeys.filter(
    (key) => within(rowOf(key) - rowOf(begin), 2) && within(columnOf(key) - columnOf(begin), type === 1 ? 3 : 2),
  );
}

function firstCell(key: string): MergeCell {
  const entry = firstBoard[rowOf(key) - 1]![columnOf(key) - 1]!;
  const cell = cellWith(itemOf(Math.abs(entry)));
  return entry < 0 ? { ...cell, status: mergeIconStatus.mask, unlockNeedDiamond: cell.lvl * veilDiamonds } : cell;
}

/** Shows what lay under a cloud. */
export function reveal({ board }: MergeState, cloud: MergeCloudRegion) {
  for (const key of keysUnder(cloud)) board[key] = firstCell(key);
}

export function newMergePart(): MergePart {
  const hidden = clouds.flatMap(keysUnder);
  const cellAt = (key: string) =>
    hidden.includes(key) ? { ...emptyCell(), status: mergeIconStatus.lock } : firstCell(key);
  const slots = Array.from({ length: bag.slots }, (_, index) => ({ id: index + 1, type: 0, lvl: 0 }));
  const state = {
    board: Object.fromEntries(cellKeys.map((key) => [key, cellAt(key)])),
    bags: { unlockCostDiamond: bag.unlockCostDiamond, list: slots },
    orders: [],
    unlock: structuredClone(clouds),
    mergeRewardBoxes: [],
    mergeEnergy: { energy: energy.max, energyRemainSecond: 0, maxEnergy: energy.max },
  };
  return {
    state,
    countedAt: 0,
    lastSeq: 0,
    players: [],
    found: {},
    ordersMade: 0,
    ordersDone: 0,
    trials: autoMergeTrial.trials,
  };
}

/** The player's state with the tables that the rules read. The rules change its records in place. */
export const gameOf = (visit: Visit): MergeGame => ({
  ...visit.player.merge.state,
  atlas: atlasOf(visit),
  elementMaxLvlConfig,
});
