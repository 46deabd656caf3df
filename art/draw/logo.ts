/*
 * Builds the logo as a stack: palm tree and wheel at the back, four layers of the same letters,
 * then the sign and two ornaments over their lower edge.
 */
import { place } from "./icon.ts";
import { down } from "./paint.ts";
import { colours, standing } from "./parts.ts";
import { type Picture, picture } from "./picture.ts";
import { moved, path, turned } from "./shapes.ts";
import { text } from "./text.ts";

/** Each letter is offset and rotated a little, as if it floated. */
const swim = [
  { x: 122, y: 196, angle: -7 },
  { x: 246, y: 176, angle: 4 },
  { x: 370, y: 180, angle: -4 },
  { x: 496, y: 200, angle: 7 },
] as const;

/** The game's name in four letters. */
export function logo(name: string): Picture {
  // Letters past the fourth fall back to the first position and would cover the first letter.
  const letters = Array.from(name, (letter, index) => ({ letter, ...(swim[index] ?? swim[0]) }));
  // Draws all letters before the next layer starts, so no letter's outline covers the face of its
  // neighbour. The shift lowers the text but not its turning point.
  const layer = (shift: number, fill: string, outline: string, outlineWidth: number) =>
    letters
      .map(({ letter, x, y, angle }) =>
        turned(x, y - 46, angle, 1, text(letter, x, y + shift, { size: 132, fill, outline, outlineWidth })),
      )
      .join("");
  // Outline widths shrink from 50 to 22, so each layer leaves a border of the one below in sight.
  return picture(
    620,
    340,
    [
      place("palm-tree", 548, 92, 150, { angle: 10 }),
      place("ferris-wheel", 84, 74, 124, { angle: -6 }),
      layer(12, "#0f5f94", "#0f5f94", 50),
      layer(0, "#ffffff", "#ffffff", 48),
      layer(4, "#c4551a", "#c4551a", 26),
      layer(0, down("#fffbe0", "#ffd34a"), "#f47b2a", 22),
      moved(
        0,
        16,
        path("M104 230H176V268H104L122 249Z", { fill: "#2576bd" }),
        path("M516 230H444V268H516L498 249Z", { fill: "#2576bd" }),
        standing(150, 218, 320, 58, { colour: colours.blue, radius: 25, border: 5, lift: 6 }),
        text("ISLAND TOWN", 310, 255, { size: 29, fill: "#fff", outline: "#2576bd", outlineWidth: 6 }),
      ),
      place("spiral-shell", 482, 272, 52, { hue: 28, saturate: 4 }),
      place("hibiscus", 140, 262, 58),
    ].join(""),
  );
}
