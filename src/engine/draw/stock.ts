import { track } from "../host/host.ts";
import { clock } from "../time/clock.ts";

interface Entry<T> {
  loading: Promise<T>;
  thing?: T;
  uses: number;
  /** When it was last released, or loaded. */
  idleSince: number;
  /** Never freed. */
  kept?: boolean;
}

/** How long an unused asset stays at least, in milliseconds: the player often opens again what they have just closed. */
const shortestDelay = 60_000;
const sweepEvery = 15_000;

/**
 * A reference-counted cache of assets: picture sheets, skeletons, sounds. Each is loaded once and freed some time after
 * its last release, so that one needed again soon is not reloaded.
 */
export class Stock<T> {
  /** How long an asset stays after its last release, in milliseconds. */
  static delay = 600_000;
  /** Whether the device may soon run out of memory: then what has been unused longest goes earlier. */
  static isShort = () => false;
  private static all: Stock<never>[] = [];
  private entries = new Map<string, Entry<T>>();

  constructor(
    private loader: (key: string) => Promise<T>,
    private free: (thing: T, key: string) => void,
  ) {
    Stock.all.push(this as unknown as Stock<never>);
  }

  /** Sets the delay and starts freeing unused assets; those loaded so far are never freed. */
  static start(delay: number) {
    Stock.delay = delay;
    for (const stock of Stock.all) for (const entry of stock.entries.values()) entry.kept = true;
    return clock.every(Math.min(delay / 2, sweepEvery), () => Stock.sweep());
  }

  private static sweep() {
    const unused = Stock.all.flatMap((stock) => stock.unused()).sort((one, other) => one.since - other.since);
    for (const { since, free } of unused) {
      const delay = Stock.isShort() ? Math.min(Stock.delay, shortestDelay) : Stock.delay;
      if (clock.now - since < delay) return;
      free();
    }
  }

  /** The asset if it is in memory. */
  get(key: string): T | undefined {
    return this.entries.get(key)?.thing;
  }

  /** Preloads an asset without holding a reference. */
  load(key: string): Promise<T> {
    return this.entry(key).loading;
  }

  /** Loads an asset and holds a reference until `drop`. A failed load releases its references itself. */
  take(key: string): Promise<T> {
    const entry = this.entry(key);
    entry.uses++;
    return entry.loading;
  }

  drop(key: string) {
    const entry = this.entries.get(key);
    if (!entry?.uses) return;
    entry.uses--;
    entry.idleSince = clock.now;
  }

  private entry(key: string): Entry<T> {
    const known = this.entries.get(key);
    if (known) return known;
    const entry: Entry<T> = { loading: track(this.loader(key)), uses: 0, idleSince: clock.now };
    this.entries.set(key, entry);
    entry.loading.then(
      (thing) => {
        entry.thing = thing;
        entry.idleSince = clock.now;
      },
      () => this.entries.delete(key),
    );
    return entry;
  }

  private unused() {
    return [...this.entries].flatMap(([key, { thing, uses, idleSince, kept }]) => {
      if (kept || uses || thing === undefined) return [];
      const free = () => {
        this.entries.delete(key);
        this.free(thing, key);
      };
      return { since: idleSince, free };
    });
  }
}
