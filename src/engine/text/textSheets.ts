import { DOMAdapter, ExtensionType, extensions, type GlTexture, Texture, TextureSource } from "pixi.js";
import type { Patch } from "../draw/patch.ts";
import { fontOf, type Piece, type TypesetText } from "./typeset.ts";

/**
 * Texts are painted onto shared textures (sheets). All that are new in a frame go into one strip and one upload, so a
 * screen full of labels costs few textures and draw calls, and hidden labels take no memory.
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

/** Pixels drawn for each design unit of a text. */
let resolution = 2;

/** Texts that are already painted keep their resolution. */
export function setTextResolution(value: number) {
  resolution = value;
}

/** A text and, while it is visible, its slot on a sheet. */
export class Inscription {
  text: TypesetText | null = null;
  room: (Area & { strip: Strip }) | null = null;
  private scale = 1;
  private margin = 0;
  private size = { width: 0, height: 0 };

  constructor(
    private patch: Patch,
    /** The text's upper left corner in the node, y downwards. */
    private corner: () => { x: number; y: number },
    readonly isOnScreen: () => boolean,
  ) {}

  /** Queues the text to be painted before the next frame. */
  write(text: TypesetText) {
    this.text = text;
    if (text.width > 0) waiting.add(this);
    else this.erase();
  }

  /** Frees the slot. */
  erase() {
    waiting.delete(this);
    this.room?.strip.leave(this);
    this.room = null;
    this.patch.clear();
  }

  /** The size that the text needs in pixels. */
  measure() {
    const { width, height, pieces } = this.text!;
    this.margin = 2 + Math.max(0, ...pieces.map(({ run }) => run.letters.outlineWidth));
    this.scale = Math.min(resolution, 4096 / Math.max(width + this.margin * 2, height + this.margin * 2));
    const pixels = (length: number) => Math.ceil((length + this.margin * 2) * this.scale);
    this.size = { width: pixels(width), height: pixels(height) };
    return this.size;
  }

  /** Shows the text from its slot. */
  show() {
    const { room, patch, scale, margin, size } = this;
    if (!room) return;
    const { texture } = room.strip.sheet;
    const corner = this.corner();
    // Aligned to whole pixels, the letters are sharp as long as the node is aligned too. The outermost pixels are left
    // out: scaling would blend them with the neighbouring slots.
    const [left, top] = [corner.x, corner.y].map((at) => (Math.round((at - margin) * scale) + 1) / scale) as [
      number,
      number,
    ];
    const [width, height] = [size.width - 2, size.height - 2];
    const [right, bottom] = [left + width / scale, top + height / scale];
    const { pixelWidth, pixelHeight } = texture.source;
    const [u0, v0] = [(room.x + 1) / pixelWidth, (room.y + 1) / pixelHeight];
    const [u1, v1] = [u0 + width / pixelWidth, v0 + height / pixelHeight];
    patch.show(texture, {
      positions: new Float32Array([left, top, right, top, right, bottom, left, bottom]),
      uvs: new Float32Array([u0, v0, u1, v0, u1, v1, u0, v1]),
      indices: quadIndices,
    });
  }

  paint(context: CanvasRenderingContext2D, x: number, y: number) {
    const { scale, margin } = this;
    context.setTransform(scale, 0, 0, scale, x + margin * scale, y + margin * scale);
    const pieces = this.text!.pieces.filter(({ text }) => text);
    // No outline may cover the letters beside it.
    for (const piece of pieces) if (piece.run.letters.outlineWidth) outline(context, piece);
    for (const piece of pieces) fill(context, piece);
  }
}

const quadIndices = new Uint16Array([0, 1, 2, 0, 2, 3]);
const css = (color: number) => `#${color.toString(16).padStart(6, "0")}`;

function outline(context: CanvasRenderingContext2D, { run, text, x, baseline, fontSize }: Piece) {
  context.font = fontOf(run.letters, fontSize);
  context.lineWidth = (run.letters.outlineWidth * 2 * fontSize) / run.letters.size;
  context.strokeStyle = css(run.letters.outlineColor);
  context.strokeText(text, x, baseline);
}

