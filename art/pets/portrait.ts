import { group, type Picture, picture } from "../draw/index.ts";
import { still } from "../rig/pen.ts";
import { type Breed, breeds } from "./breeds.ts";
import { adultParts, puppyParts } from "./dog.ts";
import { head } from "./head.ts";

/** The whole dog in a square, without ground and glitter. */
export function portrait(breed: Breed, size: number, skin?: Record<string, Picture>): Picture {
  const parts = adultParts(breed).filter(({ name }) => name === "dog1");
  const feet = 228 + breed.legLength / 2;
  const transform = `scale(${size / 256}) translate(126 ${feet}) scale(0.96)`;
  return picture(size, size, group({ transform }, still(parts, skin)));
}

/** An animal that sits like a puppy, as a part of a drawing: about 150 wide and 190 high, on 0, 0. */
export const sitting = (breed: Breed) => still(puppyParts(breed).filter(({ name }) => name === "dog1"));

/** The head alone, as a part of a drawing: its middle at x, y, and about `size` across. */
export const face = (breed: Breed, x: number, y: number, size: number, skin?: Record<string, Picture>) =>
  group({ transform: `translate(${x} ${y}) scale(${size / 160})` }, still([head(breed, 1, { y: -60 })], skin));

/** The face that stands for pets in general. */
export const mascot = (x: number, y: number, size: number) => face(breeds[10020]!, x, y, size);

/** The whole dog as a part of a drawing, with its middle at x, y. It looks to the left unless it is flipped. */
export const dog = (breed: Breed, x: number, y: number, size: number, flip = false) =>
  group(
    { transform: `translate(${x} ${y}) scale(${flip ? -1 : 1} 1) translate(${-size / 2} ${-size / 2})` },
    portrait(breed, size).body,
  );

/** Paints a drawing in one colour. */
export const silhouette = (colour: string, drawing: string) =>
  drawing.replace(/\b(fill|stroke)="(?!none)[^"]*"/g, `$1="${colour}"`);
