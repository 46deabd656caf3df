/** Builds the game's sounds: assets/sound/ and its index, assets/sounds.json. */
import { readdir, readFile, utimes } from "node:fs/promises";
import { join } from "node:path";
import { hashOf, sweep, versionOf, writeWhole } from "../make/files.ts";
import { folders } from "../settings.ts";
import { makeClip, type Recipe, type Recipes } from "./make/clip.ts";

/** Where a clip's file is, its length in seconds, and for a loop where to start and where to jump back. */
type Entry = [file: string, ...times: number[]];

const began = performance.now();
const here = join(folders.project, "art/sounds");
const cache = join(folders.project, ".cache/sounds");
const week = 7 * 24 * 3_600_000;
let made = 0;

async function sourcesIn(folder: string): Promise<string[]> {
  const names = (await readdir(join(here, folder))).sort();
  return Promise.all(names.map((name) => readFile(join(here, folder, name), "utf8")));
}

/** Touching the file keeps another build from sweeping it away. */
const isThere = async (file: string) => {
  const now = new Date();
  return utimes(join(folders.assets, file), now, now).then(
    () => true,
    () => false,
  );
};

async function entryOf(name: string, recipe: Recipe, note: string): Promise<Entry> {
  const known: Entry | undefined = await readFile(note, "utf8").then(JSON.parse, () => undefined);
  if (known && (await isThere(known[0]))) return known;
  const { mp3, times } = makeClip(name, recipe);
  const entry: Entry = [`sound/${name.replaceAll("/", "-")}.${hashOf(mp3).slice(0, 8)}.mp3`, ...times];
  await writeWhole(join(folders.assets, entry[0]), mp3);
  await writeWhole(note, JSON.stringify(entry));
  made++;
  return entry;
}

const common = hashOf(
  await versionOf("wasm-media-encoders"),
  ...(await sourcesIn("synth")),
  ...(await sourcesIn("make")),
);
const entries: Record<string, Entry> = {};
const notes = new Set<string>();
for (const file of (await readdir(join(here, "recipes"))).sort()) {
  /** A family is made again when its file or the common code changes: what two families share belongs into synth/. */
  const family = hashOf(common, await readFile(join(here, "recipes", file)));
  const { sounds }: { sounds: Recipes } = await import(`./recipes/${file}`);
  for (const [name, recipe] of Object.entries(sounds)) {
    if (entries[`sound/${name}`]) throw new Error(`Two recipes make "${name}"`);
    const note = `${hashOf(family, name)}.json`;
    notes.add(note);
    entries[`sound/${name}`] = await entryOf(name, recipe, join(cache, note));
  }
}
await writeWhole(join(folders.assets, "sounds.json"), JSON.stringify(entries));
await sweep(join(folders.assets, "sound"), new Set(Object.values(entries).map(([file]) => file.replace("sound/", ""))));
await sweep(cache, notes, week);
console.log(`${notes.size} sounds, ${made} of them new, ${((performance.now() - began) / 1000).toFixed(1)} s`);
