/*
 * Turns pictures into WebP files and reports where in which file each one lies. Pictures marked
 * `alone` get a file each, and the others are packed into shared sheets. File names contain a hash
 * of what is drawn, so a file that exists already is not drawn again. The drawing itself is handed
 * to workers, which call paintSheet for a sheet.
 */
import { join } from "node:path";
import { MaxRectsPacker } from "maxrects-packer/dist/maxrects-packer.mjs";
import type { Picture, Pictures } from "../draw/index.ts";
import { folders, largestAtlas, padding, scale } from "../settings.ts";
import { bleed } from "./bleed.ts";
import { ensure, hashOf, versionOf } from "./files.ts";
import { openPixels, type Rendering, render, rendering, type Size } from "./render.ts";
import { inWorker } from "./workers.ts";

export interface Placed {
  path: string;
  picture: Picture;
  /**
   * The top left corner in pixels of the file, without the repeated border.
   */
  x: number;
  y: number;
}

export interface Atlas {
  /** Relative to the assets folder; its "@1.5x" tells the renderer how many pixels make a design unit. */
  file: string;
  pictures: Placed[];
}

interface Entry {
  path: string;
  picture: Picture;
  rendering: Rendering;
}

/** Goes into every file name, so that a change of the encoding reaches the players' caches. */
const encoding = { quality: 86, alphaQuality: 100, smartSubsample: true, effort: 5, exact: true };
const encoder = `${JSON.stringify(encoding)} ${await versionOf("sharp")}`;

/** `factor` is the number of pixels per design unit. */
export async function makeAtlases(group: string, pictures: Pictures, factor = scale): Promise<Atlas[]> {
  const entries = Object.entries(pictures).map(([path, picture]) => ({
    path,
    picture,
    rendering: rendering(picture, factor),
  }));
  const alone = entries.filter(({ picture }) => picture.alone).map(makeFile);
  // paint() writes one pixel beyond each side of a picture. The padding must therefore be at least
  // 2: one pixel for each of two neighbours, and one at the sheet's border.
  const packer = new MaxRectsPacker<Rectangle>(largestAtlas, largestAtlas, padding, {
    smart: true,
    pot: false,
    square: false,
    border: padding / 2,
  });
  packer.addArray(entries.filter(({ picture }) => !picture.alone).map((entry) => new Rectangle(entry)));
  const packed = packer.bins.map((bin, index) => makeAtlas(`${group}-${index}`, bin, factor));
  return Promise.all([...packed, ...alone]);
}

/** An item for the rectangle packer. */
class Rectangle {
  /**
   * The packer sets x and y when it finds a place.
   */
  x = 0;
  y = 0;
  width: number;
  height: number;
  constructor(readonly entry: Entry) {
    this.width = entry.rendering.width;
    this.height = entry.rendering.height;
  }
}

interface Sheet {
  width: number;
  height: number;
  rects: Rectangle[];
}

async function makeAtlas(name: string, sheet: Sheet, factor: number): Promise<Atlas> {
  const { width, height, rects: rectangles } = sheet;
  // The name depends on the positions too, since the same pictures in another arrangement make
  // another sheet.
  const layout = rectangles.map(({ entry, x, y }) => `${x},${y},${entry.rendering.key}`);
  const file = `atlas/${name}.${hashOf(encoder, `${width}x${height}`, ...layout).slice(0, 8)}@${factor}x.webp`;
  const pieces = rectangles.map(({ entry: { rendering }, x, y }) => ({ x, y, rendering }));
  await ensure(join(folders.assets, file), () => inWorker("paintSheet", { width, height, pieces }));
  return { file, pictures: rectangles.map(({ entry, x, y }) => ({ path: entry.path, picture: entry.picture, x, y })) };
}

interface Piece {
  x: number;
  y: number;
  rendering: Rendering;
}

/** Draws the pictures of a sheet into one file. */
export async function paintSheet({ width, height, pieces }: Size & { pieces: Piece[] }): Promise<Uint8Array> {
  // Four bytes for each pixel, all zero, so the gaps between pictures start transparent.
  const sheet = Buffer.alloc(width * height * 4);
  for (const piece of pieces) paint(piece, sheet, width);
  // Needs all pictures in place, and must precede the encoding, where `exact` keeps the colours of
  // transparent pixels.
  bleed(sheet, width, height);
  return openPixels(sheet, { width, height }).webp(encoding).toBuffer();
}

/** Repeats the outermost pixels once around the picture, because a stretched picture is read just past its edge. */
function paint({ x, y, rendering }: Piece, sheet: Buffer, sheetWidth: number): void {
  const pixels = render(rendering);
  const line = rendering.width * 4;
  // Rows outside the picture take the nearest row inside. With a height of 10, rows -1 and 0 both
  // copy row 0, and rows 9 and 10 copy row 9. As each row also repeats its first and last pixel,
  // the corners are filled as well.
  for (let row = -1; row <= rendering.height; row++) {
    const from = Math.max(0, Math.min(rendering.height - 1, row)) * line;
    const to = ((y + row) * sheetWidth + x) * 4;
    sheet.set(pixels.subarray(from, from + 4), to - 4);
    sheet.set(pixels.subarray(from, from + line), to);
    sheet.set(pixels.subarray(from + line - 4, from + line), to + line);
  }
}

async function makeFile({ path, picture, rendering }: Entry): Promise<Atlas> {
  // Only the last part of the path goes into the name: "image/map/background" becomes
  // "background", followed by the hash.
  const name = path.split("/").at(-1);
  const file = `atlas/${name}.${hashOf(encoder, rendering.key).slice(0, 8)}@1x.webp`;
  await ensure(join(folders.assets, file), async () =>
    openPixels(await inWorker("render", rendering), rendering)
      .webp({ quality: 85, smartSubsample: true, effort: 6 })
      .toBuffer(),
  );
  return { file, pictures: [{ path, picture, x: 0, y: 0 }] };
}
