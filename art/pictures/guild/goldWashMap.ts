/*
 * Paints the whole ground of the gold washing game as one picture of 1400 by 2260. Constants and
 * helpers prepare pieces of drawing, mostly as lists of strings, and a single list then sets the
 * order in which they are painted, from the far background to the things in front. Coordinates are
 * absolute, so the pit, the river with its bridge and the scenery have to be kept clear of each
 * other by hand.
 */
import {
  at,
  box,
  circle,
  down,
  ellipse,
  outwards,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  stroke,
} from "../../draw/index.ts";
import { glint, mound, nugget, sandShadow, shovel } from "../../guild/goldWash.ts";
import { chance } from "../../rig/index.ts";

const [width, height] = [1400, 2260];

/** The pit in which the game lays the blocks. */
const pit = { x: 171, y: 532, width: 1058, height: 1368 };

type Spot = [name: string, x: number, y: number, size: number];

/**
 * The shadow goes down first, 0.42 of the size below the centre and 0.8 of it in size. For the
 * tent at y 380 with size 190 that means a shadow of 152 at about y 460.
 */
const standing = ([name, x, y, size]: Spot) => sandShadow(x, y + size * 0.42, size * 0.8) + place(name, x, y, size);

const dunes = Array.from({ length: 70 }, (_, index) => {
  // The 100 added for y keeps its arguments, 100 to 169, apart from the 0 to 69 used for x, so the
  // two coordinates are not tied to each other. Dunes may begin at 220, but the sky painted later
  // covers everything above 250.
  const [x, y] = [chance(index, 0, width), chance(index + 100, 220, height)];
  return stroke(`M${x} ${y}q22 -14 44 0t44 0`, "#e8b868", 5, { opacity: 0.55 });
});

/**
 * The foot stands on y 250, where the sky ends. With x 1080, width 380 and height 170 the top runs
 * from 1120 to 1420 at y 80, past the map's right edge, so the hill seems to go on. The pale cap
 * straddles the top, and two bands cross the face at 0.35 and 0.65 of the height.
 */
function mesa(x: number, wide: number, high: number, colour: string) {
  const outline = `M${x} 250L${x + 40} ${250 - high}H${x + wide - 40}L${x + wide} 250Z`;
  return (
    path(outline, rimmed(down(colour, "#d9773f"), 30)) +
    box(x + 28, 236 - high, wide - 56, 26, 13, { fill: "#ffd9a0" }) +
    [0.35, 0.65]
      .map((share) => stroke(`M${x + 44} ${250 - high * share}h${wide - 110}`, "#c4642f", 8, { opacity: 0.4 }))
      .join("")
  );
}

/**
 * The timber frame is stroked twice along one line, 20 wide and dark, then 11 wide and lighter,
 * which leaves a dark border of 4.5 on both sides. The sleepers come before the rails so that the
 * rails lie on top.
 */
const mine = [
  path("M930 410Q940 250 1070 236Q1210 250 1224 410Z", rimmed(down("#e79a5c", "#c9703a"), 20)),
  path("M1020 416V340Q1076 290 1132 340V416Z", { fill: "#4a2a18" }),
  stroke("M1014 412V330H1138V412M1000 326H1152", "#8a4b20", 20),
  stroke("M1014 412V330H1138V412M1000 326H1152", "#d9955a", 11),
  ...[430, 456, 482].map((y) => stroke(`M1036 ${y}H1116`, "#a9703c", 11)),
  stroke("M1050 412V500M1102 412V500", "#7f8c99", 7),
  at(966, 366, 0.4, nugget),
  at(1180, 340, 0.34, nugget),
];

/**
 * Grass, sand and water are stacked ellipses; the water is 12 narrower than the sand at each end,
 * and that difference is the visible shore.
 */
const pond = [
  ellipse(330, 386, 250, 96, { fill: down("#b8e070", "#7fc850") }),
  ellipse(330, 392, 186, 62, { fill: "#fff3cf" }),
  ellipse(330, 392, 174, 54, { fill: down("#7fe3f5", "#2aa9dd") }),
  stroke("M250 388q14 -9 28 0t28 0M350 408q14 -9 28 0t28 0", "#ffffff", 5, { opacity: 0.8 }),
];

/**
 * One line serves all the river's strokes, so the banks follow every bend. It starts at -40 and
 * ends at 1440 to keep its ends out of sight.
 */
const riverLine = "M-40 2060C200 1980 380 2130 700 2070S1160 1980 1440 2080";
/**
 * Each stroke is narrower than the one before: 210 for grass, 150 for sand and 128 for water,
 * which leaves banks of 30 and 11 on either side. The bridge has fixed coordinates, with seven
 * planks 26 apart from y 1996 and beams along both sides, so it must be moved by hand if the
 * river's line changes.
 */
