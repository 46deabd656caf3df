import { readdirSync, readFileSync } from "node:fs";
import type { Plugin } from "vite";

const folder = new URL("../src/core/texts/", import.meta.url).pathname;
const languages = ["zh", "tc"];
const name = "texts:";

/** Makes one module for each language out of the text tables, so that a player loads one language only. */
export function textTables(): Plugin {
  return {
    name: "text-tables",
    resolveId: (id) => (id.startsWith(name) ? `\0${id}` : null),
    load(id) {
      if (!id.startsWith(`\0${name}`)) return null;
      const column = languages.indexOf(id.slice(name.length + 1));
      const texts: Record<string, string | undefined> = {};
      for (const file of readdirSync(folder).filter((file) => file.endsWith(".json"))) {
        this.addWatchFile(folder + file);
        const family: Record<string, string[]> = JSON.parse(readFileSync(folder + file, "utf8"));
        for (const [key, columns] of Object.entries(family)) texts[key] = columns[column];
      }
      return `export default JSON.parse(${JSON.stringify(JSON.stringify(texts))})`;
    },
  };
}
