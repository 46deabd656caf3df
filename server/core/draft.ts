import type { Change, Store } from "./store.ts";

/** Records by id. Values are working copies: change them in place, and they are saved or undone with the turn. */
export interface Collection<T> {
  get(id: string | number): T | undefined;
  set(id: string | number, value: T): void;
  delete(id: string | number): void;
  /** Oldest first. Reads no values. */
  keys(): string[];
  /** Reads every record of the collection. */
  values(): T[];
  /** All values as they were before this turn, oldest first. It is quick, as they are shared: do not change them. */
  shared(): readonly Readonly<T>[];
}

interface Copy {
  stored: string | undefined;
  value: unknown;
}

/** The working copies of one turn. A record is read when first used, and written only if it has changed. */
export class Draft {
  private copies = new Map<string, Map<string, Copy>>();
  private snapshots = new Map<string, ReadonlyMap<string, string>>();

  constructor(private store: Store) {}

  collection<T>(kind: string): Collection<T> {
    const get = (id: string | number) => this.copy(kind, String(id)).value as T | undefined;
    const set = (id: string | number, value: T | undefined) => void (this.copy(kind, String(id)).value = value);
    const keys = () => this.ids(kind);
    const values = () => keys().map((id) => get(id) as T);
    const shared = () => [...this.store.shared(kind).values()] as T[];
    return { get, set, delete: (id) => set(id, undefined), keys, values, shared };
  }

  /** An object with one property for each of these records. Read after the turn, it still shows that turn's state. */
  parts<Parts>(kind: string, names: readonly string[]): Parts {
    this.snapshots.set(kind, this.store.snapshot(kind));
    const { get, set } = this.collection(kind);
    const parts = {};
    for (const name of names) {
      Object.defineProperty(parts, name, { enumerable: true, get: () => get(name), set: (value) => set(name, value) });
    }
    return parts as Parts;
  }

  commit() {
    const changes: Change[] = [];
    for (const [kind, copies] of this.copies) {
      for (const [id, { stored, value }] of copies) {
        const json = JSON.stringify(value);
        if (json !== stored) changes.push({ kind, id, json });
      }
    }
    this.store.write(changes);
  }

  private ids(kind: string): string[] {
    const ids = new Set(this.store.ids(kind));
    for (const [id, { value }] of this.copies.get(kind) ?? []) {
      if (value === undefined) ids.delete(id);
      else ids.add(id);
    }
    return [...ids];
  }

  private copy(kind: string, id: string): Copy {
    const copies = this.copies.get(kind) ?? new Map<string, Copy>();
    this.copies.set(kind, copies);
    const copy = copies.get(id) ?? this.load(kind, id);
    copies.set(id, copy);
    return copy;
  }

  private load(kind: string, id: string): Copy {
    const snapshot = this.snapshots.get(kind);
    const stored = snapshot ? snapshot.get(id) : this.store.read(kind, id);
    return { stored, value: stored === undefined ? undefined : this.store.parse({ kind, id, json: stored }) };
  }
}
