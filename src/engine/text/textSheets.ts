import { DOMAdapter, ExtensionType, extensions, type GlTexture, Texture, TextureSource } from "pixi.js";
import type { Painting } from "./painting.ts";

/**
 * Texts are painted onto shared textures (sheets). All that are new in a frame go into one strip and one upload, so a
 * screen full of labels costs few textures and draw calls.
 */

interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

const sheetSize = 1024;
/** A text's slot (`room`) is a little larger than the text, so that a changing number can reuse it. */
const roomStep = 32;

/** A painting and its place on a sheet. */
export interface Slot {
  readonly painting: Painting;
  room: (Area & { strip: Strip }) | null;
}

/** Texts that were painted together; their area is freed when the last one is. */
class Strip {
  readonly texts = new Set<Slot>();
  private used = 0;
  private painted = 0;

  constructor(
    readonly sheet: Sheet,
    readonly area: Area,
  ) {}

  enter(text: Slot, room: Area) {
    text.room = { ...room, strip: this };
    this.texts.add(text);
    this.used += room.width * room.height;
    this.painted = Math.max(this.painted, this.used);
  }

  leave(text: Slot) {
    if (!this.texts.delete(text)) return;
    this.used -= text.room!.width * text.room!.height;
    if (this.texts.size === 0) {
      this.sheet.free(this);
      sparse.delete(this);
    } else if (this.used < this.painted / 2) sparse.add(this);
  }
}

/** Strips of similar height, side by side. */
interface Shelf {
  y: number;
  height: number;
  strips: Strip[];
}

/** The first gap of this size between the used ranges, which are sorted. */
function findGap(taken: [start: number, length: number][], length: number, total: number): number | null {
  let at = 0;
  for (const [start, taking] of taken) {
    if (start - at >= length) return at;
    at = start + taking;
  }
  return total - at >= length ? at : null;
}

class Sheet {
  readonly texture: Texture<TextureSource>;
  /** What is to be painted with the next upload. */
  readonly fresh: { area: Area; texts: Iterable<Slot> }[] = [];
  private shelves: Shelf[] = [];

  constructor(
    private width = sheetSize,
    private height = sheetSize,
  ) {
    const source = new TextureSource({ width, height });
    source.uploadMethodId = "texts";
    this.texture = new Texture({ source });
    sheets.set(source, this);
  }

  get strips() {
    return this.shelves.flatMap(({ strips }) => strips);
  }

  /** An area for a new strip, if there is one. */
  allot(width: number, height: number): Strip | null {
    for (const shelf of this.shelves) {
      if (shelf.height < height || shelf.height > height * 1.5) continue;
      const x = findGap(
        shelf.strips.map(({ area }) => [area.x, area.width]),
        width,
        this.width,
      );
      if (x !== null) return this.put(shelf, { x, y: shelf.y, width, height });
    }
    const y = findGap(
      this.shelves.map((shelf) => [shelf.y, shelf.height]),
      height,
      this.height,
    );
    if (y === null) return null;
    const shelf: Shelf = { y, height, strips: [] };
    this.shelves.push(shelf);
    this.shelves.sort((a, b) => a.y - b.y);
    return this.put(shelf, { x: 0, y, width, height });
  }

  private put(shelf: Shelf, area: Area) {
    const strip = new Strip(this, area);
    shelf.strips.push(strip);
    shelf.strips.sort((a, b) => a.area.x - b.area.x);
    return strip;
  }

  free(strip: Strip) {
    for (const shelf of this.shelves) shelf.strips = shelf.strips.filter((other) => other !== strip);
    this.shelves = this.shelves.filter(({ strips }) => strips.length);
    // Keep one empty sheet for reuse.
    const others = [...sheets.values()].filter((sheet) => sheet !== this && sheet.shelves.length === 0);
    if (this.shelves.length || (this.isShared && others.length === 0)) return;
    sheets.delete(this.texture.source);
    this.texture.destroy(true);
  }

  get isShared() {
    return this.width === sheetSize && this.height === sheetSize;
  }

  renew(area: Area, texts: Iterable<Slot>) {
    this.fresh.push({ area, texts });
    changed.add(this);
  }
}

const sheets = new Map<TextureSource, Sheet>();
/**
 * Mostly empty strips. When there are several, their remaining texts are repacked to free the space. A few are
 * left alone: they may be freed within a few frames anyway, as when rewards land one after another.
 */
const sparse = new Set<Strip>();
const mostSparse = 4;
const changed = new Set<Sheet>();

interface Homeless {
  text: Slot;
  width: number;
  height: number;
}

export const countSheets = () => sheets.size;

export function freeSlot(text: Slot) {
  text.room?.strip.leave(text);
  text.room = null;
}

