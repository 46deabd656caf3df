import type { Picture } from "../draw/index.ts";
import type { ClipRecipe } from "./moves.ts";

interface Place {
  /** Relative to its parent part, y upwards. */
  x?: number;
  y?: number;
  /** The picture's anchor, placed at x, y: fractions from its lower left corner. */
  anchor?: [x: number, y: number];
  angle?: number;
  scaleX?: number;
  scaleY?: number;
  opacity?: number;
  /** Only seen in clips that move it or `show` it. */
  hidden?: boolean;
}

export interface PartRecipe {
  name: string;
  picture: Picture | null;
  place: Place;
  /** Child parts, drawn over it. */
  parts: PartRecipe[];
}

export interface SkeletonRecipe {
  /** From back to front. */
  parts: PartRecipe[];
  animations: Record<string, ClipRecipe>;
  /** Other looks: pictures by part, by the name of the skin. */
  skins?: Record<string, Record<string, Picture>>;
}

/** Skeletons by their path in the game. */
export type Skeletons = Record<string, SkeletonRecipe>;

/** A part with its picture; without one it is only a joint for its children. */
export const part = (name: string, picture: Picture | null, place: Place = {}, ...parts: PartRecipe[]): PartRecipe => ({
  name,
  picture,
  place,
  parts,
});

/** Several pieces of one kind: `pieces(12, (index) => part(`star${index}`, star))`. */
export const pieces = <T>(count: number, make: (index: number) => T): T[] =>
  Array.from({ length: count }, (_, index) => make(index));

/** A pseudo-random number in a range, the same in every build. */
export function chance(index: number, from: number, to: number): number {
  const wild = Math.sin(index * 127.1 + 311.7) * 43758.5453;
  return Math.round((from + (wild - Math.floor(wild)) * (to - from)) * 100) / 100;
}
