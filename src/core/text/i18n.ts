import { host, type PhraseValues, phrases } from "#engine";
import { Global } from "../data/Global.ts";

const files = import.meta.glob<Record<string, string[]>>("../texts/*.json", { import: "default" });
let table = new Map<string, string>();

/** Every text that the client shows, in the player's language. */
export const i18n = {
  /** Takes the table of a language; live labels follow with `updateSceneRenderers`. */
  async init(language: string) {
    const column = language === "tc" ? 1 : 0;
    const [families] = await Promise.all([
      Promise.all(Object.values(files).map((load) => load())),
      host.loadFonts(language),
    ]);
    table = new Map(
      families.flatMap((family) => Object.entries(family).map(([key, texts]) => [key, texts[column] ?? ""])),
    );
    Global.language = language;
  },

  /** A key without a text shows itself, so that it is noticed. */
  t(key: string, values: PhraseValues = {}): string {
    const text = table.get(key);
    if (text === undefined) return `${Global.language}.${key}`;
    return text.replace(/\{(\w+)\}/g, (whole, name: string) => {
      const value = values[name];
      return value === undefined ? whole : String(typeof value === "function" ? value() : value);
    });
  },

  updateSceneRenderers() {
    phrases.refresh();
  },
};

phrases.lookup = i18n.t;
