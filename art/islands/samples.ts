/** Parts of a house by themselves, for the steps of the build panel whose work is spread over the whole front. */
import { box, circle, down, path, place, shade, shadow, stroke } from "../draw/index.ts";
import { type Drawing, drawing } from "./drawing.ts";
import { door } from "./houses.ts";

/**
 * The wall stands on y = 0, centred on x = 0, 92 wide and 88 high. The outlines of the paint and
 * the icing also contain fixed heights such as -80, which do not follow a change of `height`.
 */
const half = 46;
const height = 88;
const plaster = "#fff1d6";

/** What covers a wall. */
export type Finish = "paint" | "waves" | "stripes" | "icing" | "bricks" | "blocks" | "mosaic" | "glass" | "pillars";

const slab = (colour: string) =>
  box(-half, -height, half * 2, height, 8, { fill: down(shade(colour, 0.04), shade(colour, -0.05)) });

/** Rows of equal pieces, every second one moved by half a piece. */
function courses(columns: number, rows: number, colourOf: (column: number, row: number) => string): string {
  // A margin of 4 on each side leaves 84 by 80: three columns and five rows give pieces of 28 by
  // 16.
  const [width, depth] = [(half * 2 - 8) / columns, (height - 8) / rows];
  // One place more than `columns` in each row, because a shifted row of three is a half, two
  // wholes and a half.
  const pieces = Array.from({ length: rows * (columns + 1) }, (_, index) => {
    const [column, row] = [index % (columns + 1), Math.floor(index / (columns + 1))];
    // Clamping makes the halves: in row 1 of three columns, column 0 runs from 0 to 0.5 and column
    // 3 from 2.5 to 3. In an even row column 3 has no width left and is dropped below.
    const left = Math.max(0, column - (row % 2 ? 0.5 : 0)) * width;
    const right = Math.min(columns, column + (row % 2 ? 0.5 : 1)) * width;
    if (right - left < 1) return "";
    const fill = colourOf(column, row);
    // The 5.5 is the margin of 4 plus half the joint of 3, so the slab shows between the pieces.
    return box(-half + 5.5 + left, -height + 5.5 + row * depth, right - left - 3, depth - 3, 3, { fill });
  });
  return pieces.join("");
}

/**
 * From right to left the drops and the gaps between them measure 16, 14, 18, 14, 16 and 14,
 * together the full width of 92. Widening one means narrowing another.
 */
const drip = (colour: string) =>
  path(
    `M${-half} -62V-80a8 8 0 0 1 8 -8H${half - 8}a8 8 0 0 1 8 8V-52a8 8 0 0 1 -16 0v-8a7 7 0 0 0 -14 0V-38a9 9 0 0 1 -18 0V-58a7 7 0 0 0 -14 0V-46a8 8 0 0 1 -16 0V-62a7 7 0 0 0 -14 0Z`,
    { fill: down(shade(colour, 0.06), colour) },
  );

const rainbow = ["#ff7a8f", "#ffb35c", "#ffe27a", "#8fdc8a", "#7fc8f5", "#b89af0"];

/**
 * The entries are functions and run only when a piece is drawn. That is why they may use `wave`,
 * which is declared further down. `stripes` and `blocks` ignore the colour they are given.
 */
const covers: Record<Finish, (colour: string) => string> = {
  paint: (colour) =>
    slab(plaster) +
    path(
      `M${-half} -12V-80a8 8 0 0 1 8 -8H14q9 6 2 13t4 13t-7 13t6 13t-8 13t3 13t-8 11H${-half + 8}a8 8 0 0 1 -8 -8Z`,
      {
        fill: down(shade(colour, 0.03), colour),
        stroke: shade(colour, -0.1),
        strokeWidth: 2,
      },
    ) +
    place("paintbrush", 28, -36, 56),
  waves: (colour) =>
    slab("#c9efff") +
    [0, 1, 2].map((row) => wave(-60 + row * 22, shade(colour, 0.2 - row * 0.13))).join("") +
    circle(24, -70, 9, { fill: "#ffd25a" }),
  // Six stripes at steps of 14 fill the 84 inside the margins; the extra 0.2 overlaps the next one
  // and hides the seam.
  stripes: () =>
    slab(plaster) +
    rainbow.map((fill, index) => box(-half + 4 + index * 14, -height + 5, 14.2, height - 10, 0, { fill })).join(""),
  icing: (colour) =>
    slab("#ecc28c") +
    drip(colour) +
    ["#ffffff", "#ffe27a", "#7fd8f5", "#ffffff", "#ffe27a"]
      .map((fill, index) => stroke(`M${-34 + index * 16} ${-76 + (index % 2) * 8}l5 3`, fill, 3.5))
      .join(""),
  // Neighbours in a row differ by 2 modulo 3, so two bricks side by side never get the same shade.
  bricks: (colour) =>
    slab(shade(colour, -0.16)) + courses(3, 5, (column, row) => shade(colour, ((column * 2 + row) % 3) * 0.035)),
  blocks: () => slab("#f7f0e0") + courses(3, 4, (column, row) => rainbow[(column * 2 + row) % rainbow.length] ?? ""),
  mosaic: (colour) =>
    slab("#fdf6e6") +
    courses(6, 6, (column, row) => [colour, "#ffcf45", shade(colour, 0.22), "#e0704f"][(column + row * 2) % 4] ?? ""),
  glass: (colour) =>
    slab(shade(colour, -0.34)) +
    [0, 1, 2, 3, 4, 5, 6, 7, 8]
      .map((index) => {
        const [x, y] = [-half + 5 + (index % 3) * 28, -height + 5 + Math.floor(index / 3) * 26.6];
        const glint = stroke(`M${x + 6} ${y + 17}L${x + 16} ${y + 6}`, "#ffffff", 3.5, { opacity: 0.75 });
        return box(x, y, 26, 24.6, 3, { fill: down(shade(colour, 0.14), shade(colour, -0.1)) }) + glint;
      })
      .join(""),
  pillars: (colour) =>
    [-26, 26]
      .map(
        (x) =>
          box(x - 11, -height + 8, 22, height - 14, 4, { fill: down(shade(colour, 0.08), shade(colour, -0.06)) }) +
          stroke(`M${x - 5} ${-height + 18}V-18`, "#ffffff", 3, { opacity: 0.35 }) +
          box(x - 17, -height, 34, 12, 4, { fill: "#ffd25a" }) +
          box(x - 17, -11, 34, 12, 4, { fill: "#e9dcc6" }),
      )
      .join(""),
};

