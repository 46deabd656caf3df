import { readdir } from "node:fs/promises";
import { basename, dirname, join } from "node:path";
import { pathToFileURL } from "node:url";

/**
 * Loads the recipe files of all features below a folder. "board/bet.ts" is the group "board-bet"; "board/board.ts" is
 * just "board". A file without a default export holds shared drawing code and is left out.
 */
export async function loadRecipeFiles<Module extends { default: unknown }>(folder: string) {
  const files = (await readdir(folder, { recursive: true })).filter((file) => /(?<!\.test)\.ts$/.test(file)).sort();
  const groups = new Map<string, Module>();
  for (const file of files) {
    const module: Module = await import(pathToFileURL(join(folder, file)).href);
    const words = new Set([...dirname(file).split(/[\\/]/), basename(file, ".ts")]);
    if (module.default) groups.set([...words].join("-"), module);
  }
  return groups;
}
