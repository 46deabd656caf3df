import { mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";

/** Tells the developer which file to look at. */
export class DamagedFile extends Error {
  constructor(file: string) {
    super(`${file} is damaged. Repair it, or move it away to begin anew.`);
  }
}

/**
 * Keeps records as JSON, each in a file of its own. Readers get copies: a record changes only by being written, and
 * holds after a restart what it held before.
 */
export class Store<T extends object> {
  private texts = new Map<string, string>();

  /**
   * `complete` gives a record what it lacks, since it may be new or written by an older version, and answers whether
   * the rest makes sense.
   */
  constructor(
    private folder: string,
    private complete: (record: T, name: string) => boolean,
  ) {
    mkdirSync(folder, { recursive: true });
  }

  read(name: string): T | null {
    const text = this.texts.get(name);
    if (text !== undefined) return JSON.parse(text);
    const record = this.load(name);
    return record && this.add(name, record);
  }

  add(name: string, record: T): T {
    if (!this.complete(record, name)) throw new DamagedFile(this.file(name));
    this.prepare(name, record)();
    return record;
  }

  /**
   * Writes a record aside; the answer moves it into place. So a crash leaves the last whole record, and when there is
   * no room for one of several records, none of them has changed.
   */
  prepare(name: string, record: T): () => void {
    const text = JSON.stringify(record);
    if (text === this.texts.get(name)) return () => {};
    const file = this.file(name);
    writeFileSync(`${file}.new`, text);
    return () => {
      renameSync(`${file}.new`, file);
      this.texts.set(name, text);
    };
  }

  remove(name: string) {
    rmSync(this.file(name), { force: true });
    this.texts.delete(name);
  }

  private load(name: string): T | null {
    const file = this.file(name);
    let text: string;
    try {
      text = readFileSync(file, "utf8");
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === "ENOENT") return null;
      throw error;
    }
    const record = parse(text);
    if (typeof record === "object" && record && !Array.isArray(record)) return record as T;
    throw new DamagedFile(file);
  }

  private file(name: string) {
    return join(this.folder, `${name}.json`);
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
