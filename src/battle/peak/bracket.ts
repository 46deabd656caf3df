import type { PetPeakBracket, PetPeakBracketEntry } from "./wire.ts";

export interface BracketPlace {
  column: number;
  index: number;
  entry: PetPeakBracketEntry;
  /** The player has been knocked out. */
  isOut: boolean;
  /** The place in the next column that the player has reached. */
  next?: number;
}

/** The places of the first column, and of the others those that a player has reached. */
export function placesOf(bracket: PetPeakBracket | null | undefined): BracketPlace[] {
  if (!bracket) return [];
  const columns = [bracket.round1, bracket.round2, bracket.round3, bracket.round4];
  const indexIn = (column: number, uid = 0) =>
    uid > 0 ? (columns[column]?.findIndex((entry) => entry.uid === uid) ?? -1) : -1;
  const latest = columns.findLastIndex((entries) => entries.some(({ uid = 0 }) => uid > 0));
  return columns.flatMap((entries, column) =>
    entries.flatMap((entry, index) => {
      if (column > 0 && indexIn(column - 1, entry.uid) < 0) return [];
      const next = indexIn(column + 1, entry.uid);
      const isOut = column < latest && indexIn(latest, entry.uid) < 0;
      return { column, index, entry, isOut, ...(next >= 0 && { next }) };
    }),
  );
}
