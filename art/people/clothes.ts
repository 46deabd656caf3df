/*
 * Builds the clothed body from strings of vector drawing: a trunk with its garment, legs and arms,
 * each around its own joint at 0, 0. The trunk function chooses a silhouette, colours it, and lays
 * the garment's details from the table over it, so a garment holds details and not the body's
 * outline. Later pieces cover earlier ones, which makes the order of every concatenation part of
 * the picture. Arms share the elbow calculation with callers that need to know where the hand ends
 * up.
 */
import { box, circle, colours, down, inkOf, path, rimmed, shade, starPath, stroke } from "../draw/index.ts";
import { mirrored, outlined, outlineWidth } from "../rig/pen.ts";
import type { Skin } from "./head.ts";

/** The trunk stands on 0, 0; the shoulders are at -74. */
const plainShape = "M-22 -80C-38 -78 -41 -50 -42 -14C-42 5 42 5 42 -14C41 -50 38 -78 22 -80Z";
/**
 * Starts from the same shoulders as the plain trunk, 22 to either side at -80, but widens to 56 at
 * the hem, where the plain one reaches 42.
 */
const skirtShape = "M-22 -80C-36 -78 -44 -34 -56 0Q0 20 56 0C44 -34 36 -78 22 -80Z";

/**
 * The line's colour is derived from the fill, so a recoloured piece keeps a fitting outline.
 */
const edged = (colour: string, width = 3) => rimmed(colour, width, inkOf(colour));
const button = (x: number, y: number, colour = "#ffffff") => circle(x, y, 4, { fill: colour });
const collar = (colour: string) => path("M-26 -84H26L14 -56L0 -66L-14 -56Z", edged(colour));
const tie = (colour: string) => path("M-6 -66H6L4 -56L9 -30L0 -20L-9 -30L-4 -56Z", edged(colour, 2.5));
/**
 * Built once when the module loads, since its red does not depend on the garment. Only the right
 * loop is written out; the knot comes last and hides where the loops meet.
 */
const bow = mirrored(path("M0 -58L16 -68V-48Z", edged(colours.red, 2.5))) + circle(0, -58, 5, edged(colours.red, 2));
/**
 * The white shirt front goes down first, and the lapels then cover its slanting edges.
 */
const lapels = (colour: string) =>
  path("M-20 -86H20L0 -34Z", { fill: "#ffffff" }) +
  mirrored(path("M18 -86L30 -70L22 -58L0 -28L-2 -32Z", rimmed(shade(colour, 0.07), 3, inkOf(colour))));

