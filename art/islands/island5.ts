/*
 * Lays out a city island crossed by a railway and exports the description through filled. The
 * track is computed from the rail line and passed on as finished markup in extra, while the train
 * is a separate drawing with its own position. Both have to keep the same slant, although the
 * track gets it from rail and the train from a fixed skew. Street furniture such as the lamp,
 * clock and painted wall is built beforehand, and the many roads refer to the waypoints by number.
 */
import { box, circle, down, ellipse, group, path, place, shadow, stroke } from "../draw/index.ts";
import { benches, toilets } from "./common.ts";
import { drawing } from "./drawing.ts";
import { bed, canopy, court, lampPost, machine, scene, single, statue } from "./facilities.ts";
import { type Description, filled } from "./fill.ts";
import { onMap, type Spot } from "./ground.ts";
import { entrance, harbour, landingCoast } from "./harbour.ts";
import { shops } from "./island5.shops.ts";
import { balloon, jetty, tree, welcome } from "./scenery.ts";
import { standOn } from "./shops.ts";

/**
 * Eleven positions, matching keys 1 to 11 of fronts in order. Key 9 leads to waypoint 26 at [400,
 * 520], and the ninth position is [400, 622], 102 further in y. Some shops are reached from the
 * side instead: the tenth, at [212, -18], has its front at [404, -30].
 */
const feet: [number, number][] = [
  [-268, -26],
  [-310, 246],
  [640, 44],
  [244, -244],
  [560, -226],
  [-440, 540],
  [-170, 556],
  [216, 334],
  [400, 622],
  [212, -18],
  [818, 362],
];

/** The train runs down this line, from beyond the upper edge to beyond the left one. */
const rail = (x: number): Spot => [x, 869.7 + (x + 360) * 0.502];

/**
 * Runs once at load and leaves a string, so the track is not recalculated when the description is
 * used.
 */
const track = (() => {
  // This end is at [-1100, 498.22] on the ground before onMap converts it: 869.7 - 740 * 0.502.
  const [ax, ay] = onMap(rail(-1100));
  // The other end starts from [320, 1211.06], since 680 * 0.502 adds 341.36.
  const [bx, by] = onMap(rail(320));
  // One straight path in map coordinates serves every stroke below, which keeps bed, sleepers and
  // rails aligned.
  const line = `M${ax} ${ay}L${bx} ${by}`;
  // Painted from the bottom up: a shadow moved down by 16, the bed, the sleepers, then two thin
  // rails 24 apart vertically. The sleepers are dashes 9 long with gaps of 17 on a stroke 40 wide.
  // They need butt ends, because round or square ones would add 20 at either end of a dash and
  // close the gaps.
  return [
    stroke(line, "#7f86a5", 62, { transform: "translate(0 16)" }),
    stroke(line, "#c3c8de", 60),
    stroke(line, "#8a6a5a", 40, { strokeDasharray: "9 17", strokeLinecap: "butt" }),
    stroke(line, "#eef1fa", 5, { transform: "translate(0 -13)" }),
    stroke(line, "#eef1fa", 5, { transform: "translate(0 11)" }),
  ].join("");
})();

/**
 * x is the left edge of a carriage 136 wide, and everything else is measured from it. The three
 * windows begin at 16, 54 and 92 and are 30 wide, so 8 separates them. The wheels at 24 and 112
 * lie equally far from both ends. front only changes the corner radius of the body, from 10 to 26.
 */
const car = (x: number, colour: string, front: boolean) =>
  [
    box(x, -70, 136, 66, front ? 26 : 10, { fill: down("#ffffff", "#dfe4f5") }),
    box(x, -32, 136, 28, 10, { fill: colour }),
    box(x + 8, -74, 120, 12, 6, { fill: "#8f98c0" }),
    ...[0, 1, 2].map((pane) => box(x + 16 + pane * 38, -60, 30, 24, 6, { fill: down("#5ce0ff", "#3f8fd6") })),
    ...[24, 112].map((wheel) => circle(x + wheel, -2, 9, { fill: "#3a3f5c" })),
  ].join("");

/**
 * Carriages start 138 apart, 2 more than their width, so a narrow gap shows between them. The
 * rounded one and its headlight are at the left, which makes the train face that way. The skew
 * lifts the right end and lowers the left: 206 from the centre it shifts things by about 103,
 * hence the tall frame from -190 to 122. The tangent of 26.66 degrees is about 0.502, the slope
 * used in rail, so revisit both if either changes.
 */
