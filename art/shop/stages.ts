/*
 * Draws the backgrounds that offers are shown on, and a market stall. A colour picks a sky and a
 * function for its scenery; `scene` calls that function with the two heights it builds on and lays
 * the result over sky and sunburst. `stage` and `wideStage` then put the caller's things on top.
 * The exported pictures are empty scenes with slice borders, so that one picture can serve several
 * heights.
 */
import {
  box,
  bunting,
  circle,
  colours,
  down,
  ellipse,
  group,
  outwards,
  type Picture,
  type Pictures,
  path,
  place,
  ripple,
  stroke,
  sunburst,
  times,
  twinkles,
  vignette,
} from "../draw/index.ts";
import { flowerBed, hedge } from "../islands/garden.ts";
import { island1 } from "../islands/island1.ts";

/** The scenes that offers stand in, by the colour of the offer. */

const width = 540;
/**
 * Of these 250, the borders below take 68 and 82, which leaves 100 in between to be stretched.
 */
const full = 250;
/** Views show them in several heights, so nothing but light lies between these two parts. */
const [upper, lower] = [68, 82];

/**
 * Both ellipses are wider than the scene, so the shore runs off at the sides. The sand's top lies
 * 6 below that of the foam, which leaves a rim of foam.
 */
const beach = (foot: number, sand: string, foam: string) =>
  ellipse(width / 2, foot + 4, 330, 50, { fill: foam, opacity: 0.65 }) +
  ellipse(width / 2, foot + 8, 318, 48, { fill: sand });

/**
 * `ground` is `lower` above the foot of the scene, so a box of that height fills exactly the rest.
 */
const sea = (ground: number, from: string, to: string) =>
  box(0, ground, width, lower, 0, { fill: down(from, to) }) + ripple(40, ground + 14) + ripple(470, ground + 18);

/**
 * The right edge starts 4 below `ground` and goes down by `lower`, so the hills end a little below
 * the foot and leave no gap there.
 */
const hills = (ground: number, from: string, to: string) =>
  path(`M0 ${ground + 12}Q130 ${ground - 6} 270 ${ground + 8}T${width} ${ground + 4}v${lower}H0Z`, {
    fill: down(from, to),
  });

const { garden } = island1.ground;
const evening = { hue: 345, saturate: 3, lighten: 0.02 };

/**
 * The cord starts 22 above the middle, where the purple scene's line should pass: at x 92 that
 * curve is about 24 down, and its lantern hangs at 46.
 */
const lantern = (x: number, y: number, colour: string) =>
  stroke(`M${x} ${y - 22}V${y - 12}`, "#fff3c4", 2.5) +
  circle(x, y, 21, { fill: outwards("fff3b0cc", "fff3b000") }) +
  ellipse(x, y, 12, 13, { fill: colour }) +
  ellipse(x - 3, y - 3, 4, 6, { fill: "#ffffff", opacity: 0.5 });

export type StageColour = "blue" | "green" | "pink" | "purple" | "yellow";

/**
 * The sky's colours run from top to bottom. `ground` is where land or water begins and `foot` is
 * the lower edge: 168 and 250 for a height of 250. What hangs in the sky is measured from the top,
 * the rest from these two, so that other heights only change the space between. In the pink scene
 * the bars of light shrink from 180 to 84 wide and stay centred on 270.
 */
