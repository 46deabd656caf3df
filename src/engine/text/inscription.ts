import type { Patch } from "../draw/patch.ts";
import { Painting, textResolution } from "./painting.ts";
import {
  countSheets,
  freeSlot,
  placeSlots,
  repaintSlot,
  type Slot,
  takeSparseSlots,
  uploadSheets,
} from "./textSheets.ts";
import type { TypesetText } from "./typeset.ts";

/**
 * Painting is the most costly part of opening a view. So labels that look the same share one painted text, and a text
 * that no label shows any more stays cached: a view that opens again paints only what has changed.
 */

/** The area of the unused texts that stay cached, in square design units: those of two or three full views. */
const cachedArea = 600_000;
/** With more sheets than this, nothing stays cached: their memory counts for more. */
const mostSheets = 6;
/** How many off-screen texts are painted per frame, so that a long page opens as quickly as a short one. */
const offScreenPerFrame = 4;

const quadIndices = new Uint16Array([0, 1, 2, 0, 2, 3]);

/** The painted texts, by their painting's key. */
const painted = new Map<string, PaintedText>();
/** Those that no label shows, the least recently used first, and their area in pixels. */
const unused = new Set<PaintedText>();
let unusedPixels = 0;
const waiting = new Set<Inscription>();

/** A painting on a sheet, and the labels that show it. */
class PaintedText implements Slot {
  room: Slot["room"] = null;
  readonly users = new Set<Inscription>();

  constructor(public painting: Painting) {
    painted.set(painting.key, this);
  }

  private get pixels() {
    return this.room ? this.room.width * this.room.height : 0;
  }

  private get isCurrent() {
    return painted.get(this.painting.key) === this;
  }

  take(user: Inscription) {
    if (unused.delete(this)) unusedPixels -= this.pixels;
    this.users.add(user);
    return this;
  }

  release(user: Inscription) {
    this.users.delete(user);
    if (this.users.size) return;
    unused.add(this);
    unusedPixels += this.pixels;
  }

  /** Paints another text over this one, if it is unused and large enough. */
  overpaint(painting: Painting) {
    const { room } = this;
    if (this.users.size || !room || painting.width > room.width || painting.height > room.height) return null;
    if (this.isCurrent) painted.delete(this.painting.key);
    this.painting = painting;
    painted.set(painting.key, this);
    repaintSlot(this);
    return this;
  }

  /** Frees the slot of an unused text. */
  evict() {
    if (this.isCurrent) painted.delete(this.painting.key);
    unused.delete(this);
    unusedPixels -= this.pixels;
    freeSlot(this);
  }
}

/** A label's text and, while it is visible, its place on a sheet. */
export class Inscription {
  shown: PaintedText | null = null;
  private text: TypesetText | null = null;
  private wanted: Painting | null = null;

  constructor(
    private patch: Patch,
    /** The text's upper left corner in the node, y downwards. */
    private corner: () => { x: number; y: number },
    readonly isOnScreen: () => boolean,
  ) {}

  get painting() {
    return (this.wanted ??= new Painting(this.text!));
  }

  /** Queues the text to be painted before the next frame. */
  write(text: TypesetText) {
    this.text = text;
    this.wanted = null;
    if (text.width > 0) waiting.add(this);
    else this.erase();
  }

  erase() {
    waiting.delete(this);
    this.shown?.release(this);
    this.shown = null;
    this.patch.clear();
  }

  /** Shows the text from its slot. */
  show() {
    if (!this.shown?.room) return;
    const { room, painting } = this.shown;
    const { scale, margin } = painting;
    const { texture } = room.strip.sheet;
    const corner = this.corner();
    // Aligned to whole pixels, the letters are sharp as long as the node is aligned too. The outermost pixels are left
    // out: scaling would blend them with the neighbouring slots.
    const align = (at: number) => (Math.round((at - margin) * scale) + 1) / scale;
    const [left, top] = [align(corner.x), align(corner.y)];
    const [width, height] = [painting.width - 2, painting.height - 2];
    const [right, bottom] = [left + width / scale, top + height / scale];
    const { pixelWidth, pixelHeight } = texture.source;
    const [u0, v0] = [(room.x + 1) / pixelWidth, (room.y + 1) / pixelHeight];
    const [u1, v1] = [u0 + width / pixelWidth, v0 + height / pixelHeight];
    this.patch.show(texture, {
      positions: new Float32Array([left, top, right, top, right, bottom, left, bottom]),
      uvs: new Float32Array([u0, v0, u1, v0, u1, v1, u0, v1]),
      indices: quadIndices,
    });
  }
}

/** Call this when a new font has loaded: the same texts look different now. */
export function forgetPaintedTexts() {
  for (const text of unused) text.evict();
  painted.clear();
}

/** The queued texts that are shown now; the others stay queued. */
function takeDueTexts(): Inscription[] {
  let offScreen = 0;
  const due = [...waiting].filter(
    (label) => label.shown || painted.has(label.painting.key) || label.isOnScreen() || offScreen++ < offScreenPerFrame,
  );
  for (const label of due) waiting.delete(label);
  return due;
}

/** Gives the queued texts their slots; called once a frame, before drawing. */
export function paintTexts() {
  if (waiting.size) showTexts(takeDueTexts());
  else trimCache();
  uploadSheets();
}

function showTexts(labels: Inscription[]) {
  for (const label of labels) label.shown?.release(label);
  // Cached texts are taken first, so that none that is still wanted is painted over.
  const changed = labels.filter((label) => {
    const cached = painted.get(label.painting.key)?.take(label);
    if (cached) label.shown = cached;
    return !cached;
  });
  for (const label of changed) {
    const { painting, shown } = label;
    label.shown = (painted.get(painting.key) ?? shown?.overpaint(painting) ?? new PaintedText(painting)).take(label);
  }
  trimCache();
  const homeless = new Set(changed.flatMap(({ shown }) => (shown && !shown.room ? shown : [])));
  // Sparse strips are repacked only when new texts need space, since that paints their texts again.
  for (const text of homeless.size ? takeSparseSlots<PaintedText>() : []) {
    if (text.users.size) homeless.add(text);
    else text.evict();
  }
  placeSlots([...homeless]);
  for (const label of new Set([...labels, ...[...homeless].flatMap(({ users }) => [...users])])) label.show();
}

function trimCache() {
  const mostPixels = countSheets() > mostSheets ? 0 : cachedArea * textResolution ** 2;
  if (unusedPixels <= mostPixels) return;
  for (const text of unused) if (unusedPixels > mostPixels) text.evict();
}
