import { Rectangle, Texture } from "pixi.js";
import { host } from "../host/host.ts";
import { Stock } from "./stock.ts";

/** Margins of a nine-sliced picture: the parts that keep their size when it is stretched. */
export interface Slice {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

export interface Picture {
  texture: Texture;
  width: number;
  height: number;
  slice?: Slice;
}

type Entry = [atlas: number, x: number, y: number, width: number, height: number, ...slice: number[]];

export interface PictureManifest {
  scale: number;
  atlases: string[];
  pictures: Record<string, Entry>;
}

let manifest: PictureManifest = { scale: 1, atlases: [], pictures: {} };

/** A phone with 2 GB has little more to spare for textures, in bytes. */
const mostMemory = 200e6;
let memory = 0;
Stock.isShort = () => memory > mostMemory;
const sizeOf = ({ source }: Texture) => source.pixelWidth * source.pixelHeight * 4;

/** The textures in GPU memory, by file: sprite sheets and single remote pictures. */
const sheets = new Stock<Texture>(
  async (file) => {
    const texture = await host.loadTexture(file, pixelsPerUnit(file));
    memory += sizeOf(texture);
    return texture;
  },
  (texture) => {
    memory -= sizeOf(texture);
    for (const [path, picture] of ready) if (picture.texture.source === texture.source) ready.delete(path);
    host.freeTexture(texture);
  },
);
/** The pictures cut from the sheets that are in memory. */
const ready = new Map<string, Picture>();

/** How many pictures are loaded, and how many bytes their textures take. */
export const pictureUse = () => ({ pictures: ready.size, bytes: memory });

export function setPictureManifest(next: PictureManifest) {
  manifest = next;
  ready.clear();
}

/** Registers pictures that come with another asset, such as a skeleton. */
export function addPictures({ atlases: files, pictures }: PictureManifest) {
  const first = manifest.atlases.length;
  manifest.atlases.push(...files);
  for (const [path, [atlas, ...place]] of Object.entries(pictures)) {
    manifest.pictures[path] = [first + atlas, ...place] as Entry;
  }
}

export const hasPicture = (path: string) => path in manifest.pictures || isRemote(path);

const isRemote = (path: string) => path.startsWith("https://");

/** Large sheets are stored at a lower resolution, given in the file name: "…@1x.webp". */
const pixelsPerUnit = (file: string) => Number(/@([\d.]+)x\.\w+$/.exec(file)?.[1] ?? 1);

/** The picture if it is in memory. */
export function loadedPicture(path: string): Picture | undefined {
  const file = fileOf(path);
  const sheet = file && sheets.get(file);
  return sheet ? cut(path, sheet) : ready.get(path);
}

/** Whether a picture exists, but is not in memory. */
export const isToLoad = (path: string) => hasPicture(path) && !loadedPicture(path);

/** A picture's size, known before it is loaded. A picture without art shows as a placeholder of this size. */
export function pictureSize(path: string) {
  const entry = manifest.pictures[path];
  return entry ? { width: entry[3], height: entry[4] } : { width: 80, height: 80 };
}

function fileOf(path: string): string | undefined {
  const entry = manifest.pictures[path];
  return entry ? manifest.atlases[entry[0]] : isRemote(path) ? path : undefined;
}

/** Preloads a picture by its path, or another player's picture by its https URL, without holding a reference. */
export async function loadPicture(path: string): Promise<Picture> {
  const file = fileOf(path);
  return cut(path, file ? await sheets.load(file) : Texture.WHITE);
}

/** Loads a picture and holds a reference to it; release each with `dropPicture`. */
export async function takePicture(path: string): Promise<Picture> {
  const file = fileOf(path);
  return cut(path, file ? await sheets.take(file) : Texture.WHITE);
}

export function dropPicture(path: string) {
  const file = fileOf(path);
  if (file) sheets.drop(file);
}

function cut(path: string, sheet: Texture): Picture {
  const known = ready.get(path);
  if (known) return known;
  const entry = manifest.pictures[path];
  const picture = entry
    ? part(sheet, entry)
    : { texture: sheet, ...(isRemote(path) ? { width: sheet.width, height: sheet.height } : pictureSize(path)) };
  ready.set(path, picture);
  return picture;
}

function part(sheet: Texture, [atlas, x, y, width, height, left, top = 0, right = 0, bottom = 0]: Entry): Picture {
  const scale = pixelsPerUnit(manifest.atlases[atlas] ?? "");
  const texture = new Texture({
    source: sheet.source,
    frame: new Rectangle(x / scale, y / scale, width, height),
  });
  return { texture, width, height, ...(left === undefined ? {} : { slice: { left, top, right, bottom } }) };
}

/** The files that hold these pictures. */
export const filesOf = (paths: string[]) => new Set(paths.flatMap((path) => fileOf(path) ?? []));

/** Loads the sheets that hold these pictures and reports the progress. */
export async function preloadPictures(paths: string[], progress?: (done: number, total: number) => void) {
  const files = filesOf(paths);
  let done = 0;
  const load = async (file: string) => {
    await sheets.load(file).catch(() => {});
    progress?.(++done, files.size);
  };
  await Promise.all(Array.from(files, load));
}