const scenes: Record<StageColour, [sky: string[], things: (ground: number, foot: number) => string[]]> = {
  blue: [
    ["#4fb4f5", "#c9f1ff"],
    (ground, foot) => [
      place("cloud", 88, 40, 74),
      place("cloud", 470, 34, 58),
      sea(ground, "#7fe3f5", "#2aa9dd"),
      place("sailboat", 66, ground + 4, 46),
      place("sailboat", 476, ground + 2, 36),
      beach(foot, "#ffe3a3", "#ffffff"),
    ],
  ],
  green: [
    ["#6fd0fb", "#e6faff"],
    (ground) => [
      place("cloud", 70, 36, 64),
      place("cloud", 458, 42, 78),
      hills(ground, "#b4e870", "#6cc04a"),
      hedge(74, ground + 26, 100, garden),
      hedge(472, ground + 26, 90, garden),
      flowerBed(48, ground + 62, 34, garden),
      flowerBed(500, ground + 60, 30, garden),
    ],
  ],
  pink: [
    ["#ff7fa8", "#ffb48a", "#ffe9b0"],
    (ground, foot) => [
      place("cloud", 76, 40, 66, evening),
      place("cloud", 466, 36, 72, evening),
      sea(ground, "#ffb3a8", "#e86f9c"),
      group(
        { opacity: 0.7 },
        times(4, (index) => box(180 + index * 16, ground + 8 + index * 9, 180 - index * 32, 4, 2, { fill: "#fff3c4" })),
      ),
      beach(foot, "#ffdca0", "#fff1e0"),
    ],
  ],
  purple: [
    ["#3a2a8c", "#7d4fc4", "#d98adf"],
    (ground, foot) => [
      twinkles([46, 52, 6], [122, 30, 8], [214, 44, 5], [330, 28, 6], [424, 46, 8], [500, 58, 5]),
      stroke("M0 10Q270 58 540 10", "#fff3c4", 3),
      lantern(92, 46, "#ff6f91"),
      lantern(182, 56, "#ffc53d"),
      lantern(358, 56, "#5fd3ff"),
      lantern(448, 46, "#8be06a"),
      hills(ground, "#8f62d6", "#5b3aa8"),
      ellipse(270, foot - 8, 230, 26, { fill: "#c79af5", opacity: 0.6 }),
    ],
  ],
  yellow: [
    ["#ffc23c", "#fff0b8"],
    (ground, foot) => [
      bunting(width),
      hills(ground, "#ffd97a", "#f5ad3c"),
      place("circus-tent", 62, ground + 14, 84),
      place("ferris-wheel", 480, ground + 10, 88),
      ellipse(270, foot - 6, 236, 26, { fill: "#ffe9ac", opacity: 0.8 }),
    ],
  ],
};

/**
 * The order is from back to front: the scenery must follow the sunburst to cover its lower rays.
 */
function scene(colour: StageColour, height: number) {
  const [sky, scenery] = scenes[colour];
  return [
    box(0, 0, width, height, 0, { fill: down(...sky) }),
    sunburst(width / 2, height * 0.56, 170),
    ...scenery(height - lower, height),
  ];
}

/** A scene with things in it. */
export const stage = (colour: StageColour, height: number, ...things: string[]): Picture =>
  vignette(width, height, ...scene(colour, height), ...things);

/** A scene of another width, which enlarges all that belongs to it. */
export function wideStage(colour: StageColour, wide: number, high: number, ...things: string[]): Picture {
  // The scene is laid out in its usual width and then enlarged: 1080 by 500 gives a scale of 2 and
  // a scene 250 high. The caller's things stay outside the group, so their places and sizes count
  // in the wide picture.
  const scale = wide / width;
  return vignette(wide, high, group({ transform: `scale(${scale})` }, ...scene(colour, high / scale)), ...things);
}

/**
 * Ten stripes of 58 span the stall's 580. Even ones are red, and each ends in a half ellipse 22
 * deep, so the awning reaches down to 56.
 */
const awning = times(10, (index) =>
  path(`M${index * 58} 0h58v34a29 22 0 0 1 -58 0Z`, { fill: index % 2 ? "#ffffff" : colours.red }),
);

/** A trader behind a counter with some wares on it, 580 by 230; there is room for words over its right half. */
export const marketStall = (trader: string, ...wares: string[]): Picture =>
  vignette(
    580,
    230,
    box(0, 0, 580, 230, 0, { fill: down("#f7d9a0", "#fff3d6") }),
    awning,
    box(0, 0, 580, 14, 0, { fill: colours.brown, opacity: 0.12 }),
    trader,
    box(0, 196, 580, 34, 0, { fill: down("#d9944f", "#b9733a") }),
    box(0, 190, 580, 12, 0, { fill: "#f0b877" }),
    ...wares,
  );

/**
 * Two sides of 269 leave a strip 2 wide in the middle of the 540.
 */
const side = width / 2 - 1;

/**
 * The keys are the paths of the pictures, one for each colour in `scenes`; a new colour there
 * brings its own entry.
 */
export const stages: Pictures = Object.fromEntries(
  (Object.keys(scenes) as StageColour[]).map((colour) => [
    `image/paid/gift/stage_${colour}`,
    { ...stage(colour, full), slice: [side, upper, side, lower] },
  ]),
);
