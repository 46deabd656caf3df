/*
 * Puts together a blossom-covered island with pagoda roofs and exports it by way of filled. Three
 * shared values, one tint and two colours, run through the drawings and the description, which
 * keeps trees, roofs and timber matching. They are declared ahead of the drawings because those
 * are evaluated straight away at load and would fail on a constant not yet initialised. The
 * finished drawings then go into facilityPictures and lamp, while roads, fronts and idle stops are
 * expressed as waypoint numbers.
 */
import { box, circle, down, ellipse, place, shadow, stroke } from "../draw/index.ts";
import { benches, toilets } from "./common.ts";
import { bed, lampPost, machine, pond, scene, single, statue } from "./facilities.ts";
import { type Description, filled } from "./fill.ts";
import { entrance, harbour, landingCoast } from "./harbour.ts";
import { shops } from "./island3.shops.ts";
import { drawRoof } from "./roofs.ts";
import { balloon, jetty, tree, welcome } from "./scenery.ts";
import { standOn } from "./shops.ts";

/**
 * Used as it stands for the largest tree and for the cherry picture, and copied with a higher
 * lighten for the second tree. The third tree has its own literal values, so edits here do not
 * reach it.
 */
const cherry = { hue: 338, saturate: 1.4, lighten: 0.26 };
/**
 * Roof colour of the pavilion, the archway and the water wheel's hut.
 */
const slate = "#5f8199";
/**
 * Colours the posts of the pavilion and archway, the frame of the chimes and the welcome picture.
 * The pavilion's rails use a separate, lighter value.
 */
const red = "#a8382c";

/**
 * Entry n - 1 belongs to key n of fronts. Key 6, for instance, gives waypoint 13 at [160, 472],
 * 110 short in y of the sixth position, [140, 582]. Reordering this list without fronts would send
 * that key to another shop's doorstep.
 */
const feet: [number, number][] = [
  [-196, -14],
  [-360, 356],
  [250, -176],
  [600, 42],
  [190, 262],
  [140, 582],
  [740, 742],
];

/**
 * The stroke carries the post on from -78 to -124. The paper lantern, 46 across and centred at
 * -100, covers -123 to -77 and is drawn last, so it hides nearly all of that extension.
 */
const lantern = lampPost(
  "#7a4a34",
  stroke("M0 -78V-124M0 -124H-1", "#7a4a34", 7) +
    circle(0, -100, 26, { fill: "#ffd98a", opacity: 0.35 }) +
    place("red-paper-lantern", 0, -100, 46),
);

/**
 * Two equal discs 5 apart give the floor its thickness. Posts are centred on their x, hence the x
 * - 5 for a width of 10. Rails fill only the outer bays, leaving the middle open: its posts end at
 * -17 and 17, exactly the 34 the teapot needs. The roof comes after the posts and its width of 116
 * equals the distance between the outer post centres.
 */
const pavilion = scene(
  -92,
  -166,
  98,
  24,
  ellipse(6, 6, 88, 20, { fill: "#2b3a1e", opacity: 0.25 }),
  ellipse(0, 0, 78, 17, { fill: "#b9b0a5" }),
  ellipse(0, -5, 78, 17, { fill: "#e6ded2" }),
  ...[-58, -22, 22, 58].map((x) => box(x - 5, -88, 10, 84, 4, { fill: red })),
  stroke("M-58 -30H-22M22 -30H58M-58 -20H-22M22 -20H58", "#c9503f", 5),
  place("teapot", 0, -22, 34),
  drawRoof("pagoda", 116, -84, slate, "#ffffff"),
  circle(0, -150, 8, { fill: "#ffcf55" }),
);

/**
 * The crossbeam reaches from -92 to 92, 7 beyond the outer edges of the posts at -85 and 85. The
 * yellow plaque spans -108 to -82, so the blossom at -95 is at its middle; move both together.
 */
