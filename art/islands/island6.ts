/*
 * Defines an island of sweets and exports it through filled. Most of the facilities are drawn here
 * as layered shapes, several of them generated from short number lists, and then placed in the
 * description by facility number. The roads branch without forming a circuit, so there is exactly
 * one way between two waypoints, and removing a link would cut off whatever lies behind it. Shops
 * get their places from feet and their approach from fronts, two lists that have to stay in step.
 */
import { box, circle, ellipse, path, place, shadow, stroke } from "../draw/index.ts";
import { benches } from "./common.ts";
import { bed, lampPost, machine, pond, scene, single, statue, toilet } from "./facilities.ts";
import { type Description, filled } from "./fill.ts";
import { entrance, harbour, landingCoast } from "./harbour.ts";
import { shops } from "./island6.shops.ts";
import { balloon, jetty, tree, welcome } from "./scenery.ts";
import { standOn } from "./shops.ts";

/**
 * Entry n - 1 goes with key n of fronts. The first position, [-420, 226], has waypoint 3 at [-452,
 * 116] before it, 110 less in y. Add a shop at the end here and give it the next key there, so
 * that the existing pairs stay intact.
 */
const feet: [number, number][] = [
  [-420, 226],
  [44, -148],
  [150, 676],
  [412, 652],
  [212, 244],
  [-300, 522],
  [700, 584],
];

/**
 * Shared by the largest deciduous tree and the two blossoms in flower bed 107.
 */
const pink = { hue: 330, saturate: 1.2, lighten: 0.14 };
/**
 * Turns the fountain in pond 109 brown to suit the liquid. lighten is negative here, unlike in the
 * other tints of this island.
 */
const cocoa = { hue: 24, saturate: 0.7, lighten: -0.08 };

/**
 * The last circle repeats the sweet's radius as a white outline. It needs fill "none", since an
 * SVG circle is filled black by default and would hide the swirl below it.
 */
const lolly = lampPost(
  "#ffffff",
  circle(0, -100, 28, { fill: "#fff3a8", opacity: 0.4 }) +
    circle(0, -100, 21, { fill: "#ff6f9f" }) +
    stroke("M0 -100Q10 -106 8 -94T-10 -94T-4 -114T15 -104", "#ffffff", 5) +
    circle(0, -100, 21, { fill: "none", stroke: "#ffffff", strokeWidth: 4 }),
);

/**
 * The six biscuits are 30 apart but 38 wide, so each overlaps its neighbour by 8 and the row looks
 * continuous. They cover the bar, which shows mainly beneath them.
 */
const biscuits = scene(
  -96,
  -52,
  100,
  8,
  shadow(4, 0, 186, 16),
  stroke("M-88 -20H88", "#b5743a", 9),
  ...[-76, -46, -16, 14, 44, 74].map((x) => place("cookie", x, -24, 38)),
);

/**
 * Legs come before the mat so that it hides their upper ends: the middle one starts at -2, but the
 * yellow disc reaches down to 10, leaving only 6 in view. The two sweets float at -52 and -66,
 * well above the surface at -18, as if caught in mid-jump.
 */
const trampoline = scene(
  -78,
  -96,
  84,
  20,
  ellipse(6, 8, 78, 18, { fill: "#5a2b4a", opacity: 0.2 }),
  stroke("M-56 -10V10M56 -10V10M0 -2V16", "#a97bf0", 8),
  ellipse(0, -14, 74, 24, { fill: "#ffcf45" }),
  ellipse(0, -18, 74, 24, { fill: "#ffe08a" }),
  ellipse(0, -18, 56, 17, { fill: "#ff8fc0" }),
  place("candy", -20, -52, 34),
  place("candy", 22, -66, 30, { turn: 120 }),
);

/**
 * Depth comes from the drawing order: the pole first, the outer horses next and the middle horse
 * last, 14 lower and slightly larger. The right horse is flipped to mirror the left. Each white
 * stripe is a triangle 26 wide at the base, centred at -52.8, 0 or 52.8, since part is multiplied
 * by the roof's half width of 88. All three meet at (0, -154), where the ball, radius 8 around
 * -160, covers their tips.
 */
