/*
 * Describes a snowy island as plain data and exports what filled makes of it. The lamp, campfire
 * and sled stop are drawn once, when the module loads, and then slotted into the description under
 * a property or facility number. Paths are written as positions in the waypoints list: roads,
 * fronts, idle and the keys of layers all refer to those positions, so the order of that list ties
 * them together. Shop positions are kept apart from the shop data and meet it in standOn.
 */
import { box, circle, down, ellipse, path, place, shadow, stroke } from "../draw/index.ts";
import { benches, toilets } from "./common.ts";
import { bed, lampPost, machine, pond, scene, single, statue } from "./facilities.ts";
import { type Description, filled } from "./fill.ts";
import { entrance, harbour, landingCoast } from "./harbour.ts";
import { shops } from "./island2.shops.ts";
import { balloon, jetty, tree, welcome } from "./scenery.ts";
import { standOn } from "./shops.ts";

/**
 * Ground positions handed to standOn with the shops. Their order counts, because key n of fronts
 * goes with entry n - 1 here: key 2 names waypoint 5 at [-140, 336], which has a y 116 smaller
 * than the second position, [-150, 452]. Moving a position therefore calls for a look at its front
 * waypoint as well.
 */
const feet: [number, number][] = [
  [-290, 78],
  [-150, 452],
  [322, 716],
  [232, -160],
  [770, 66],
  [316, 372],
  [786, 730],
];

/**
 * Shared by the larger rock among the plants and by all four flowers of facility 107, so a change
 * here shows in both places.
 */
const frost = { hue: 200, saturate: 0.6, lighten: 0.16 };
/**
 * Goes to the middle evergreen, size 98, alone; the 122 and 82 ones carry no tint.
 */
const snowy = { hue: 196, saturate: 0.35, lighten: 0.24 };

/**
 * The half-transparent disc has to come first: it is 7 wider in radius than the globe, so only
 * that rim stays visible as a glow. The flake, size 34, just fits inside the globe's diameter of
 * 36.
 */
const snowflake = lampPost(
  "#5c86b5",
  circle(0, -100, 25, { fill: "#e8faff", opacity: 0.5 }) +
    circle(0, -100, 18, { fill: down("#ffffff", "#bfe8ff") }) +
    place("snowflake", 0, -100, 34),
);

/**
 * The five stones form a shallow arc. index % 4 is 0 for the first and last, which stay at y 0,
 * and non-zero for the three between, which drop to 6 and so look nearer. The logs and then the
 * fire follow, each covering what was drawn before it.
 */
const campfire = scene(
  -74,
  -86,
  80,
  24,
  ellipse(4, 6, 70, 20, { fill: "#5a6b7a", opacity: 0.3 }),
  ...[-46, -24, 0, 24, 46].map((x, index) => ellipse(x, index % 4 ? 6 : 0, 13, 9, { fill: "#98a5b3" })),
  place("wood", -12, -8, 44),
  place("wood", 14, -8, 44, { flip: true }),
  place("fire", 0, -36, 78),
);

/**
 * The pole stops at -80, inside the sign that spans -106 to -66, and the sign is drawn later, so
 * the pole's end stays hidden. The small sled sits at the sign's exact centre, (-55, -86).
 */
const sledStop = scene(
  -82,
  -112,
  88,
  12,
  shadow(4, 0, 150, 26),
  stroke("M-56 0V-80", "#7a5a3c", 8),
  box(-78, -106, 46, 40, 8, { fill: down("#6ec5f2", "#3f8fd6") }),
  place("sled", -55, -86, 34),
  place("sled", 22, -32, 84),
);

/**
 * harbour is spread first, so a key written below replaces one of the same name from it. Waypoints
 * count from 0, starting with entrance; add new ones at the end, since inserting one earlier
 * shifts every later number used by roads, fronts, idle and layers. A layers key joins two
 * neighbours on a road, as 8_18 does on the road 8, 18, 19, 20. The arch in 112 is a single
 * outline: its outer curve peaks at -126 and the inner one runs back at -98, which leaves a band
 * 28 thick.
 */
