/*
 * Rewrites a TrueType font on a coarser grid by scaling every measure it stores. The font is split
 * into tables, whose fields are changed in place, while the outlines are read, optionally
 * softened, scaled and written anew. Because the glyphs change their length, the table of their
 * offsets is rebuilt before all tables are joined again. The side bearings are taken from the
 * finished glyphs, so they must be set after the scaling.
 */
import { type Point, soften } from "./soften.ts";

/**
 * Rescales a TrueType font to fewer units per em. The lost precision shows on no screen, and makes a compressed Chinese
 * font a sixth smaller. With a `radius`, in the font's own units, all corners are rounded.
 */
export function coarsen(font: Buffer, unitsPerEm: number, radius = 0): Buffer {
  const tables = readTables(font);
  const table = (name: string) => tables.get(name)!;
  const head = table("head");
  // From 1000 units to 256 the factor is 0.256, and a width of 500 becomes 128. The old value must
  // be read before the new one is written to the same field below.
  const factor = unitsPerEm / head.readUInt16BE(18);
  const scaled = (value: number) => Math.round(value * factor);
  for (const [name, fields] of Object.entries(measures)) {
    const data = table(name);
    // Older versions of a table may be shorter and lack the last fields.
    for (const at of fields) if (at < data.length) data.writeInt16BE(scaled(data.readInt16BE(at)), at);
  }

  const long = head.readInt16BE(50) === 1;
  const loca = table("loca");
  // The short format stores half of each offset. A glyph ends where the next begins, so two equal
  // offsets mean an empty glyph.
  const offset = (index: number) => (long ? loca.readUInt32BE(index * 4) : loca.readUInt16BE(index * 2) * 2);
  const count = table("maxp").readUInt16BE(4);
  const glyphs = Array.from({ length: count }, (_, index) =>
    scaleGlyph(table("glyf").subarray(offset(index), offset(index + 1)), scaled, radius),
  );

  const widths = table("hhea").readUInt16BE(34);
  const metrics = table("hmtx");
  glyphs.forEach((glyph, index) => {
    const wide = index < widths;
    // The first glyphs have a width and a bearing, 4 bytes together; the rest have only a bearing
    // of 2 bytes. With 3 widths, the bearing of glyph 5 is at 3 * 4 + 2 * 2 = 16.
    const bearing = wide ? index * 4 + 2 : widths * 4 + (index - widths) * 2;
    if (wide) metrics.writeUInt16BE(scaled(metrics.readUInt16BE(index * 4)), index * 4);
    // The glyph's own left edge, after rounding and softening, so that the two agree.
    metrics.writeInt16BE(glyph.length ? glyph.readInt16BE(2) : 0, bearing);
  });

  const starts = Buffer.alloc((count + 1) * 4);
  let end = 0;
  glyphs.forEach((glyph, index) => {
    end += glyph.length;
    // Entry 0 stays 0, and each further entry is the end of a glyph.
    starts.writeUInt32BE(end, (index + 1) * 4);
  });
  head.writeUInt16BE(unitsPerEm, 18);
  // Declares the long format, in which `starts` was written.
  head.writeInt16BE(1, 50);
  // Setting an existing key keeps its place in the map, so the directory keeps the font's order of
  // tables.
  return writeTables(font.readUInt32BE(0), tables.set("loca", starts).set("glyf", Buffer.concat(glyphs)));
}

/** The offsets of the fields, by table, that are given in font units. */
const measures: Record<string, number[]> = {
  head: [36, 38, 40, 42],
  hhea: [4, 6, 8, 10, 12, 14, 16],
  "OS/2": [2, 10, 12, 14, 16, 18, 20, 22, 24, 26, 28, 68, 70, 72, 74, 76, 86, 88],
  post: [8, 10],
};

function readTables(font: Buffer): Map<string, Buffer> {
  return new Map(
    Array.from({ length: font.readUInt16BE(4) }, (_, index) => {
      const at = 12 + index * 16;
      const start = font.readUInt32BE(at + 8);
      return [
        font.toString("latin1", at, at + 4),
        Buffer.from(font.subarray(start, start + font.readUInt32BE(at + 12))),
      ];
    }),
  );
}

/** Leaves the check sums empty: the compressor writes them anew. */
function writeTables(kind: number, tables: Map<string, Buffer>): Buffer {
  const directory = Buffer.alloc(12 + tables.size * 16);
  directory.writeUInt32BE(kind, 0);
  directory.writeUInt16BE(tables.size, 4);
  const parts = [directory];
  let start = directory.length;
  Array.from(tables).forEach(([name, data], index) => {
    const at = 12 + index * 16;
    directory.write(name, at, "latin1");
    directory.writeUInt32BE(start, at + 8);
    directory.writeUInt32BE(data.length, at + 12);
    // Fills up to a multiple of 4: 10 bytes get 2 more. The directory still records the length
    // without them.
    const padded = Buffer.concat([data, Buffer.alloc(-data.length & 3)]);
    parts.push(padded);
    start += padded.length;
  });
  return Buffer.concat(parts);
}