export function repaintSlot(text: Slot) {
  text.room?.strip.sheet.renew(text.room, [text]);
}

/** The texts that should be placed anew, so that their strips are freed. */
export function takeSparseSlots<Text extends Slot>(): Text[] {
  if (sparse.size <= mostSparse) return [];
  const texts = [...sparse].flatMap((strip) => [...strip.texts] as Text[]);
  sparse.clear();
  return texts;
}

/** Gives each text a new place. */
export function placeSlots(texts: Slot[]) {
  const homeless: Homeless[] = [];
  for (const text of texts) {
    const { width, height } = text.painting;
    const wanted = { text, width: Math.ceil(width / roomStep) * roomStep, height };
    // What would fill most of a sheet gets one of its own.
    if (width > sheetSize || height > sheetSize / 2)
      settle([{ ...wanted, x: 0, y: 0 }], new Sheet(wanted.width, height));
    else homeless.push(wanted);
  }
  homeless.sort((a, b) => b.height - a.height);
  while (homeless.length) settle(layOut(homeless));
}

/** Paints and uploads what has changed on the sheets. */
export function uploadSheets() {
  if (changed.size === 0) return;
  for (const sheet of changed) if (!sheet.texture.destroyed) sheet.texture.source.update();
  changed.clear();
}

/** Packs as many texts as fit into a strip, row by row. */
function layOut(homeless: Homeless[]) {
  const rooms: (Homeless & { x: number; y: number })[] = [];
  let [x, y, line] = [0, 0, homeless[0]!.height];
  while (homeless[0]) {
    const { text, width, height } = homeless[0];
    if (x + width > sheetSize) {
      if (y + line + height > sheetSize / 2) break;
      [x, y, line] = [0, y + line, height];
    }
    rooms.push({ text, width, height, x, y });
    x += width;
    homeless.shift();
  }
  return rooms;
}

function settle(rooms: (Homeless & { x: number; y: number })[], own?: Sheet) {
  const width = Math.max(...rooms.map((room) => room.x + room.width));
  const height = Math.max(...rooms.map((room) => room.y + room.height));
  let strip = own?.allot(width, height) ?? null;
  for (const sheet of sheets.values()) if (!strip && sheet.isShared) strip = sheet.allot(width, height);
  strip ??= new Sheet().allot(width, height)!;
  for (const { text, x, y, ...size } of rooms) {
    freeSlot(text);
    strip.enter(text, { ...size, x: x + strip.area.x, y: y + strip.area.y });
  }
  strip.sheet.renew(strip.area, strip.texts);
}

let scratch: CanvasRenderingContext2D | null = null;

function blankCanvas({ width, height }: Area) {
  // Use a software canvas: an accelerated one would have to compile shaders of its own.
  scratch ??= DOMAdapter.get()
    .createCanvas()
    .getContext("2d", { willReadFrequently: true }) as CanvasRenderingContext2D;
  // Resizing allocates new memory, which a number that changes on every frame can do without.
  if (scratch.canvas.width === width && scratch.canvas.height === height) scratch.clearRect(0, 0, width, height);
  else Object.assign(scratch.canvas, { width, height });
  scratch.lineJoin = "round";
  return scratch;
}

/** Paints on an offscreen canvas and uploads that to the GPU. */
function upload(source: TextureSource, texture: GlTexture, gl: WebGL2RenderingContext) {
  const sheet = sheets.get(source);
  if (!sheet) return;
  const { pixelWidth, pixelHeight } = source;
  const { TEXTURE_2D } = gl;
  let areas = sheet.fresh;
  // A sheet that was never uploaded, or was lost with the GPU context, is painted whole.
  if (texture.width !== pixelWidth) {
    gl.texImage2D(
      TEXTURE_2D,
      0,
      texture.internalFormat,
      pixelWidth,
      pixelHeight,
      0,
      texture.format,
      texture.type,
      null,
    );
    Object.assign(texture, { width: pixelWidth, height: pixelHeight });
    areas = sheet.strips.map(({ area, texts }) => ({ area, texts: [...texts] }));
  }
  for (const { area, texts } of areas) {
    const context = blankCanvas(area);
    for (const text of texts) {
      const { room } = text;
      if (room?.strip.sheet !== sheet) continue;
      const [x, y] = [room.x - area.x, room.y - area.y];
      // Glyphs that overflow their lines must not show in the neighbouring slot.
      context.save();
      context.beginPath();
      context.rect(x, y, room.width, room.height);
      context.clip();
      text.painting.paint(context, x, y);
      context.restore();
    }
    gl.texSubImage2D(TEXTURE_2D, 0, area.x, area.y, texture.format, texture.type, context.canvas);
  }
  sheet.fresh.length = 0;
}

extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: "texts", ref: { id: "texts", upload } });
