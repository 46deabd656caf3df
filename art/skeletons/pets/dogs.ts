/*
 * Gives every breed two skeletons, an adult and a puppy, under names that end in its key. All
 * breeds share the same clip and skin objects, so a change to one of those reaches them all.
 */
import { breeds } from "../../pets/breeds.ts";
import { adultClips, puppyClips } from "../../pets/clips.ts";
import { adultParts, puppyParts } from "../../pets/dog.ts";
import { gradeSkins as skins } from "../../pets/outfits.ts";
import type { Skeletons } from "../../rig/index.ts";

export const apart = true;

export default Object.fromEntries(
  Object.entries(breeds).flatMap(([species, breed]) => [
    [`spine/miniGames/pets/pet_${species}`, { parts: adultParts(breed), animations: adultClips, skins }],
    [`spine/miniGames/pets/pet_child_${species}`, { parts: puppyParts(breed), animations: puppyClips, skins }],
  ]),
) satisfies Skeletons;
