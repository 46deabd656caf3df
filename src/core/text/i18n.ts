import { host, type PhraseValues, phrases, track } from "#engine";
import { Global } from "../data/Global.ts";

const tables = {
  zh: () => import("texts:zh"),
  tc: () => import("texts:tc"),
};
export type Language = keyof typeof tables;

let table: Record<string, string> = {};
let wanted: Language | null = null;

/** Every text that the client shows, in the player's language. */
export const i18n = {
  /**
   * Loads the texts and letters of a language; live labels follow with `updateSceneRenderers`. A device may name a
   * language that we have no texts for: it gets "zh".
   */
  async init(code: string) {
    const language: Language = code in tables ? (code as Language) : "zh";
    wanted = language;
    const [loaded] = await track(Promise.all([tables[language](), host.loadFonts(language)]));
    if (wanted !== language) return;
    table = loaded.default;
    Global.language = language;
  },

  /** A key without a text shows itself, so that it is noticed. */
  t(key: string, values: PhraseValues = {}): string {
    const text = table[key];
    if (text === undefined) return `${Global.language}.${key}`;
    return text.replace(/\{(\w+)\}/g, (whole, name: string) => {
      const value = values[name];
      return value === undefined ? whole : String(typeof value === "function" ? value() : value);
    });
  },

  /** Shows all live labels and pictures in the language that was loaded last. */
  updateSceneRenderers() {
    phrases.refresh();
  },
};

phrases.lookup = i18n.t;
