/*
 * Draws the clothes and effects of each grade and turns them into skins for the dog rigs. `slot`
 * makes empty, numbered parts, and `skinOf` yields pictures under the same numbered names, so a
 * skin fills the slots it has drawings for. Both sides take their measures from `reaches`, which
 * keeps a picture on its joint. Small helpers for cloth, discs and stars give the pieces a common
 * look.
 */
import {
  across,
  box,
  circle,
  down,
  ellipse,
  outwards,
  type Picture,
  path,
  shade,
  starPath,
  stroke,
} from "../draw/index.ts";
import type { PartRecipe } from "../rig/index.ts";
import { cut, jointed, mirrored, outlined, type Reach } from "../rig/pen.ts";

export const gradeColours = {
  N: "#8fbfd6",
  R: "#5fcf6a",
  S: "#ff9550",
  SR: "#a97bf0",
  SSR: "#ffc53d",
  UR: "#ff5c8d",
} as const;

export type Grade = keyof typeof gradeColours;

/**
 * Distances from the joint to the left, up, right and down. `satisfies` checks each row as a
 * `Reach` but keeps the exact keys, from which `Slot` is made.
 */
const reaches = {
  neck: [50, 18, 50, 48],
  hat: [44, 60, 44, 14],
  cape: [30, 30, 84, 44],
  wing: [8, 86, 92, 18],
  aura: [130, 40, 130, 40],
  sparkle: [16, 16, 16, 16],
} satisfies Record<string, Reach>;

type Slot = keyof typeof reaches;

/** An empty part that a skin fills. */
export const slot = (kind: Slot, number: number, place: PartRecipe["place"]) =>
  jointed(`${kind}${number}`, reaches[kind], null, place);

const lineOf = (colour: string) => shade(colour, -0.36);
/**
 * The fill runs from slightly lighter to slightly darker than the colour, and the outline is a
 * much darker shade of it, so one colour is enough for a garment.
 */
const cloth = (shape: string, colour: string, ...pattern: string[]) =>
  outlined(shape, down(shade(colour, 0.08), shade(colour, -0.05)), lineOf(colour), ...pattern);
const gold = "#ffc53d";
/**
 * The highlight scales with the radius: on the medal of 15 it is 4.5 to the left, 5.25 up and 3.75
 * in radius.
 */
const disc = (x: number, y: number, radius: number, colour: string) =>
  circle(x, y, radius, { fill: down(shade(colour, 0.16), colour), stroke: lineOf(colour), strokeWidth: 3 }) +
  circle(x - radius * 0.3, y - radius * 0.35, radius * 0.25, { fill: "#fff", opacity: 0.85 });
/**
 * The stroke has the colour of the fill and round joins, which softens the points.
 */
const star = (x: number, y: number, radius: number, fill: string) =>
  path(starPath(x, y, radius), { fill, stroke: fill, strokeWidth: 2, strokeLinejoin: "round" });

const band = (colour: string) => cloth("M-40 -12Q0 6 40 -12L42 2Q0 24 -42 2Z", colour);

/**
 * The outer dots sit at 13 and the middle one at 28, following the point of the cloth. A smaller
 * dot fills the space above it.
 */
const bandana = cloth(
  "M-42 -10Q0 4 42 -10Q36 20 -2 42Q-36 20 -42 -10Z",
  gradeColours.R,
  ...[-22, -2, 18].map((x) => circle(x, x === -2 ? 28 : 13, 4, { fill: "#fff" })),
  circle(-2, 14, 3, { fill: "#fff" }),
);
/**
 * One loop is drawn and mirrored; the knot comes last to cover the seam.
 */
const bowTie = mirrored(cloth("M0 16L26 2Q35 16 26 32Z", gradeColours.S)) + disc(0, 16, 7.5, gradeColours.S);
const medal = (colour: string) => disc(0, 26, 15, gold) + star(0, 26, 8, colour);

const cap =
  cloth("M-24 2C-28 -32 26 -34 26 2Q0 8 -24 2Z", "#4fb4f5", box(-7, -30, 14, 40, 0, { fill: "#fff" })) +
  cloth("M-24 -2Q-44 0 -39 8Q-16 12 4 4Z", "#ff7038") +
  disc(0, -25, 4, gold);
const wizardHat =
  cloth("M-22 0Q-10 -34 16 -54Q12 -30 24 0Z", gradeColours.SR, star(2, -20, 8, "#ffe680")) +
  cloth("M-34 2Q0 -12 36 2Q2 18 -34 2Z", "#8f5fe0") +
  disc(17, -51, 5, gold);
const crown =
  cloth("M-22 4L-28 -26L-12 -14L0 -34L12 -14L28 -26L22 4Q0 10 -22 4Z", gold) +
  mirrored(disc(28, -27, 4, gold)) +
  disc(0, -35, 4.5, gold) +
  disc(0, -5, 5.5, "#ff5c4d");
