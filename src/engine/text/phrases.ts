import { Signal } from "../signal.ts";
import type { Markup } from "./markup.ts";

type Value = string | number | Markup;
/** What fills a place in a phrase. Rich labels show texts letter by letter, tags and all, unless they are `markup`. */
export type PhraseValue = Value | (() => Value);
export type PhraseValues = Record<string | number, PhraseValue>;

/** Where labels look up the texts that they know by key. */
export const phrases = {
  lookup: (key: string, _values?: PhraseValues): string => key,
  /** Counts the changes of language, so that a label that slept through one notices. */
  version: 0,
  changed: new Signal(),
  /** Lets every label show its text in the language that `lookup` now gives. */
  refresh() {
    this.version++;
    this.changed.emit();
  },
};
