import { box, type Pictures, path, picture, place } from "../../draw/index.ts";
import { chance } from "../../rig/figure.ts";

/** Squares along a side, and their size. */
const count = 29;
const size = 12;
const margin = 36;

const square = (column: number, row: number, width: number) =>
  `M${margin + column * size} ${margin + row * size}h${width * size}v${width * size}h${-width * size}z`;

/** The marks in three corners, by which a reader finds a code. */
const corners = [
  [0, 0],
  [count - 7, 0],
  [0, count - 7],
] as const;
const isFree = (column: number, row: number) =>
  !corners.some(([x, y]) => column >= x - 1 && column <= x + 7 && row >= y - 1 && row <= y + 7);

function squares() {
  const dark: string[] = [];
  for (let row = 0; row < count; row++)
    for (let column = 0; column < count; column++)
      if (chance(row * count + column, 0, 1) < 0.5 && isFree(column, row)) dark.push(square(column, row, 1));
  const marks = corners.map(([x, y]) => square(x, y, 7) + square(x + 1, y + 1, 5) + square(x + 2, y + 2, 3));
  return path([...dark, ...marks].join(""), { fill: "#2d3a4a", "fill-rule": "evenodd" });
}

/** Looks like a code to scan, and leads nowhere. */
export default {
  "image/dialogs/sampleCode": picture(
    420,
    420,
    box(0, 0, 420, 420, 24, { fill: "#ffffff" }) +
      squares() +
      box(162, 162, 96, 96, 20, { fill: "#ffffff" }) +
      place("palm-tree", 210, 210, 80),
  ),
} satisfies Pictures;
