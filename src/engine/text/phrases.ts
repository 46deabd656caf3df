import { Signal } from "../signal.ts";
import type { Markup } from "./markup.ts";

type Value = string | number | Markup;
/** A value for a placeholder. Rich labels show strings literally, tags included, unless they are `markup`. */
export type PhraseValue = Value | (() => Value);
export type PhraseValues = Record<string | number, PhraseValue>;

/** The game declares the keys of its texts here; without any, every string is one. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the game
export interface Phrases {}

/** An empty key shows nothing. */
export type PhraseKey = keyof Phrases extends never ? string : keyof Phrases | "";

/** Where labels look up the texts that they know by key. */
export const phrases = {
  lookup: (key: PhraseKey, _values?: PhraseValues): string => key,
  /** Counts language changes, so that a label that was inactive during one notices it. */
  version: 0,
  changed: new Signal(),
  /** Refreshes every label with the language that `lookup` now returns. */
  refresh() {
    this.version++;
    this.changed.emit();
  },
};
