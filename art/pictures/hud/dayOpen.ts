/*
 * Draws the parts of a calendar dialog as separate pictures: sky, beach, palm, calendar block,
 * ring, blank page and two sheets. Each constant holds finished markup, and the export wraps it in
 * a size and, for the sky and the beach, in slices that say where it may stretch. The drawings and
 * the slices depend on each other, so a change in one has to be checked against the other.
 */
import {
  at,
  box,
  circle,
  colours,
  down,
  ellipse,
  group,
  moved,
  type Pictures,
  path,
  picture,
  place,
  shadow,
  stroke,
} from "../../draw/index.ts";
import { shop, standingAt } from "../../guide/postcards.ts";
import { farCloud, homeIsland, sun, sunbeams } from "../../platform/home.ts";

/** The calendar of the day's first entry. It stands on a beach before the view of the loading picture. */

const sand = "#ffe3a3";

/**
 * The height in the sky picture where the sea begins. The sky's box, the sea and the home island
 * are all set from it, so they move together. The island's x of -62 keeps it in the middle at its
 * scale: -62 + 375 × 1.165 is about 375.
 */
const horizon = 724;

/** Tall screens stretch its upper edge, so nothing reaches up to there. */
const sky = [
  box(0, 0, 750, horizon, 0, { fill: down("#38b4f2", "#8edcfb", "#d8f5ff") }),
  sunbeams,
  box(0, 0, 750, 24, 0, { fill: "#38b4f2" }),
  box(0, 23, 750, 150, 0, { fill: down("38b4f2ff", "38b4f200") }),
  sun,
  farCloud(90, 250, 0.8),
  farCloud(680, 560, 0.7),
  farCloud(60, 590, 0.6),
  box(0, horizon, 750, 650, 0, { fill: down("#8fe6f7", "#41bce6", "#1f9ad3") }),
  at(-62, horizon - 996, 1.165, homeIsland),
].join("");

/**
 * Gives only the upper edge, left open so that each caller can close it at its own depth. The line
 * climbs to the right: for y 14 it passes 14 at the left, -6 at x 380 and -34 at x 750.
 */
const shore = (y: number) => `M0 ${y}Q170 ${y - 64} 380 ${y - 20}T750 ${y - 48}`;
/**
 * Foam, wet sand and dry sand use the same edge at -16, 0 and 14, so each shows as a band above
 * the next. The dry sand reaches down to 76 + 340 = 416, past the picture's 400, and leaves no gap
 * at the bottom.
 */
const beach = moved(
  0,
  76,
  path(`${shore(-16)}V30H0Z`, { fill: "#ffffff", opacity: 0.75 }),
  path(`${shore(0)}V60H0Z`, { fill: "#e6bf7c" }),
  path(`${shore(14)}V340H0Z`, { fill: sand }),
  ...[
    [70, 250, 42],
    [640, 226, 52],
    [330, 266, 60],
    [500, 120, 40],
  ].map(([x = 0, y = 0, half = 0]) => stroke(`M${x - half} ${y}q${half / 2} -12 ${half} 0t${half} 0`, "#eecb88", 5)),
  place("spiral-shell", 610, 262, 60, { hue: 28, saturate: 4 }),
  place("crab", 470, 240, 70),
);

/** A block of paper with the town's red cover on top, on two wooden feet in the sand. */
const calendar = [
  ellipse(240, 500, 236, 20, { fill: "#b98d4f", opacity: 0.45 }),
  stroke("M70 470L58 506M410 470L422 506", "#8a5426", 20),
  stroke("M68 470L56 502M408 470L420 502", "#c98a4b", 13),
  ellipse(54, 512, 40, 9, { fill: sand }),
  ellipse(426, 512, 40, 9, { fill: sand }),
  ...[14, 9, 4].map((depth, index) => box(8, 40, 464, 444 + depth, 40, { fill: index % 2 ? "#fff6df" : "#d9bd88" })),
  box(8, 36, 464, 448, 40, { fill: "#ffffff" }),
  box(16, 44, 448, 432, 33, { fill: "#fff6df" }),
  path("M16 148V78Q16 44 50 44H430Q464 44 464 78V148Z", { fill: down("#ff8f6b", colours.red) }),
  stroke("M34 148H446", "#ffffff", 8, { strokeDasharray: "1 20" }),
  stroke("M50 62H250", "#ffffff", 9, { opacity: 0.45 }),
  place("spiral-shell", 240, 92, 56, { hue: 28, saturate: 4 }),
  place("hibiscus", 66, 104, 48),
  place("hibiscus", 414, 104, 48),
].join("");

/** Today's sheet: the day's number goes between the sun and the sea. */
const today = [
  box(0, 0, 424, 316, 26, { fill: "#ffffff" }),
  box(4, 4, 416, 308, 23, { fill: down("#4a9df0", "#86cdfb") }),
  path("M4 262Q56 246 108 262T212 262T316 262T420 262V286Q420 312 394 312H30Q4 312 4 286Z", { fill: "#5fd3f0" }),
  path("M4 280Q56 264 108 280T212 280T316 280T420 280V286Q420 312 394 312H30Q4 312 4 286Z", { fill: "#2aa9dd" }),
  place("sailboat", 392, 256, 40),
].join("");

/** The player's island on yesterday's sheet. */
const island = group(
  {},
  box(0, 0, 400, 296, 26, { fill: down("#6fd0fb", "#dff8ff") }),
  circle(322, 70, 34, { fill: "#ffe27a" }),
  path("M0 176H400V270Q400 296 374 296H26Q0 296 0 270Z", { fill: down("#5fcdf0", "#2aa9dd") }),
  ellipse(200, 234, 178, 42, { fill: "#c99a55" }),
  ellipse(200, 226, 178, 42, { fill: sand }),
  ellipse(200, 218, 160, 34, { fill: down("#a8e063", "#6cc04a") }),
  shadow(62, 220, 54) + place("palm-tree", 58, 172, 96),
  shadow(346, 222, 50) + place("palm-tree", 344, 178, 86),
  standingAt(shop(2), 270, 212, 0.52),
  standingAt(shop(0), 146, 226, 0.62),
);

/**
 * Slices run left, top, right, bottom. The sky stretches between rows 4 and 24, where it has a
 * single flat colour, and the beach between 388 and 394, below the shell and the crab, where there
 * is bare sand. The key ending in "sun" holds the island sheet; the sun itself is part of the sky.
 */
export default {
  "image/dayOpen/sky": picture(750, 1330, sky, { alone: true, slice: [374, 4, 374, 1306] }),
  "image/dayOpen/sea": picture(750, 400, beach, { slice: [374, 388, 374, 6] }),
  "image/dayOpen/islet": picture(
    190,
    190,
    ellipse(104, 172, 84, 15, { fill: "#b98d4f", opacity: 0.4 }) + place("palm-tree", 95, 92, 178),
  ),
  "image/dayOpen/calendar": picture(480, 520, calendar),
  "image/dayOpen/inset": picture(424, 316, today),
  "image/dayOpen/ring": picture(
    32,
    88,
    box(2, 2, 28, 84, 14, { fill: down("#ffffff", "#d3dcea"), stroke: "#a9b5c9", strokeWidth: 4 }),
  ),
  "image/dayOpen/page": picture(
    460,
    364,
    box(0, 0, 460, 364, 30, { fill: "#e2c793" }) + box(0, 0, 460, 358, 30, { fill: "#fffdf5" }),
  ),
  "image/dayOpen/sun": picture(400, 296, island),
} satisfies Pictures;
