import type { Language } from "#core/tables/languages.ts";
import type { Random } from "./random.ts";

/**
 * A player's stored state. Each feature declares its part, and gives the initial value in its `Feature`:
 *
 *     declare module "./core/state.ts" {
 *       interface PlayerParts {
 *         board: { step: number };
 *       }
 *     }
 *
 * Each part is a record of its own, read only when a turn uses it. Records are JSON: lists, objects, strings, finite
 * numbers. Times are milliseconds since 1970.
 */
export interface PlayerParts {
  token: string;
  language: Language;
  /** What the player owns, by reward key. */
  bag: Record<string, number>;
  /** When the last energy came back; 0 while the energy is full. */
  energyAt: number;
  /** The calendar day up to which `midnight` hooks have run. */
  day: number;
  /** How often limited things were done today. */
  today: Record<string, number>;
}

export type PlayerState = { uid: number } & PlayerParts;

/** What all players share, in parts like a player's state. */
export interface WorldParts {
  clock: { offset: number };
}

/**
 * Things that grow in number, such as guilds or fight records, by the name of their collection. Features add theirs as
 * they do to `PlayerParts`: with `guild: Guild`, `visit.records("guild").get(id)` returns a `Guild`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: features extend it by declaration merging
export interface Collections {}

/** What is passed to the functions that return initial values. */
export interface Birth {
  /** The player that it is for; 0 for the world. */
  uid: number;
  now: number;
  random: Random;
}

export type Beginnings<Parts> = { [K in keyof Parts]: (birth: Birth) => Parts[K] };

/**
 * Adds the parts and fields that a new or older state lacks, so a part may gain fields at any time. Returns the name of
 * a part that has the wrong type, such as a number in place of an object; null when all are sound.
 */
export function complete<Parts>(state: Parts, beginnings: Beginnings<Parts>, birth: Birth): string | null {
  const parts = state as Record<string, unknown>;
  for (const [key, begin] of Object.entries<(birth: Birth) => unknown>({ ...beginnings })) {
    const begun = begin(birth);
    const kept = parts[key];
    if (begun != null && kept != null && kindOf(begun) !== kindOf(kept)) return key;
    parts[key] = isRecord(begun) && isRecord(kept) ? { ...begun, ...kept } : (kept ?? begun);
  }
  return null;
}

const kindOf = (value: unknown) => (Array.isArray(value) ? "list" : typeof value);

const isRecord = (value: unknown): value is object => value !== null && kindOf(value) === "object";