const train = drawing(
  -222,
  -190,
  222,
  122,
  group(
    { transform: "skewY(-26.66)" },
    ellipse(0, 4, 216, 10, { fill: "#1b1f3a", opacity: 0.25 }),
    car(70, "#ff5cc8", false),
    car(-68, "#7a5ae0", false),
    car(-206, "#ff5cc8", true),
    circle(-198, -20, 8, { fill: "#fff3a8" }),
  ),
);

/**
 * The short stub from -78 to -86 reaches under the ring, whose outline ends at -80, so no gap
 * opens between post and lamp. It has to stay first in the string for the ring to cover it.
 */
const neon = lampPost(
  "#5a6390",
  stroke("M0 -78V-86", "#5a6390", 8) +
    circle(0, -100, 27, { fill: "#5ce0ff", opacity: 0.35 }) +
    circle(0, -100, 17, { fill: "#2f3560", stroke: "#5ce0ff", strokeWidth: 6 }) +
    circle(0, -100, 7, { fill: "#ff8fe0" }),
);

/**
 * The second box sits 4 higher than the darker one, which remains visible as the wall's lower
 * edge. In both paint shapes T continues the wave by mirroring the previous control point, so
 * moving the first Q point reshapes the whole crest. The blue shape is drawn later and covers the
 * lower part of the pink one.
 */
const graffiti = scene(
  -92,
  -86,
  98,
  10,
  shadow(4, 0, 180, 24),
  box(-86, -78, 172, 78, 7, { fill: "#8f98b8" }),
  box(-86, -82, 172, 78, 7, { fill: down("#e6e9f5", "#c9cfe6") }),
  path("M-78 -16Q-60 -70 -30 -40T20 -46T78 -22V-10H-78Z", { fill: "#ff5cc8" }),
  path("M-78 -12Q-46 -46 -14 -22T44 -28T78 -14V-8H-78Z", { fill: "#5ce0ff" }),
  place("star", -52, -58, 30),
  place("musical-notes", 6, -58, 32),
  place("rainbow", 54, -54, 40),
);

/**
 * The head spans -142 to -84, so the dial at -113 is centred in it; the hands start from that same
 * point and must move with it. The long one points straight up and the short one to the lower
 * right, which reads as about four o'clock. The column overlaps the base by 4 to avoid a seam.
 */
const clock = scene(
  -44,
  -178,
  50,
  12,
  shadow(6, 0, 78, 22),
  box(-30, -18, 60, 20, 6, { fill: "#6a75a8" }),
  box(-22, -128, 44, 114, 6, { fill: down("#9fa9d9", "#7a85ba") }),
  box(-30, -142, 60, 58, 9, { fill: "#4a5590" }),
  circle(0, -113, 23, { fill: "#fff7e3", stroke: "#ff5cc8", strokeWidth: 5 }),
  stroke("M0 -113V-127M0 -113L9 -106", "#3a3f6a", 4),
  path("M-32 -142L0 -172L32 -142Z", { fill: "#ff5cc8", stroke: "#ff5cc8", strokeWidth: 6, strokeLinejoin: "round" }),
);

/**
 * Waypoint 33 was given the last number but lies between 5 and 6 on the first road, which shows
 * how to add a point without renumbering: append it and name it where the road passes. Every key
 * in layers joins direct neighbours on a road, so splitting a link, as 5, 33, 6 does, needs keys
 * such as 33_5 and 33_6 for the halves. There are no lakes here, and washed is deliberately an
 * empty list rather than left out.
 */
