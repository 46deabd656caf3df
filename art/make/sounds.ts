import { readdir, readFile, utimes } from "node:fs/promises";
import { basename, join } from "node:path";
import { folders } from "../settings.ts";
import type { Recipes } from "../sounds/make/clip.ts";
import { hashOf, sweep, versionOf, writeWhole } from "./files.ts";
import { inWorker } from "./workers.ts";

/** Where a clip's file is, its length in seconds, and for a loop where to start and where to jump back. */
type Entry = [file: string, ...times: number[]];

interface Sound {
  name: string;
  /** Its recipe's file. */
  file: string;
  /** The file that notes its entry. */
  note: string;
}

const sources = join(folders.project, "art/sounds");
const cache = join(folders.project, ".cache/sounds");
const week = 7 * 24 * 3_600_000;

async function sourcesIn(folder: string): Promise<string[]> {
  const names = (await readdir(join(sources, folder))).sort();
  return Promise.all(names.map((name) => readFile(join(sources, folder, name), "utf8")));
}

/** Touching the file keeps another build from sweeping it away. */
const isThere = async (file: string) => {
  const now = new Date();
  return utimes(join(folders.assets, file), now, now).then(
    () => true,
    () => false,
  );
};

async function entryOf({ file, name, note }: Sound): Promise<[path: string, entry: Entry]> {
  const path = `sound/${name}`;
  const known: Entry | undefined = await readFile(note, "utf8").then(JSON.parse, () => undefined);
  if (known && (await isThere(known[0]))) return [path, known];
  const { mp3, times } = await inWorker("makeSound", { file, name });
  const entry: Entry = [`sound/${basename(name)}.${hashOf(mp3).slice(0, 8)}.mp3`, ...times];
  await writeWhole(join(folders.assets, entry[0]), mp3);
  await writeWhole(note, JSON.stringify(entry));
  return [path, entry];
}

/** Writes assets/sound/ and its index. */
export async function makeSounds(): Promise<string> {
  const common = hashOf(
    await versionOf("wasm-media-encoders"),
    ...(await sourcesIn("synth")),
    ...(await sourcesIn("make")),
  );
  const found = new Map<string, Sound>();
  for (const file of (await readdir(join(sources, "recipes"))).sort()) {
    /** A family is made again when its file or the common code changes: what two families share belongs into synth/. */
    const family = hashOf(common, await readFile(join(sources, "recipes", file)));
    const { sounds }: { sounds: Recipes } = await import(`../sounds/recipes/${file}`);
    for (const name of Object.keys(sounds)) {
      if (found.has(name)) throw new Error(`Two recipes make "${name}"`);
      found.set(name, { file, name, note: join(cache, `${hashOf(family, name)}.json`) });
    }
  }
  const entries = Object.fromEntries(await Promise.all(Array.from(found.values(), entryOf)));
  await writeWhole(join(folders.assets, "sounds.json"), JSON.stringify(entries));
  await sweep(
    join(folders.assets, "sound"),
    new Set(Object.values(entries).map(([file]) => file.replace("sound/", ""))),
  );
  await sweep(cache, new Set(Array.from(found.values(), ({ note }) => basename(note))), week);
  return `${found.size} sounds`;
}
