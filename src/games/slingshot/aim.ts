import { clamp, type Vec2 } from "#engine";

/** Where the pouch rests, in the board's space. */
export const restPoint: Vec2 = { x: 0, y: -414.212 };

/** How far the pouch can be pulled to each side and down. */
const longestPull = { x: 220, y: 200 };
const weakestPull = 55;
/** A bird flies this many times as far as it was pulled. */
const power = 4.5;

export const limitPull = ({ x, y }: Vec2): Vec2 => ({
  x: clamp(x, -longestPull.x, longestPull.x),
  y: clamp(y, restPoint.y - longestPull.y, restPoint.y),
});

export const isTooWeak = ({ x, y }: Vec2) =>
  Math.abs(x - restPoint.x) < weakestPull && Math.abs(y - restPoint.y) < weakestPull;

/** The angle, in degrees, at which something at `from` leans towards `to`. Close to it, it stays upright. */
export function leanAngle(from: Vec2, to: Vec2) {
  const [dx, dy] = [from.x - to.x, Math.abs(from.y - to.y)];
  return Math.abs(dx) <= 40 && dy < 30 ? 0 : (Math.atan2(dx, dy) * 180) / Math.PI;
}

export const landingPoint = (pouch: Vec2): Vec2 => ({
  x: restPoint.x + (restPoint.x - pouch.x) * power,
  y: restPoint.y + (restPoint.y - pouch.y) * power,
});

/** A point of the line on which the pouch swings after a release; positive distances lie opposite the pull. */
export function swingPoint(angle: number, distance: number): Vec2 {
  const radians = (angle * Math.PI) / 180;
  return { x: restPoint.x - distance * Math.sin(radians), y: restPoint.y + distance * Math.cos(radians) };
}
