/*
 * Turns finished atlases into the index that leads from a picture's path to its atlas, place, size
 * and slice.
 */
import type { PictureManifest } from "../../src/engine/draw/pictures.ts";
import { scale } from "../settings.ts";
import type { Atlas } from "./atlas.ts";

/** Where each picture is, for the game. */
export function manifestOf(atlases: Atlas[]): PictureManifest {
  const pictures = atlases.flatMap((atlas, index) =>
    atlas.pictures.map(({ path, picture, x, y }): [string, PictureManifest["pictures"][string]] => [
      path,
      [index, x, y, picture.width, picture.height, ...(picture.slice ?? [])],
    ]),
  );
  // The numbers in `pictures` count into this list, so both must keep the order of `atlases`.
  return { scale, atlases: atlases.map(({ file }) => file), pictures: Object.fromEntries(pictures) };
}
