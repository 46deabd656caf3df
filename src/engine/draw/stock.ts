import { track } from "../host/host.ts";
import { clock } from "../time/clock.ts";

interface Entry<T> {
  loading: Promise<T>;
  thing?: T;
  uses: number;
  /** When the last use ended, or the loading. */
  idleSince: number;
  /** Stays for the whole run. */
  kept?: boolean;
}

/**
 * Loaded things that their users share: picture sheets, skeletons, sounds. Each is loaded once, counted while it is in
 * use, and freed some time after its last use, so that what is needed again soon is not loaded again.
 */
export class Stock<T> {
  /** How long a thing stays after its last use, in milliseconds. */
  static delay = 600_000;
  private static all: Stock<never>[] = [];
  private entries = new Map<string, Entry<T>>();

  constructor(
    private loader: (key: string) => Promise<T>,
    private free: (thing: T, key: string) => void,
  ) {
    Stock.all.push(this as unknown as Stock<never>);
  }

  /** Sets the delay and starts to free what lies idle; everything loaded until now stays for the whole run. */
  static start(delay: number) {
    Stock.delay = delay;
    for (const stock of Stock.all) for (const entry of stock.entries.values()) entry.kept = true;
    return clock.every(delay / 2, () => {
      for (const stock of Stock.all) stock.sweep();
    });
  }

  /** The thing if it is in memory. */
  get(key: string): T | undefined {
    return this.entries.get(key)?.thing;
  }

  /** Loads a thing without using it yet. */
  load(key: string): Promise<T> {
    return this.entry(key).loading;
  }

  /** Loads a thing for use, until `drop`. A loading that fails ends its uses by itself. */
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

  private sweep() {
    for (const [key, { thing, uses, idleSince, kept }] of this.entries) {
      if (kept || uses || thing === undefined || clock.now - idleSince < Stock.delay) continue;
      this.entries.delete(key);
      this.free(thing, key);
    }
  }
}
