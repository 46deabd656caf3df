import type { Texture } from "pixi.js";
import type { Rect, Size, Vec2 } from "../math.ts";
import type { Shape } from "./patch.ts";
import type { Slice } from "./pictures.ts";

/** Edges of a picture in the node's space, y downwards, and in its texture. */
interface Frame {
  x: [left: number, right: number];
  y: [top: number, bottom: number];
  u: [left: number, right: number];
  v: [top: number, bottom: number];
}

const quadIndices = new Uint16Array([0, 1, 2, 0, 2, 3]);

/** The edges of a picture that fills a node's box. */
function frameOf({ x, y, width, height }: Rect, { uvs }: Texture): Frame {
  return { x: [x, x + width], y: [-y - height, -y], u: [uvs.x0, uvs.x2], v: [uvs.y0, uvs.y2] };
}

function quad({ x: [left, right], y: [top, bottom], u: [u0, u1], v: [v0, v1] }: Frame): Shape {
  return {
    positions: new Float32Array([left, top, right, top, right, bottom, left, bottom]),
    uvs: new Float32Array([u0, v0, u1, v0, u1, v1, u0, v1]),
    indices: quadIndices,
  };
}

export const stretched = (box: Rect, texture: Texture): Shape => quad(frameOf(box, texture));

const gridIndices = new Uint16Array(
  [0, 1, 2, 4, 5, 6, 8, 9, 10].flatMap((at) => [at, at + 1, at + 5, at, at + 5, at + 4]),
);

type Stops = [number, number, number, number];

const cut = ([from, to]: [number, number], before: number, after: number): Stops => [
  from,
  from + before,
  to - after,
  to,
];

/** The 4 x 4 crossings, row by row. A plain loop, because every resize of a panel comes here. */
function grid(columns: Stops, rows: Stops, points: Float32Array = new Float32Array(32)) {
  for (let at = 0; at < 16; at++) {
    points[at * 2] = columns[at % 4]!;
    points[at * 2 + 1] = rows[at >> 2]!;
  }
  return points;
}

/** The texture coordinates of each sliced picture; they are the same at every size. */
const gridUvs = new WeakMap<Size, Float32Array>();

/**
 * Nine-slice: stretches only the middle parts; in a box too small for the corners these shrink evenly. Arrays of this
 * length are slow to allocate, so a caller that draws again passes its last `positions` to be overwritten.
 */
export function nineSliced(box: Rect, texture: Texture, picture: Size, slice: Slice, positions?: Float32Array): Shape {
  const { left, top, right, bottom } = slice;
  const { x, y, u, v } = frameOf(box, texture);
  let uvs = gridUvs.get(picture);
  if (!uvs) {
    const across = (u[1] - u[0]) / picture.width;
    const down = (v[1] - v[0]) / picture.height;
    uvs = grid(cut(u, left * across, right * across), cut(v, top * down, bottom * down));
    gridUvs.set(picture, uvs);
  }
  const shrink = Math.min(1, box.width / (left + right || 1), box.height / (top + bottom || 1));
  const [xs, ys] = [cut(x, left * shrink, right * shrink), cut(y, top * shrink, bottom * shrink)];
  return { positions: grid(xs, ys, positions), uvs, indices: gridIndices };
}

/** The part of a picture from `start` on, both as fractions of its length; a negative range runs backwards. */
export function stripe(box: Rect, texture: Texture, way: "horizontal" | "vertical", start: number, range: number) {
  const frame = frameOf(box, texture);
  const share = (value: number) => Math.min(Math.max(value, 0), 1);
  const from = share(Math.min(start, start + range));
  const to = share(Math.max(start, start + range));
  const part = ([first, last]: [number, number], a: number, b: number): [number, number] => [
    first + (last - first) * a,
    first + (last - first) * b,
  ];
  if (way === "horizontal") return quad({ ...frame, x: part(frame.x, from, to), u: part(frame.u, from, to) });
  return quad({ ...frame, y: part(frame.y, 1 - to, 1 - from), v: part(frame.v, 1 - to, 1 - from) });
}

/** The angles of a square's corners, in turns from its top. */
const corners = [-0.875, -0.625, -0.375, -0.125, 0.125, 0.375, 0.625, 0.875];
const fanIndices = Uint16Array.from(
  { length: 18 },
  (_, index) => [0, (index / 3) | 0, ((index / 3) | 0) + 1][index % 3]!,
);

