/** What an advert service tells about its rewarded videos; the first argument is always the placement. */
export interface MediationListener {
  onRewardedVideoAdLoaded(placement: string): void;
  onRewardedVideoAdFailed(placement: string, error: string): void;
  onRewardedVideoAdPlayStart(placement: string): void;
  onRewardedVideoAdPlayEnd(placement: string): void;
  onRewardedVideoAdPlayFailed(placement: string, error: string): void;
  onRewardedVideoAdPlayClicked(placement: string): void;
  /** The player has seen enough. */
  onReward(placement: string): void;
  onRewardedVideoAdClosed(placement: string): void;
}

/** The service that fetches adverts from many sellers, for shells that have none of their own. */
export interface Mediation {
  start(appId: string, appKey: string, listener: MediationListener): void;
  isReady(placement: string): boolean;
  isLoading(placement: string): boolean;
  load(placement: string, viewer?: { userId: string; userData: string }): void;
  show(placement: string): void;
}

/** Files of the device. Paths are those of the shell; folders are made as they are needed. */
export interface ShellFiles {
  /** The folder for our data, ending in "/". */
  readonly writablePath: string;
  /** Where the game's files are looked for, the first place first. A start takes them from "HotUpdateSearchPaths". */
  searchPaths: string[];
  /** A file that came with the app, whatever has been loaded since; null without it. */
  readPackaged(name: string): string | null;
  read(path: string): string | null;
  /** The file is never there in part. */
  write(path: string, text: string): void;
  /** In bytes; -1 without the file. */
  size(path: string): number;
  /** The MD5 of a file, in lower-case hexadecimal digits. */
  hash(path: string): Promise<string>;
  /** Takes the place of a file that is there already. */
  move(from: string, to: string): void;
  /** A file, or a folder with all that is in it. */
  remove(path: string): void;
  /** Fails when the file does not arrive whole, or is stopped. `onProgress` is told how many bytes have come in all. */
  download(address: string, path: string, onProgress: (bytes: number) => void, stop: AbortSignal): Promise<void>;
}

/**
 * The app around a native build. It puts an object of this kind on the page as `appShell` before it loads the game, and
 * answers by calling `NativeToJs`, `GoogleToJs` and `TolvoManageToJs` there.
 */
export interface AppShell {
  readonly system: "Android" | "iOS";
  /** The version that the store knows. */
  readonly version: string;
  /** By which some devices are updated before all others. */
  readonly device: string;
  /** Calls a static method of a class. Android needs its signature too; a class that is not there does nothing. */
  call(className: string, method: string, signature: string, args: string[]): string | boolean | undefined;
  readonly mediation?: Mediation;
  /** Shells that cannot take newer files have none. */
  readonly files?: ShellFiles;
  /** Loads the game anew. */
  restart(): void;
}
