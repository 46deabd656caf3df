/** The mediation service's callbacks for rewarded videos; the first argument is always the placement. */
export interface MediationListener {
  onRewardedVideoAdLoaded(placement: string): void;
  onRewardedVideoAdFailed(placement: string, error: string): void;
  onRewardedVideoAdPlayStart(placement: string): void;
  onRewardedVideoAdPlayEnd(placement: string): void;
  onRewardedVideoAdPlayFailed(placement: string, error: string): void;
  onRewardedVideoAdPlayClicked(placement: string): void;
  /** The player has watched long enough for the reward. */
  onReward(placement: string): void;
  onRewardedVideoAdClosed(placement: string): void;
}

/** The advert mediation service, for shells without adverts of their own. */
export interface Mediation {
  start(appId: string, appKey: string, listener: MediationListener): void;
  isReady(placement: string): boolean;
  isLoading(placement: string): boolean;
  load(placement: string, viewer?: { userId: string; userData: string }): void;
  show(placement: string): void;
}

/** The device's file system. Paths are the shell's; folders are created as needed. */
export interface ShellFiles {
  /** The folder for our data, ending in "/". */
  readonly writablePath: string;
  /** The folders searched for the game's files, in order. At the start they are read from "HotUpdateSearchPaths". */
  searchPaths: string[];
  /** Reads a file as it was shipped with the app, ignoring updates; null if there is none. */
  readPackaged(name: string): string | null;
  read(path: string): string | null;
  /** Writes atomically. */
  write(path: string, text: string): void;
  /** In bytes; -1 if the file is missing. */
  size(path: string): number;
  /** The MD5 of a file, in lower-case hexadecimal digits. */
  hash(path: string): Promise<string>;
  /** Overwrites an existing file. */
  move(from: string, to: string): void;
  /** Removes a file, or a folder recursively. */
  remove(path: string): void;
  /** Fails when the download is incomplete or aborted. `onProgress` gets the total bytes received. */
  download(address: string, path: string, onProgress: (bytes: number) => void, stop: AbortSignal): Promise<void>;
}

/**
 * The native app around the game. It sets `appShell` on the page before it loads the game, and replies by calling
 * `NativeToJs`, `GoogleToJs` and `TolvoManageToJs` there.
 */
export interface AppShell {
  readonly system: "Android" | "iOS";
  /** The app's store version. */
  readonly version: string;
  /** The device id, for staged updates. */
  readonly device: string;
  /** Calls a static method of a class. Android needs its signature too; a missing class does nothing. */
  call(className: string, method: string, signature: string, args: string[]): string | boolean | undefined;
  readonly mediation?: Mediation;
  /** Absent in shells without hot update. */
  readonly files?: ShellFiles;
  /** Reloads the game. */
  restart(): void;
}
