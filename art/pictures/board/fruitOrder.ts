/*
 * Builds the scenes of an airport as strings of drawn shapes and maps them to image names. Shapes
 * are joined in painting order, so whatever comes later in a string or list covers what came
 * before. The large hall is stacked from three lists, the view outside, the window frame and the
 * room, which share the heights horizon, apron, sill and skirting. The strings are put together
 * once, when the module loads, and the export wraps each in a picture of fixed size.
 */
import {
  at,
  box,
  circle,
  cloud,
  colours,
  down,
  ellipse,
  moved,
  type Pictures,
  path,
  picture,
  place,
  shade,
  shadow,
  standingDisc,
  stroke,
  times,
} from "../../draw/index.ts";
import { figure, pilot } from "../../people/index.ts";

/**
 * The darker ellipse lies 12 lower than the sand one and is painted first, so a strip of it shows
 * below as the island's edge. The dashes start at 78, 132, 186, 240 and 294 and are 28 long, so
 * they run from 78 to 322, centred on 200.
 */
const airfield =
  ellipse(200, 116, 196, 90, { fill: "#c99a55" }) +
  ellipse(200, 104, 196, 90, { fill: "#ffe3a3" }) +
  ellipse(200, 100, 180, 76, { fill: down("#a8e063", "#6cc04a") }) +
  box(44, 82, 312, 62, 30, { fill: "#7d8aa3", stroke: "#ffffff", strokeWidth: 5 }) +
  [0, 1, 2, 3, 4].map((index) => stroke(`M${78 + index * 54} 113h28`, "#ffffff", 6)).join("");

/**
 * Walls and roof are both centred on x 64, half the picture's width. The roof's control point at
 * -22 lies above the picture, but the curve itself peaks at 15, so it is not cut off.
 */
const depot =
  shadow(64, 104, 60) +
  box(16, 44, 96, 62, 10, { fill: "#fff7e3", stroke: "#ecd3a0", strokeWidth: 4 }) +
  path("M6 52Q64 -22 122 52Z", {
    fill: down("#ff9d5c", colours.red),
    stroke: "#ffffff",
    strokeWidth: 5,
    strokeLinejoin: "round",
  }) +
  place("strawberry", 46, 80, 36) +
  place("tangerine", 82, 80, 36);

/**
 * The bands have square corners and fill the full width of 152. The yellow front starts at 74, ten
 * above the end of the grey top, and so hides its lower edge.
 */
const belt =
  box(0, 0, 152, 84, 0, { fill: down("#8794ad", "#66728c") }) +
  [25, 75, 125].map((x) => stroke(`M${x} 10v54`, "#a3aec4", 5)).join("") +
  box(0, 74, 152, 46, 0, { fill: down("#ffd25a", "#f0a32e") }) +
  box(0, 120, 152, 10, 0, { fill: "#c4771a" }) +
  [38, 113].map((x) => circle(x, 97, 11, { fill: "#fff7e3", stroke: "#c4771a", strokeWidth: 4 })).join("");

/** A plane seen from the side, with its wheels at x, y. */
const airliner = (x: number, y: number) =>
  moved(
    x,
    y,
    ...[-86, 20, 44].map(
      (wheel) => stroke(`M${wheel} -20v12`, "#7d8aa3", 5) + circle(wheel, -7, 7, { fill: "#3c4560" }),
    ),
    path("M104 -52L132 -94H158L150 -44Z", { fill: down("#ff8f7a", colours.red) }),
    path("M-150 -32Q-140 -64 -96 -64H110Q150 -62 162 -50Q130 -14 60 -14H-110Q-146 -14 -150 -32Z", {
      fill: down("#ffffff", "#ffffff", "#c9d8e6"),
    }),
    stroke("M-146 -28H112", colours.red, 6),
    path("M-138 -44Q-128 -57 -112 -58V-44Z", { fill: "#2f6f9f" }),
    times(9, (index) => box(-92 + index * 21, -53, 11, 13, 5, { fill: "#3f9fd8" })),
    path("M-24 -30H34L96 -4H66Z", { fill: down("#e8f0f7", "#a9bccd") }),
  );

/**
 * Heights where the grass and the tarmac begin; the grass is painted from 4 above the horizon to
 * cover the foot of the hills.
 */
const [horizon, apron] = [690, 728];
/**
 * The tarmac and the window posts end here, and the wall below the window begins.
 */
const sill = 1046;
/**
 * The wall ends and the floor begins here.
 */
const skirting = 1172;

/**
 * Listed from far to near, since each layer has to cover the one behind it.
 */
