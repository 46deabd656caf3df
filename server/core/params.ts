import { Refusal } from "./refusal.ts";

/** Reads a whole number out of a request, and refuses everything else. */
export function whole(text: string | undefined, from = 0, to = Number.MAX_SAFE_INTEGER): number {
  const value = /^-?\d{1,16}$/.test(text ?? "") ? Number(text) : Number.NaN;
  if (value >= from && value <= to) return value;
  throw new Refusal("tips16");
}

/** Finds what a request names by its id. */
export function byId<T extends { id: number }>(list: readonly T[], text: string | undefined): T {
  const id = whole(text);
  const found = list.find((entry) => entry.id === id);
  if (found) return found;
  throw new Refusal("tips11");
}
