import { gradientsOf } from "./paint.ts";

/** Nine-slice margins in design units: left, top, right, bottom. */
export type Margins = [number, number, number, number];

export interface Picture {
  width: number;
  height: number;
  /** What is inside the <svg> element, in design units. */
  body: string;
  slice?: Margins;
  /** A full-screen ground that becomes a file of its own, at one pixel per design unit. */
  alone?: boolean;
  /** How far shapes may extend beyond the picture, if that is more than 64. */
  room?: number;
  /** Where the frame may cut off the drawing: below, as a bust, or anywhere, as a scene. `npm test` warns of others. */
  cut?: "bottom" | "anywhere";
}

/** The pictures of one group, by their path in the game. */
export type Pictures = Record<string, Picture>;

export interface PictureOptions {
  /** One number gives all four margins. */
  slice?: number | Margins;
  alone?: boolean;
  room?: number;
  cut?: Picture["cut"];
}

export function picture(width: number, height: number, body: string, options: PictureOptions = {}): Picture {
  const { slice, ...rest } = options;
  const made: Picture = { width, height, body: gradientsOf(body) + body, ...rest };
  if (slice !== undefined) made.slice = typeof slice === "number" ? [slice, slice, slice, slice] : slice;
  return made;
}

/** Builds numbered pictures: `numbered("image/headImg/head", faces, drawHead)` gives head1, head2, … */
export function numbered<T>(path: string, items: readonly T[], draw: (item: T, number: number) => Picture): Pictures {
  return Object.fromEntries(items.map((item, index) => [`${path}${index + 1}`, draw(item, index + 1)]));
}