/** A sector of a picture: turns counter-clockwise from its top, a negative range clockwise. */
export function sector(box: Rect, texture: Texture, start: number, range: number): Shape {
  const { x, y, u, v } = frameOf(box, texture);
  const turn = start - Math.floor(start);
  const end = turn + Math.min(Math.max(range, -1), 1);
  const [from, to] = turn < end ? [turn, end] : [end, turn];
  const positions = new Float32Array(16);
  const uvs = new Float32Array(16);
  const put = (at: number, across: number, down: number) => {
    positions[at * 2] = x[0] + (x[1] - x[0]) * across;
    positions[at * 2 + 1] = y[0] + (y[1] - y[0]) * down;
    uvs[at * 2] = u[0] + (u[1] - u[0]) * across;
    uvs[at * 2 + 1] = v[0] + (v[1] - v[0]) * down;
  };
  const edge = (at: number, turns: number) => {
    const across = -Math.sin(turns * 2 * Math.PI);
    const down = -Math.cos(turns * 2 * Math.PI);
    const reach = 0.5 / Math.max(Math.abs(across), Math.abs(down));
    put(at, 0.5 + across * reach, 0.5 + down * reach);
  };
  put(0, 0.5, 0.5);
  const between = corners.flatMap((corner) => [corner, corner + 1]).filter((corner) => corner > from && corner < to);
  const stops = [from, ...new Set(between.sort((a, b) => a - b)), to];
  // A full circle passes four corners; a shorter one repeats its last edge.
  for (let at = 0; at < 7; at++) edge(at + 1, stops[Math.min(at, stops.length - 1)]!);
  return { positions, uvs, indices: fanIndices };
}

/** A point of an outline, y upwards, and the direction in which it faces. */
interface EdgePoint extends Vec2 {
  across: number;
  up: number;
}

/** Around a box with round corners, counter-clockwise from its right side, with `bend` steps in each corner. */
export function outline({ x, y, width, height }: Rect, round: number, bend: number): EdgePoint[] {
  return Array.from({ length: 4 * (bend + 1) }, (_, at) => {
    const corner = Math.floor(at / (bend + 1));
    const turn = ((corner + (at % (bend + 1)) / (bend || 1)) * Math.PI) / 2;
    // Rounded, so that the straight sides are exactly straight.
    const [across, up] = [Math.round(Math.cos(turn) * 1e6) / 1e6, Math.round(Math.sin(turn) * 1e6) / 1e6];
    return {
      x: (corner === 0 || corner === 3 ? x + width - round : x + round) + across * round,
      y: (corner < 2 ? y + height - round : y + round) + up * round,
      across,
      up,
    };
  });
}

/** A box with round corners, for plain colours. */
export function roundBox(box: Rect, round: number): Shape {
  const radius = Math.min(round, box.width / 2, box.height / 2);
  const edge = outline(box, radius, Math.ceil(1.8 * Math.sqrt(radius)));
  return {
    positions: new Float32Array(edge.flatMap(({ x, y }) => [x, -y])),
    uvs: new Float32Array(edge.length * 2),
    indices: new Uint16Array(edge.slice(2).flatMap((_, at) => [0, at + 1, at + 2])),
  };
}

/** A straight line with round ends. */
export function straight(from: Vec2, to: Vec2, width: number): Shape {
  const [across, up] = [to.x - from.x, to.y - from.y];
  const length = Math.hypot(across, up);
  const shape = roundBox({ x: -width / 2, y: -width / 2, width: length + width, height: width }, width / 2);
  const [cos, sin] = length ? [across / length, up / length] : [1, 0];
  const { positions } = shape;
  for (let at = 0; at < positions.length; at += 2) {
    const [x, y] = [positions[at]!, -positions[at + 1]!];
    positions[at] = from.x + x * cos - y * sin;
    positions[at + 1] = -(from.y + x * sin + y * cos);
  }
  return shape;
}

const joined = (one: Float32Array, other: Float32Array) => {
  const all = new Float32Array(one.length + other.length);
  all.set(one);
  all.set(other, one.length);
  return all;
};

/** Two shapes as one. */
export const together = (one: Shape, other: Shape): Shape => ({
  positions: joined(one.positions, other.positions),
  uvs: joined(one.uvs, other.uvs),
  indices: new Uint16Array([...one.indices, ...other.indices.map((index) => index + one.positions.length / 2)]),
});
