import { mkdirSync } from "node:fs";
import { join } from "node:path";
import Database from "libsql";

/** Names the damaged file, and the record if only one is unreadable. */
export class DamagedDatabase extends Error {
  constructor(file: string, record?: string) {
    super(
      `${record ? `The record "${record}" in ` : ""}${file} is damaged; repair the file or move it away to begin anew.`,
    );
  }
}

/** A record to write; without `json` it is deleted. */
export interface Change {
  kind: string;
  id: string;
  json: string | undefined;
}

// In WAL mode a commit need not wait for the disk: a power cut may lose the last turns, but never half of one.
const setup = `
  PRAGMA journal_mode = WAL;
  PRAGMA synchronous = NORMAL;
  CREATE TABLE IF NOT EXISTS records (kind TEXT NOT NULL, id TEXT NOT NULL, json TEXT NOT NULL, UNIQUE (kind, id));`;

const queries = {
  read: "SELECT json FROM records WHERE kind = ? AND id = ?",
  all: "SELECT id, json FROM records WHERE kind = ?",
  ids: "SELECT id FROM records WHERE kind = ? ORDER BY rowid",
  write: "INSERT INTO records VALUES (?, ?, ?) ON CONFLICT (kind, id) DO UPDATE SET json = excluded.json",
  delete: "DELETE FROM records WHERE kind = ? AND id = ?",
};

function open(file: string) {
  try {
    return new Database(file);
  } catch (cause) {
    throw new Error(`${file} cannot be opened; check that its folder is writable.`, { cause });
  }
}

/** JSON records by kind and id, in an SQLite database. */
export class Store {
  readonly file: string;
  private database: Database.Database;
  private statements = new Map<keyof typeof queries, Database.Statement>();
  private snapshots = new Map<string, ReadonlyMap<string, string>>();

  /** Without a folder the database is kept in memory. */
  constructor(folder?: string) {
    if (folder) mkdirSync(folder, { recursive: true });
    this.file = folder ? join(folder, "game.db") : ":memory:";
    this.database = open(this.file);
    this.guard(() => this.database.exec(setup));
  }

  read(kind: string, id: string): string | undefined {
    const row = this.guard(() => this.statement("read").get(kind, id));
    return (row as { json: string } | undefined)?.json;
  }

  /** The JSON of all records of a small kind, by id. It is cached, and later writes leave the returned map as it is. */
  snapshot(kind: string): ReadonlyMap<string, string> {
    const rows = () => this.statement("all").raw().all(kind) as [id: string, json: string][];
    const snapshot = this.snapshots.get(kind) ?? new Map(this.guard(rows));
    this.snapshots.set(kind, snapshot);
    return snapshot;
  }

  /** Oldest first. */
  ids(kind: string): string[] {
    return this.guard(() => this.statement("ids").pluck().all(kind) as string[]);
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
    for (const change of changes) this.updateSnapshot(change);
  }

  close() {
    this.statements.clear();
    this.database.close();
  }

  private updateSnapshot({ kind, id, json }: Change) {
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
      const { code = "" } = error as NodeJS.ErrnoException;
      throw /^SQLITE_(CORRUPT|NOTADB)/.test(code) ? new DamagedDatabase(this.file) : error;
    }
  }
}
