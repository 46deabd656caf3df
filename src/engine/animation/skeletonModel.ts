import { Texture } from "pixi.js";
import { addPictures, dropPicture, type Picture, type PictureManifest, takePicture } from "../draw/pictures.ts";
import { standInClip, standInFigure } from "../draw/standIns.ts";
import { Stock } from "../draw/stock.ts";
import { host } from "../host/host.ts";
import type { Matrix, Rect } from "../math.ts";
import { type Clip, Motion, type Property, type Writers } from "./motion.ts";

/** A part of a skeleton: a picture, or an empty joint. Omitted values default to 0, scale and opacity to full. */
export interface Part extends Partial<Record<Property, number>> {
  name: string;
  /** The index of the parent part, which comes earlier in the list. */
  parent?: number;
  picture?: string;
  /** The picture's anchor, placed at x, y: fractions of its width and height from the lower left corner. */
  anchor?: [x: number, y: number];
  /** Visible only in clips that make it active. */
  hidden?: boolean;
}

export interface SkeletonData {
  /** In drawing order. */
  parts: Part[];
  color?: number;
  /** The figure's bounds in its rest pose, relative to its origin. */
  box: Rect;
  animations: Record<string, Clip<string>>;
  /** Other pictures of some parts, by the name of the skin. */
  skins?: Record<string, Record<string, string>>;
}

/** Skeletons that belong together, with all their pictures. */
export interface SkeletonFile {
  pictures: PictureManifest;
  skeletons: Record<string, SkeletonData>;
}

const whole: Partial<Record<Property, number>> = { scaleX: 1, scaleY: 1, opacity: 255 };
const own = (part: Part, property: Property) => part[property] ?? whole[property] ?? 0;

/** The pose of one part of one figure: its local values and its transform within the figure. */
export class Bone implements Matrix {
  x = 0;
  y = 0;
  angle = 0;
  scaleX = 1;
  scaleY = 1;
  opacity = 255;
  active = true;
  picture: Picture | undefined;

  a = 1;
  b = 0;
  c = 0;
  d = 1;
  tx = 0;
  ty = 0;
  /** Its opacity multiplied by that of its ancestors, from 0 to 1. */
  alpha = 1;

  /** Computes the transform; the parent's must be up to date. */
  stand(parent: Matrix & { alpha: number }) {
    const turn = (this.angle * Math.PI) / 180;
    const cos = turn ? Math.cos(turn) : 1;
    const sin = turn ? Math.sin(turn) : 0;
    const { x, y, scaleX, scaleY } = this;
    const { a, b, c, d } = parent;
    this.a = (a * cos + c * sin) * scaleX;
    this.b = (b * cos + d * sin) * scaleX;
    this.c = (c * cos - a * sin) * scaleY;
    this.d = (d * cos - b * sin) * scaleY;
    this.tx = a * x + c * y + parent.tx;
    this.ty = b * x + d * y + parent.ty;
    this.alpha = this.active ? (parent.alpha * this.opacity) / 255 : 0;
  }
}

/** A skeleton with its pictures, which all lie on one sheet, ready to be shown any number of times. */
export class SkeletonModel {
  readonly names: string[];
  /** The most pictures that a figure of this kind has ever shown at once. */
  most = 0;
  readonly sheet: Texture;
  private motions = new Map<string, Motion<Bone, string>>();
  private writers: Writers<Bone> = {
    x: (bone, value) => (bone.x = value),
    y: (bone, value) => (bone.y = value),
    angle: (bone, value) => (bone.angle = value),
    scaleX: (bone, value) => (bone.scaleX = value),
    scaleY: (bone, value) => (bone.scaleY = value),
    opacity: (bone, value) => (bone.opacity = value),
    active: (bone, value) => (bone.active = value),
    picture: (bone, value) => (bone.picture = this.pictures.get(value)),
  };

  constructor(
    readonly data: SkeletonData,
    readonly pictures: Map<string, Picture>,
  ) {
    this.names = data.parts.map(({ name }) => name);
    this.sheet = [...pictures.values()][0]?.texture ?? Texture.EMPTY;
  }

  motion(name: string): Motion<Bone, string> {
    let motion = this.motions.get(name);
    if (!motion) {
      const { parts, animations } = this.data;
      const clip = animations[name] ?? standInClip(name, parts);
      motion = new Motion(clip, this.names, this.writers, (thing, property) => own(parts[thing]!, property));
      this.motions.set(name, motion);
    }
    return motion;
  }

  /** Resets all bones to the rest pose. */
  rest(bones: Bone[], skin: string) {
    const pictures = this.data.skins?.[skin];
    this.data.parts.forEach((part, index) => {
      const bone = bones[index]!;
      bone.x = own(part, "x");
      bone.y = own(part, "y");
      bone.angle = own(part, "angle");
      bone.scaleX = own(part, "scaleX");
      bone.scaleY = own(part, "scaleY");
      bone.opacity = own(part, "opacity");
      bone.active = !part.hidden;
      bone.picture = this.pictures.get(pictures?.[part.name] ?? part.picture ?? "");
    });
  }
}

/** Skeletons by their path; each keeps the sheets of its pictures in memory. */
export const skeletons = new Stock<SkeletonModel>(load, ({ pictures }) => {
  for (const path of pictures.keys()) dropPicture(path);
});

/** Loads a figure before it is needed, without holding a reference. A failure is left to the figure itself. */
export const preloadSkeleton = (path: string) =>
  skeletons.load(path).then(
    () => {},
    () => {},
  );

let index: Promise<Record<string, string>> | null = null;
const files = new Map<string, Promise<SkeletonFile>>();

/** A skeleton without art gets a placeholder. */
async function load(path: string): Promise<SkeletonModel> {
  index ??= host.loadJson("skeletons.json") as Promise<Record<string, string>>;
  const file = (await index.catch(forget(() => (index = null))))[path];
  if (!file) return standIn(path);
  if (!files.has(file)) files.set(file, loadFile(file));
  const data = (await files.get(file)!.catch(forget(() => files.delete(file)))).skeletons[path]!;
  const pictures = await Promise.all(
    picturesOf(data).map(async (picture) => [picture, await takePicture(picture)] as const),
  );
  return new SkeletonModel(data, new Map(pictures));
}

/** Failures are not cached, so the next call tries again. */
const forget = (run: () => void) => (error: unknown) => {
  run();
  throw error;
};

async function loadFile(file: string): Promise<SkeletonFile> {
  const content = (await host.loadJson(file)) as SkeletonFile;
  addPictures(content.pictures);
  return content;
}

function picturesOf({ parts, skins = {}, animations }: SkeletonData): string[] {
  const moves = Object.values(animations).flatMap((clip) => Object.values(clip.moves));
  return [
    ...new Set([
      ...parts.flatMap(({ picture }) => picture ?? []),
      ...Object.values(skins).flatMap((skin) => Object.values(skin)),
      ...moves.flatMap(({ picture = [] }) => picture.map(([, path]) => path)),
    ]),
  ];
}

const box = new Map([["box", { texture: Texture.WHITE, width: 1, height: 1 }]]);
const standIn = (path: string) => new SkeletonModel(standInFigure(path), box);

/** An invisible figure, whose animations still end. */
export const nothing = new SkeletonModel(
  { parts: [{ name: "figure" }], box: { x: 0, y: 0, width: 0, height: 0 }, animations: {} },
  box,
);
