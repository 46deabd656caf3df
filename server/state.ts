import { mkdirSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { join } from "node:path";

/**
 * What the server keeps of a player. Each feature adds its part and says how it begins:
 *
 *     declare module "./state.ts" {
 *       interface PlayerState { board: BoardState }
 *     }
 *     beginWith("board", () => ({ step: 0 }));
 */
export interface PlayerState {
  uid: number;
  token: string;
  name: string;
}

type Part = Exclude<keyof PlayerState, "uid" | "token" | "name">;

const beginnings = new Map<string, (player: PlayerState) => unknown>();

export function beginWith<K extends Part>(key: K, make: (player: PlayerState) => PlayerState[K]) {
  beginnings.set(key, make);
}

/** Keeps every player in a file of their own. A file that cannot be read stays as it is and stops the server. */
export class PlayerStore {
  private players = new Map<number, PlayerState>();

  constructor(private folder: string) {
    mkdirSync(folder, { recursive: true });
  }

  get(uid: number): PlayerState | null {
    const known = this.players.get(uid);
    if (known) return known;
    const player = this.read(uid);
    if (player) this.admit(player);
    return player;
  }

  create(uid: number, token: string, name: string): PlayerState {
    const player = { uid, token, name } as PlayerState;
    this.admit(player);
    this.save(player);
    return player;
  }

  /** Written aside and moved into place, so that a crash leaves the last whole state. */
  save(player: PlayerState) {
    const file = this.file(player.uid);
    writeFileSync(`${file}.new`, JSON.stringify(player));
    renameSync(`${file}.new`, file);
  }

  private admit(player: PlayerState) {
    for (const [key, make] of beginnings) (player as unknown as Record<string, unknown>)[key] ??= make(player);
    this.players.set(player.uid, player);
  }

  private read(uid: number): PlayerState | null {
    const file = this.file(uid);
    let text: string;
    try {
      text = readFileSync(file, "utf8");
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === "ENOENT") return null;
      throw error;
    }
    try {
      return JSON.parse(text);
    } catch {
      throw new Error(`${file} is damaged. Repair it, or move it away to let this player begin anew.`);
    }
  }

  private file(uid: number) {
    return join(this.folder, `${uid}.json`);
  }
}
