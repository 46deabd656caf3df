/** Draws the game's pictures and cuts its fonts: everything under assets/ except the sounds. */
import { join } from "node:path";
import { type Atlas, makeAtlases } from "./make/atlas";
import { sweep, writeWhole } from "./make/files";
import { makeFonts } from "./make/fonts";
import { makeLicences } from "./make/licences";
import { readRecipes } from "./make/recipes";
import { folders, scale } from "./settings";

const began = performance.now();

function manifestOf(atlases: Atlas[]): string {
  const pictures = atlases.flatMap((atlas, index) =>
    atlas.pictures.map(({ path, picture, x, y }): [string, number[]] => [
      path,
      [index, x, y, picture.width, picture.height, ...(picture.slice ?? [])],
    ]),
  );
  const files = atlases.map(({ file }) => file);
  return JSON.stringify({ scale, atlases: files, pictures: Object.fromEntries(pictures) });
}

async function makePictures(): Promise<string> {
  const groups = await readRecipes();
  const atlases = (await Promise.all(Array.from(groups, ([name, pictures]) => makeAtlases(name, pictures)))).flat();
  await writeWhole(join(folders.assets, "pictures.json"), manifestOf(atlases));
  await sweep(join(folders.assets, "atlas"), new Set(atlases.map(({ file }) => file.replace("atlas/", ""))));
  return `${atlases.reduce((sum, atlas) => sum + atlas.pictures.length, 0)} pictures in ${atlases.length} files`;
}

const [pictures, fonts] = await Promise.all([makePictures(), makeFonts(), makeLicences()]);
console.log(`${pictures}, ${fonts}, ${((performance.now() - began) / 1000).toFixed(1)} s`);
