/*
 * Turns skeleton recipes into the JSON files and atlases that the game loads. `readSkeletons`
 * decides which skeletons share a file; `makeFile` then flattens their trees of parts, checks and
 * merges their clips, and collects their pictures in one `Album`. Every recipe has to pass through
 * `dataOf` before the atlas is made, because parts, clips and skins all add pictures to the album.
 * `makeSkeletons` writes the index last and then sweeps.
 */
import { basename, join } from "node:path";
import type { Clip, Moves } from "../../src/engine/animation/motion.ts";
import type { Part, SkeletonData, SkeletonFile } from "../../src/engine/animation/skeletonModel.ts";
import type { Picture, Pictures } from "../draw/index.ts";
import type { ClipRecipe, PartRecipe, SkeletonRecipe, Skeletons } from "../rig/index.ts";
import { folders } from "../settings.ts";
import { type Atlas, makeAtlases } from "./atlas.ts";
import { hashOf, sweep, writeWhole } from "./files.ts";
import { manifestOf } from "./manifest.ts";
import { loadRecipeFiles } from "./recipeFiles.ts";

interface Family {
  default: Skeletons;
  /** True gives each skeleton its own file: for families of which the game shows only a few at a time. */
  apart?: boolean;
}

/** All skeletons, by the name of the file that they will be in. */
export async function readSkeletons(): Promise<Map<string, Skeletons>> {
  const files = new Map<string, Skeletons>();
  const owners = new Map<string, string>();
  for (const [name, { default: skeletons, apart }] of await loadRecipeFiles<Family>(folders.skeletons)) {
    for (const path of Object.keys(skeletons)) {
      const owner = owners.get(path);
      if (owner) throw new Error(`"${path}" is made in both ${owner} and ${name}`);
      owners.set(path, name);
      // Only the last word of the path names the file, so it must be unique among all files:
      // "a/cat" goes into "cat".
      if (apart) files.set(basename(path), { [path]: skeletons[path]! });
    }
    if (!apart) files.set(name, skeletons);
  }
  return files;
}

/** Numbers the pictures of a file; one that several parts share is kept once. */
class Album {
  readonly pictures: Pictures = {};
  private paths = new Map<Picture, string>();

  constructor(private name: string) {}

  /**
   * Pictures are told apart by identity, not by content: two equal ones that were built separately
   * get two numbers. The count so far is the next number, so a file "cat" starts with
   * "spine:cat/0".
   */
  pathOf(picture: Picture): string {
    let path = this.paths.get(picture);
    if (!path) {
      path = `spine:${this.name}/${this.paths.size}`;
      this.paths.set(picture, path);
      this.pictures[path] = picture;
    }
    return path;
  }
}

/**
 * Makes a list of the tree, with each parent before its children, and a box around the pictures at
 * rest. The box starts at zero, so it always includes the origin. It adds up offsets but leaves
 * out angles, and a scale counts only for the part's own picture.
 */
function flatten(recipes: PartRecipe[], album: Album) {
  const parts: Part[] = [];
  const edges = { left: 0, right: 0, bottom: 0, top: 0 };
  const add = (recipe: PartRecipe, parent: number | undefined, originX: number, originY: number) => {
    const { name, picture, place } = recipe;
    const { x = 0, y = 0, scaleX = 1, scaleY = 1, anchor = [0.5, 0.5], hidden, opacity } = place;
    const [atX, atY] = [originX + x, originY + y];
    // A part that can't be seen doesn't widen the box, but its inner parts are still visited
    // below.
    if (picture && !hidden && opacity !== 0) {
      const [width, height] = [picture.width * Math.abs(scaleX), picture.height * Math.abs(scaleY)];
      // The anchor is a share of the size: a picture 100 wide at x = 10 with anchor 0.5 reaches
      // from -40 to 60.
      edges.left = Math.min(edges.left, atX - width * anchor[0]);
      edges.right = Math.max(edges.right, atX + width * (1 - anchor[0]));
      edges.bottom = Math.min(edges.bottom, atY - height * anchor[1]);
      edges.top = Math.max(edges.top, atY + height * (1 - anchor[1]));
    }
    // `push` returns the new length, so one less is this part's index, which its inner parts take
    // as their parent.
    const index = parts.push({ name, parent, ...place, picture: picture ? album.pathOf(picture) : undefined }) - 1;
    for (const inner of recipe.parts) add(inner, index, atX, atY);
  };
  for (const recipe of recipes) add(recipe, undefined, 0, 0);
  const { left, right, bottom, top } = edges;
  return { parts, box: { x: left, y: bottom, width: right - left, height: top - bottom } };
}