const archway = scene(
  -110,
  -180,
  114,
  12,
  shadow(4, 0, 200, 24),
  ...[-78, -32, 32, 78].map((x) => box(x - 7, -112, 14, 112, 4, { fill: red })),
  box(-92, -110, 184, 20, 5, { fill: "#3f7f74" }),
  box(-34, -108, 68, 26, 5, { fill: "#ffcf55" }),
  place("cherry-blossom", 0, -95, 22),
  drawRoof("pagoda", 158, -108, slate, "#ffffff"),
);

/**
 * The chimes hang at alternating heights: index % 2 gives 0 or 8, so their centres are at -66,
 * -58, -66 and -58. They are 42 wide but only 24 apart, so each overlaps the one before it.
 */
const chimes = scene(
  -66,
  -106,
  70,
  10,
  shadow(4, 0, 120, 22),
  stroke("M-54 0V-92M54 0V-92M-62 -94H62", red, 9),
  ...[-36, -12, 12, 36].map((x, index) => place("wind-chime", x, -66 + (index % 2) * 8, 42)),
);

/**
 * The wheel is drawn last so that it stands in front of the hut, whose wall starts at 26 while the
 * wheel reaches 30. With a size of 100 around -46 it goes down to 4, the centre line of the water,
 * and so appears to dip into it.
 */
const waterWheel = scene(
  -84,
  -160,
  92,
  20,
  ellipse(0, 4, 84, 18, { fill: "#8fd0de" }),
  stroke("M-50 4h34M6 8h40", "#ffffff", 4, { opacity: 0.7 }),
  box(26, -84, 46, 84, 6, { fill: down("#fff4e2", "#e6d3b5") }),
  drawRoof("pagoda", 56, -80, slate, "#ffffff"),
  place("wheel", -20, -46, 100, { hue: 26, saturate: 1.4 }),
);

/**
 * Spreading cherry and then naming lighten keeps its hue and saturate and leaves the shared object
 * untouched. In layers some links appear in both directions, such as 1_7 and 7_1; give both the
 * same number when changing one. The bridge in 103 is made of thick curves: a quadratic curve
 * rises halfway to its control point, so the dark one peaks at -46 and the light one at -52. Being
 * narrower and 6 higher, the light one leaves a dark edge of 10 underneath. Each picture named in
 * scenery has to exist as a key in pictures.
 */