const river = [
  stroke(riverLine, "#a8d868", 210),
  stroke(riverLine, "#fff3cf", 150),
  stroke(riverLine, "#45bfe8", 128),
  stroke(riverLine, "#7fe3f5", 70, { opacity: 0.7 }),
  ...Array.from({ length: 7 }, (_, index) => box(556, 1996 + index * 26, 120, 22, 6, rimmed("#e0a265", 3, "#9a5f2c"))),
  stroke("M556 1990V2180M676 1990V2180", "#8a4b20", 10),
  at(330, 2078, 0.3, nugget),
  at(980, 2030, 0.26, nugget),
];

/**
 * Sets a post at every combination of the given xs and ys, each over a darker circle 5 lower.
 */
const posts = (xs: number[], ys: number[]) =>
  xs.flatMap((x) =>
    ys.map((y) => circle(x, y + 5, 15, { fill: "#7a4520" }) + circle(x, y, 14, rimmed("#e8b074", 4, "#9a5f2c"))),
  );

/**
 * Both ends are included, hence the division by count - 1. A count of 1 would divide zero by zero
 * and give NaN, so ask for at least 2.
 */
const spread = (from: number, length: number, count: number) =>
  Array.from({ length: count }, (_, index) => from + (length * index) / (count - 1));

/**
 * The names width and height mean the pit here and hide the map's own. The frame lies 12 outside
 * the pit, so the floor fills exactly the given rectangle. Seven posts line each edge; those at
 * the sides run only from one eighth to seven eighths of the height, y 703 to 1729, because the
 * top and bottom rows already fill the corners.
 */
function drawPit({ x, y, width, height }: typeof pit) {
  return [
    box(x - 22, y - 10, width + 44, height + 44, 44, { fill: "#8a5a22", opacity: 0.3 }),
    box(x - 12, y - 12, width + 24, height + 24, 34, rimmed("#d9955a", 6, "#9a5f2c")),
    box(x, y, width, height, 24, { fill: down("#9c6531", "#b98244") }),
    ...posts(spread(x - 4, width + 8, 7), [y - 8, y + height + 6]),
    ...posts([x - 6, x + width + 6], spread(y + height / 8, height * 0.75, 7)),
  ];
}

/**
 * Between y 640 and 1780 everything keeps to the strips beside the pit, which spans x 171 to 1229.
 * Scenery is painted after the pit, so anything placed further in would cover its edge.
 */
const scenery: Spot[] = [
  ["tent", 720, 380, 190],
  ["wood", 846, 446, 70],
  ["rock", 1300, 440, 120],
  ["cactus", 76, 640, 130],
  ["rock", 84, 900, 100],
  ["cactus", 70, 1380, 110],
  ["bone", 84, 1560, 64],
  ["cactus", 80, 1780, 130],
  ["cactus", 1324, 700, 120],
  ["amphora", 1320, 960, 96],
  ["rock", 1322, 1220, 110],
  ["cactus", 1326, 1680, 136],
  ["pick", 880, 1962, 76],
  ["bucket", 300, 1962, 66],
  ["rock", 1120, 2190, 110],
  ["cactus", 200, 2190, 110],
];

/**
 * Order matters here: the sky hides the dunes that reach above 250, and the wavy strip of sand
 * after the mesas hides their straight feet. Ponds, mine, river and pit then lie on finished
 * ground, with the scenery over them.
 */
const map = [
  box(0, 0, width, height, 0, { fill: down("#ffe3a3", "#f9d488") }),
  ...dunes,
  box(0, 0, width, 250, 0, { fill: down("#7fd6f5", "#dff6ff") }),
  circle(880, 90, 130, { fill: outwards("#fff8c8ff", "#fff8c800") }),
  mesa(-60, 360, 150, "#f2a866"),
  mesa(430, 280, 100, "#f7b97a"),
  mesa(1080, 380, 170, "#f2a866"),
  path(`M0 240Q240 200 480 244T960 240T1440 236V300H0Z`, { fill: "#ffe3a3" }),
  ...pond,
  ...mine,
  ...river,
  ...drawPit(pit),
  ...scenery.map(standing),
  at(84, 1160, 0.66, mound, at(10, -40, 0.8, shovel)),
  at(1320, 1460, 0.66, mound, at(0, -70, 0.7, nugget), glint(30, -100, 18)),
];

export default {
  "image/guild/guildGoldWash/map": picture(width, height, map.join(""), { alone: true }),
} satisfies Pictures;
