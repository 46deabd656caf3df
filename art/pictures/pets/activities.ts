/*
 * Draws the pictures for the pets' side activities: a fair, four landscapes, achievement badges
 * and a photo board with its print. Lists of data come first, small functions turn one entry into
 * one picture, and the export spreads the results under a shared path prefix. Drawings are strings
 * of markup joined in painting order, so a later piece covers an earlier one. Where a list goes
 * through `numbered`, the order of its entries decides which file name each picture gets.
 */
import {
  box,
  circle,
  colours,
  down,
  ellipse,
  numbered,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  shade,
  standing,
  standingDisc,
  starPath,
} from "../../draw/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { face } from "../../pets/portrait.ts";

/**
 * Each key of the export starts with this, so a change moves all the pictures together.
 */
const root = "image/miniGames/pets/images/";

/**
 * The order matters: `landscape` unpacks these four and hands them to `place` in the same order.
 */
type Sight = [icon: string, x: number, y: number, size: number];

/**
 * The point given is the summit, and the base is twice `size` wide: peak(480, 66, 90) reaches from
 * x 390 to 570 at y 165. The snow cap follows the flanks for about half of the height, then
 * zigzags back; its sideways steps add up to -0.9 of the size, which ends it on the opposite
 * flank.
 */
const peak = (x: number, y: number, size: number) =>
  path(`M${x} ${y}l${size} ${size * 1.1}h${-size * 2}Z`, rimmed("#8aa5dc", 10)) +
  path(
    `M${x} ${y}l${size * 0.45} ${size * 0.5}l${-size * 0.25} -8l${-size * 0.2} 16l${-size * 0.2} -16l${-size * 0.25} 8Z`,
    rimmed("#ffffff", 10),
  );

/**
 * The position in this list picks the number in the file name, so add new places at the end. Only
 * the snowy one sets `behind`; the others fall back to an empty string.
 */
const places: { sky: string; far: string; ground: string; behind?: string; sights: Sight[] }[] = [
  {
    sky: "#9fe4fa",
    far: "#8fd96a",
    ground: "#b3ea6e",
    sights: [
      ["deciduous-tree", 400, 110, 130],
      ["sunflower", 310, 140, 70],
      ["butterfly", 490, 70, 50],
      ["tulip", 620, 140, 50],
    ],
  },
  {
    sky: "#8fdcff",
    far: "#3fb8e8",
    ground: "#ffe3a3",
    sights: [
      ["palm-tree", 400, 104, 150],
      ["sailboat", 270, 100, 70],
      ["spiral-shell", 490, 170, 44],
      ["crab", 620, 150, 50],
    ],
  },
  {
    sky: "#c6f0d8",
    far: "#4fae6a",
    ground: "#7ccb62",
    sights: [
      ["evergreen-tree", 330, 104, 130],
      ["evergreen-tree", 420, 96, 160],
      ["mushroom", 490, 160, 52],
      ["chipmunk", 620, 140, 60],
    ],
  },
  {
    sky: "#b4ccff",
    far: "#dcebff",
    ground: "#ffffff",
    behind: peak(480, 66, 90) + peak(380, 30, 120),
    sights: [
      ["evergreen-tree", 560, 140, 60],
      ["snowman-without-snow", 280, 136, 80],
      ["snowflake", 590, 50, 40],
      ["evergreen-tree", 620, 130, 80],
    ],
  },
];

/**
 * Painted from back to front: sky, mountains, far hills, ground, sights, frame. The far hills hide
 * the flat base of the mountains, and the ground hides the lower edge of the hills at y 200. The
 * ground path rounds its own lower corners by 34 to match the box, because nothing clips it. The
 * white frame comes last so that it also covers sights at the rim.
 */
const landscape = ({ sky, far, ground, behind = "", sights }: (typeof places)[number]) =>
  picture(
    700,
    270,
    box(3, 3, 694, 264, 34, { fill: down(sky, "#ffffff") }) +
      behind +
      path("M3 140Q140 100 300 136T697 124V200H3Z", { fill: far }) +
      path("M3 176Q200 146 380 170T697 166V233Q697 267 663 267H37Q3 267 3 233Z", {
        fill: down(ground, shade(ground, -0.08)),
      }) +
      sights.map(([name, x, y, size]) => place(name, x, y, size)).join("") +
      box(3, 3, 694, 264, 34, { fill: "none", stroke: "#fff", strokeWidth: 6 }),
  );

