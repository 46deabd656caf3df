import { join } from "node:path";
import { MaxRectsPacker } from "maxrects-packer/dist/maxrects-packer.mjs";
import sharp from "sharp";
import type { Picture, Pictures } from "../draw/index.ts";
import { folders, largestAtlas, padding, scale } from "../settings.ts";
import { bleed } from "./bleed.ts";
import { cutsOf } from "./cuts.ts";
import { ensure, hashOf, versionOf } from "./files.ts";
import { type Rendering, rendering } from "./render.ts";

export interface Placed {
  path: string;
  picture: Picture;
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
  const layout = rectangles.map(({ entry, x, y }) => `${x},${y},${entry.rendering.key}`);
  const file = `atlas/${name}.${hashOf(encoder, `${width}x${height}`, ...layout).slice(0, 8)}@${factor}x.webp`;
  await ensure(join(folders.assets, file), async () => {
    const pixels = Buffer.alloc(width * height * 4);
    await Promise.all(
      rectangles.map(async ({ entry: { path, picture, rendering }, x, y }) => {
        await copy(await rendering.png(), pixels, width, x, y);
        const sides = await cutsOf(picture);
        if (sides.length) console.warn(`The frame of "${path}" cuts off its drawing: ${sides.join(", ")}`);
      }),
    );
    bleed(pixels, width, height);
    return sharp(pixels, { raw: { width, height, channels: 4 } })
      .webp(encoding)
      .toBuffer();
  });
  return { file, pictures: rectangles.map(({ entry, x, y }) => ({ path: entry.path, picture: entry.picture, x, y })) };
}

/** Repeats the outermost pixels once around the picture, because a stretched picture is read just past its edge. */
async function copy(png: Buffer, target: Buffer, targetWidth: number, left: number, top: number): Promise<void> {
  const { data, info } = await sharp(png).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  const line = info.width * 4;
  for (let y = -1; y <= info.height; y++) {
    const from = Math.max(0, Math.min(info.height - 1, y)) * line;
    const to = ((top + y) * targetWidth + left) * 4;
    data.copy(target, to - 4, from, from + 4);
    data.copy(target, to, from, from + line);
    data.copy(target, to + line, from + line - 4, from + line);
  }
}

async function makeFile({ path, picture, rendering }: Entry): Promise<Atlas> {
  const name = path.split("/").at(-1);
  const file = `atlas/${name}.${hashOf(encoder, rendering.key).slice(0, 8)}@1x.webp`;
  await ensure(join(folders.assets, file), async () =>
    sharp(await rendering.png())
      .webp({ quality: 85, smartSubsample: true, effort: 6 })
      .toBuffer(),
  );
  return { file, pictures: [{ path, picture, x: 0, y: 0 }] };
}