/** Drawn over a trunk of the shirt's colour. */
export const clothes = {
  shirt: (colour: string) => path("M-20 -84H20Q12 -66 0 -66Q-12 -66 -20 -84Z", { fill: shade(colour, -0.12) }),
  // Three bands, each 11 high, sag by 4 in the middle: the first starts at -58 on the sides and
  // reaches -54 at the centre. They run from -60 to 60, past the trunk's edges. Reading the table
  // from inside itself works because the function runs after the table exists.
  striped: (colour: string) =>
    [-58, -36, -14]
      .map((y) => path(`M-60 ${y}Q0 ${y + 8} 60 ${y}V${y + 11}Q0 ${y + 19} -60 ${y + 11}Z`, { fill: "#ffffff" }))
      .join("") + clothes.shirt(colour),
  buttoned: (colour: string) =>
    stroke("M0 -66V10", inkOf(colour), 3, { opacity: 0.5 }) +
    button(6, -48) +
    button(6, -30) +
    collar(shade(colour, 0.12)),
  // The positions are fixed, so the flowers do not shift between drawings. The defaults of 0 are
  // for the type checker; each pair listed has both numbers.
  flowers: () =>
    [
      [-24, -54],
      [18, -44],
      [-8, -26],
      [28, -16],
      [-30, -12],
    ]
      .map(
        ([x = 0, y = 0]) => path(starPath(x, y, 9, 5, 0.6), rimmed("#fff", 3)) + circle(x, y, 3, { fill: "#ffc53d" }),
      )
      .join("") + collar("#fff3d6"),
  suit: (colour: string) => lapels(colour) + tie(colours.red) + button(0, -14, inkOf(colour)),
  tuxedo: (colour: string) => lapels(colour) + bow + button(0, -44, inkOf(colour)),
  // The belt comes after the button line so that it crosses over it, and the buckle after the
  // belt. The buckle, from -16 to -2, stands slightly over the belt's -14 to -3.
  uniform: (colour: string) =>
    stroke("M0 -62V10", inkOf(colour), 3, { opacity: 0.5 }) +
    mirrored(button(9, -44, "#ffd23d") + button(9, -26, "#ffd23d")) +
    path("M-60 -14H60V-3H-60Z", { fill: "#3a3550" }) +
    box(-8, -16, 16, 14, 3, { fill: "#ffd23d" }) +
    collar(shade(colour, 0.08)),
  apron: () =>
    path("M-20 -58H20L26 -30Q34 -20 34 20H-34Q-34 -20 -26 -30Z", {
      fill: "#ffffff",
      stroke: "#b9a58c",
      strokeWidth: 3,
    }) +
    stroke("M-20 -58L-28 -84M20 -58L28 -84", "#ffffff", 6) +
    box(-14, -26, 28, 18, 5, { fill: "none", stroke: "#d8c7ae", strokeWidth: 3 }),
  overalls: () =>
    path("M-24 -50H24V-26H60V20H-60V-26H-24Z", edged("#4a78b8")) +
    mirrored(stroke("M18 -50L28 -86", "#4a78b8", 8) + button(18, -46, "#ffd23d")),
  vest: () => mirrored(path("M10 -86H60V20H6Z", edged("#ff9c3c")) + path("M6 -34H60V-24H6Z", { fill: "#fff3a0" })),
  // The gold trimming is drawn after the white inset and hides its edges.
  gown: (colour: string) =>
    path("M-20 -86H20L0 -52Z", { fill: "#ffffff" }) +
    stroke("M-22 -84L0 -50L22 -84", "#ffd23d", 6) +
    stroke("M0 -50V20", inkOf(colour), 3, { opacity: 0.5 }),
  dress: () =>
    path("M-26 -86H26L16 -58L0 -68L-16 -58Z", rimmed("#ffffff", 2.5, "#b9a58c")) +
    stroke("M-54 -4Q0 14 54 -4", "#ffffff", 7) +
    bow +
    button(0, -40) +
    button(0, -24),
  fur: () => {
    // Places tufts evenly about the middle and raises them towards the ends. With 9 tufts 14 apart
    // around y 4, x runs from -56 to 56 and the outermost sit at -4. An even count leaves no tuft
    // at x 0: 6 tufts 12 apart run from -30 to 30.
    const tufts = (y: number, count: number, spread: number) =>
      Array.from({ length: count }, (_, index) =>
        circle((index - (count - 1) / 2) * spread, y - Math.abs(index - (count - 1) / 2) * 2, 10, {
          fill: "#fffaf2",
          stroke: "#c9b8a4",
          strokeWidth: 3,
        }),
      ).join("");
    // The lower row spans the full hem of the skirt shape, which is 56 to either side, so it
    // depends on this garment being listed as a skirt.
    return tufts(4, 9, 14) + tufts(-68, 6, 12) + [-44, -26].map((y) => circle(0, y, 5, { fill: "#ffd23d" })).join("");
  },
  cook: () =>
    stroke("M8 -62V10", "#b9b3c4", 3) +
    mirrored(button(12, -40, "#5b6178") + button(12, -22, "#5b6178")) +
    path("M-26 -86H26L12 -60L0 -54L-12 -60Z", edged(colours.red)),
} as const;
export type Clothes = keyof typeof clothes;

