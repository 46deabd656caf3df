import type { WayEntry } from "../../tools/shot/bridge.ts";

export const kinds = ["nodes", "listeners", "timers", "pictures"] as const;
export type Kind = (typeof kinds)[number];

/** Something that a view has left behind. */
export interface Leftover {
  kind: Kind;
  view: string;
  name: string;
}

export interface ViewCost {
  /** From the call for the view until it is drawn whole; 0 for one that is open all the time. */
  framesToOpen: number;
  /** The script time of a frame while it is open, in milliseconds. */
  frameTime: number;
  problems: string[];
}

/** What the page measures for the bench. */
export interface Meter {
  /** Begins the round through the views. */
  begin(): Promise<void>;
  /** Opens and closes a view twice, and measures the second time. */
  view(way: WayEntry): Promise<ViewCost>;
  /** Ends the round. */
  leftovers(): Promise<Leftover[]>;
  /** Builds the town with 300 visitors, in a page where the game has not been started. */
  openTown(): Promise<void>;
  /** The script time of a frame of that town. */
  town(): Promise<number>;
}
