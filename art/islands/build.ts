/** Builds the islands: their layouts, points and routes as files, their pictures as sheets. */
import { join } from "node:path";
import type { Sharp } from "sharp";
import { box, down, type Picture, type Pictures, picture } from "../draw/index.ts";
import { type Atlas, makeAtlases } from "../make/atlas.ts";
import { ensure, hashOf, versionOf, writeWhole } from "../make/files.ts";
import { openPixels, rendering, type Size } from "../make/render.ts";
import { inWorker } from "../make/workers.ts";
import { folders, largestAtlas } from "../settings.ts";
import { faultsOf } from "./check.ts";
import { pictureOf } from "./drawing.ts";
import { mapHeight } from "./ground.ts";
import type { Island } from "./island.ts";
import { islands } from "./islands.ts";
import { type Made, makeIsland } from "./layout.ts";
import { mapOf } from "./map.ts";
import { ferry, freighter } from "./scenery.ts";
import { worldMap } from "./worldmap.ts";

/** Pixels per design unit of everything that stands on the islands. */
const townScale = 1.25;
/** The same for the sharper versions that the game loads during a close-up; their paths end in "_near". */
const nearScale = 2;
/** The same for all of it, and for the ground, while the camera arrives; the paths end in "_far". */
const farScale = 0.5;

const shared: Pictures = {
  "image/preload/light_mask": picture(64, 64, box(0, 0, 64, 64, 0, { fill: "#0b1a52" })),
  "image/preload/islandBG": picture(64, 72, box(0, 0, 64, 72, 0, { fill: down("#7fe3f5", "#2ba6df") })),
  "image/island1/boat1": pictureOf(ferry(false)),
  "image/island1/boat2": pictureOf(ferry(true)),
  "image/freighter/freighter_boat": pictureOf(freighter),
};

const encoding = { quality: 78, smartSubsample: true, effort: 6 };
const encoder = `${JSON.stringify(encoding)} ${await versionOf("sharp")}`;

/** The ground is cut into square tiles, four to a row. */
const tileSize = 512;
const groundTiles = Array.from({ length: Math.ceil(mapHeight / tileSize) * 4 }, (_, index) => {
  const [x, y] = [(index % 4) * tileSize, Math.floor(index / 4) * tileSize];
  const picture: Picture = { width: tileSize, height: Math.min(tileSize, mapHeight - y), body: "" };
  return { number: String(index + 1).padStart(2, "0"), picture, x, y };
});
const tilePath = (island: Island, tile: string) => `image/island${island.number}/preload/island_${tile}`;

interface Ground extends Size {
  key: string;
  /** The pixels are drawn once, when a file needs them. */
  open: () => Promise<Sharp>;
}

function groundOf(island: Island, scale: number): Ground {
  const drawing = rendering({ ...mapOf(island), alone: false }, scale);
  let pixels: Promise<Uint8Array> | undefined;
  const open = async () => openPixels(await (pixels ??= inWorker("render", drawing)), drawing).removeAlpha();
  return { ...drawing, open };
}

/** The ground's tiles lie side by side in one sheet, as they do on the island, so that no seam can show. */
async function makeGround(island: Island, { key, open, width, height }: Ground): Promise<Atlas[]> {
  const upper = largestAtlas - tileSize;
  const sheets = [0, upper].map(async (top, half) => {
    const high = half ? height - top : upper;
    const name = `island${island.number}-ground${half + 1}`;
    const file = `atlas/${name}.${hashOf(encoder, key, String(top)).slice(0, 8)}@1x.webp`;
    await ensure(join(folders.assets, file), async () =>
      (await open()).extract({ left: 0, top, width, height: high }).webp(encoding).toBuffer(),
    );
    const pictures = groundTiles
      .filter(({ y }) => y >= top && y < top + high)
      .map(({ number, picture, x, y }) => ({ path: tilePath(island, number), picture, x, y: y - top }));
    return { file, pictures };
  });
  return Promise.all(sheets);
}

/** The ground that an island is first drawn with, in one small sheet. */
async function makeFarGround(island: Island, { key, open, width, height }: Ground): Promise<Atlas> {
  const file = `atlas/island${island.number}-far.${hashOf(encoder, key).slice(0, 8)}@${farScale}x.webp`;
  await ensure(join(folders.assets, file), async () =>
    (await open())
      .resize(width * farScale, Math.ceil(height * farScale), { fit: "fill" })
      .webp(encoding)
      .toBuffer(),
  );
  const pictures = groundTiles.map(({ number, picture, x, y }) => {
    return { path: `${tilePath(island, number)}_far`, picture, x: x * farScale, y: y * farScale };
  });
  return { file, pictures };
}

/** The ground for close-ups: each tile is a file of its own, since only a few are on screen at a time. */
function makeNearGround(island: Island, { key, open }: Ground): Promise<Atlas>[] {
  return groundTiles.map(async ({ number, picture: tile, x, y }) => {
    const file = `atlas/island${island.number}-tile${number}.${hashOf(encoder, key).slice(0, 8)}@${nearScale}x.webp`;
    await ensure(join(folders.assets, file), async () =>
      (await open())
        .extract({
          left: x * nearScale,
          top: y * nearScale,
          width: tile.width * nearScale,
          height: tile.height * nearScale,
        })
        .webp({ ...encoding, effort: 4 })
        .toBuffer(),
    );
    const path = `${tilePath(island, number)}_near`;
    return { file, pictures: [{ path, picture: tile, x: 0, y: 0 }] };
  });
}

