/*
 * Imitates a device's file system with a map from path to text, which is saved whole to the page's
 * storage after changes and read back by the next instance. Downloads get their text and delay
 * from a simulated update server.
 */
import { clock, host } from "#engine";
import type { ShellFiles } from "../AppShell.ts";
import { md5 } from "./md5.ts";
import { askUpdateServer, packaged, type UpdatePlan } from "./updateServer.ts";

const key = "standInFiles";
const bytesOf = (text: string) => new TextEncoder().encode(text);

/** The device's files, kept in the page's storage across restarts. The page never loads its scripts from here. */
export class StandInFiles implements ShellFiles {
  readonly writablePath = "device/";
  searchPaths: string[] = JSON.parse(host.storage.getItem("HotUpdateSearchPaths") ?? '["app/"]');
  private texts = new Map<string, string>(JSON.parse(host.storage.getItem(key) ?? "[]"));

  constructor(private plan: UpdatePlan) {}

  readPackaged = (name: string) => (name === "project.manifest" ? JSON.stringify(packaged) : null);
  read = (path: string) => this.texts.get(path) ?? null;
  /**
   * Counts UTF-8 bytes, not characters: "镇" has a size of 3.
   */
  size = (path: string) => (this.texts.has(path) ? bytesOf(this.read(path)!).length : -1);
  hash = async (path: string) => md5(bytesOf(this.read(path) ?? ""));

  write(path: string, text: string) {
    this.texts.set(path, text);
    this.save();
  }

  move(from: string, to: string) {
    this.texts.set(to, this.read(from) ?? "");
    this.remove(from);
  }

  remove(path: string) {
    // The closing slash keeps similar names apart: removing "data" deletes "data" and "data/a",
    // but not "data2/a".
    const folder = path.replace(/\/?$/, "/");
    for (const name of this.texts.keys()) if (name === path || name.startsWith(folder)) this.texts.delete(name);
    this.save();
  }

  async download(address: string, path: string, onProgress: (bytes: number) => void, stop: AbortSignal) {
    const [text, ms] = askUpdateServer(this.plan, address);
    await clock.wait(ms);
    // An abort is noticed only after the wait, but still before anything is written or reported as
    // progress.
    if (text === null || stop.aborted) throw new Error(`Nothing has come from ${address}`);
    onProgress(bytesOf(text).length);
    this.write(path, text);
  }

  private save() {
    host.storage.setItem(key, JSON.stringify([...this.texts]));
  }
}
