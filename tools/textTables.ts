import { readdirSync, readFileSync } from "node:fs";
import type { Plugin } from "vite";
import { languages } from "../src/core/tables/languages.ts";
import { firstTexts } from "../src/core/text/firstTexts.ts";

const folder = new URL("../src/core/texts/", import.meta.url).pathname;
const name = "texts:";

const textFiles = () => readdirSync(folder).filter((file) => file.endsWith(".json"));

const readTexts = () =>
  textFiles().flatMap((file) =>
    Object.entries(JSON.parse(readFileSync(folder + file, "utf8")) as Record<string, string[]>),
  );

/**
 * Makes one module for each language out of the text tables, so that a player loads one language only, and
 * "texts:first" with the few texts of all languages that show before. In index.html, "texts:start2" becomes that text in
 * all languages.
 */
export function textTables(): Plugin {
  return {
    name: "text-tables",
    resolveId: (id) => (id.startsWith(name) ? `\0${id}` : null),
    load(id) {
      if (!id.startsWith(`\0${name}`)) return null;
      for (const file of textFiles()) this.addWatchFile(folder + file);
      const all = readTexts();
      const column = (index: number, entries = all) =>
        Object.fromEntries(entries.map(([key, columns]) => [key, columns[index]]));
      const asked = id.slice(name.length + 1);
      const first = all.filter(([key]) => firstTexts.includes(key));
      const made =
        asked === "first"
          ? Object.fromEntries(languages.map((language, index) => [language, column(index, first)]))
          : column((languages as readonly string[]).indexOf(asked));
      return `export default JSON.parse(${JSON.stringify(JSON.stringify(made))})`;
    },
    transformIndexHtml: {
      order: "pre",
      handler(html) {
        const texts = Object.fromEntries(readTexts());
        const inAll = (key: string) => languages.map((language, index) => [language, texts[key]![index]]);
        return html.replace(/"texts:(\w+)"/g, (_, key) => JSON.stringify(Object.fromEntries(inAll(key))));
      },
    },
  };
}