const royalCrown =
  cloth("M-26 -6C-40 -48 40 -48 26 -6Z", gradeColours.UR) +
  cloth("M-27 4L-36 -28L-15 -14L0 -42L15 -14L36 -28L27 4Z", gold) +
  outlined("M-29 -2Q0 4 29 -2Q34 4 28 9Q0 14 -28 9Q-34 4 -29 -2Z", "#ffffff", lineOf(gold)) +
  mirrored(disc(36, -29, 4.5, "#6fe3ff")) +
  disc(0, -47, 7, gradeColours.UR) +
  disc(0, -12, 6, "#6fe3ff");

/**
 * The trim repeats the lower edge of the shape, so a change to one curve has to be made in the
 * other too.
 */
const cape = (colour: string) =>
  cloth(
    "M-24 -16C10 -30 56 -24 78 6Q66 10 62 24Q46 20 36 34Q20 26 4 34Q-16 16 -24 -16Z",
    colour,
    stroke("M78 6Q66 10 62 24Q46 20 36 34Q20 26 4 34", "#ffe680", 14),
    star(34, 0, 9, "#ffe680"),
  );
const wing = outlined(
  "M0 6C-4 -36 34 -72 82 -80Q90 -60 70 -48Q84 -36 60 -24Q68 -8 42 -4Q36 14 0 6Z",
  across("#ffffff", "#ffe3f1", "#b8ecff"),
  "#d9679b",
  stroke("M70 -48Q52 -42 40 -42M60 -24Q44 -20 32 -23M42 -4Q30 -3 22 -7", "#f0a3c6", 3),
);

/**
 * `colour` must be a hex colour of six digits, because two digits of opacity are added: "#ffd95a"
 * becomes "#ffd95ae0". `rim` is used unchanged and can therefore be a gradient, as for UR.
 */
const aura = (colour: string, rim = colour) =>
  ellipse(0, 0, 128, 38, { fill: outwards(`${colour}e0`, `${colour}a0`, `${colour}00`) }) +
  ellipse(0, 0, 100, 26, { fill: "none", stroke: rim, strokeWidth: 6 }) +
  ellipse(0, 0, 100, 26, { fill: "none", stroke: "#fff", strokeWidth: 2, opacity: 0.8 });
const sparkle = (colour: string) =>
  path(starPath(0, 0, 14, 4, 0.34), { fill: "#fff", stroke: colour, strokeWidth: 2.5, strokeLinejoin: "round" });

/**
 * Sets how many sparkle pictures a skin holds and how many sparkles the clips move. The dog's list
 * of sparkle positions must have the same length.
 */
export const sparkleCount = 4;

/** `collar` is what shows of the neckwear from behind. */
const outfits: Record<Grade, Partial<Record<Slot, string>> & { collar: string }> = {
  N: { collar: band(gradeColours.N), neck: band(gradeColours.N) + disc(0, 19, 7, "#d5dde6") },
  R: { collar: band(gradeColours.R), neck: bandana },
  S: { collar: band("#4fb4f5"), neck: band("#4fb4f5") + bowTie, hat: cap },
  SR: {
    collar: band(gradeColours.SR),
    neck: band(gradeColours.SR) + disc(0, 21, 10, "#6fe3ff"),
    hat: wizardHat,
    cape: cape(gradeColours.SR),
  },
  SSR: {
    collar: band("#ff5c4d"),
    neck: band("#ff5c4d") + medal("#fff"),
    hat: crown,
    cape: cape("#f5483f"),
    aura: aura("#ffd95a"),
    sparkle: sparkle(gold),
  },
  UR: {
    collar: band(gradeColours.UR),
    neck: band(gradeColours.UR) + medal(gradeColours.UR),
    hat: royalCrown,
    wing,
    aura: aura("#ff9ecb", across("#ff5c8d", "#ffd23d", "#6fe38a", "#4fc8ff", "#b57bff")),
    sparkle: sparkle(gradeColours.UR),
  },
};

/**
 * Takes the collar out first, since it is not a kind of slot and has no reach of its own.
 */
function skinOf({ collar, ...worn }: (typeof outfits)[Grade]): Record<string, Picture> {
  const skin: Record<string, Picture> = {};
  for (const [kind, drawing] of Object.entries(worn) as [Slot, string][]) {
    const shown = cut(reaches[kind], drawing);
    // Sparkles are numbered one by one, the single aura serves both sides, and the other kinds
    // have one part for each side.
    const count = kind === "sparkle" ? sparkleCount : kind === "aura" ? 1 : 2;
    // The same picture goes under each number. Grade S gets `neck1`, `neck2`, `hat1` and `hat2`,
    // and kinds it lacks get no entry.
    for (let number = 1; number <= count; number++) skin[`${kind}${number}`] = shown;
  }
  // Comes after the spread so that the plain collar replaces the front neckwear that the loop
  // stored as `neck2`.
  return { ...skin, neck2: cut(reaches.neck, collar) };
}

/** A skin for each grade, named by its letters. */
export const gradeSkins = Object.fromEntries(Object.entries(outfits).map(([grade, worn]) => [grade, skinOf(worn)]));
