/** Where a way stands among the `views.ts` files. */
export interface WayEntry {
  file: string;
  index: number;
  view: string;
  title: string;
  usesServer: boolean;
}

/** What the page does for the tool. */
export interface PlayingPage {
  list(): WayEntry[];
  start(address: string, account: string): Promise<void>;
}

/** Follows a way, and returns the picture as a data URL. */
export type TakeShot = (way: WayEntry) => Promise<{ picture: string; problems: string[] }>;

/** What the tool does for the page, with the way that is being followed. */
export interface Bridge {
  setTime(now: number): Promise<void>;
  prepare(now: number, token: string, language: string): Promise<string>;
  isConnected(): Promise<boolean>;
  happen(now: number): Promise<void>;
}
