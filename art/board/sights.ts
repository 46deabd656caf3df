/*
 * Draws the things that stand on the board's map and lists where each one goes. Each drawing is
 * built around its foot at 0, 0, so it can be moved and scaled without knowing its shape. The
 * lists pair a drawing with a spot in map units, where y points up, while the numbers inside
 * drawings and in the horizon have y pointing down. The horizon is separate because it is placed
 * straight in the drawing, with its mountains rising from the skyline. Within a scene the later
 * shapes cover the earlier ones.
 */
import { at, box, circle, down, ellipse, path, place, shade, shadow, stroke } from "../draw/index.ts";
import type { Drawing } from "../islands/drawing.ts";
import { canopy, pond, scene, single } from "../islands/facilities.ts";
import type { Spot } from "../islands/ground.ts";
import { drawHouse, type House } from "../islands/houses.ts";
import { parasol, put, type Thing } from "../islands/ornaments.ts";
import { drawRoof } from "../islands/roofs.ts";
import { balloon, ferry, jetty, tree } from "../islands/scenery.ts";
import { camel, cow, sheep } from "../pets/beasts.ts";
import { penguin } from "../pets/birds.ts";
import { sitting } from "../pets/portrait.ts";
import { dolphin } from "../pets/swimmers.ts";

/** The static scenery of the board's map. */

const frame = { width: 0, eaves: 0, top: 0, windows: [] };
/**
 * Bleaches an evergreen towards icy blue; in `woods` each second tree gets it.
 */
const snowy = { hue: 196, saturate: 0.35, lighten: 0.24 };

/**
 * The given look is spread last and replaces these defaults one by one, so a caller names only
 * what differs. A key passed as undefined would also replace its default.
 */
export const house = (look: Partial<House>): Drawing =>
  drawHouse(
    { width: 196, floors: 1, wall: "#fff2cf", roof: "tiles", roofColour: "#58b957", trim: "#c0702f", ...look },
    1,
  );

/**
 * Drawn upright and then turned about the hub at 0, -146. Spar and canvas share that centre, so
 * the angle is all that tells the sails apart.
 */
const sail = (angle: number) =>
  `<g transform="rotate(${angle} 0 -146)">${stroke("M0 -146V-222", "#8a5426", 5)}${box(3, -218, 24, 58, 4, {
    fill: "#fffaf0",
  })}${stroke("M3 -204H27M3 -189H27M3 -174H27", "#e3cfa6", 3)}</g>`;

/**
 * The four sails are 90 degrees apart, starting at 22 so that they do not stand as an upright
 * cross. They follow the cap and the hub follows them, which hides where the spars meet.
 */
export const windmill = scene(
  -92,
  -226,
  92,
  14,
  shadow(10, 0, 130, 32),
  path("M-46 0L-32 -128H32L46 0Z", {
    fill: down("#fffaf0", "#f0dcb4"),
    stroke: "#f7e8c8",
    strokeWidth: 8,
    strokeLinejoin: "round",
  }),
  stroke("M-40 -40H40M-35 -84H35", "#e6cf9c", 5),
  path("M-16 0V-26A16 16 0 0 1 16 -26V0Z", { fill: "#b5713a" }),
  circle(0, -66, 11, { fill: "#7fcdf0", stroke: "#ffffff", strokeWidth: 5 }),
  path("M-44 -126Q0 -196 44 -126Z", {
    fill: down("#ff7a62", "#e2473c"),
    stroke: "#e2473c",
    strokeWidth: 8,
    strokeLinejoin: "round",
  }),
  ...[22, 112, 202, 292].map(sail),
  circle(0, -146, 9, { fill: "#ffcf45", stroke: "#b5713a", strokeWidth: 4 }),
);

/**
 * The red bands follow the taper of the tower, which narrows from 34 to 22 over 168: at height 60
 * the half width is 34 - 12 * 60 / 168, about 30. If the tower changes, the bands must change too.
 * It brings its own patch of sand, because it stands off the coast.
 */
