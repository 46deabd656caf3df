import type { Rewards } from "#core/data/wire.ts";
import type { Deed } from "../../server/core/deeds.ts";
import type { PlayerState } from "../../server/core/state.ts";
import { kindOf, type Roll, worthOf } from "./worths.ts";

/** One movement of goods; the count of a payment is negative. */
export type Entry = [key: string, count: number];

/** All that a player owns, also what is not kept in the bag. */
export const stockOf = ({ bag, peak, merge }: PlayerState): Rewards => ({
  ...bag,
  // Bet coins turn into peak coins when the tournament ends.
  petPeakCoin: peak.coins + peak.betCoins,
  mergeEnergy: merge.state.mergeEnergy.energy,
});

export function entriesOf(deed: Deed, count: number): Entry[] {
  const [verb, key = ""] = deed.split(":");
  if (deed === "useMergeEnergy") return [["mergeEnergy", -count]];
  if (verb === "getPet" && key) return [[`pet${key}`, count]];
  if (verb === "spend") return [[key, -count]];
  return verb === "gain" ? [[key, count]] : [];
}

/** The changes between two stocks that the entries do not explain, such as regenerated energy. */
export function unexplained(before: Rewards, after: Rewards, entries: Entry[] = []): Entry[] {
  return Object.keys({ ...before, ...after }).map((key) => {
    const explained = entries.reduce((sum, [other, count]) => sum + (other === key ? count : 0), 0);
    return [key, (after[key] ?? 0) - (before[key] ?? 0) - explained];
  });
}

type Table = Record<string, Record<string, number>>;

function add(table: Table, row: string, column: string, amount: number) {
  const cells = (table[row] ??= {});
  cells[column] = (cells[column] ?? 0) + amount;
}

/** What was earned and spent where. */
export class Ledger {
  /** By kind of goods, then by place. */
  readonly earned: Table = {};
  readonly spent: Table = {};
  /** In diamonds: by place, then "earned" or "spent". */
  readonly worth: Table = {};

  book(place: string, entries: Entry[], roll: Roll) {
    for (const [key, count] of entries.filter(([, count]) => count !== 0)) {
      const side = count > 0 ? "earned" : "spent";
      add(this[side], kindOf(key), place, Math.abs(count));
      add(this.worth, place, side, worthOf({ [key]: Math.abs(count) }, roll));
    }
  }
}
