import { clock, Signal } from "#engine";
import type { Path } from "./wire.ts";

export interface Arrival {
  /** Counts up with every reply and with news: the higher, the newer. */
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

/** The order of the latest reply or news. */
export const lastArrival = () => latest;

const arrivals = new WeakMap<object, Arrival>();
let latest = 0;
let lastNews = 0;

/** A push has told that something has changed, but has not brought it: whatever came earlier may be out of date. */
export const news = new Signal();
news.on(() => (lastNews = ++latest));

/**
 * Stamps a reply and every object in it. The request queue calls this before any callback sees the reply. Of a read it
 * gives what was `latest` when that left: news that has come meanwhile is newer than the reply.
 */
export function stampArrival(reply: unknown, ageSeconds = 0, source?: Source, asked = latest) {
  const arrival = { order: lastNews > asked ? asked : ++latest, at: clock.now - 1000 * ageSeconds };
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

/** Lets an older reply count as read anew if a newer one is like it, after the seconds in between. */
export function renewArrival(
  old: object,
  reply: object,
  isLike: (old: object, reply: object, seconds: number) => boolean,
): boolean {
  const [before, now] = [arrivals.get(old), arrivals.get(reply)];
  if (!before || !now || !isLike(old, reply, (now.at - before.at) / 1000)) return false;
  arrivals.set(old, { ...before, order: now.order });
  return true;
}

/** A shallow copy of a reply without some fields, which keeps the reply's stamp. */
export function copyWithout<T extends object>(reply: T, fields: string[]): Partial<T> {
  const copy = Object.fromEntries(Object.entries(reply).filter(([field]) => !fields.includes(field))) as Partial<T>;
  const arrival = arrivals.get(reply);
  if (arrival) arrivals.set(copy, arrival);
  return copy;
}
