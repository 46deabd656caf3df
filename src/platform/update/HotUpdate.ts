import { errorLogNew } from "#core/net/logs.ts";
import { Global } from "#core/state/Global.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNumExp } from "#core/utils/numbers.ts";
import { clock, faults, host } from "#engine";
import type { AppShell, ShellFiles } from "../host/AppShell.ts";
import { type Asset, compareVersion, type Project, readProject, readVersion } from "./manifests.ts";

/** The update's progress display. */
export interface UpdateScreen {
  status: string;
  /** From 0 to 100. */
  percent: number;
}

const attempts = 3;
/** The update is abandoned after this many milliseconds without data. */
const longestSilence = 30_000;
/** How long a manifest may take, in milliseconds. */
const manifestTime = 9000;

/**
 * Updates the files of a native build. They are downloaded into a staging folder, and replace the old ones once all are
 * verified; an interrupted update resumes. Whatever the update server does, the game starts: with the new files or the
 * old.
 */
export class HotUpdate {
  private storage: string;
  private temp: string;
  private lastNews = 0;
  private isOver = false;
  private downloads = new Set<AbortController>();

  constructor(
    private shell: AppShell,
    private files: ShellFiles,
    /** The manifests' base URL, ending in "/". */
    private server: string,
    private screen: UpdateScreen,
  ) {
    this.storage = `${files.writablePath}update_assets/`;
    this.temp = `${files.writablePath}update_assets_temp/`;
  }

  /**
   * Deletes the downloads that a store update has made obsolete. Returns whether there were any: the running game was
   * then loaded from them, and restarts.
   */
  dropOutdated(): boolean {
    const { loaded, packaged } = this;
    if (!loaded || !packaged || compareVersion(loaded.version, packaged.version) >= 0) return false;
    this.files.remove(this.storage);
    if (this.loaded) return false;
    this.shell.restart();
    return true;
  }

  /** Returns whether the game is about to restart. */
  async run(): Promise<boolean> {
    const ours = this.loaded ?? this.packaged;
    if (!ours) return false;
    Global.version = ours.version;
    const next = await this.findNext(ours);
    if (!next) return false;
    const changed = Object.entries(next.assets).filter(([path, { md5 }]) => ours.assets[path]?.md5 !== md5);
    if (!changed.length || !(await this.gather(next, changed))) return false;
    this.updateEnd(ours, next, changed);
    return true;
  }

  private get loaded() {
    return readProject(this.files.read(`${this.storage}project.manifest`));
  }

  private get packaged() {
    return readProject(this.files.readPackaged("project.manifest"));
  }

  private async findNext(ours: Project): Promise<Project | null> {
    const version = await this.fetch("version", readVersion);
    if (!version || compareVersion(ours.version, version) >= 0) return null;
    const next = await this.fetch("project", readProject);
    return next && compareVersion(ours.version, next.version) < 0 ? next : null;
  }

  private async fetch<T>(name: string, read: (text: string | null) => T | null): Promise<T | null> {
    const place = `${this.temp}${name}R.manifest`;
    for (let attempt = 1; attempt <= attempts; attempt++) {
      this.screen.status = i18n.t("ui_set18");
      const timeout = clock.after(manifestTime, () => this.stopDownloads());
      const hasCome = await this.download(`${this.server}${name}.manifest`, place);
      clock.cancel(timeout);
      const found = hasCome ? read(this.files.read(place)) : null;
      this.files.remove(place);
      if (found) return found;
    }
    this.screen.status = i18n.t("ui_set20");
    return null;
  }

  /** Downloads all files in parallel; returns whether all have arrived. */
  private gather(next: Project, changed: [string, Asset][]): Promise<boolean> {
    const total = changed.reduce((sum, [, { size }]) => sum + size, 0);
    let count = 0;
    const show = () => this.updateProgress((total * count) / changed.length, total);
    this.lastNews = clock.now;
    show();
    return new Promise((resolve) => {
      // Without this, the screen would mistake a large file for a stuck start.
      const watch = clock.every(1000, () => (clock.now - this.lastNews > longestSilence ? end(false) : show()));
      const end = (isComplete: boolean) => {
        this.isOver = true;
        clock.cancel(watch);
        this.stopDownloads();
        if (!isComplete) Object.assign(this.screen, { status: i18n.t("ui_set18"), percent: 0 });
        resolve(isComplete);
      };
      for (const [path, asset] of changed) {
        this.load(`${next.packageUrl}${next.version}/${encodeURI(path)}`, path, asset)
          .catch((error) => faults.report(error))
          .then((isThere) => {
            if (this.isOver) return;
            count++;
            show();
            if (!isThere || count === changed.length) end(isThere === true);
          });
      }
    });
  }

  private async load(address: string, path: string, asset: Asset): Promise<boolean> {
    const place = this.temp + path;
    // An interrupted update may have downloaded or even installed it already.
    if (await this.isRight(place, asset)) return true;
    this.files.remove(place);
    if (await this.isRight(this.storage + path, asset)) return true;
    for (let attempt = 1; attempt <= attempts && !this.isOver; attempt++) {
      const hasCome = await this.download(address, place, asset.size);
      if (hasCome && (await this.isRight(place, asset))) return true;
      if (hasCome) this.reportWrong(path, asset);
      await clock.wait(1000 * attempt);
    }
    return false;
  }

  /** Returns whether the file has arrived. A download that exceeds its size is aborted: it might never end. */
  private download(address: string, place: string, size = Infinity): Promise<boolean> {
    const task = new AbortController();
    const onProgress = (bytes: number) => {
      this.lastNews = clock.now;
      if (bytes > size) task.abort();
    };
    this.downloads.add(task);
    return new Promise((resolve) => {
      const end = (hasCome: boolean) => {
        this.lastNews = clock.now;
        this.downloads.delete(task);
        resolve(hasCome);
      };
      task.signal.onabort = () => end(false);
      this.files.download(address, place, onProgress, task.signal).then(
        () => end(true),
        () => end(false),
      );
    });
  }

  private stopDownloads() {
    for (const task of this.downloads) task.abort();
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

  /** The manifest is written last, so an interrupted update is repeated. */
  private updateEnd(ours: Project, next: Project, changed: [string, Asset][]) {
    const { files, storage, temp } = this;
    for (const [path] of changed) if (files.size(temp + path) >= 0) files.move(temp + path, storage + path);
    // Names change with the content: the old files would pile up.
    for (const path of Object.keys(ours.assets)) if (!next.assets[path]) files.remove(storage + path);
    files.remove(temp);
    files.searchPaths = [storage, ...files.searchPaths.filter((path) => path !== storage)];
    host.storage.setItem("HotUpdateSearchPaths", JSON.stringify(files.searchPaths));
    files.write(`${storage}project.manifest`, JSON.stringify(next));
    this.shell.restart();
  }
}

const getSizeStr = (bytes: number) => `${formatNumExp(Math.ceil(bytes / 1024))}K`;
