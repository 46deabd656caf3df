import { sumBy } from "./numbers.ts";

/** A seeded random generator: the same seed gives the same game, so tests are repeatable. */
export class Random {
  constructor(private seed: number) {}

  /** From 0 (included) to 1 (excluded). */
  next(): number {
    this.seed = (this.seed + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.seed ^ (this.seed >>> 15), this.seed | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  /** A whole number, both ends included. */
  whole(from: number, to: number): number {
    return from + Math.floor(this.next() * (to - from + 1));
  }

  chance(share: number): boolean {
    return this.next() < share;
  }

  pick<T>(list: readonly T[]): T {
    const found = list[this.whole(0, list.length - 1)];
    if (found === undefined) throw new Error("Nothing to pick from");
    return found;
  }

  /** A weighted pick. */
  pickBy<T>(list: readonly T[], weight: (entry: T) => number): T {
    let left = this.next() * sumBy(list, weight);
    return list.find((entry) => (left -= weight(entry)) < 0) ?? this.pick(list);
  }

  shuffle<T>(list: readonly T[]): T[] {
    return list
      .map((entry) => ({ entry, order: this.next() }))
      .sort((a, b) => a.order - b.order)
      .map(({ entry }) => entry);
  }
}
