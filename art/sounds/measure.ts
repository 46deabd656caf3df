/**
 * Lists the length and loudness of sounds: `npx tsx art/sounds/measure.ts gold petSmash` takes those whose names begin
 * so, without names all. "Phone" is the loudness without what a phone's speaker leaves out.
 */
import { readdir } from "node:fs/promises";
import { join } from "node:path";
import { folders } from "../settings.ts";
import { perform, type Recipes } from "./make/clip.ts";
import { loudness } from "./make/loudness.ts";
import { filter } from "./synth/noise.ts";
import { rate } from "./synth/wave.ts";

const wanted = process.argv.slice(2);
const folder = join(folders.project, "art/sounds/recipes");
for (const file of (await readdir(folder)).sort()) {
  const { sounds }: { sounds: Recipes } = await import(join(folder, file));
  for (const [name, recipe] of Object.entries(sounds)) {
    if (wanted.length && !wanted.some((start) => name.startsWith(start))) continue;
    const { wave } = perform(recipe);
    const [length, loud, phone] = [wave.length / rate, loudness(wave), loudness(filter(wave, "high", 450))];
    console.log(`${name.padEnd(28)} ${length.toFixed(2).padStart(6)} s  ${loud.toFixed(1)}  phone ${phone.toFixed(1)}`);
  }
}