export const lighthouse = scene(
  -60,
  -238,
  66,
  30,
  ellipse(0, 8, 92, 26, { fill: "#d9b06a" }),
  ellipse(0, 2, 90, 24, { fill: "#ffe6a8" }),
  shadow(10, 0, 96, 24),
  path("M-34 0L-22 -168H22L34 0Z", {
    fill: down("#ffffff", "#e9eef5"),
    stroke: "#ffffff",
    strokeWidth: 6,
    strokeLinejoin: "round",
  }),
  path("M-32.500 -22L-30 -60H30L32.500 -22ZM-27 -98L-25 -134H25L27 -98Z", { fill: "#ff5c4d" }),
  box(-32, -178, 64, 12, 6, { fill: "#37607f" }),
  box(-19, -206, 38, 30, 6, { fill: down("#fff6c4", "#ffd75e") }),
  stroke("M-19 -206V-178M0 -206V-178M19 -206V-178", "#37607f", 4),
  path("M-28 -204Q0 -248 28 -204Z", { fill: "#ff5c4d", stroke: "#ff5c4d", strokeWidth: 6, strokeLinejoin: "round" }),
);

/**
 * The railings join only the outer pairs of pillars and leave the middle open as an entrance. The
 * roof's 116 is the distance between the outermost pillars, at 58 on each side, and it is painted
 * after them to cover their tops.
 */
const pavilion = scene(
  -92,
  -166,
  98,
  24,
  ellipse(6, 6, 88, 20, { fill: "#2b3a1e", opacity: 0.25 }),
  ellipse(0, 0, 78, 17, { fill: "#b9b0a5" }),
  ellipse(0, -5, 78, 17, { fill: "#e6ded2" }),
  ...[-58, -22, 22, 58].map((x) => box(x - 5, -88, 10, 84, 4, { fill: "#a8382c" })),
  stroke("M-58 -30H-22M22 -30H58M-58 -20H-22M22 -20H58", "#c9503f", 5),
  drawRoof("pagoda", 116, -84, "#5f8199", "#ffffff"),
  circle(0, -150, 8, { fill: "#ffcf55" }),
);

/**
 * One layer of the pyramid, counted from 0 at the ground. Neighbouring layers differ in colour, so
 * the ledges stay visible.
 */
const step = (level: number) => {
  // Half the width at the layer's foot, and the height of that foot: level 5 gives 27 and -110.
  const [half, y] = [112 - level * 17, -level * 22];
  // Each layer narrows by 10 on its way up, while the next one starts 17 narrower, which leaves a
  // ledge of 7. The second shape darkens the right part, as if the light came from the left.
  return (
    path(`M${-half} ${y}L${-half + 10} ${y - 22}H${half - 10}L${half} ${y}Z`, {
      fill: level % 2 ? "#f0c070" : "#e9b25c",
    }) +
    path(`M${half * 0.2} ${y}L${half * 0.2} ${y - 22}H${half - 10}L${half} ${y}Z`, { fill: "#b5752f", opacity: 0.28 })
  );
};

/**
 * Six steps of 22 reach -132, exactly where the bright tip begins. Another level would need the
 * tip moved by 22.
 */
const pyramid = scene(
  -120,
  -160,
  130,
  16,
  ellipse(14, 2, 128, 20, { fill: "#6b4a1e", opacity: 0.28 }),
  ...[0, 1, 2, 3, 4, 5].map(step),
  path("M-10 0V-30H10V0Z", { fill: "#8a5426" }),
  path("M-12 -132L0 -156L12 -132Z", { fill: "#ffe38a" }),
);

/**
 * The stripes are 31 wide and all run to one point, but the yellow roof is painted over their
 * upper parts, so they show only as the wall below its scalloped edge. The doorway and the flag
 * come last to lie on top.
 */
