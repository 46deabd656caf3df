/*
 * Sets out a desert island with palms, camels and two lakes, and exports it through filled. Its
 * own drawings are a lamp, a well and a sundial, built as markup when the module loads and
 * referred to from the description; simpler pictures are made in place by the facility helpers.
 * The road network consists of two closed circuits that share a stretch, plus one short spur. All
 * links between roads, shop fronts and idle stops are waypoint numbers, so these parts have to be
 * edited together.
 */
import { box, circle, down, ellipse, path, place, shadow, stroke } from "../draw/index.ts";
import { benches, toilets } from "./common.ts";
import { bed, canopy, lampPost, machine, pond, scene, single, statue } from "./facilities.ts";
import { type Description, filled } from "./fill.ts";
import { entrance, harbour, landingCoast } from "./harbour.ts";
import { shops } from "./island4.shops.ts";
import { balloon, jetty, tree, welcome } from "./scenery.ts";
import { standOn } from "./shops.ts";

/**
 * Shop number n in fronts corresponds to entry n - 1. Shop 6 has waypoint 5 at [-160, 286] and
 * stands at [-160, 404], straight behind it with 118 between them. Keep that spacing in mind when
 * moving one of the two, as nothing here derives one from the other.
 */
const feet: [number, number][] = [
  [-300, 46],
  [410, 226],
  [760, -70],
  [600, 640],
  [120, -112],
  [-160, 404],
  [-40, 760],
];

/**
 * Tints the camel of statue 108 only; the camel in the scenery is made without it.
 */
const gold = { hue: 42, saturate: 1.2, lighten: 0.04 };

/**
 * The pieces are joined from back to front: glow, glass, bars, knob. The glass has a curved top
 * whose control point is at -130, so the curve itself peaks halfway from -104, at -117. The knob,
 * radius 5 around -124, ends at -119 and rests on the outline there. Changing the curve means
 * moving the knob too.
 */
const copper = lampPost(
  "#b5703a",
  circle(0, -100, 27, { fill: "#ffd98a", opacity: 0.4 }) +
    path("M-18 -86L-22 -104Q0 -130 22 -104L18 -86Z", {
      fill: down("#ffe6a0", "#ff9f4a"),
      stroke: "#b5703a",
      strokeWidth: 5,
      strokeLinejoin: "round",
    }) +
    stroke("M0 -88V-118M-10 -88L-11 -110M10 -88L11 -110", "#b5703a", 3) +
    circle(0, -124, 5, { fill: "#d9954f" }),
);

/**
 * The order of the parts hides their joints. The posts end at -92, above the eaves at -86, and the
 * roof drawn over them covers those ends. The rope runs down to -62, while the bucket, 26 high
 * around -54, begins at -67 and covers its end. The bucket's lower edge, -41, hangs just above the
 * water's centre at -40. The water is an ellipse smaller than the rim, so a band of stone stays
 * visible all round.
 */
const well = scene(
  -58,
  -116,
  64,
  16,
  ellipse(8, 4, 58, 16, { fill: "#6b4a1e", opacity: 0.28 }),
  box(-44, -40, 88, 44, 12, { fill: down("#e9c99a", "#c9a06a") }),
  ellipse(0, -40, 44, 13, { fill: "#f7dfb5" }),
  ellipse(0, -40, 33, 8, { fill: "#35a0b5" }),
  stroke("M-36 -42V-92M36 -42V-92", "#9a5a2c", 8),
  path("M-54 -86L-34 -108H34L54 -86Z", { fill: "#d9573f", stroke: "#d9573f", strokeWidth: 8, strokeLinejoin: "round" }),
  stroke("M0 -86V-62", "#7a4a24", 3),
  place("bucket", 0, -54, 26),
);

/**
 * A pair of equal ellipses 7 apart forms the thick plate, and a smaller one marks the inner face.
 * The eight hour marks come from angles 45 degrees apart, spread into the argument list as
 * separate parts. The pointer is drawn after them, with its foot at -7, the height of the plate's
 * centre.
 */
const sundial = scene(
  -62,
  -66,
  68,
  20,
  ellipse(8, 6, 60, 18, { fill: "#6b4a1e", opacity: 0.28 }),
  ellipse(0, 0, 58, 19, { fill: "#c9a06a" }),
  ellipse(0, -7, 58, 19, { fill: "#fbe6bd" }),
  ellipse(0, -7, 44, 13, { fill: "#f0cf95" }),
  ...[0, 45, 90, 135, 180, 225, 270, 315].map((angle) => {
    // Math.cos and Math.sin expect radians, so 90 degrees becomes about 1.571.
    const turn = (angle * Math.PI) / 180;
    // Different radii, 50 across and 15 down, flatten the circle to match the tilted plate. They
    // fall between the inner face (44 by 13) and the plate's edge (58 by 19), which keeps the
    // marks on the rim. Angle 0 gives (50, -7), 90 gives (0, 8) and 270 gives (0, -22).
    return circle(Math.cos(turn) * 50, -7 + Math.sin(turn) * 15, 3.5, { fill: "#c9703a" });
  }),
  path("M-4 -7L26 -54L10 -7Z", { fill: down("#ffd25a", "#d99a2c") }),
);

/**
 * The first road ends with 1 again, which closes the circuit, and the last one leaves it at 4 and
 * rejoins at 6. Facilities 101 and 102 share front waypoint 16, at [330, 440], and stand on either
 * side of it at x 530 and 190. In layers the order inside a key counts: 8_9 holds 2 and 9_8 holds
 * 3, so do not merge or sort them. The arch in 112 keeps an even band: its legs are 30 wide, from
 * 46 to 76, and its curves peak at -123 and -93, also 30 apart.
 */
