/**
 * Builds the game's pictures, font subsets and sounds: everything under assets/. With "--check" it also looks for frames
 * that cut off their drawing.
 */
import { existsSync } from "node:fs";
import { join } from "node:path";
import { makeFonts } from "./make/fonts.ts";
import { makeLicences } from "./make/licences.ts";
import { makeSounds } from "./make/sounds.ts";
import { startWorkers } from "./make/workers.ts";
import { folders } from "./settings.ts";

const began = performance.now();
if (!existsSync(join(folders.assets, "pictures.json"))) {
  console.log("Making all pictures and sounds for the first time. This takes a minute or two.");
  startWorkers();
}

async function makePictures() {
  // Loading all that is drawn takes seconds, in which the workers can begin with the rest.
  const pictures = await import("./make/pictures.ts");
  return pictures.makePictures(process.argv.includes("--check"));
}

const made = await Promise.all([makePictures(), makeFonts(), makeSounds(), makeLicences()]);
console.log(`${made.filter(Boolean).join(", ")}, ${((performance.now() - began) / 1000).toFixed(1)} s`);