export const island5 = filled({
  number: 5,
  detours: false,
  ...harbour,
  roadWidth: 66,
  extra: track,
  train: { at: [754.02, 1429.88], drawing: train },
  weeds: { leaf: "#4fb283", bloom: "#d9c2ff" },
  ground: {
    sea: ["#8f9ff0", "#4a4fb5"],
    foam: "#dfe3ff",
    shore: "#d3d8ec",
    cliff: "#8088b5",
    land: "#9fd6b5",
    tuft: "#6fb590",
    road: "#6a7298",
    roadEdge: "#c9cee6",
    marks: "#ffffff",
    plot: "#c3c9e6",
    plotEdge: "#8f97c0",
    strewn: ["tulip", "blossom"],
    washed: [],
    plants: [
      ["deciduous-tree", 100, { hue: 170 }],
      ["deciduous-tree", 80, { hue: 285, lighten: 0.16 }],
      ["evergreen-tree", 92, { hue: 175 }],
      ["potted-plant", 46],
    ],
    beach: 38,
    garden: { leaf: "#46a87a", blooms: ["#b78cff", "#ffffff", "#5fd3ff"], fence: "#e3e7fb" },
  },
  coast: landingCoast(
    [
      [-160, -420],
      [140, -470],
      [480, -470],
      [800, -410],
      [960, -240],
      [975, 60],
      [1000, 360],
      [1000, 700],
      [960, 980],
      [700, 1080],
      [380, 1060],
      [100, 1000],
      [-160, 840],
    ],
    [
      [-440, 740],
      [-700, 620],
      [-760, 380],
      [-700, 120],
      [-680, -60],
    ],
  ),
  waypoints: [
    entrance,
    [-236, -250],
    [50, -336],
    [240, -356],
    [420, -352],
    [600, -330],
    [806, -70],
    [10, -70],
    [-50, 128],
    [-462, 140],
    [-350, -130],
    [430, -104],
    [410, 200],
    [70, 214],
    [54, 296],
    [200, 500],
    [-170, 450],
    [-320, 444],
    [-500, 414],
    [-590, 490],
    [-486, 232],
    [-432, -24],
    [404, -30],
    [560, 262],
    [620, 340],
    [596, 510],
    [400, 520],
    [598, 640],
    [622, 744],
    [650, 880],
    [812, 776],
    [630, -64],
    [10, 452],
    [772, -236],
  ],
  roads: [
    [0, 1, 2, 3, 4, 5, 33, 6, 31, 11, 22, 12, 23, 24, 25, 27, 28, 29],
    [1, 10, 21, 9, 20, 18, 17, 16, 32, 15, 26, 25],
    [9, 8, 13, 12],
    [2, 7, 8],
    [13, 14, 32],
    [18, 19],
    [28, 30],
  ],
  fronts: { 0: 0, 1: 21, 2: 20, 3: 31, 4: 3, 5: 5, 6: 19, 7: 16, 8: 14, 9: 26, 10: 22, 11: 24, 101: 29, 102: 30 },
  idle: [
    [9, 10],
    [9, 18],
    [6, 11],
    [2, 4],
    [5, 6],
    [18, 19],
    [17, 32],
    [13, 32],
    [15, 25],
    [11, 12],
    [23, 25],
  ],
  layers: {
    "9_21": 1,
    "2_1": 1,
    "2_3": 1,
    "5_4": 1,
    "33_5": 1,
    "11_31": 2,
    "2_7": 2,
    "8_7": 2,
    "8_9": 2,
    "33_6": 2,
    "21_9": 2,
    "18_20": 2,
    "32_14": 3,
    "23_12": 3,
    "13_14": 3,
    "13_12": 3,
    "11_22": 3,
    "8_13": 4,
    "18_19": 4,
    "32_16": 4,
    "32_15": 4,
    "23_24": 4,
    "18_17": 4,
  },
  near: { 6: 4, 7: 4, 9: 4, 11: 4, 101: 4, 102: 4, 8: 3, 10: 3, 2: 2, 3: 2 },
  shops: standOn(feet, shops),
  facilities: {
    101: [650, 966],
    102: [828, 880],
    103: [-590, 40],
    105: [-150, -376],
    108: [40, 640],
    111: [196, 690],
    109: [-60, 850],
  },
  facilityPictures: {
    101: benches,
    102: toilets,
    103: [canopy(80, "#7a5ae0", "#5a6390", "bicycle", "kick-scooter")],
    104: [court(84, "#ff9f6b", ["basketball", -50, -4, 30], ["person-bouncing-ball", 50, -22, 60])],
    105: machine("#ff5cc8", "cup-with-straw", "beverage-box", "bubble-tea"),
    107: [bed(140, "tulip", "rose", "tulip", "hyacinth")],
    108: statue("musical-notes", "#b5bce0"),
    109: [canopy(92, "#ff5cc8", "#5a6390", "luggage", "station", "seat")],
    110: [graffiti],
    111: [single("fountain", 100, ["musical-notes", 34, -84, 32])],
    112: [clock],
  },
  lamps: [5, 7],
  lamp: neon,
  pictures: {
    jetty: jetty("#8f98b8"),
    welcome: welcome("#7a5ae0", "high-voltage"),
    balloon: balloon("#ff5cc8", "#5ce0ff"),
    tower: single("tokyo-tower", 150),
    wheel: single("ferris-wheel", 150),
    park: tree("deciduous-tree", 110, { hue: 170 }),
  },
  scenery: [
    { name: "qiao", at: [-575, -425], picture: "jetty" },
    { name: "gate1", at: [-486, -352], picture: "welcome" },
    { name: "qiqiu", at: [420, 1010], picture: "balloon" },
    { name: "tree1", at: [-630, 270], picture: "tower" },
    { name: "tree2", at: [200, 870], picture: "wheel" },
    { name: "tree3", at: [910, 160], picture: "park" },
  ],
} satisfies Description);
