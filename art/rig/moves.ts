import type { Key, Moves } from "../../src/engine/animation/motion.ts";
import type { Picture } from "../draw/index.ts";

/** Seconds are counted from the clip's start, y points up, angles turn counter-clockwise. */
export interface PartMoves extends Omit<Moves, "picture"> {
  picture?: Key<Picture>[];
}

/** What some parts do between two moments of a clip. */
export type Move = (from: number, to: number) => [part: string, moves: PartMoves][];

export interface ClipRecipe {
  length: number;
  moves: [part: string, moves: PartMoves][];
  events?: [time: number, event: string][];
}

/** An animation of `length` seconds. Each move takes the whole time, unless it is wrapped in `during`. */
export const clip = (length: number, ...moves: Move[]): ClipRecipe => ({
  length,
  moves: moves.flatMap((move) => move(0, length)),
});

/** Moves that only take a part of the time, in seconds. A part keeps its first and last state around them. */
export const during =
  (from: number, to: number, ...moves: Move[]): Move =>
  (start) =>
    moves.flatMap((move) => move(start + from, start + to));

/** Keyframes by fractions of the time: `keys("lid", { angle: [[0, 0], [1, 70, "backOut"]] })`. */
export const keys =
  (part: string, moves: PartMoves): Move =>
  (from, to) => {
    const timed = Object.entries(moves).map(([property, list]: [string, Key<unknown>[]]) => [
      property,
      list.map(([share, ...rest]) => [from + (to - from) * share, ...rest]),
    ]);
    return [[part, Object.fromEntries(timed)]];
  };

/** A wave that begins and ends at rest, `times` in a row. */
function wave(height: number, times: number, rest = 0): Key[] {
  const list: Key[] = [[0, rest]];
  for (let round = 0; round < times; round++) {
    list.push([(round + 0.5) / times, rest + height, "sineInOut"], [(round + 1) / times, rest, "sineInOut"]);
  }
  return list;
}

/** Softly up (or down, below 0) and back. */
export const bob = (part: string, height: number, times = 1) => keys(part, { y: wave(height, times) });

/** Breathes: a little taller and narrower, and back. */
export const breathe = (part: string, amount = 0.04, times = 1) =>
  keys(part, { scaleY: wave(amount, times, 1), scaleX: wave(-amount / 2, times, 1) });

/** Grows and shrinks, to invite a tap. */
export const pulse = (part: string, amount = 0.12, times = 1) => keys(part, { scale: wave(amount, times, 1) });

/** To one side, through the middle to the other, and back: legs, arms, flags. */
export function swing(part: string, degrees: number, times = 1): Move {
  const angle: Key[] = [[0, 0]];
  for (let round = 0; round < times; round++) {
    const at = (share: number) => (round + share) / times;
    angle.push([at(0.25), degrees, "sineOut"], [at(0.75), -degrees, "sineInOut"], [at(1), 0, "sineIn"]);
  }
  return keys(part, { angle });
}

/** Turns evenly; below 0 clockwise. */
export const spin = (part: string, turns = 1) =>
  keys(part, {
    angle: [
      [0, 0],
      [1, 360 * turns],
    ],
  });

/** Ducks, jumps and lands softly. */
export const hop = (part: string, height: number) =>
  keys(part, {
    y: [
      [0, 0],
      [0.18, 0],
      [0.5, height, "quadOut"],
      [0.82, 0, "quadIn"],
      [1, 0],
    ],
    scaleY: [
      [0, 1],
      [0.16, 0.82, "quadOut"],
      [0.3, 1.12, "quadOut"],
      [0.8, 1.06],
      [0.88, 0.86, "quadOut"],
      [1, 1, "backOut"],
    ],
    scaleX: [
      [0, 1],
      [0.16, 1.12, "quadOut"],
      [0.3, 0.93, "quadOut"],
      [0.8, 0.97],
      [0.88, 1.1, "quadOut"],
      [1, 1, "backOut"],
    ],
  });

/** Springs up from nothing. */
export const pop = (part: string) =>
  keys(part, {
    scale: [
      [0, 0],
      [1, 1, "backOut"],
    ],
  });

/** Shrinks to nothing. */
export const vanish = (part: string) =>
  keys(part, {
    scale: [
      [0, 1],
      [1, 0, "backIn"],
    ],
  });

export const fadeIn = (part: string) =>
  keys(part, {
    opacity: [
      [0, 0],
      [1, 255],
    ],
  });
export const fadeOut = (part: string) =>
  keys(part, {
    opacity: [
      [0, 255],
      [1, 0],
    ],
  });

/** Parts that are hidden at rest show during this clip, parts that show are hidden. */
export const show =
  (...parts: string[]): Move =>
  () =>
    parts.map((part) => [part, { active: [[0, true]] }]);
export const hide =
  (...parts: string[]): Move =>
  () =>
    parts.map((part) => [part, { active: [[0, false]] }]);

interface Way {
  x?: number;
  y?: number;
  angle?: number;
  scale?: number;
  opacity?: number;
}

/** Leaves its place for another. */
export const go = (part: string, way: Way, easing: Key[2] = "sineInOut") => travel(part, {}, way, easing);

/** Comes from elsewhere to its place. */
export const come = (part: string, way: Way, easing: Key[2] = "backOut") => travel(part, way, {}, easing);

function travel(part: string, from: Way, to: Way, easing: Key[2]): Move {
  const rest = { x: 0, y: 0, angle: 0, scale: 1, opacity: 255 };
  const moves: PartMoves = {};
  for (const property of Object.keys({ ...from, ...to }) as (keyof Way)[]) {
    moves[property] = [
      [0, from[property] ?? rest[property]],
      [1, to[property] ?? rest[property], easing],
    ];
  }
  return keys(part, moves);
}

/** Thrown up and falling; `x` is how far it gets to the side, `height` the top and `drop` how deep it ends. */
export const toss = (part: string, x: number, height: number, drop = 0, turns = 0) =>
  keys(part, {
    x: [
      [0, 0],
      [1, x, "sineOut"],
    ],
    y: [
      [0, 0],
      [0.4, height, "quadOut"],
      [1, -drop, "quadIn"],
    ],
    angle: [
      [0, 0],
      [1, 360 * turns],
    ],
  });

/** Shows one picture after the other. */
export const flip = (part: string, ...pictures: Picture[]) =>
  keys(part, { picture: pictures.map((picture, index) => [index / pictures.length, picture]) });