/** A group's sheets, and the smaller ones that an island is first drawn from. */
async function makeTown(group: string, pictures: Pictures): Promise<Atlas[]> {
  const far = Object.fromEntries(Object.entries(pictures).map(([path, picture]) => [`${path}_far`, picture]));
  const sheets = [makeSheets(group, pictures, townScale), makeSheets(`${group}-far`, far, farScale)];
  return (await Promise.all(sheets)).flat();
}

/** The sheets for close-ups: two for each shop (as built, and renovated), one for facilities and one for all else. */
function makeNearSheets(island: Island, pictures: Pictures): Promise<Atlas[]>[] {
  const groups: Record<string, Pictures> = {};
  for (const [path, picture] of Object.entries(pictures)) {
    const [, shop, level] = /\/build(\d+)\/(level)?/.exec(path) ?? [];
    const group = shop ? `${level ?? "shop"}${shop}` : isWild(path) ? "wild" : "public";
    (groups[group] ??= {})[`${path}_near`] = picture;
  }
  return Object.entries(groups).map(([group, own]) =>
    makeSheets(`island${island.number}-near-${group}`, own, nearScale),
  );
}

/** Like makeAtlases(), but identical pictures are stored once. */
async function makeSheets(group: string, pictures: Pictures, scale: number): Promise<Atlas[]> {
  const first = new Map<string, string>();
  const same = new Map<string, string[]>();
  for (const [path, { width, height, body }] of Object.entries(pictures)) {
    const look = `${width} ${height} ${body}`;
    const known = first.get(look);
    if (known) same.set(known, [...(same.get(known) ?? []), path]);
    else first.set(look, path);
  }
  const single = Object.fromEntries(Array.from(first.values(), (path) => [path, pictures[path] as Picture]));
  const atlases = await makeAtlases(group, single, scale);
  for (const atlas of atlases) {
    atlas.pictures.push(
      ...atlas.pictures.flatMap((one) => (same.get(one.path) ?? []).map((path) => ({ ...one, path }))),
    );
  }
  return atlases;
}

/** The island's files; throws when it has faults. */
function checked(island: Island): Made {
  const made = makeIsland(island);
  const faults = faultsOf(island, made);
  if (faults.length) throw new Error(`Island ${island.number}: ${faults.join("; ")}`);
  return made;
}

/** The bench and the toilet serve several islands, so they must not bring a whole island's sheet along. */
const isShared = (path: string) => /\/public_10[12]_/.test(path);

/** The pictures of an island on which nothing is built: a first visit needs no others. */
const isWild = (path: string) => /\/preload\/|_field_|\/build\d+\/\d+_\d+_\d+_1$|\/public_106_0$/.test(path);

const pick = (pictures: Pictures, wanted: (path: string) => boolean): Pictures =>
  Object.fromEntries(Object.entries(pictures).filter(([path]) => wanted(path)));

async function makeOne(island: Island, { layout, points, routes, pictures }: Made): Promise<Atlas[]> {
  const { number } = island;
  const folder = join(folders.assets, `image/island${number}/preload`);
  await Promise.all([
    writeWhole(join(folder, `island${number}.json`), JSON.stringify(layout)),
    writeWhole(join(folder, `islandPoints${number}.json`), JSON.stringify(points)),
    writeWhole(join(folder, `routes${number}.json`), JSON.stringify(routes)),
  ]);
  const own = pick(pictures.town, (path) => !isShared(path));
  const ground = groundOf(island, 1);
  const atlases = await Promise.all([
    makeGround(island, ground),
    makeFarGround(island, ground),
    makeTown(`island${number}-wild`, pick(own, isWild)),
    makeTown(
      `island${number}-shops`,
      pick(own, (path) => !isWild(path)),
    ),
    makeTown(`island${number}-stage2`, pictures.stage2),
    makeTown(`island${number}-stage3`, pictures.stage3),
    makeSheets(`island${number}-steps`, pictures.steps, 1),
    ...(island.hasCloseUps ? makeNearGround(island, groundOf(island, nearScale)) : []),
    ...(island.hasCloseUps ? makeNearSheets(island, { ...own, ...pictures.stage2, ...pictures.stage3 }) : []),
  ]);
  return atlases.flat();
}

export async function makeIslands(): Promise<Atlas[]> {
  const made = islands.map((island) => [island, checked(island)] as const);
  const common = Object.assign({}, ...made.map(([, { pictures }]) => pick(pictures.town, isShared)));
  const atlases = await Promise.all([
    ...made.map(([island, files]) => makeOne(island, files)),
    makeSheets("harbour", shared, townScale),
    makeSheets("benches", common, townScale),
    makeSheets("worldmap", worldMap, 1),
  ]);
  return atlases.flat();
}