function fill(context: CanvasRenderingContext2D, { run, text, x, baseline, fontSize, width }: Piece) {
  context.font = fontOf(run.letters, fontSize);
  context.fillStyle = css(run.letters.color);
  context.fillText(text, x, baseline);
  if (run.letters.underline) context.fillRect(x, baseline + fontSize * 0.12, width, Math.max(fontSize / 14, 1));
}

/** Texts that were painted together; their area is freed when the last one is. */
class Strip {
  readonly texts = new Set<Inscription>();
  private used = 0;
  private painted = 0;

  constructor(
    readonly sheet: Sheet,
    readonly area: Area,
  ) {}

  enter(text: Inscription, room: Area) {
    text.room = { ...room, strip: this };
    this.texts.add(text);
    this.used += room.width * room.height;
    this.painted = Math.max(this.painted, this.used);
  }

  leave(text: Inscription) {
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
  readonly fresh: { area: Area; texts: Iterable<Inscription> }[] = [];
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

  renew(area: Area, texts: Iterable<Inscription>) {
    this.fresh.push({ area, texts });
    changed.add(this);
  }
}

const sheets = new Map<TextureSource, Sheet>();
const waiting = new Set<Inscription>();
/**
 * Mostly empty strips. When there are several, their remaining texts are repacked to free the space. A few are
 * left alone: they may be freed within a few frames anyway, as when rewards land one after another.
 */
const sparse = new Set<Strip>();
const mostSparse = 4;
const changed = new Set<Sheet>();

interface Homeless {
  text: Inscription;
  width: number;
  height: number;
}

/** So many new texts outside the screen are painted in a frame, so that a long page opens as quickly as a short one. */
const offScreenPerFrame = 4;

/** The queued texts that are painted now; the others stay queued. */
function takeDueTexts(): Inscription[] {
  let offScreen = 0;
  const due = [...waiting].filter((text) => text.room || text.isOnScreen() || offScreen++ < offScreenPerFrame);
  for (const text of due) waiting.delete(text);
  return due;
}

/** Gives the queued texts their slots; called once a frame, before drawing. */
export function paintTexts() {
  const homeless: Homeless[] = [];
  const moving = new Set<Inscription>();
  if (sparse.size > mostSparse) {
    for (const { texts } of sparse) for (const text of texts) moving.add(text);
    sparse.clear();
  }
  for (const text of moving) waiting.add(text);
  for (const text of takeDueTexts()) {
    const { width, height } = text.measure();
    const { room } = text;
    if (room && !moving.has(text) && width <= room.width && height <= room.height) {
      room.strip.sheet.renew(room, [text]);
      text.show();
      continue;
    }
    const wanted = { text, width: Math.ceil(width / roomStep) * roomStep, height };
    // What would fill most of a sheet gets one of its own.
    if (width > sheetSize || height > sheetSize / 2)
      settle([{ ...wanted, x: 0, y: 0 }], new Sheet(wanted.width, height));
    else homeless.push(wanted);
  }
  homeless.sort((a, b) => b.height - a.height);
  while (homeless.length) settle(layOut(homeless));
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
    text.room?.strip.leave(text);
    strip.enter(text, { ...size, x: x + strip.area.x, y: y + strip.area.y });
    text.show();
  }
  strip.sheet.renew(strip.area, strip.texts);
}

let context: CanvasRenderingContext2D | null = null;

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
  // Use a software canvas: an accelerated one would have to compile shaders of its own.
  context ??= DOMAdapter.get()
    .createCanvas()
    .getContext("2d", { willReadFrequently: true }) as CanvasRenderingContext2D;
  for (const { area, texts } of areas) {
    context.canvas.width = area.width;
    context.canvas.height = area.height;
    context.lineJoin = "round";
    for (const text of texts) {
      const { room } = text;
      if (room?.strip.sheet !== sheet) continue;
      const [x, y] = [room.x - area.x, room.y - area.y];
      // Glyphs that overflow their lines must not show in the neighbouring slot.
      context.save();
      context.beginPath();
      context.rect(x, y, room.width, room.height);
      context.clip();
      text.paint(context, x, y);
      context.restore();
    }
    gl.texSubImage2D(TEXTURE_2D, 0, area.x, area.y, texture.format, texture.type, context.canvas);
  }
  sheet.fresh.length = 0;
}

extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: "texts", ref: { id: "texts", upload } });
