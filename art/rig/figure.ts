import type { Picture } from "../draw/index.ts";
import type { ClipRecipe } from "./moves.ts";

interface Place {
  /** Seen from the part that it hangs on, y upwards. */
  x?: number;
  y?: number;
  /** The point of the picture that stands at x, y and around which it turns: shares from its lower left corner. */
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
  /** Parts that move with it, drawn over it. */
  parts: PartRecipe[];
}

export interface SkeletonRecipe {
  /** From back to front. */
  parts: PartRecipe[];
  animations: Record<string, ClipRecipe>;
  /** Other looks: pictures by part, by the name of the skin. */
  skins?: Record<string, Record<string, Picture>>;
}

/** Skeletons by the path that the game names them with. */
export type Skeletons = Record<string, SkeletonRecipe>;

/** A part with its picture; without one it only moves the parts that hang on it. */
export const part = (name: string, picture: Picture | null, place: Place = {}, ...parts: PartRecipe[]): PartRecipe => ({
  name,
  picture,
  place,
  parts,
});

/** Several pieces of one kind: `pieces(12, (index) => part(`star${index}`, star))`. */
export const pieces = <T>(count: number, make: (index: number) => T): T[] =>
  Array.from({ length: count }, (_, index) => make(index));

/** A number between two others that is the same at every build. */
export function chance(index: number, from: number, to: number): number {
  const wild = Math.sin(index * 127.1 + 311.7) * 43758.5453;
  return Math.round((from + (wild - Math.floor(wild)) * (to - from)) * 100) / 100;
}
