import { Signal } from "./signal.ts";

export type PhraseValue = string | number | (() => string | number);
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
