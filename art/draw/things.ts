import { type IconLook, place } from "./icon.ts";
import { down, shade } from "./paint.ts";
import { edgeOf, standingDisc } from "./parts.ts";
import { box, circle, ellipse, group, moved, stroke } from "./shapes.ts";
import { text } from "./text.ts";

/** Shapes that several pictures share; all fit a box of 96 x 96 with its centre at 48, 48. */

/** A playing card, slightly tilted, with whatever lies on it. */
export function card(colour: string, ...content: string[]): string {
  return group(
    { transform: "rotate(-7 48 48)" },
    box(15, 9, 66, 83, 14, { fill: edgeOf(colour) }),
    box(15, 5, 66, 83, 14, { fill: "#ffffff" }),
    box(20, 10, 56, 73, 10, { fill: down(shade(colour, 0.1), colour) }),
    stroke("M30 16H58", "#fff", 4, { opacity: 0.5 }),
    ...content,
  );
}

/** A thick coin with a sign in its middle. */
export function coin(colour: string, ...content: string[]): string {
  return [
    circle(48, 52, 41, { fill: shade(colour, -0.22) }),
    circle(48, 47, 41, { fill: down(shade(colour, 0.14), colour) }),
    circle(48, 47, 32, { fill: shade(colour, -0.1) }),
    circle(48, 48.5, 31, { fill: down(colour, shade(colour, 0.06)) }),
    stroke("M17 36A34 34 0 0 1 36 16", "#fff", 4.5, { opacity: 0.75 }),
    ...content,
  ].join("");
}

/** A paw's print around x, y. */
export const paw = (x: number, y: number, size: number, colour: string) =>
  moved(
    x,
    y,
    ellipse(0, size * 0.2, size * 0.3, size * 0.25, { fill: colour }),
    ellipse(-size * 0.36, -size * 0.06, size * 0.11, size * 0.15, { fill: colour }),
    ellipse(-size * 0.13, -size * 0.28, size * 0.11, size * 0.16, { fill: colour }),
    ellipse(size * 0.13, -size * 0.28, size * 0.11, size * 0.16, { fill: colour }),
    ellipse(size * 0.36, -size * 0.06, size * 0.11, size * 0.15, { fill: colour }),
  );

/** The coin of the pet wheel. */
export const petCoin = coin("#ff9f5a", paw(48, 47, 44, "#ffffff"));

/** A small disc with letters, for a corner: "x2", "+1". */
export const badge = (words: string, x: number, y: number, colour: string, radius = 19) =>
  standingDisc(x, y, radius, colour, 3.5, 2.5) +
  text(words, x, y + radius * 0.34, { size: radius * 0.98, fill: "#fff", outline: edgeOf(colour), outlineWidth: 4 });

/** The white triangle that stands for a video. */
export const playSign = (x: number, y: number, size: number, colour = "#ffffff") =>
  stroke(
    `M${x - size * 0.32} ${y - size * 0.42}L${x + size * 0.45} ${y}L${x - size * 0.32} ${y + size * 0.42}Z`,
    colour,
    size * 0.3,
    {
      fill: colour,
    },
  );

/** The same icon several times, the last in front: [x, y, size, look?]. */
export const heap = (name: string, ...spots: [x: number, y: number, size: number, look?: IconLook][]) =>
  spots.map((spot) => place(name, ...spot)).join("");
