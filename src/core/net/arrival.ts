import { clock } from "#engine";
import type { Path } from "./wire.ts";

export interface Arrival {
  /** Counts up with every reply: the higher, the newer. */
  order: number;
  /** `clock.now` when the reply came. */
  at: number;
  /** For a whole reply: the plain read that brought it, which may be repeated. */
  source?: Source;
}

export interface Source {
  path: Path;
  params: object;
}

/** The order of the latest reply. */
export const lastArrival = () => replies;

const arrivals = new WeakMap<object, Arrival>();
let replies = 0;

/** Stamps a reply and every object in it. The request queue calls this before any callback sees the reply. */
export function stampArrival(reply: unknown, ageSeconds = 0, source?: Source) {
  const arrival = { order: ++replies, at: clock.now - 1000 * ageSeconds };
  const stamp = (value: unknown) => {
    if (typeof value !== "object" || value === null) return;
    arrivals.set(value, arrival);
    for (const child of Object.values(value)) stamp(child);
  };
  stamp(reply);
  if (source && typeof reply === "object" && reply) arrivals.set(reply, { ...arrival, source });
}

/** When a reply, or an object in it, arrived. Copies and objects that the client made have no stamp. */
export const arrivalOf = (reply: object | null | undefined) => (reply ? arrivals.get(reply) : undefined);

/** A shallow copy of a reply without some fields, which keeps the reply's stamp. */
export function copyWithout<T extends object>(reply: T, fields: string[]): Partial<T> {
  const copy = Object.fromEntries(Object.entries(reply).filter(([field]) => !fields.includes(field))) as Partial<T>;
  const arrival = arrivals.get(reply);
  if (arrival) arrivals.set(copy, arrival);
  return copy;
}
