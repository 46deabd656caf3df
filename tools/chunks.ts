import { join } from "node:path";

interface Modules {
  getModuleInfo(id: string): { importedIds: readonly string[] } | null;
}

const game = join(import.meta.dirname, "../src/app/game.ts");
const inCore = /(?:[\\/]src[\\/]|^\0views:)core\b/;
/** The core's views are fetched with the start; these pieces of the kit only with the first feature that uses them. */
const largerPieces = /[\\/]core[\\/]kit[\\/](tabs|claims|ranks|pass|draws)[\\/]/;
/** Few players need these, and they are imported by themselves, which would count as being shared. */
const loadedApart = /[\\/]src[\\/](platform|guide[\\/]tables)[\\/]/;
let needed: Set<string> | null = null;

/** All that the game needs before anything of it can run. */
function neededAtStart(modules: Modules): Set<string> {
  const found = new Set([game]);
  for (const id of found) for (const next of modules.getModuleInfo(id)?.importedIds ?? []) found.add(next);
  return found;
}

/**
 * Into which files the build goes: the renderer, what the page starts with, the rest of what the game starts with,
 * the main screen, what the views of several features share, and for each feature one file with its views.
 */
export const chunks = [
  { name: "pixi", test: /node_modules[\\/]pixi\.js/, tags: ["$initial" as const], priority: 7 },
  { name: "start", tags: ["$initial" as const], priority: 6 },
  {
    debugName: "game",
    name: (id: string, modules: Modules) => ((needed ??= neededAtStart(modules)).has(id) ? "game" : null),
    priority: 5,
  },
  { name: "core", test: (id: string) => inCore.test(id) && !largerPieces.test(id), priority: 4 },
  { name: "kit", test: largerPieces, priority: 3 },
  { name: "mainScreen", test: (id: string) => id === "\0views:mainScreen", priority: 2 },
  // Otherwise one shared helper would bring all views of another feature along.
  { name: "shared", test: (id: string) => !loadedApart.test(id), minShareCount: 2, priority: 1 },
  { debugName: "features", name: (id: string) => /(?:[\\/]src[\\/]|^\0views:)(\w+)/.exec(id)?.[1] ?? null },
];
