/** Builds the game's pictures and font subsets: everything under assets/ except the sounds. */
import { existsSync } from "node:fs";
import { join } from "node:path";
import { gather } from "./gathered.ts";
import { makeIslands } from "./islands/build.ts";
import { makeAtlases } from "./make/atlas.ts";
import { sweep, writeWhole } from "./make/files.ts";
import { makeFonts } from "./make/fonts.ts";
import { makeLicences } from "./make/licences.ts";
import { manifestOf } from "./make/manifest.ts";
import { readRecipes } from "./make/recipes.ts";
import { makeSkeletons } from "./make/skeletons.ts";
import { folders } from "./settings.ts";

const began = performance.now();
if (!existsSync(join(folders.assets, "pictures.json")))
  console.log("Drawing all pictures for the first time. This takes a few minutes.");

async function makePictures(): Promise<string> {
  const groups = gather(await readRecipes());
  const drawn = Array.from(groups, ([name, pictures]) => makeAtlases(name, pictures));
  const atlases = (await Promise.all([...drawn, makeIslands()])).flat();
  await writeWhole(join(folders.assets, "pictures.json"), JSON.stringify(manifestOf(atlases)));
  const all = [...atlases, ...(await makeSkeletons())];
  await sweep(join(folders.assets, "atlas"), new Set(all.map(({ file }) => file.replace("atlas/", ""))));
  return `${atlases.reduce((sum, atlas) => sum + atlas.pictures.length, 0)} pictures in ${atlases.length} files`;
}

const [pictures, fonts] = await Promise.all([makePictures(), makeFonts(), makeLicences()]);
console.log(`${pictures}, ${fonts}, ${((performance.now() - began) / 1000).toFixed(1)} s`);
