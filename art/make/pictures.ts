/*
 * Runs the making of all pictures: recipes are gathered into groups, each group becomes atlases,
 * and islands and skeletons are made alongside. The index is written before the sweep, so old
 * sheets go only once it no longer names them.
 */
import { join } from "node:path";
import { gather } from "../gathered.ts";
import { makeIslands } from "../islands/build.ts";
import { folders } from "../settings.ts";
import { type Atlas, makeAtlases } from "./atlas.ts";
import { sweep, writeWhole } from "./files.ts";
import { manifestOf } from "./manifest.ts";
import { readRecipes } from "./recipes.ts";
import { makeSkeletons } from "./skeletons.ts";
import { inWorker } from "./workers.ts";

/** Writes assets/atlas/ and its index, the islands and the skeletons. */
export async function makePictures(areChecked: boolean): Promise<string> {
  const groups = gather(await readRecipes());
  const drawn = Array.from(groups, ([name, pictures]) => makeAtlases(name, pictures));
  // Skeletons are kept apart because their own files describe their atlases. They stay out of
  // pictures.json, but count for the frame check and the sweep.
  const [skeletons, ...pictures] = await Promise.all([makeSkeletons(), ...drawn, makeIslands()]);
  const atlases = pictures.flat();
  const all = [...atlases, ...skeletons];
  if (areChecked) await checkFrames(all);
  await writeWhole(join(folders.assets, "pictures.json"), JSON.stringify(manifestOf(atlases)));
  await sweep(join(folders.assets, "atlas"), new Set(all.map(({ file }) => file.replace("atlas/", ""))));
  return `${atlases.reduce((sum, atlas) => sum + atlas.pictures.length, 0)} pictures in ${atlases.length} files`;
}

/** Warns of frames that cut off their drawing. */
async function checkFrames(atlases: Atlas[]): Promise<void> {
  // Keyed by the picture itself, so one that several paths share is checked once, and named by the
  // last of them.
  const paths = new Map(atlases.flatMap(({ pictures }) => pictures.map(({ path, picture }) => [picture, path])));
  const checks = Array.from(paths, async ([picture, path]) => {
    const sides = await inWorker("cutsOf", picture);
    if (sides.length) console.warn(`The frame of "${path}" cuts off its drawing: ${sides.join(", ")}`);
  });
  await Promise.all(checks);
}
