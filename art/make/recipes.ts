import { readdir } from "node:fs/promises";
import { basename, join } from "node:path";
import { pathToFileURL } from "node:url";
import type { Pictures } from "../draw/index.ts";
import { folders } from "../settings.ts";

/** All recipe files: what they draw, by the name of the group. */
export async function readRecipes(): Promise<Map<string, Pictures>> {
  const names = (await readdir(folders.recipes)).filter((name) => name.endsWith(".ts")).sort();
  const groups = new Map<string, Pictures>();
  const owners = new Map<string, string>();
  for (const name of names) {
    const { default: pictures } = (await import(pathToFileURL(join(folders.recipes, name)).href)) as {
      default: Pictures;
    };
    for (const path of Object.keys(pictures)) {
      const owner = owners.get(path);
      if (owner) throw new Error(`"${path}" is drawn in both ${owner} and ${name}`);
      owners.set(path, name);
    }
    groups.set(basename(name, ".ts"), pictures);
  }
  return groups;
}
