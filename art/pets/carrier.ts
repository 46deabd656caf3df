import { at, box, circle, colours, down, edgeOf, ellipse, outwards, place, shade, stroke } from "../draw/index.ts";

/** The boxes that pets come in, from the common to the legendary. */
export const carriers: [colour: string, ornament?: string][] = [
  ["#d9944f"],
  [colours.blue],
  [colours.yellow, "star"],
  [colours.purple, "gem-stone"],
  [colours.pink, "crown"],
];

const eye = (x: number) =>
  ellipse(x, 0, 8, 10, { fill: "#fff" }) +
  circle(x, 1, 5.5, { fill: "#2e1a0e" }) +
  circle(x + 2, -2, 2, { fill: "#fff" });

/** What looks out of an open carrier, around the middle of its doorway: light behind the ears and eyes of a pet. */
const inside =
  circle(0, 0, 40, { fill: outwards("#ffd978", "#e89a3c", "#6b3d1a") }) +
  ellipse(-21, 2, 8, 15, { fill: "#4a2a14", transform: "rotate(24 -21 2)" }) +
  ellipse(21, 2, 8, 15, { fill: "#4a2a14", transform: "rotate(-24 21 2)" }) +
  ellipse(0, 14, 25, 22, { fill: "#4a2a14" }) +
  at(0, 12, 1, eye(-10) + eye(10));

/** A pet carrier, 200 by 200, without its door at 100, 114. */
export const carrierBody = (colour: string, ornament = "") =>
  stroke("M68 56V42Q68 30 82 30H118Q132 30 132 42V56", edgeOf(colour), 12) +
  box(16, 58, 168, 124, 34, { fill: edgeOf(colour) }) +
  box(16, 50, 168, 122, 34, { fill: down(shade(colour, 0.1), colour) }) +
  box(10, 104, 180, 16, 8, { fill: "#fff" }) +
  stroke("M42 68H70", "#fff", 8, { opacity: 0.5 }) +
  circle(100, 114, 44, { fill: edgeOf(colour) }) +
  at(100, 114, 1, inside) +
  (ornament && place(ornament, 156, 48, 66, { angle: 16 }));

/** Its door with a paw print, around the origin. */
export const carrierDoor =
  circle(0, 0, 46, { fill: "#fff" }) + circle(0, 0, 39, { fill: "#ffeec9" }) + place("paw-prints", 0, 0, 54);
