import type { Random } from "./random.ts";

/**
 * What the server keeps of a player. Each feature adds its part, and says in its `Feature` how it begins:
 *
 *     declare module "./core/state.ts" {
 *       interface PlayerParts {
 *         board: { step: number };
 *       }
 *     }
 *
 * States are kept as JSON: lists, records, texts, finite numbers. Moments are milliseconds since 1970.
 */
export interface PlayerParts {
  token: string;
  language: string;
  /** What the player owns, by reward key. */
  bag: Record<string, number>;
  /** When the last energy came back. */
  energyAt: number;
  /** The calendar day up to which midnights have been held. */
  day: number;
  /** How often limited things were done today. */
  today: Record<string, number>;
}

export type PlayerState = { uid: number } & PlayerParts;

/** What all players share, in parts like a player's state. */
export interface WorldParts {
  clock: { offset: number };
}

/** What a part may need to begin. */
export interface Birth {
  /** The player that it is for; 0 for the world. */
  uid: number;
  now: number;
  random: Random;
}

export type Beginnings<Parts> = { [K in keyof Parts]: (birth: Birth) => Parts[K] };

/**
 * Gives a state the parts, and the parts the fields, that it lacks: it is new, or older than they are. So a part may
 * gain fields at any time. Answers false when a part is not of its kind, such as a number in place of a record.
 */
export function complete<Parts extends object>(state: object, beginnings: Beginnings<Parts>, birth: Birth): boolean {
  const parts = state as Record<string, unknown>;
  for (const [key, begin] of Object.entries<(birth: Birth) => unknown>({ ...beginnings })) {
    const begun = begin(birth);
    const kept = parts[key];
    if (begun != null && kept != null && kindOf(begun) !== kindOf(kept)) return false;
    parts[key] = isRecord(begun) && isRecord(kept) ? { ...begun, ...kept } : (kept ?? begun);
  }
  return true;
}

const kindOf = (value: unknown) => (Array.isArray(value) ? "list" : typeof value);

const isRecord = (value: unknown): value is object => value !== null && kindOf(value) === "object";
