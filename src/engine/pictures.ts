import { Rectangle, Texture } from "pixi.js";
import { host, track } from "./host.ts";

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
const atlases = new Map<number, Promise<Texture>>();
const ready = new Map<string, Picture>();

export function setPictureManifest(next: PictureManifest) {
  manifest = next;
  ready.clear();
  atlases.clear();
}

export const hasPicture = (path: string) => path in manifest.pictures || isRemote(path);

const isRemote = (path: string) => path.startsWith("https://");

/** The picture if it is in memory. */
export const loadedPicture = (path: string): Picture | undefined => ready.get(path);

/**
 * The size that a picture will have, known before it is loaded. A picture that nobody has drawn yet shows as a plain
 * box of this size.
 */
export function pictureSize(path: string) {
  const entry = manifest.pictures[path];
  return entry ? { width: entry[3], height: entry[4] } : { width: 80, height: 80 };
}

/** Loads a picture by its path, or another player's picture by its https address. */
export async function loadPicture(path: string): Promise<Picture> {
  const known = ready.get(path);
  if (known) return known;
  const picture = isRemote(path) ? await loadRemote(path) : await cut(path);
  ready.set(path, picture);
  return picture;
}

async function loadRemote(address: string): Promise<Picture> {
  const texture = await track(host.loadTexture(address, 1));
  return { texture, width: texture.width, height: texture.height };
}

async function cut(path: string): Promise<Picture> {
  const entry = manifest.pictures[path];
  if (!entry) return { texture: Texture.WHITE, ...pictureSize(path) };
  const [atlas, x, y, width, height, left, top = 0, right = 0, bottom = 0] = entry;
  const { scale } = manifest;
  if (!atlases.has(atlas)) atlases.set(atlas, track(host.loadTexture(manifest.atlases[atlas]!, scale)));
  const sheet = await atlases.get(atlas)!.catch((error) => {
    atlases.delete(atlas);
    throw error;
  });
  const texture = new Texture({
    source: sheet.source,
    frame: new Rectangle(x / scale, y / scale, width, height),
  });
  return { texture, width, height, ...(left === undefined ? {} : { slice: { left, top, right, bottom } }) };
}

/** Loads the sheets that hold these pictures and reports how many of them are there. */
export async function preloadPictures(paths: string[], progress?: (done: number, total: number) => void) {
  let done = 0;
  await Promise.all(
    paths.map((path) =>
      loadPicture(path)
        .catch(() => {})
        .then(() => progress?.(++done, paths.length)),
    ),
  );
}