/**
 * This list decides which silhouette the trunk gets. A new long garment has to be added here by
 * hand, or its details land on the narrow shape.
 */
export const isSkirt = (kind: Clothes) => kind === "dress" || kind === "gown" || kind === "fur";

/**
 * The same line is stroked twice: 19 wide in the dark colour, then 13.5 on top, which leaves a
 * border of 2.75 on each side.
 */
const sashes = (colour: string) =>
  stroke("M-46 -78L46 -10", inkOf(colour), 19) + stroke("M-46 -78L46 -10", colour, 13.5);

/**
 * The sash goes over the garment, and the translucent shadow goes last so that it darkens both
 * alike. A missing or empty sash adds nothing. Garments that take no colour simply ignore the
 * argument, though the trunk beneath them is still filled with it.
 */
export function trunk(kind: Clothes, colour: string, sash?: string): string {
  return outlined(
    isSkirt(kind) ? skirtShape : plainShape,
    down(shade(colour, 0.06), shade(colour, -0.03)),
    inkOf(colour),
    (clothes[kind] as (colour: string) => string)(colour),
    sash ? sashes(sash) : "",
    path("M-60 20C0 16 22 -20 22 -90H70V30H-60Z", { fill: inkOf(colour), opacity: 0.13 }),
  );
}

/** Hangs from the hip at 0, 0. */
export function leg(colour: string, shoe: string, skin?: Skin): string {
  // A given skin means a bare leg, whose fill and line replace the trouser colour, with a white
  // sock added from 30 down to 44. The shoe is drawn last and covers the lower end from 38 on.
  const [fill, line] = skin ?? [colour, inkOf(colour)];
  return (
    path("M-11 -6V44H11V-6Z", rimmed(fill, outlineWidth, line)) +
    (skin ? path("M-11 30H11V44H-11Z", { fill: "#fff", stroke: line, strokeWidth: 3 }) : "") +
    outlined(
      "M-12 38H10Q17 44 16 55H-17Q-18 44 -12 38Z",
      shoe,
      inkOf(shoe),
      stroke("M-20 53H20", "#fff", 4, { opacity: 0.5 }),
    )
  );
}

/** Where the hand is when the elbow is turned by so many degrees. */
export function elbow(turn: number, length = 1): [x: number, y: number] {
  // The elbow lies 22 below the shoulder and the hand 28 further on. A turn of 0 puts the hand at
  // 0, 50; a turn of 90 puts it at -28, 22. The length scales both parts.
  const radians = (turn * Math.PI) / 180;
  return [-Math.sin(radians) * 28 * length, (22 + Math.cos(radians) * 28) * length];
}

/** Hangs from the shoulder at 0, 0; `turn` lifts the forearm to the left, in degrees. */
export function arm(sleeve: string, [skin, line]: Skin, turn: number, length = 1): string {
  const [handX, handY] = elbow(turn, length);
  // The sleeve stops 62 percent of the way from elbow to hand. The elbow has x 0, so x is simply
  // scaled, while y is measured from the elbow's height. At a turn of 90 the sleeve ends at -17.4,
  // 22.
  const wristX = handX * 0.62;
  const wristY = 22 * length + (handY - 22 * length) * 0.62;
  // The control point lies near the elbow, so the arm bends in a curve. The hand is drawn before
  // the sleeve, which then overlaps it, and the narrower second stroke leaves an outline as wide
  // as outlineWidth on each side.
  const limb = `M0 0Q0 ${20 * length} ${wristX.toFixed(1)} ${wristY.toFixed(1)}`;
  return (
    circle(handX, handY, 10.5, { fill: skin, stroke: line, strokeWidth: outlineWidth }) +
    stroke(limb, inkOf(sleeve), 25) +
    stroke(limb, shade(sleeve, -0.02), 25 - outlineWidth * 2)
  );
}
