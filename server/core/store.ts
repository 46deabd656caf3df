import { mkdirSync } from "node:fs";
import { join } from "node:path";
import Database from "libsql";

/** Says in one sentence why the database cannot be used, and what to do. */
export class StoreFault extends Error {}

/** Names the damaged file, and the record if only one is unreadable. */
export class DamagedDatabase extends StoreFault {
  constructor(file: string, record?: string) {
    super(
      `${record ? `The record "${record}" in ` : ""}${file} is damaged; repair it, or move its folder away to begin anew.`,
    );
  }
}

/** A record to write; without `json` it is deleted. */
export interface Change {
  kind: string;
  id: string;
  json: string | undefined;
}

// In WAL mode a commit need not wait for the disk: a power cut may lose the last turns, but never half of one. The
// version is written at every start, so that a read-only file is noticed before anybody plays.
const setup = `
  PRAGMA journal_mode = WAL;
  PRAGMA synchronous = NORMAL;
  PRAGMA user_version = 1;
  CREATE TABLE IF NOT EXISTS records (kind TEXT NOT NULL, id TEXT NOT NULL, json TEXT NOT NULL, UNIQUE (kind, id));`;

// Text is read as bytes: the driver ends the process over a damaged one that is no UTF-8.
const queries = {
  read: "SELECT CAST(json AS BLOB) FROM records WHERE kind = ? AND id = ?",
  all: "SELECT CAST(id AS BLOB), CAST(json AS BLOB) FROM records WHERE kind = ? ORDER BY rowid",
  ids: "SELECT CAST(id AS BLOB) FROM records WHERE kind = ? ORDER BY rowid",
  write: "INSERT INTO records VALUES (?, ?, ?) ON CONFLICT (kind, id) DO UPDATE SET json = excluded.json",
  delete: "DELETE FROM records WHERE kind = ? AND id = ?",
};

const decoder = new TextDecoder("utf-8", { fatal: true });

function open(file: string, options?: Database.Options) {
  try {
    return new Database(file, options);
  } catch (cause) {
    throw new StoreFault(`${file} cannot be opened; check that its folder is writable.`, { cause });
  }
}

/** By the database's primary error code. */
const faults: Record<number, (file: string) => StoreFault> = {
  8: (file) => new StoreFault(`${file} is read-only; make it and its folder writable.`),
  10: (file) => new StoreFault(`${file} cannot be read or written; check its disk.`),
  11: (file) => new DamagedDatabase(file),
  13: (file) => new StoreFault(`${file} cannot grow, as its disk is full; free some space.`),
  26: (file) => new DamagedDatabase(file),
};

/** An error that is no `StoreFault` is the program's own. */
function explained(error: unknown, file: string): unknown {
  const { rawCode = 0 } = error as { rawCode?: number };
  return faults[rawCode & 0xff]?.(file) ?? error;
}

/**
 * Keeps other servers off a folder until it is closed or the process ends. Two of them would overwrite each other's
 * records, since each remembers what it has read. A server that is being restarted may take a moment to end.
 */
export function lockFolder(folder: string, patience = 3000) {
  mkdirSync(folder, { recursive: true });
  const file = join(folder, "lock.db");
  const lock = open(file, { timeout: patience });
  try {
    lock.exec("BEGIN EXCLUSIVE");
  } catch (error) {
    const isHeld = (error as NodeJS.ErrnoException).code === "SQLITE_BUSY";
    throw isHeld
      ? new StoreFault(`Another server uses the folder "${folder}"; stop it, or set DATA to another.`)
      : explained(error, file);
  }
  return lock;
}

/** JSON records by kind and id, in an SQLite database. */
export class Store {
  readonly file: string;
  private database: Database.Database;
  private statements = new Map<keyof typeof queries, Database.Statement>();
  private snapshots = new Map<string, ReadonlyMap<string, string>>();
  private parsed = new Map<string, Map<string, unknown>>();

