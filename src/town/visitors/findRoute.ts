import { anyOf } from "#core/utils/random.ts";
import type { Routes } from "../island/files.ts";

/** One of the ways from one stop to another, as waypoints; null where the island has none. */
export function findRoute({ walks }: Routes, from: number, to: number): number[] | null {
  const ways = walks[`path_${Math.min(from, to)}_to_${Math.max(from, to)}`] ?? [];
  const way = anyOf(ways);
  if (!way) return null;
  // Stored from the smaller stop to the larger.
  return from > to ? [...way].reverse() : way;
}
