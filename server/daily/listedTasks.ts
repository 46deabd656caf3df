import type { Deed } from "../core/deeds.ts";
import type { Task } from "../core/tasks.ts";
import type { TextKey } from "../core/texts.ts";

export interface ListedTask extends Task {
  text: TextKey;
  /** Points of the day, or coins of the event. */
  score: number;
  goto: string;
  /** It is offered once this feature is unlocked. */
  system?: string;
}

type Row = [deed: Deed, need: number, text: TextKey, score: number, goto: string, system?: string];

export const listed = (rows: Row[], firstId = 1): ListedTask[] =>
  rows.map(([deed, need, text, score, goto, system], index) => ({
    id: firstId + index,
    deed,
    need,
    text,
    score,
    goto,
    system,
  }));
