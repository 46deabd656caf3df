import { Global } from "#core/data/Global.ts";
import { i18n } from "#core/text/i18n.ts";
import { errorLogNew } from "#core/utils/logs.ts";
import { formatNumExp } from "#core/utils/numbers.ts";
import { clock, type HttpEnding, host, sendRequest } from "#engine";
import type { AppShell, ShellFiles } from "../host/AppShell.ts";
import { type Asset, compareVersion, type Project, readProject, readVersion } from "./manifests.ts";

/** What the player sees of it. */
export interface UpdateScreen {
  status: string;
  /** From 0 to 100. */
  percent: number;
}

const attempts = 3;
/** A server from which nothing has come for so long has given up, in milliseconds. */
const longestSilence = 30_000;

const pause = (ms: number) => new Promise<void>((resolve) => clock.after(ms, resolve));

/**
 * Brings the files of a native build up to date. They are gathered in a folder of their own, and take the place of the
 * old ones when all are there and right; what was gathered before a break is not loaded again. Whatever the update
 * server does, the game starts: with the new files or with the old.
 */
export class HotUpdate {
  private storage: string;
  private temp: string;
  private lastNews = 0;
  private isOver = false;

  constructor(
    private shell: AppShell,
    private files: ShellFiles,
    /** Where the manifests lie, ending in "/". */
    private server: string,
    private screen: UpdateScreen,
  ) {
    this.storage = `${files.writablePath}update_assets/`;
    this.temp = `${files.writablePath}update_assets_temp/`;
  }

  /** Answers whether the game is about to restart. */
  async run(): Promise<boolean> {
    const ours = this.readOurs();
    if (!ours) return false;
    Global.version = ours.version;
    const next = await this.findNext(ours);
    if (!next) return false;
    const changed = Object.entries(next.assets).filter(([path, { md5 }]) => ours.assets[path]?.md5 !== md5);
    if (!changed.length || !(await this.gather(next, changed))) return false;
    this.updateEnd(next, changed);
    return true;
  }

  /** What we have: the last update, unless a newer app has come from the store since. */
  private readOurs(): Project | null {
    const loaded = readProject(this.files.read(`${this.storage}project.manifest`));
    const packaged = readProject(this.files.readPackaged("project.manifest"));
    if (!loaded || !packaged || compareVersion(loaded.version, packaged.version) >= 0) return loaded ?? packaged;
    this.files.remove(this.storage);
    return packaged;
  }

  private async findNext(ours: Project): Promise<Project | null> {
    this.screen.status = i18n.t("ui_set18");
    const version = await this.fetch("version.manifest", readVersion);
    if (!version || compareVersion(ours.version, version) >= 0) return null;
    const next = await this.fetch("project.manifest", readProject);
    return next && compareVersion(ours.version, next.version) < 0 ? next : null;
  }

  private async fetch<T>(name: string, read: (text: string) => T | null): Promise<T | null> {
    for (let attempt = 1; attempt <= attempts; attempt++) {
      const ending = await new Promise<HttpEnding>((resolve) =>
        sendRequest({ method: "GET", address: this.server + name, headers: {}, timeoutMs: 10_000 }, resolve),
      );
      const found = ending.kind === "load" && ending.status === 200 ? read(ending.body) : null;
      if (found) return found;
    }
    this.screen.status = i18n.t("ui_set20");
    return null;
  }

  /** Loads all files at once, and answers whether every one has come. */
  private gather(next: Project, changed: [string, Asset][]): Promise<boolean> {
    const total = changed.reduce((sum, [, { size }]) => sum + size, 0);
    let count = 0;
    this.lastNews = clock.now;
    this.updateProgress(0, total);
    return new Promise((resolve) => {
      const watch = clock.every(1000, () => clock.now - this.lastNews > longestSilence && end(false));
      const end = (isComplete: boolean) => {
        this.isOver = true;
        clock.cancel(watch);
        resolve(isComplete);
      };
      for (const [path, asset] of changed) {
        this.load(`${next.packageUrl}${next.version}/${encodeURI(path)}`, path, asset).then((isThere) => {
          if (this.isOver) return;
          count++;
          this.updateProgress((total / changed.length) * count, total);
          if (!isThere || count === changed.length) end(isThere);
        });
      }
    });
  }

  private async load(address: string, path: string, asset: Asset): Promise<boolean> {
    const place = this.temp + path;
    // An earlier start may have loaded it, or even have put it in its place before it was broken off.
    if ((await this.isRight(place, asset)) || (await this.isRight(this.storage + path, asset))) return true;
    for (let attempt = 1; attempt <= attempts && !this.isOver; attempt++) {
      const news = () => {
        this.lastNews = clock.now;
      };
      const hasCome = await this.files.download(address, place, news).then(
        () => true,
        () => false,
      );
      news();
      if (hasCome && (await this.isRight(place, asset))) return true;
      if (hasCome) this.reportWrong(path, asset);
      await pause(1000 * attempt);
    }
    return false;
  }

  private async isRight(path: string, { size, md5 }: Asset) {
    return this.files.size(path) === size && (await this.files.hash(path)) === md5;
  }

  private reportWrong(path: string, { size }: Asset) {
    const msg = JSON.stringify({ path, size1: this.files.size(this.temp + path), size2: size });
    errorLogNew({ type: "热更新错误", msg });
  }

  private updateProgress(done: number, all: number) {
    this.screen.status = `${i18n.t("ui_set21")}(${getSizeStr(done)}/${getSizeStr(all)})`;
    this.screen.percent = Math.floor((100 * done) / (all || 1));
  }

  /** The manifest goes last: what was broken off before it begins again. */
  private updateEnd(next: Project, changed: [string, Asset][]) {
    const { files, storage, temp } = this;
    for (const [path] of changed) if (files.size(temp + path) >= 0) files.move(temp + path, storage + path);
    files.write(`${storage}project.manifest`, JSON.stringify(next));
    files.remove(temp);
    files.searchPaths = [storage, ...files.searchPaths.filter((path) => path !== storage)];
    host.storage.setItem("HotUpdateSearchPaths", JSON.stringify(files.searchPaths));
    this.shell.restart();
  }
}

export const getSizeStr = (bytes: number) => `${formatNumExp(Math.ceil(bytes / 1024))}K`;
