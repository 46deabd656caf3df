/*
 * Collects what the recipe files draw and makes sure that no path is drawn by two groups, since
 * the manifest keeps a single entry for each path.
 */
import type { Pictures } from "../draw/index.ts";
import { folders } from "../settings.ts";
import { loadRecipeFiles } from "./recipeFiles.ts";

/** All recipe files: what they draw, by the name of the group. */
export async function readRecipes(): Promise<Map<string, Pictures>> {
  const groups = new Map<string, Pictures>();
  const owners = new Map<string, string>();
  for (const [name, { default: pictures }] of await loadRecipeFiles<{ default: Pictures }>(folders.recipes)) {
    for (const path of Object.keys(pictures)) {
      // Files are loaded in sorted order, so the first group named is the earlier one.
      const owner = owners.get(path);
      if (owner) throw new Error(`"${path}" is drawn in both ${owner} and ${name}`);
      owners.set(path, name);
    }
    groups.set(name, pictures);
  }
  return groups;
}