const carousel = scene(
  -92,
  -168,
  100,
  28,
  ellipse(8, 6, 90, 22, { fill: "#5a2b4a", opacity: 0.22 }),
  ellipse(0, 0, 84, 20, { fill: "#d0607f" }),
  ellipse(0, -6, 84, 20, { fill: "#ffd9e6" }),
  box(-8, -104, 16, 98, 5, { fill: "#ffcf55" }),
  place("carousel-horse", -48, -46, 60),
  place("carousel-horse", 48, -46, 60, { flip: true }),
  place("carousel-horse", 0, -32, 62),
  path("M-88 -96L0 -156L88 -96Z", { fill: "#ff7aa5", stroke: "#ff7aa5", strokeWidth: 10, strokeLinejoin: "round" }),
  ...[-0.6, 0, 0.6].map((part) => path(`M${part * 88 - 13} -94L0 -154L${part * 88 + 13} -94Z`, { fill: "#ffffff" })),
  circle(0, -160, 8, { fill: "#ffcf55" }),
);

/**
 * The same path is drawn twice, white in full and then red in dashes of 16 with gaps of 20, so the
 * white shows through as stripes. Both copies must change together. Round ends would lengthen each
 * dash by 15 on both sides and close the gaps. The curve peaks at -114, close to the sweet's
 * centre at -112.
 */
const arch = scene(
  -92,
  -134,
  98,
  12,
  shadow(4, 0, 170, 22),
  stroke("M-70 0V-52A70 62 0 0 1 70 -52V0", "#ffffff", 30),
  stroke("M-70 0V-52A70 62 0 0 1 70 -52V0", "#ff4f6f", 30, { strokeDasharray: "16 20", strokeLinecap: "butt" }),
  place("candy", 0, -112, 40),
);

/**
 * Each colour is a half ellipse nested in the previous one. Its ends lie 152 - 14 * index apart,
 * exactly twice the horizontal radius of 76 - 7 * index, so all the bows share the centre x of
 * -12. The first runs from -88 to 64, the sixth from -53 to 29. If the ends and radii were changed
 * separately, the arcs would no longer be true halves. The bands step by 7 but are 8 wide, so no
 * gaps appear between them.
 */
const slide = scene(
  -96,
  -116,
  102,
  16,
  shadow(4, 2, 180, 26),
  place("playground-slide", 44, -52, 104),
  ...["#ff5c7a", "#ffb03a", "#ffe05c", "#7ed957", "#5cbcf0", "#a97bf0"].map((colour, index) =>
    stroke(`M${-88 + index * 7} 2A${76 - index * 7} ${80 - index * 7} 0 0 1 ${64 - index * 7} 2`, colour, 8),
  ),
);

/**
 * The number of a waypoint is its place in the list, from entrance at 0 to 13, and the roads
 * branch at 1 and 6. In layers 1_6 and 6_1 are the same link in two directions and carry the same
 * number. The pair [10, 12] appears twice in idle, which keeps seven entries there, as many as
 * there are shops. In pond 109 the fountain is nested with its tint as one element, so that
 * position and size still follow it. Scenery names its pictures by key, so renaming lolly or cake
 * means updating those entries too.
 */