export const island4 = filled({
  number: 4,
  detours: false,
  ...harbour,
  weeds: { leaf: "#9aa845", bloom: "#ff8a5c" },
  ground: {
    sea: ["#8fe3e0", "#2f9fb8"],
    foam: "#eafff8",
    shore: "#f7dda5",
    cliff: "#c98f4f",
    land: "#f3cf8a",
    tuft: "#d3a75c",
    road: "#fbeac3",
    roadEdge: "#c99a5a",
    marks: "#e6c78f",
    plot: "#e9bd80",
    plotEdge: "#b5804a",
    strewn: ["seedling", "scorpion", "seedling", "lizard"],
    washed: ["spiral-shell", "bone"],
    plants: [
      ["palm-tree", 130],
      ["cactus", 84],
      ["palm-tree", 104],
      ["cactus", 60],
      ["rock", 50, { hue: 30, saturate: 3 }],
      ["rock", 36, { hue: 30, saturate: 3 }],
    ],
    beach: 54,
    garden: { leaf: "#86a83c", blooms: ["#ff7a4c", "#ffd23f", "#ff5c8a"], fence: "#f3dcb0" },
  },
  coast: landingCoast(
    [
      [-200, -500],
      [120, -580],
      [440, -520],
      [700, -410],
      [930, -320],
      [985, -60],
      [900, 200],
      [860, 480],
      [900, 760],
      [700, 980],
      [320, 1060],
      [-60, 1075],
      [-380, 1000],
    ],
    [
      [-640, 820],
      [-740, 540],
      [-680, 280],
      [-740, 60],
      [-650, -80],
    ],
  ),
  lakes: [
    [
      [90, 70],
      [190, 40],
      [270, 70],
      [230, 130],
      [120, 140],
    ],
    [
      [-560, 640],
      [-440, 600],
      [-420, 700],
      [-520, 770],
      [-610, 720],
    ],
  ],
  waypoints: [
    entrance,
    [-180, -216],
    [-372, -96],
    [-496, 26],
    [-456, 270],
    [-160, 286],
    [60, 260],
    [256, 168],
    [430, 50],
    [470, -130],
    [130, -238],
    [740, -196],
    [-380, 560],
    [-60, 640],
    [250, 690],
    [430, 560],
    [330, 440],
  ],
  roads: [
    [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 1],
    [9, 11],
    [4, 12, 13, 14, 15, 16, 6],
  ],
  fronts: { 0: 0, 1: 3, 2: 7, 3: 11, 4: 15, 5: 10, 6: 5, 7: 13, 101: 16, 102: 16 },
  idle: [
    [2, 4],
    [6, 8],
    [9, 11],
    [14, 16],
    [1, 10],
    [4, 6],
    [12, 14],
  ],
  layers: {
    "1_10": 1,
    "1_2": 2,
    "4_3": 2,
    "8_9": 2,
    "4_5": 3,
    "6_5": 3,
    "6_7": 3,
    "8_7": 3,
    "9_8": 3,
    "12_13": 4,
    "6_16": 4,
  },
  near: { 4: 4, 7: 4, 101: 4, 102: 4, 2: 3, 6: 3, 1: 2, 3: 2 },
  shops: standOn(feet, shops),
  facilities: { 101: [530, 506], 102: [190, 500], 105: [-130, -390], 108: [20, -400] },
  facilityPictures: {
    101: benches,
    102: toilets,
    103: [well],
    104: [pond(96, "#4fc3cf", "#e0b57a", ["camel", -62, -34, 70], ["llama", 62, -30, 56])],
    105: machine("#2fa3b5", "cup-with-straw", "ice", "coconut"),
    107: [bed(150, "cactus", ["hibiscus", { hue: 20 }], "cactus", ["hibiscus", { hue: 20 }])],
    108: statue(["two-hump-camel", gold], "#e6c79a"),
    109: [canopy(80, "#d9573f", "#9a5a2c", "couch-and-lamp", "teapot")],
    110: [sundial],
    111: [pond(104, "#5cd0dc", "#fbe6bd", ["fountain", 0, -34, 84])],
    112: [
      scene(
        -84,
        -138,
        90,
        10,
        shadow(4, 0, 160, 24),
        path("M-76 0V-96Q0 -150 76 -96V0H46V-70Q0 -116 -46 -70V0Z", {
          fill: down("#ffe08a", "#e0a03c"),
          stroke: "#fff0c0",
          strokeWidth: 5,
          strokeLinejoin: "round",
        }),
        place("sun", 0, -106, 42),
      ),
    ],
  },
  lamps: [4, 6],
  lamp: copper,
  pictures: {
    jetty: jetty("#c9854a"),
    welcome: welcome("#d9573f", "palm-tree"),
    balloon: balloon("#ff9f4a", "#35a8a0"),
    palm: tree("palm-tree", 156),
    camel: tree("two-hump-camel", 96),
    pyramid: single("desert", 120),
  },
  scenery: [
    { name: "qiao", at: [-575, -425], picture: "jetty" },
    { name: "gate1", at: [-486, -352], picture: "welcome" },
    { name: "qiqiu", at: [-830, 860], picture: "balloon" },
    { name: "tree1", at: [-380, 690], picture: "palm" },
    { name: "tree2", at: [-330, 830], picture: "camel" },
    { name: "tree3", at: [620, 130], picture: "palm" },
    { name: "tree4", at: [130, 420], picture: "palm" },
  ],
} satisfies Description);
