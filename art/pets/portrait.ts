import { colours, down, edgeOf, ellipse, group, moved, type Picture, picture, shade } from "../draw/index.ts";
import { outlined, outlineWidth, still } from "../rig/pen.ts";
import { type Breed, breeds } from "./breeds.ts";
import { adultParts, puppyParts } from "./dog.ts";
import { head, sleepyEyes } from "./head.ts";

/** The whole dog in a square, without ground and glitter. */
export function portrait(breed: Breed, size: number, skin?: Record<string, Picture>): Picture {
  const parts = adultParts(breed).filter(({ name }) => name === "dog1");
  const feet = 228 + breed.legLength / 2;
  const transform = `scale(${size / 256}) translate(126 ${feet}) scale(0.96)`;
  return picture(size, size, group({ transform }, still(parts, skin)));
}

/** An animal that sits like a puppy, as a part of a drawing: about 150 wide and 190 high, on 0, 0. */
export const sitting = (breed: Breed) => still(puppyParts(breed).filter(({ name }) => name === "dog1"));

/** A dog asleep on its cushion, as a part of a drawing: about 190 wide and 150 high, on 0, 0. */
export function sleeping(breed: Breed): string {
  const { coat, light, line, saddle = "", tail } = breed;
  const paw = (x: number) => ellipse(x, -22, 17, 11, { fill: light, stroke: line, strokeWidth: outlineWidth });
  return [
    ellipse(0, -22, 96, 26, { fill: edgeOf(colours.pink) }),
    ellipse(0, -29, 96, 26, { fill: down(shade(colours.pink, 0.08), colours.pink) }),
    group({ transform: "translate(62 -30) rotate(64) scale(0.7)" }, tail),
    outlined("M-20 -20C-40 -80 0 -96 34 -92C78 -88 92 -44 78 -20Q30 -8 -20 -20Z", coat, line, moved(26, -50, saddle)),
    paw(-62),
    paw(6),
    still([head(breed, 1, { x: -26, y: 20, angle: 6 })], { eyes1: sleepyEyes }),
  ].join("");
}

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
