import type { Deed } from "../core/deeds.ts";
import type { Task } from "../core/tasks.ts";
import type { TextKey } from "../core/texts.ts";

export interface ListedTask extends Task {
  text: TextKey;
  /** Points of the day, or coins of the event. */
  score: number;
  /** It is offered once this feature is unlocked. */
  system?: string;
}

type Row = [deed: Deed, need: number, text: TextKey, score: number, system?: string];

export const listed = (rows: Row[]): ListedTask[] =>
  rows.map(([deed, need, text, score, system], index) => ({ id: index + 1, deed, need, text, score, system }));
