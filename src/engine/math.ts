/** A point or a vector; y points up. */
export interface Vec2 {
  x: number;
  y: number;
}

export interface Size {
  width: number;
  height: number;
}

/** A box by its lower-left corner. */
export interface Rect extends Vec2, Size {}

/** An affine transform: x' = a x + c y + tx, y' = b x + d y + ty. */
export interface Matrix {
  a: number;
  b: number;
  c: number;
  d: number;
  tx: number;
  ty: number;
}

export const identity = (): Matrix => ({ a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0 });

/** The transform that applies `inner` first, then `outer`. */
export function concat(outer: Matrix, inner: Matrix): Matrix {
  return {
    a: outer.a * inner.a + outer.c * inner.b,
    b: outer.b * inner.a + outer.d * inner.b,
    c: outer.a * inner.c + outer.c * inner.d,
    d: outer.b * inner.c + outer.d * inner.d,
    tx: outer.a * inner.tx + outer.c * inner.ty + outer.tx,
    ty: outer.b * inner.tx + outer.d * inner.ty + outer.ty,
  };
}

export const apply = (m: Matrix, { x, y }: Vec2): Vec2 => ({
  x: m.a * x + m.c * y + m.tx,
  y: m.b * x + m.d * y + m.ty,
});

/** The inverse of `m`. */
export function invert(m: Matrix): Matrix {
  const det = m.a * m.d - m.b * m.c;
  const { x, y } = applyInverse(m, { x: 0, y: 0 });
  return { a: m.d / det, b: -m.b / det, c: -m.c / det, d: m.a / det, tx: x, ty: y };
}

/** Whether a transform collapses every area, as a scale of 0 does. */
export const isFlat = (m: Matrix) => m.a * m.d === m.b * m.c;

/** The point that `m` maps to `point`; returns the origin if `m` is singular (scale 0). */
export function applyInverse(m: Matrix, point: Vec2): Vec2 {
  const det = m.a * m.d - m.b * m.c;
  if (det === 0) return { x: 0, y: 0 };
  const x = point.x - m.tx;
  const y = point.y - m.ty;
  return { x: (m.d * x - m.c * y) / det, y: (m.a * y - m.b * x) / det };
}

export const clamp = (value: number, low: number, high: number) => Math.min(Math.max(value, low), high);

export const distance = (a: Vec2, b: Vec2) => Math.hypot(a.x - b.x, a.y - b.y);

/** Whether a point lies within a polygon. */
export function inPolygon(point: Vec2, corners: readonly Vec2[]): boolean {
  let inside = false;
  corners.forEach((to, index) => {
    const from = corners.at(index - 1)!;
    if (from.y > point.y === to.y > point.y) return;
    if (point.x < from.x + ((point.y - from.y) / (to.y - from.y)) * (to.x - from.x)) inside = !inside;
  });
  return inside;
}

export const inRect = (point: Vec2, { x, y, width, height }: Rect) =>
  point.x >= x && point.x <= x + width && point.y >= y && point.y <= y + height;

export const overlap = (a: Rect, b: Rect) =>
  a.x <= b.x + b.width && b.x <= a.x + a.width && a.y <= b.y + b.height && b.y <= a.y + a.height;

export const cornersOf = ({ x, y, width, height }: Rect): Vec2[] => [
  { x, y },
  { x: x + width, y },
  { x: x + width, y: y + height },
  { x, y: y + height },
];

/** The axis-aligned bounding box of some points. */
export function boxAround(points: readonly Vec2[]): Rect {
  const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)];
  const [x, y] = [Math.min(...xs), Math.min(...ys)];
  return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
}

/** Whether a line segment crosses or touches an edge of a polygon; one that stays inside does not. */
export function crossesEdge(from: Vec2, to: Vec2, corners: readonly Vec2[]): boolean {
  const side = (a: Vec2, b: Vec2, point: Vec2) => (b.x - a.x) * (point.y - a.y) - (b.y - a.y) * (point.x - a.x);
  return corners.some((end, index) => {
    const start = corners.at(index - 1)!;
    if (side(from, to, start) * side(from, to, end) > 0 || side(start, end, from) * side(start, end, to) > 0)
      return false;
    // Collinear segments pass both tests, however far apart they are.
    return overlap(boxAround([from, to]), boxAround([start, end]));
  });
}