export const island2 = filled({
  number: 2,
  detours: true,
  ...harbour,
  weeds: { leaf: "#5f9f8c", bloom: "#ff6b6b" },
  ground: {
    sea: ["#9fd9ee", "#3f8fc9"],
    foam: "#eefaff",
    shore: "#b4d5ec",
    cliff: "#7ba6c6",
    land: "#cfe3f4",
    tuft: "#a9c9e2",
    road: "#ddd2c6",
    roadEdge: "#a59687",
    marks: "#f7f1ea",
    plot: "#ecdfd0",
    plotEdge: "#b39a80",
    strewn: ["snowflake"],
    washed: ["ice"],
    plants: [
      ["evergreen-tree", 122],
      ["evergreen-tree", 98, snowy],
      ["evergreen-tree", 82],
      ["christmas-tree", 90],
      ["rock", 44, frost],
      ["rock", 36],
    ],
    beach: 62,
    garden: { leaf: "#4f9a86", blooms: ["#ff6b5c", "#ffffff", "#8fd3ff"], fence: "#ffffff", isSnowy: true },
  },
  coast: landingCoast(
    [
      [-180, -470],
      [120, -520],
      [420, -460],
      [680, -380],
      [940, -310],
      [980, -60],
      [930, 220],
      [985, 520],
      [985, 820],
      [820, 1050],
      [500, 1075],
      [160, 1020],
      [-160, 900],
    ],
    [
      [-460, 860],
      [-680, 680],
      [-640, 420],
      [-720, 180],
      [-650, -20],
    ],
  ),
  lakes: [
    [
      [-500, 520],
      [-390, 560],
      [-380, 650],
      [-480, 700],
      [-570, 630],
    ],
  ],
  waypoints: [
    entrance,
    [-200, -210],
    [-130, -20],
    [-90, 170],
    [-462, 292],
    [-140, 336],
    [80, 352],
    [300, 252],
    [524, 176],
    [620, -20],
    [-400, -60],
    [-502, 62],
    [20, -276],
    [420, -280],
    [560, -170],
    [218, -296],
    [750, -66],
    [866, -104],
    [660, 370],
    [640, 568],
    [690, 660],
    [340, 590],
  ],
  roads: [
    [0, 1, 2, 3, 5],
    [1, 10, 11, 4, 5, 6, 7, 8, 9, 16, 17],
    [1, 12, 15, 13, 14, 9],
    [8, 18, 19, 20],
    [19, 21, 6],
  ],
  fronts: { 0: 0, 1: 11, 2: 5, 3: 21, 4: 15, 5: 16, 6: 7, 7: 20, 101: 17, 102: 20 },
  idle: [
    [4, 10],
    [3, 5],
    [6, 19],
    [12, 13],
    [9, 17],
    [6, 8],
    [18, 20],
  ],
  layers: { "1_12": 1, "1_10": 2, "4_11": 2, "8_9": 2, "4_5": 3, "6_7": 3, "8_7": 3, "8_18": 3, "6_21": 4, "18_19": 4 },
  near: { 2: 4, 3: 4, 7: 4, 102: 4, 6: 3, 1: 2, 5: 2, 101: 2 },
  shops: standOn(feet, shops),
  facilities: { 101: [736, -214], 102: [536, 796], 108: [-130, -390] },
  facilityPictures: {
    101: benches,
    102: toilets,
    103: [
      scene(
        -92,
        -96,
        96,
        14,
        shadow(4, 0, 176, 30),
        place("snowman-without-snow", -52, -34, 70),
        place("snowman", 6, -44, 92),
        place("snowman-without-snow", 62, -28, 58),
      ),
    ],
    104: [sledStop],
    105: machine("#e2574a", "hot-beverage", "teapot", "bubble-tea"),
    107: [bed(150, ["lotus", frost], ["hibiscus", frost], ["lotus", frost], ["hibiscus", frost])],
    108: statue("polar-bear", "#b9d3e6"),
    109: [campfire],
    110: [pond(112, "#a9e0f7", "#ffffff", ["ice-skate", -46, -10, 40], ["person-playing-handball", 34, -24, 62])],
    111: [
      single("evergreen-tree", 150, ["glowing-star", 0, -140, 40], ["ribbon", -22, -60, 24], ["bell", 20, -44, 24]),
    ],
    112: [
      scene(
        -80,
        -130,
        86,
        10,
        shadow(4, 0, 150, 24),
        path("M-70 0V-70A70 56 0 0 1 70 -70V0H42V-66A42 32 0 0 0 -42 -66V0Z", {
          fill: down("#e9fbff", "#8fd3f2"),
          stroke: "#ffffff",
          strokeWidth: 5,
          strokeLinejoin: "round",
        }),
        stroke("M-56 -10V-66M56 -10V-66", "#ffffff", 6, { opacity: 0.8 }),
        place("snowflake", 0, -108, 40),
      ),
    ],
  },
  lamps: [4, 6],
  lamp: snowflake,
  pictures: {
    jetty: jetty("#a8805c"),
    welcome: welcome("#3f8fd6", "snowflake"),
    balloon: balloon("#5cbcf0", "#ffffff"),
    fir: tree("evergreen-tree", 150),
    hut: tree("hut", 110),
  },
  scenery: [
    { name: "qiao", at: [-575, -425], picture: "jetty" },
    { name: "gate1", at: [-486, -352], picture: "welcome" },
    { name: "qiqiu", at: [-800, 760], picture: "balloon" },
    { name: "tree1", at: [-540, 330], picture: "fir" },
    { name: "tree2", at: [60, 900], picture: "fir" },
    { name: "tree3", at: [-280, 740], picture: "hut" },
  ],
} satisfies Description);