  /** Without a folder the database is kept in memory. */
  constructor(folder?: string) {
    if (folder) mkdirSync(folder, { recursive: true });
    this.file = folder ? join(folder, "game.db") : ":memory:";
    this.database = open(this.file);
    this.guard(() => this.database.exec(setup));
  }

  read(kind: string, id: string): string | undefined {
    const row = this.guard(() => this.statement("read").raw().get(kind, id)) as [json: unknown] | undefined;
    return row && this.decode(row[0], `${kind}/${id}`);
  }

  /**
   * The JSON of all records of a small kind, by id, oldest first. It is cached, and later writes leave the returned map
   * as it is.
   */
  snapshot(kind: string): ReadonlyMap<string, string> {
    const snapshot = this.snapshots.get(kind) ?? new Map(this.rows(kind));
    this.snapshots.set(kind, snapshot);
    return snapshot;
  }

  /** The values of all records of a kind, by id, oldest first. They are parsed once, and later writes show in the map. */
  shared(kind: string): ReadonlyMap<string, unknown> {
    const parse = ([id, json]: [string, string]) => [id, this.parse({ kind, id, json })] as const;
    const values = this.parsed.get(kind) ?? new Map(this.rows(kind).map(parse));
    this.parsed.set(kind, values);
    return values;
  }

  parse({ kind, id, json }: Required<Change>): unknown {
    try {
      return JSON.parse(json ?? "");
    } catch {
      throw new DamagedDatabase(this.file, `${kind}/${id}`);
    }
  }

  /** Oldest first. */
  ids(kind: string): string[] {
    return this.guard(() => this.statement("ids").pluck().all(kind)).map((id) => this.decode(id));
  }

  /** Writes all changes in one transaction, or none of them. */
  write(changes: readonly Change[]) {
    if (!changes.length) return;
    this.guard(() => {
      this.database.exec("BEGIN");
      try {
        for (const { kind, id, json } of changes) {
          if (json === undefined) this.statement("delete").run(kind, id);
          else this.statement("write").run(kind, id, json);
        }
        this.database.exec("COMMIT");
      } finally {
        // Some errors, such as a full disk, have rolled back already.
        if (this.database.inTransaction) this.database.exec("ROLLBACK");
      }
    });
    for (const change of changes) this.updateCaches(change);
  }

  close() {
    this.statements.clear();
    try {
      // Until then the latest turns are in the log beside the file, and a copy of the file alone would lack them.
      this.guard(() => this.database.exec("PRAGMA wal_checkpoint(TRUNCATE)"));
    } finally {
      this.database.close();
    }
  }

  private rows(kind: string) {
    const rows = this.guard(() => this.statement("all").raw().all(kind)) as [id: unknown, json: unknown][];
    return rows.map(([bytes, json]): [id: string, json: string] => {
      const id = this.decode(bytes);
      return [id, this.decode(json, `${kind}/${id}`)];
    });
  }

  private decode(bytes: unknown, record?: string): string {
    try {
      return decoder.decode(bytes as Uint8Array);
    } catch {
      throw new DamagedDatabase(this.file, record);
    }
  }

  private updateCaches({ kind, id, json }: Change) {
    if (json === undefined) this.parsed.get(kind)?.delete(id);
    else if (this.parsed.has(kind)) this.parsed.get(kind)?.set(id, JSON.parse(json));
    if (!this.snapshots.has(kind)) return;
    const next = new Map(this.snapshots.get(kind));
    if (json === undefined) next.delete(id);
    else next.set(id, json);
    this.snapshots.set(kind, next);
  }

  private statement(name: keyof typeof queries) {
    const statement = this.statements.get(name) ?? this.database.prepare(queries[name]);
    this.statements.set(name, statement);
    return statement;
  }

  private guard<T>(query: () => T): T {
    // The driver aborts the whole process when a closed database is used.
    if (!this.database.open) throw new Error(`${this.file} is closed.`);
    try {
      return query();
    } catch (error) {
      throw explained(error, this.file);
    }
  }
}