type Scale = (value: number) => number;

function scaleGlyph(glyph: Buffer, scaled: Scale, radius: number): Buffer {
  if (!glyph.length) return glyph;
  if (glyph.readInt16BE(0) < 0) return scaleComposite(glyph, scaled);
  const contours = readOutline(glyph);
  // Softening comes before scaling, because the radius is in the old units and the finer grid is
  // more exact.
  return writeOutline(radius ? contours.map((contour) => soften(contour, radius)) : contours, scaled);
}

const onCurve = 1;

function readOutline(glyph: Buffer): Point[][] {
  // The file names the last point of each contour; adding 1 gives an end for slice().
  const ends = Array.from({ length: glyph.readInt16BE(0) }, (_, index) => glyph.readUInt16BE(10 + index * 2) + 1);
  let at = 10 + ends.length * 2;
  // Skips the hinting instructions, which writeOutline does not write back.
  at += 2 + glyph.readUInt16BE(at);
  const flags: number[] = [];
  while (flags.length < (ends.at(-1) ?? 0)) {
    const flag = glyph.readUInt8(at++);
    const repeats = flag & 8 ? glyph.readUInt8(at++) : 0;
    for (let times = 0; times <= repeats; times++) flags.push(flag);
  }
  const readAxis = (short: number, same: number) => {
    let position = 0;
    return flags.map((flag) => {
      // A short step is one byte, with its sign in the other flag. Otherwise that flag means no
      // step at all, and no bytes are stored.
      if (flag & short) position += glyph.readUInt8(at++) * (flag & same ? 1 : -1);
      else if (!(flag & same)) {
        position += glyph.readInt16BE(at);
        at += 2;
      }
      return position;
    });
  };
  // Both calls move `at` onwards, and the y steps follow the x steps, so this order matters.
  const xs = readAxis(2, 16);
  const ys = readAxis(4, 32);
  const points = flags.map((flag, index): Point => ({ x: xs[index]!, y: ys[index]!, on: Boolean(flag & onCurve) }));
  return ends.map((end, index) => points.slice(ends[index - 1] ?? 0, end));
}

function writeOutline(contours: Point[][], scaled: Scale): Buffer {
  const points = contours.flat();
  const xs = points.map(({ x }) => scaled(x));
  const ys = points.map(({ y }) => scaled(y));
  const start = 12 + contours.length * 2;
  // Each point takes 5 bytes: a flag and two steps of 2 bytes. One contour with 4 points needs 14
  // + 20 = 34, rounded up to 36.
  const result = Buffer.alloc((start + points.length * 5 + 3) & ~3);
  result.writeInt16BE(contours.length, 0);
  if (points.length) {
    const bounds = [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)];
    for (const [index, edge] of bounds.entries()) result.writeInt16BE(edge, 2 + index * 2);
  }
  let end = 0;
  for (const [index, { length }] of contours.entries()) {
    end += length;
    result.writeUInt16BE(end - 1, 10 + index * 2);
  }
  for (const [index, { on }] of points.entries()) {
    result.writeUInt8(on ? onCurve : 0, start + index);
    const at = start + points.length + index * 2;
    // The difference of rounded positions, not a rounded difference, so that errors do not add up
    // along the contour.
    result.writeInt16BE(xs[index]! - (xs[index - 1] ?? 0), at);
    result.writeInt16BE(ys[index]! - (ys[index - 1] ?? 0), at + points.length * 2);
  }
  return result;
}

/** A composite glyph only needs its offsets scaled. */
function scaleComposite(glyph: Buffer, scaled: Scale): Buffer {
  const result = Buffer.concat([glyph, Buffer.alloc(-glyph.length & 3)]);
  for (const at of [2, 4, 6, 8]) result.writeInt16BE(scaled(glyph.readInt16BE(at)), at);
  // Flag 32 announces another component; it is set here to enter the loop for the first.
  let flags = 32;
  for (let at = 10; flags & 32; ) {
    flags = glyph.readUInt16BE(at);
    at += 4;
    const wide = flags & 1;
    for (let argument = 0; argument < 2; argument++) {
      // Flag 2 marks offsets. Without it the arguments are point numbers, which must stay as they
      // are.
      if (flags & 2 && wide) result.writeInt16BE(scaled(glyph.readInt16BE(at)), at);
      else if (flags & 2) result.writeInt8(scaled(glyph.readInt8(at)), at);
      at += wide ? 2 : 1;
    }
    // Steps over the component's own scale of one, two or four numbers, which are ratios and
    // independent of the grid.
    at += flags & 8 ? 2 : flags & 64 ? 4 : flags & 128 ? 8 : 0;
  }
  return result;
}
