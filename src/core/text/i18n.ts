import firstTables from "texts:first";
import { clock, host, learnName, type PhraseKey, type PhraseValues, phrases, track } from "#engine";
import { Global } from "../state/Global.ts";
import { type Language, languageOf } from "../tables/languages.ts";
import type { TextTables } from "../tables/TextKey.ts";

const tables: Record<Language, () => Promise<{ default: Record<string, string> }>> = {
  zh: () => import("texts:zh"),
  tc: () => import("texts:tc"),
};

declare module "#engine" {
  interface Phrases extends TextTables {}
}

let table: Record<string, string> = {};
let wanted: Language | null = null;

/** In milliseconds. */
const fontPause = 10_000;

/** Every text that the client shows, in the player's language. */
export const i18n = {
  /** Chooses a language whose texts are still to be loaded; only `firstTexts` are there. */
  begin(code: string) {
    Global.language = languageOf(code);
    table = firstTables[languageOf(code)];
  },

  /** Loads the texts of a language, without its fonts. */
  async load(code: string) {
    const language = languageOf(code);
    wanted = language;
    const loaded = await track(tables[language]());
    if (wanted !== language) return;
    table = loaded.default;
    Global.language = language;
  },

  /**
   * Loads the texts of a language; `updateSceneRenderers` then refreshes the labels. Its fonts may come later: they
   * refresh the labels themselves.
   */
  async init(code: string) {
    await i18n.load(code);
    i18n.loadFonts();
  },

  /** Loads all fonts of the language. Tries until they are there, or the player has chosen another one. */
  async loadFonts() {
    const { language } = Global;
    try {
      await track(host.loadFonts(language));
      // The player has changed it back meanwhile: the fonts that came last would be used first.
      if (language !== Global.language) i18n.loadFonts();
    } catch (error) {
      console.warn("load fonts error", language, error);
      clock.after(fontPause, () => language === Global.language && i18n.loadFonts());
    }
  },

  /** A key without a text shows itself, so that it is noticed. */
  t(key: PhraseKey, values: PhraseValues = {}): string {
    if (!key) return "";
    const text = table[key];
    if (text === undefined) return `${Global.language}.${key}`;
    return text.replace(/\{(\w+)\}/g, (whole, name: string) => {
      const value = values[name];
      if (value === undefined) return whole;
      const filled = String(typeof value === "function" ? value() : value);
      learnName(filled);
      return filled;
    });
  },

  /** Shows all live labels and pictures in the language that was loaded last. */
  updateSceneRenderers() {
    phrases.refresh();
  },
};

phrases.lookup = i18n.t;