/**
 * Four crests of 21.5 span the 86 between the margins. The body goes 30 down, past the start of
 * the next row 22 lower, but stops at -3: the row at -16 would otherwise end at 14, below the
 * wall.
 */
const wave = (y: number, fill: string) =>
  path(`M${-half + 3} ${y}${"q11 -13 21.5 0".repeat(4)}V${Math.min(-3, y + 30)}H${-half + 3}Z`, { fill });

/**
 * Built once, since its colours are fixed. It reaches 8 below the top of the wall and is painted
 * after the finish, whose upper edge it covers.
 */
const eaves =
  path(`M${-half - 12} ${-height + 8}L${-half + 2} ${-height - 18}H${half - 2}L${half + 12} ${-height + 8}Z`, {
    fill: down("#e08a5c", "#c9694a"),
    stroke: "#b5583c",
    strokeWidth: 3,
    strokeLinejoin: "round",
  }) +
  [-2, -1, 0, 1, 2]
    .map((index) => stroke(`M${index * 16} ${-height - 14}L${index * 20} ${-height + 4}`, "#b5583c", 2.5))
    .join("");

/** A piece of wall under its roof, as the step leaves it. */
export const wallPiece = (colour: string, finish: Finish): Drawing =>
  drawing(
    -half - 14,
    -height - 20,
    half + 14,
    10,
    shadow(4, 2, half * 2 + 20, 16) +
      covers[finish](colour) +
      eaves +
      box(-half - 4, -7, half * 2 + 8, 10, 3, { fill: down("#d9d2c6", "#b9b0a2") }),
  );

/** What an awning hangs over. */
export type Opening = "door" | "glassDoor" | "window";

const openings: Record<Opening, string> = {
  door: door("#a8683a", false),
  glassDoor: door("#5fa8d0", false),
  window:
    box(-35, -62, 70, 44, 6, { fill: "#a8683a" }) +
    box(-30, -57, 60, 34, 4, { fill: down("#fff6cf", "#ffd98a") }) +
    stroke("M-18 -32L-2 -50M-6 -32L6 -46", "#ffffff", 5, { opacity: 0.7 }) +
    box(-40, -22, 80, 9, 4, { fill: "#c98a4b" }),
};

/** The shop's front below an awning. */
export const frontage = (opening: Opening) =>
  shadow(4, 0, half * 2 + 8, 16) +
  box(-half + 2, -94, half * 2 - 4, 95, 5, { fill: down("#f0d9b0", plaster) }) +
  openings[opening];

/** A length of fence without the gap for the door. */
export function fencePiece(colour: string): Drawing {
  // Posts 14 wide at steps of 20 leave gaps of 6. The outer ones end at 47, so the rails, which go
  // to 52, stick out by 5.
  const posts = [-2, -1, 0, 1, 2].map((index) =>
    path(`M${index * 20 - 7} 0V-50l7 -9l7 9V0Z`, {
      fill: down(shade(colour, 0.06), shade(colour, -0.07)),
      stroke: shade(colour, -0.2),
      strokeWidth: 2,
      strokeLinejoin: "round",
    }),
  );
  const rails = stroke("M-52 -16H52M-52 -38H52", shade(colour, -0.14), 8);
  return drawing(-56, -60, 60, 8, shadow(4, 0, 112, 16) + rails + posts.join(""));
}
