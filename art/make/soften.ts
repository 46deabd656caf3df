export interface Point {
  x: number;
  y: number;
  /** Whether the outline passes through it, rather than bending towards it. */
  on: boolean;
}

/** Below this cosine of its turn, a point is a corner. */
const smooth = 0.8;

/** Rounds the corners of a glyph's contour. Each becomes a curve that starts up to `radius` before it. */
export const soften = (contour: Point[], radius: number): Point[] =>
  contour.flatMap((corner, index) => {
    const before = contour.at(index - 1)!;
    const after = contour[(index + 1) % contour.length]!;
    const [from, to] = [before, after].map(({ x, y }) => ({ x: x - corner.x, y: y - corner.y })) as [Step, Step];
    const [back, on] = [Math.hypot(from.x, from.y), Math.hypot(to.x, to.y)];
    const turn = -(from.x * to.x + from.y * to.y) / (back * on);
    if (!corner.on || !(turn < smooth)) return [corner];
    const along = ({ x, y }: Step, length: number): Point => {
      const share = Math.min(radius / length, 0.5);
      return { x: corner.x + x * share, y: corner.y + y * share, on: true };
    };
    return [along(from, back), { ...corner, on: false }, along(to, on)];
  });

type Step = Omit<Point, "on">;