/**
 * A recipe may list a part several times; the keys of each property are joined in that order.
 * Pictures are replaced by their paths in the album.
 */
function clipOf({ length, moves, events }: ClipRecipe, album: Album, where: string): Clip<string> {
  const merged: Record<string, Moves> = {};
  for (const [part, { picture, ...others }] of moves) {
    const known = (merged[part] ??= {});
    const pictures = picture?.map(([time, shown]) => [time, album.pathOf(shown)] as [number, string]);
    for (const [property, keys] of Object.entries({ ...others, ...(pictures && { picture: pictures }) })) {
      const all = [...((known as Record<string, [number, unknown][]>)[property] ?? []), ...keys];
      // Times may not run backwards. Keys at 0 and 1 can be followed by one at 2, but one at 0.5
      // would overlap them and throws.
      if (all.some(([time], index) => index && time < all[index - 1]![0])) {
        throw new Error(
          `${where} moves the ${property} of "${part}" twice at once: hang the part on another that moves`,
        );
      }
      (known as Record<string, unknown>)[property] = all.map(rounded);
    }
  }
  return { length, moves: merged, events };
}

/**
 * Keeps three decimals, which shortens the JSON: 0.33333 becomes 0.333. Values that aren't plain
 * numbers pass unchanged.
 */
const rounded = (key: unknown[]) =>
  key.map((value) => (typeof value === "number" ? Math.round(value * 1000) / 1000 : value));

function dataOf({ parts, animations, skins = {} }: SkeletonRecipe, album: Album, path: string): SkeletonData {
  const flat = flatten(parts, album);
  // Clips and skins refer to parts by name, so a name must be unique within its skeleton.
  const names = new Set(flat.parts.map(({ name }) => name));
  if (names.size < flat.parts.length) throw new Error(`${path} has two parts of one name`);
  const clips = Object.entries(animations).map(([name, recipe]) => {
    const stranger = recipe.moves.find(([part]) => !names.has(part));
    if (stranger) throw new Error(`${path} has no part "${stranger[0]}" that "${name}" could move`);
    const clip = clipOf(recipe, album, `"${name}" of ${path}`);
    // A hidden part that a clip moves is switched on from the clip's start, unless the clip has
    // its own `active` keys.
    for (const { name, hidden } of flat.parts) if (hidden && clip.moves[name]) clip.moves[name].active ??= [[0, true]];
    return [name, clip];
  });
  const looks = Object.entries(skins).map(([name, pictures]) => [
    name,
    Object.fromEntries(Object.entries(pictures).map(([part, picture]) => [part, album.pathOf(picture)])),
  ]);
  return { ...flat, animations: Object.fromEntries(clips), skins: Object.fromEntries(looks) };
}

async function makeFile(name: string, recipes: Skeletons): Promise<{ file: string; atlases: Atlas[] }> {
  const album = new Album(name);
  const skeletons = Object.fromEntries(
    Object.entries(recipes).map(([path, recipe]) => [path, dataOf(recipe, album, path)]),
  );
  const atlases = await makeAtlases(`spine-${name}`, album.pictures);
  if (atlases.length > 1)
    throw new Error(`The pictures of art/skeletons/${name}.ts must fit on one sheet: split the file`);
  const content = JSON.stringify({ pictures: manifestOf(atlases), skeletons } satisfies SkeletonFile);
  // The name changes with the content, so an index never leads to a file of the same name with
  // other content.
  const file = `spine/${name}.${hashOf(content).slice(0, 8)}.json`;
  await writeWhole(join(folders.assets, file), content);
  return { file, atlases };
}

/** Writes assets/spine/ and its index, and returns the atlases that it needs. */
export async function makeSkeletons(): Promise<Atlas[]> {
  const families = await readSkeletons();
  const made = await Promise.all(
    Array.from(families, async ([name, recipes]) => ({ recipes, ...(await makeFile(name, recipes)) })),
  );
  // Several paths may lead to one file, because a family that isn't `apart` shares it.
  const index = made.flatMap(({ recipes, file }) => Object.keys(recipes).map((path) => [path, file]));
  await writeWhole(join(folders.assets, "skeletons.json"), JSON.stringify(Object.fromEntries(index)));
  await sweep(join(folders.assets, "spine"), new Set(made.map(({ file }) => file.replace("spine/", ""))));
  return made.flatMap(({ atlases }) => atlases);
}