const airport = [
  box(0, 0, 750, horizon, 0, { fill: down("#4fb8f2", "#a5e2fb", "#e6faff") }),
  at(90, 262, 0.8, cloud("broad")),
  at(676, 300, 0.66, cloud("small")),
  at(380, 424, 0.6, cloud("broad")),
  path(`M0 ${horizon}V600Q110 540 230 610T470 600T750 590V${horizon}Z`, { fill: down("#a9dfa0", "#7fcb7a") }),
  box(0, horizon - 4, 750, sill - horizon, 0, { fill: down("#b4e870", "#7ccf4f") }),
  box(0, apron, 750, sill - apron, 0, { fill: down("#a9b6cb", "#8d9bb5") }),
  box(0, apron, 750, 7, 0, { fill: "#ffffff", opacity: 0.7 }),
  ...[40, 200, 360, 520, 680].map((x) => box(x - 44, 874, 88, 9, 4, { fill: "#ffffff", opacity: 0.8 })),
  shadow(375, 788, 250, 16, "#44506b"),
  airliner(375, 784),
  place("delivery-truck", 130, 764, 58),
  place("tractor", 640, 762, 54),
];

/** The window's posts, which stand between the boxes, and a beam for the counters. */
const frames = [
  ...[262, 488].map(
    (x) => box(x - 9, 0, 18, sill, 0, { fill: "#ffffff" }) + box(x + 3, 0, 6, sill, 0, { fill: "#cfe0ee" }),
  ),
  box(0, 340, 750, 24, 0, { fill: "#ffffff" }),
  box(0, 356, 750, 8, 0, { fill: "#cfe0ee" }),
];

/**
 * Here x is the middle and y the bottom, so a case stands on its y whatever its height. With 700,
 * 1186, 70 and 92 the body spans 665 to 735 and 1094 to 1186, and the handle rises 14 more, to
 * 1080.
 */
const suitcase = (x: number, y: number, width: number, height: number, colour: string) =>
  stroke(`M${x - 12} ${y - height}v-14h24v14`, "#7a5a3c", 5) +
  box(x - width / 2, y - height, width, height, 11, { fill: down(shade(colour, 0.08), shade(colour, -0.08)) }) +
  [-0.24, 0.24].map((part) => box(x + part * width - 4, y - height, 8, height, 0, { fill: "#fff1d6" })).join("");

/**
 * The board lines fan out to look like depth: column 1 goes from 495 at the skirting to 705 at the
 * bottom. The cross lines lie 54, 80 and 120 apart for the same reason.
 */
const floor = [
  box(0, sill, 750, skirting - sill, 0, { fill: down("#fff7e3", "#fbe9c6") }),
  box(0, skirting - 12, 750, 12, 0, { fill: colours.orange }),
  box(0, skirting, 750, 1624 - skirting, 0, { fill: down("#f3d7a4", "#e2b878") }),
  ...[-3, -2, -1, 0, 1, 2, 3].map((column) =>
    stroke(`M${375 + column * 120} ${skirting}L${375 + column * 330} 1624`, "#d9ae6c", 4),
  ),
  ...[1196, 1250, 1330, 1450].map((y) => stroke(`M0 ${y}H750`, "#d9ae6c", 4)),
  shadow(66, 1186, 90, 18, "#8a5a24"),
  place("potted-plant", 66, 1128, 124),
  shadow(676, 1186, 130, 18, "#8a5a24"),
  suitcase(700, 1186, 70, 92, colours.blue),
  suitcase(644, 1190, 62, 60, colours.red),
];

/**
 * The frames must follow the airport to stand before it, and the floor comes last.
 */
const hall = [...airport, ...frames, ...floor].join("");

/**
 * Five panels at a pitch of 150 fill the width of 750, and each plane sits at its panel's middle,
 * 75 from the start of the pitch. The panels reach down to 202, past the picture's 170, so their
 * lower corners are out of sight. The worktop is painted after the dark strip and leaves its last
 * 10 visible as a shadow.
 */
const desk = [
  box(0, 58, 750, 112, 0, { fill: down("#d08a49", "#a9672f") }),
  times(5, (index) => box(10 + index * 150, 82, 130, 120, 14, { fill: "#bd7838", stroke: "#e2a566", strokeWidth: 4 })),
  times(5, (index) => place("airplane-departure", 75 + index * 150, 122, 46)),
  box(0, 62, 750, 14, 0, { fill: "#8a4f22", opacity: 0.6 }),
  box(0, 40, 750, 26, 0, { fill: down("#ffffff", "#ffe9c2") }),
  place("bellhop-bell", 316, 26, 52),
  place("globe-showing-asia-australia", 690, 27, 50),
].join("");

/** The fruit order and its airport. */
export default {
  "image/fruit/airfield": picture(400, 210, airfield),
  "image/fruit/depot": picture(128, 124, depot),
  "image/fruit/belt": picture(152, 130, belt),
  "image/fruit/hall": picture(750, 1624, hall, { alone: true }),
  "image/fruit/pilot": picture(240, 256, figure(pilot, 120, 276, 2.2, { left: "wave" }), { cut: "bottom" }),
  "image/fruit/desk": picture(750, 170, desk, { cut: "bottom" }),
  "image/fruit/attention": picture(
    76,
    82,
    standingDisc(38, 38, 36, colours.red) + stroke("M38 20v20M38 55v1", "#ffffff", 10),
  ),
} satisfies Pictures;