export const island6 = filled({
  number: 6,
  detours: false,
  ...harbour,
  weeds: { leaf: "#5cc489", bloom: "#ff9fc8" },
  ground: {
    sea: ["#ffd3ea", "#f29cca"],
    foam: "#fff3fa",
    shore: "#fbe0b8",
    cliff: "#c98a52",
    land: "#b9eabf",
    tuft: "#86cf97",
    road: "#ffeede",
    roadEdge: "#d99a6c",
    marks: "#ff9fc0",
    plot: "#ffdceb",
    plotEdge: "#e08fb5",
    strewn: ["candy", "lollipop", "strawberry", "cherries"],
    washed: ["cookie", "doughnut", "pretzel"],
    plants: [
      ["lollipop", 96],
      ["deciduous-tree", 112, pink],
      ["deciduous-tree", 90, { hue: 195, lighten: 0.2 }],
      ["cupcake", 58],
      ["ice-cream", 66],
      ["mushroom", 46],
    ],
    beach: 58,
    garden: { leaf: "#5cc489", blooms: ["#ff86b3", "#ffffff", "#ffd25a"], fence: "#fff3fa" },
  },
  coast: landingCoast(
    [
      [-220, -450],
      [60, -500],
      [340, -480],
      [640, -410],
      [820, -220],
      [760, 40],
      [860, 300],
      [985, 560],
      [900, 830],
      [640, 960],
      [320, 1030],
      [0, 980],
      [-280, 860],
    ],
    [
      [-540, 760],
      [-700, 540],
      [-720, 280],
      [-650, 80],
      [-700, -60],
    ],
  ),
  lakes: [
    [
      [520, -70],
      [640, -60],
      [650, 40],
      [560, 70],
      [480, 10],
    ],
  ],
  waypoints: [
    entrance,
    [-200, -196],
    [-336, -40],
    [-452, 116],
    [30, -262],
    [330, -306],
    [-70, 100],
    [190, 132],
    [424, 130],
    [-150, 330],
    [-110, 540],
    [140, 572],
    [400, 544],
    [664, 468],
  ],
  roads: [
    [0, 1, 2, 3],
    [1, 4, 5],
    [1, 6, 7, 8],
    [6, 9, 10, 11, 12, 13],
  ],
  fronts: { 0: 0, 1: 3, 2: 4, 3: 11, 4: 12, 5: 7, 6: 9, 7: 13, 101: 5, 102: 8 },
  idle: [
    [2, 3],
    [1, 5],
    [10, 12],
    [10, 12],
    [6, 8],
    [6, 10],
    [11, 13],
  ],
  layers: { "1_0": 1, "1_2": 2, "1_6": 2, "6_1": 2, "6_7": 2, "6_9": 3, "10_9": 3, "10_11": 4 },
  near: { 3: 4, 4: 4, 7: 4, 101: 4, 102: 4, 1: 2, 5: 2 },
  shops: standOn(feet, shops),
  facilities: { 101: [450, -206], 102: [500, 240], 105: [-130, -390], 108: [80, -400] },
  facilityPictures: {
    101: benches,
    102: toilet("#fff0d6", "#ff8fb5"),
    103: [biscuits],
    104: [trampoline],
    105: machine("#a97bf0", "candy", "lollipop", "chocolate-bar"),
    107: [bed(150, "candy", ["blossom", pink], "candy", ["blossom", pink])],
    108: statue(["teddy-bear", { hue: 350, saturate: 1.8, lighten: 0.08 }], "#ffd9e6"),
    109: [pond(92, "#8a4f2c", "#f2c48a", [["fountain", cocoa], 0, -36, 84])],
    110: [carousel],
    111: [arch],
    112: [slide],
  },
  lamps: [4, 5],
  lamp: lolly,
  pictures: {
    jetty: jetty("#e0a868"),
    welcome: welcome("#ff6f9f", "lollipop"),
    balloon: balloon("#ff8fc0", "#fff3a8"),
    lolly: tree("lollipop", 140),
    cake: single("birthday-cake", 120),
  },
  scenery: [
    { name: "qiao", at: [-575, -425], picture: "jetty" },
    { name: "gate1", at: [-486, -352], picture: "welcome" },
    { name: "qiqiu", at: [-760, 820], picture: "balloon" },
    { name: "tree1", at: [-560, 500], picture: "lolly" },
    { name: "tree2", at: [-120, 760], picture: "cake" },
    { name: "tree3", at: [620, 250], picture: "lolly" },
  ],
} satisfies Description);
