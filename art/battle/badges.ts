/*
 * Builds a square badge from a grade's index, with feathers, an optional wreath, the white-edged
 * shield and the emblem each painted over the part before.
 */
import { down, path, picture, place, rimmed, shade, stroke } from "../draw/index.ts";
import { mascot } from "../pets/portrait.ts";
import { wreath } from "./wreath.ts";

/** Colour and emblem of each grade, from the lowest up. */
export const grades = [
  ["#7fd35c", "paw-prints"],
  ["#e3a064", "bone"],
  ["#62bdf5", "mascot"],
  ["#a97bf0", "crossed-swords"],
  ["#ff86b3", "gem-stone"],
  ["#ff7052", "trophy"],
  ["#ffc53d", "crown"],
] as const;

const shield = "M130 34Q165 56 202 56V130Q202 196 130 230Q58 196 58 130V56Q95 56 130 34Z";

/** A shield that gains feathers with the grade, and in the highest ones a wreath. */
export function badge(index: number) {
  // An index outside 0 to 6 has no grade, and the destructuring throws.
  const [colour, emblem] = grades[index]!;
  // Grade 0 gets none, grade 2 gets two pairs, and from grade 4 on it stays at four.
  const feathers = Array.from({ length: Math.min(4, index) }, (_, row) =>
    [-1, 1].map((side) => {
      // `side` mirrors the feather about x 130: row 0 runs from 186 to 244 on the right and from
      // 74 to 16 on the left.
      const line = `M${130 + side * 56} ${112 + row * 24}L${130 + side * (114 - row * 8)} ${70 + row * 33}`;
      return stroke(line, "#fff", 28) + stroke(line, shade(colour, 0.1), 18);
    }),
  );
  return picture(
    260,
    260,
    [
      ...feathers.flat(),
      index > 4 ? wreath(130, 126, 84, 7) : "",
      path(shield, rimmed("#fff", 24)),
      path(shield, rimmed(down(shade(colour, 0.14), colour), 10, shade(colour, -0.2))),
      path("M130 48Q98 68 70 68V124Q110 104 190 104V68Q162 68 130 48Z", { fill: "#fff", opacity: 0.28 }),
      emblem === "mascot" ? mascot(130, 130, 112) : place(emblem, 130, 128, 104),
    ].join(""),
  );
}