export const island3 = filled({
  number: 3,
  detours: true,
  ...harbour,
  weeds: { leaf: "#62a84e", bloom: "#ffc2d9" },
  ground: {
    sea: ["#a5e0dc", "#4fa5b5"],
    foam: "#f0fffb",
    shore: "#e9dfcd",
    cliff: "#b3a48c",
    land: "#a8cf7a",
    tuft: "#7fae55",
    road: "#d3d0c9",
    roadEdge: "#98958c",
    marks: "#bfbbb2",
    plot: "#dfd6c8",
    plotEdge: "#a89f90",
    strewn: ["cherry-blossom", "white-flower", "cherry-blossom", "lotus"],
    washed: ["rock", "cherry-blossom"],
    plants: [
      ["deciduous-tree", 126, cherry],
      ["deciduous-tree", 104, { ...cherry, lighten: 0.3 }],
      ["deciduous-tree", 88, { hue: 345, saturate: 1.3, lighten: 0.22 }],
      ["pine-decoration", 60],
      ["rock", 44],
      ["herb", 42],
    ],
    beach: 48,
    garden: { leaf: "#5faa48", blooms: ["#ff8fb8", "#ffffff", "#ffc2d9"], fence: "#b5583f" },
  },
  coast: landingCoast(
    [
      [-220, -486],
      [60, -560],
      [360, -520],
      [600, -420],
      [880, -330],
      [970, -100],
      [880, 160],
      [930, 460],
      [985, 760],
      [830, 1010],
      [480, 1060],
      [140, 1000],
      [-200, 880],
    ],
    [
      [-520, 800],
      [-740, 620],
      [-690, 360],
      [-760, 120],
      [-660, -60],
    ],
  ),
  lakes: [
    [
      [-430, 640],
      [-300, 590],
      [-170, 660],
      [-220, 750],
      [-380, 760],
    ],
  ],
  waypoints: [
    entrance,
    [-170, -214],
    [-372, -62],
    [-524, 108],
    [-330, 240],
    [-96, 330],
    [50, 176],
    [196, 20],
    [196, -300],
    [480, -70],
    [760, -150],
    [490, 330],
    [560, 500],
    [160, 472],
    [620, 660],
    [450, 742],
  ],
  roads: [
    [0, 1, 2, 3, 4, 5, 6, 7, 9, 10],
    [1, 7],
    [1, 8],
    [7, 11, 12, 14, 15],
    [5, 13, 12],
  ],
  fronts: { 0: 0, 1: 2, 2: 4, 3: 8, 4: 9, 5: 6, 6: 13, 7: 14, 101: 10, 102: 15 },
  idle: [
    [1, 3],
    [3, 5],
    [1, 8],
    [7, 10],
    [5, 7],
    [5, 12],
    [11, 14],
  ],
  layers: {
    "1_8": 1,
    "3_2": 2,
    "1_2": 2,
    "1_7": 2,
    "7_1": 2,
    "7_9": 2,
    "9_10": 2,
    "7_11": 3,
    "11_7": 3,
    "7_6": 3,
    "3_4": 3,
    "5_6": 3,
    "5_13": 4,
    "11_12": 4,
  },
  near: { 2: 4, 6: 4, 7: 4, 102: 4, 5: 3, 1: 2, 4: 2, 101: 2 },
  shops: standOn(feet, shops),
  facilities: { 101: [850, -90], 102: [424, 850], 105: [-150, -390], 108: [470, -330] },
  facilityPictures: {
    101: benches,
    102: toilets,
    103: [
      scene(
        -100,
        -84,
        106,
        30,
        ellipse(0, 8, 98, 20, { fill: "#7fcbd6" }),
        stroke("M-82 0Q0 -92 82 0", "#8f8a82", 34),
        stroke("M-82 -6Q0 -98 82 -6", "#d9d4ca", 26),
        stroke("M-74 -22Q0 -104 74 -22", "#f3efe6", 6),
        stroke("M-60 14h24M30 16h28", "#ffffff", 4, { opacity: 0.7 }),
      ),
    ],
    104: [pond(108, "#5cc3cf", "#c3beb5", ["tropical-fish", -40, 4, 38], ["fish", 30, 12, 34], ["lotus", 56, -14, 36])],
    105: machine("#3f8f7a", "teacup-without-handle", "bubble-tea", "teapot"),
    107: [bed(150, ["blossom", { hue: 338 }], "cherry-blossom", ["blossom", { hue: 338 }], "cherry-blossom")],
    108: statue("lion", "#c3c8cc"),
    109: [pavilion],
    110: [chimes],
    111: [waterWheel],
    112: [archway],
  },
  lamps: [4, 6],
  lamp: lantern,
  pictures: {
    jetty: jetty("#a8704a"),
    welcome: welcome(red, "cherry-blossom"),
    balloon: balloon("#ff9fbd", "#fff3dc"),
    cherry: tree("deciduous-tree", 150, cherry),
    shrine: single("shinto-shrine", 120),
  },
  scenery: [
    { name: "qiao", at: [-575, -425], picture: "jetty" },
    { name: "gate1", at: [-486, -352], picture: "welcome" },
    { name: "qiqiu", at: [-820, 800], picture: "balloon" },
    { name: "tree1", at: [-560, 300], picture: "cherry" },
    { name: "tree2", at: [640, -260], picture: "cherry" },
    { name: "tree3", at: [-560, 560], picture: "shrine" },
    { name: "tree4", at: [400, 160], picture: "cherry" },
  ],
} satisfies Description);
