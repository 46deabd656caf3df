/**
 * Builds the game's pictures, font subsets and sounds: everything under assets/. With "--check" it also looks for frames
 * that cut off their drawing.
 */
import { existsSync } from "node:fs";
import { join } from "node:path";
import { gather } from "./gathered.ts";
import { makeIslands } from "./islands/build.ts";
import { type Atlas, makeAtlases } from "./make/atlas.ts";
import { sweep, writeWhole } from "./make/files.ts";
import { makeFonts } from "./make/fonts.ts";
import { makeLicences } from "./make/licences.ts";
import { manifestOf } from "./make/manifest.ts";
import { readRecipes } from "./make/recipes.ts";
import { makeSkeletons } from "./make/skeletons.ts";
import { makeSounds } from "./make/sounds.ts";
import { inWorker } from "./make/workers.ts";
import { folders } from "./settings.ts";

const began = performance.now();
if (!existsSync(join(folders.assets, "pictures.json")))
  console.log("Making all pictures and sounds for the first time. This takes a minute or two.");

async function makePictures(): Promise<string> {
  const groups = gather(await readRecipes());
  const drawn = Array.from(groups, ([name, pictures]) => makeAtlases(name, pictures));
  const [skeletons, ...pictures] = await Promise.all([makeSkeletons(), ...drawn, makeIslands()]);
  const atlases = pictures.flat();
  const all = [...atlases, ...skeletons];
  if (process.argv.includes("--check")) await checkFrames(all);
  await writeWhole(join(folders.assets, "pictures.json"), JSON.stringify(manifestOf(atlases)));
  await sweep(join(folders.assets, "atlas"), new Set(all.map(({ file }) => file.replace("atlas/", ""))));
  return `${atlases.reduce((sum, atlas) => sum + atlas.pictures.length, 0)} pictures in ${atlases.length} files`;
}

async function checkFrames(atlases: Atlas[]): Promise<void> {
  const paths = new Map(atlases.flatMap(({ pictures }) => pictures.map(({ path, picture }) => [picture, path])));
  const checks = Array.from(paths, async ([picture, path]) => {
    const sides = await inWorker("cutsOf", picture);
    if (sides.length) console.warn(`The frame of "${path}" cuts off its drawing: ${sides.join(", ")}`);
  });
  await Promise.all(checks);
}

const made = await Promise.all([makePictures(), makeFonts(), makeSounds(), makeLicences()]);
console.log(`${made.filter(Boolean).join(", ")}, ${((performance.now() - began) / 1000).toFixed(1)} s`);