const tent = scene(
  -112,
  -158,
  118,
  12,
  shadow(8, 0, 210, 32),
  ...[0, 1, 2, 3, 4, 5].map((stripe) =>
    path(`M${-92 + stripe * 31} 0V-58L0 -128V-128L${-61 + stripe * 31} -58V0Z`, {
      fill: stripe % 2 ? "#ffffff" : "#ff6b7d",
    }),
  ),
  path("M-104 -52Q-78 -40 -61 -54Q-46 -42 -31 -55Q-15 -43 0 -55Q15 -43 31 -55Q46 -42 61 -54Q78 -40 104 -52L0 -134Z", {
    fill: down("#ffd75e", "#ffb52e"),
    stroke: "#ffc53d",
    strokeWidth: 5,
    strokeLinejoin: "round",
  }),
  path("M-20 0V-26A20 20 0 0 1 20 -26V0Z", { fill: "#7a2f4a" }),
  place("triangular-flag", 8, -146, 34),
);

/**
 * x and `foot` are in the drawing's units, not the map's, and `half` is half the width at the
 * foot. The strokes add to the outline, so a mountain ends up somewhat larger than these numbers.
 */
const peak = (x: number, foot: number, half: number, height: number, colour: string) => {
  // For x 880, foot 452, half 270 and height 280, these are 610, 1150 and 172.
  const [left, right, top] = [x - half, x + half, foot - height];
  // The snow reaches 36 percent of the way down; in the same example that is y 272.8.
  const snow = top + height * 0.36;
  // The slopes are straight, so at that depth they are 36 percent of `half` from the middle, here
  // 97.2. The two shares must stay equal, or the snow would leave the slopes.
  const part = half * 0.36;
  // The body comes first, then a darker right side, then the snow with its jagged lower edge. The
  // wide round stroke blunts the summit.
  return [
    path(`M${left} ${foot}L${x} ${top}L${right} ${foot}Z`, {
      fill: down(shade(colour, 0.08), colour),
      stroke: colour,
      strokeWidth: 26,
      strokeLinejoin: "round",
    }),
    path(`M${x} ${top}L${right} ${foot}H${x + half * 0.24}L${x - half * 0.1} ${top + height * 0.55}Z`, {
      fill: shade(colour, -0.09),
      opacity: 0.6,
    }),
    path(
      `M${x - part} ${snow}L${x} ${top}L${x + part} ${snow}L${x + part * 0.5} ${snow - 14}L${x + part * 0.16} ${snow + 22}L${x - part * 0.3} ${snow - 10}Z`,
      { fill: "#ffffff", stroke: "#ffffff", strokeWidth: 18, strokeLinejoin: "round" },
    ),
  ].join("");
};

/** Where the land ends, from the upper edge of the map. */
const skyline = 456;

/** The mountains behind everything, under the sky. */
export const horizon = (width: number): string =>
  [
    box(0, 0, width, skyline, 0, { fill: down("#4fb9f5", "#d6f3ff") }),
    ...[130, 530, 940, 1330, 1640].map((x, index) =>
      place("cloud", x, 120 + (index % 2) * 70, 130 + (index % 3) * 30, { opacity: 0.9 }),
    ),
    peak(150, skyline - 8, 210, 200, "#a9c3dd"),
    peak(520, skyline - 8, 230, 246, "#9db9d6"),
    peak(1250, skyline - 8, 240, 256, "#9db9d6"),
    peak(1630, skyline - 8, 200, 190, "#a9c3dd"),
    peak(340, skyline, 190, 150, "#8fb0d0"),
    peak(880, skyline - 4, 270, 280, "#8aabcc"),
    peak(1440, skyline, 180, 150, "#8fb0d0"),
    ellipse(width / 2, skyline + 22, width * 0.62, 44, { fill: "#f1f8fe" }),
  ].join("");

/**
 * Sets a ready-made picture on the ground: its middle is 0.46 of its size above the foot, so a
 * square one reaches slightly below 0 and into its shadow.
 */
