/** Lists the pictures, skeletons and sounds that the sources name and no recipe makes, with the first file to do so. */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { makeIslands } from "./islands/build.ts";
import { readRecipes } from "./make/recipes.ts";
import { readSkeletons } from "./make/skeletons.ts";
import { folders } from "./settings.ts";

/**
 * A list for the searches by beginning; the set below answers for whole paths. `soundNames` can be
 * called here because function declarations are hoisted.
 */
const drawn = [
  ...Array.from((await readRecipes()).values()).flatMap((pictures) => Object.keys(pictures)),
  ...(await makeIslands()).flatMap(({ pictures }) => pictures.map(({ path }) => path)),
  ...Array.from((await readSkeletons()).values()).flatMap((skeletons) => Object.keys(skeletons)),
  ...(await soundNames()).map((name) => `sound/${name}`),
];
const known = new Set(drawn);
const missing = new Map<string, string>();

async function soundNames(): Promise<string[]> {
  const files = readdirSync(join(folders.project, "art/sounds/recipes"));
  const families = await Promise.all(files.map((file) => import(`./sounds/recipes/${file}`)));
  return families.flatMap(({ sounds }) => Object.keys(sounds));
}

/**
 * Walks all folders below, and leaves out tests, whose paths may be made up.
 */
function* sources(folder: string): Generator<string> {
  for (const entry of readdirSync(folder, { withFileTypes: true })) {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) yield* sources(path);
    else if (/\.(tsx?|json)$/.test(entry.name) && !entry.name.includes(".test.")) yield path;
  }
}

// MIME types look like paths too. A string followed by ${…} or + …, or ending in / or _, is a prefix of several paths.
const named = /(["'`])\/?((?:image|spine|sound)\/(?!(?:png|webp|jpeg|gif|svg)\b)[^"'`$…\n]*)(\$\{|\1\s*\+|\1)/g;

for (const folder of ["src", "server"]) {
  for (const file of sources(join(folders.project, folder))) {
    // Blanks lines that begin as a comment, so that a path mentioned there doesn't count as used.
    // A comment behind code stays.
    const source = readFileSync(file, "utf8").replace(/^\s*(\/\/|\/?\*).*/gm, "");
    for (const [, , path = "", end = ""] of source.matchAll(named)) {
      // `end` is the closing quote alone for a whole path. A longer one, such as a quote with a
      // plus or the start of a placeholder, means that the path goes on.
      const beginning = end.length > 1 || /[/_]$/.test(path);
      // The name of a folder is enough: "image/tools" passes if "image/tools/axe" is made.
      const folder = drawn.some((one) => one.startsWith(`${path}/`));
      if (folder || (beginning ? drawn.some((one) => one.startsWith(path)) : known.has(path))) continue;
      const shown = beginning ? `${path}…` : path;
      if (!missing.has(shown)) missing.set(shown, file.slice(folders.project.length));
    }
  }
}

// Entries are compared as text that starts with the path, so the list is in order of paths.
for (const [path, file] of Array.from(missing).sort()) console.log(`${path}  (${file})`);
console.log(`${missing.size} missing, ${known.size} made`);