/**
 * These seven follow the breeds, so one more breed shifts the number of each of them. Breeds with
 * whole numbers as keys are listed in ascending order by JavaScript, not in the order they were
 * written.
 */
const sundries = ["bone", "teddy-bear", "compass", "dna", "sparkling-heart", "four-leaf-clover", "trophy"];
/** In the order of the achievements: one for each breed, then the others. */
const emblems = [
  ...Object.values(breeds).map((breed) => face(breed, 62, 64, 88)),
  ...sundries.map((name) => place(name, 62, 62, 78)),
];
/**
 * Chosen by the remainder of the number, so the six repeat: 5 gives green, 6 gives blue again and
 * 7 gives orange.
 */
const tints = [colours.blue, colours.orange, colours.pink, colours.yellow, colours.purple, colours.green];

/**
 * One colour is enough for a badge: a lighter shade starts the gradient and a darker one makes the
 * rim.
 */
const frame = (colour: string) =>
  picture(
    180,
    180,
    path(starPath(90, 90, 84, 14, 0.86), rimmed(down(shade(colour, 0.15), colour), 6, shade(colour, -0.15))),
  );

/**
 * One pin in each corner, 24 in from the edges of the 700 by 530 board; other board sizes need
 * other numbers.
 */
const pins = [24, 676].flatMap((x) => [24, 506].map((y) => circle(x, y, 8, { fill: "#ffe3a3" }))).join("");

/** Marks where the twelve photos will hang. */
const photoPlaces = Array.from({ length: 12 }, (_, index) => {
  // Four columns centred on x 350 and three rows. Index 5 is column 1 of row 1: 350 + 166 * -0.5 =
  // 267 and 105 + 160 = 265.
  const [x, y] = [350 + 166 * ((index % 4) - 1.5), 105 + 160 * Math.floor(index / 4)];
  // The last two digits of the fill are its alpha, so the wood shows through the empty place.
  const look = { fill: "#c98d4e40", stroke: "#fff3d6", strokeWidth: 3, strokeDasharray: "10 9", opacity: 0.7 };
  return box(x - 58, y - 66, 116, 132, 14, look) + place("camera", x, y - 6, 56, { hue: 30, opacity: 0.3 });
}).join("");

/**
 * The hill is an ellipse wider than the screen, so only a shallow curve shows: its top is at y 490
 * and it drops to about 519 at the left edge.
 */
const fair =
  box(0, 0, 375, 750, 0, { fill: down("#ff9ec4", "#ffd6a8", "#fff1c9") }) +
  ellipse(187, 740, 400, 250, { fill: "#a8e063" }) +
  place("balloon", 30, 90, 56) +
  place("balloon", 346, 130, 48, { hue: 200 }) +
  place("bone", 40, 716, 40) +
  place("paw-prints", 330, 716, 44);

/**
 * The board is layered too: wooden edge, lighter surface, the marks for the photos, then the pins.
 * The print puts a translucent shadow under the white paper and its red pin on top.
 */
export default {
  [`${root}lottery/fair`]: picture(375, 750, fair, { alone: true }),
  ...numbered(`${root}egress/egress_bg`, places, landscape),
  ...numbered(`${root}achievement/icon_achievement_`, emblems, (emblem, number) =>
    picture(124, 130, standingDisc(62, 62, 60, tints[number % tints.length]!) + emblem),
  ),
  ...numbered(`${root}achievement/icon_base_`, ["#ffc93c", "#7fd4ff", "#d9a0ff"], frame),
  [`${root}achievement/header`]: picture(128, 128, standing(0, 0, 128, 128, { colour: colours.purple, radius: 36 }), {
    slice: 46,
  }),
  [`${root}achievement/medal`]: picture(
    140,
    140,
    path(starPath(70, 70, 64, 12, 0.84), rimmed(down("#ffe066", "#ffa62e"), 8, "#fff")),
  ),
  [`${root}windows/photo/board`]: picture(
    700,
    530,
    box(0, 0, 700, 530, 32, { fill: "#b5743c" }) +
      box(14, 14, 672, 502, 22, { fill: down("#eebd7f", "#dfa565") }) +
      photoPlaces +
      pins,
  ),
  [`${root}windows/photo/print`]: picture(
    136,
    156,
    box(2, 5, 132, 150, 12, { fill: "#7a3d1040" }) +
      box(2, 2, 132, 148, 12, { fill: "#fff" }) +
      box(10, 10, 116, 108, 8, { fill: down("#bdeeff", "#d8f5b4") }) +
      circle(68, 9, 7, { fill: colours.red }),
  ),
} satisfies Pictures;