const icon = (thing: Thing, size: number) =>
  scene(-size / 2, -size, size / 2, 8, shadow(4, 0, size * 0.8, size * 0.2), put(thing, 0, -size * 0.46, size));

/** An animal that stands on 0, 0 and is `height` high in its own drawing. */
const animal = (drawing: string, size: number, height = 190) =>
  scene(-size * 0.6, -size, size * 0.6, 8, shadow(4, 0, size * 0.8, size * 0.2), at(0, 0, size / height, drawing));

/** Positions in map units; an optional last number is the scale. */
export const sights: [sight: Drawing, at: Spot, size?: number][] = [
  // The village by the sea.
  [house({ wall: "#d8f1fb", roofColour: "#4f9fe0", trim: "#2f6fa8" }), [-400, -810]],
  [
    house({ wall: "#ffe0b0", roof: "thatch", roofColour: "#eeb958", trim: "#a05c2c", material: "boards" }),
    [-180, -770],
    0.95,
  ],
  [parasol("#ff7a62", "#ffffff").draw(frame), [-300, -900], 0.8],
  [parasol("#4fb4f5", "#ffffff").draw(frame), [-90, -910], 0.8],
  [icon("castle", 60), [330, -1120]],
  [single("fountain", 92), [290, -880]],
  [icon("sunflower", 54), [400, -900]],
  [icon("hibiscus", 46), [200, -910]],
  [lighthouse, [-640, -1170], 0.95],
  [jetty("#d59a5c"), [-330, -1166]],
  [ferry(true), [-170, -1270], 0.9],
  [icon("sailboat", 110), [560, -1240]],
  [icon("spouting-whale", 90), [380, -1370]],
  [scene(-50, -44, 50, 44, at(0, 0, 0.46, dolphin)), [-470, -1390]],
  // The mill and its meadow.
  [windmill, [-640, -450], 0.95],
  [animal(sitting(sheep), 64), [-440, -390]],
  [animal(sitting(sheep), 56), [-370, -360]],
  [animal(sitting(cow), 72), [-270, -380]],
  [icon("sunflower", 56), [-530, -430]],
  [icon("sunflower", 48), [-490, -410]],
  // The garden of cherry trees.
  [pavilion, [-360, 90]],
  [pond(74, "#5fc4e8", "#d9d2c6", ["lotus", -18, -8, 40], ["fish", 26, 0, 30]), [-240, -20], 0.9],
  [icon(["pine-decoration", {}], 56), [-470, 70]],
  // The camp in the woods.
  [icon("tent", 104), [-520, 480]],
  [icon("fire", 48), [-420, 480]],
  // The village in the snow.
  [house({ wall: "#c98a55", roof: "snow", roofColour: "#3f8fd6", trim: "#7a4420", material: "logs" }), [440, 600], 0.9],
  [icon("snowman", 78), [-250, 720]],
  [animal(penguin, 54, 150), [130, 690]],
  [animal(penguin, 46, 150), [190, 720]],
  [icon("christmas-tree", 96), [-370, 750]],
  // The desert.
  [pyramid, [520, 210]],
  [animal(sitting(camel), 86), [310, 250]],
  [canopy(54, "#d9573f", "#9a5a2c", "amphora", "watermelon"), [700, 210], 0.9],
  // The fair.
  [icon("ferris-wheel", 200), [640, -640]],
  [tent, [430, -640], 0.95],
  [icon("carousel-horse", 84), [290, -610]],
  [balloon("#ff8a5c", "#ffd25a"), [690, -200], 0.9],
  [balloon("#8f7bf0", "#ffd0ec"), [-690, 620]],
];

/** The edge of the woods below the mountains. */
export const woods: [drawing: Drawing, at: Spot][] = [
  ...([-840, -700, -610, -520, -200, 250, 420, 610, 700, 830] as const).map((x, index): [Drawing, Spot] => [
    tree("evergreen-tree", 84 + (index % 3) * 16, index % 2 ? snowy : {}),
    [x, 990 + (index % 2) * 22],
  ]),
];
