import {
  box,
  bunting,
  circle,
  down,
  ellipse,
  group,
  outwards,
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

/**
 * The scenes that offers stand in, as "stage_<colour>". Views show them in several heights, so only their sky may be
 * stretched: nothing but light lies between the upper and the lower part.
 */

const [width, height] = [540, 250];
const [upper, lower] = [68, 82];
const ground = height - lower;

const scene = (sky: string[], ...things: string[]) => ({
  ...vignette(width, height, box(0, 0, width, height, 0, { fill: down(...sky) }), ...things),
  slice: [width / 2 - 1, upper, width / 2 - 1, lower] as [number, number, number, number],
});

/** Soft beams from behind what is on offer. */
const light = sunburst(width / 2, 140, 170);

const sea = (from: string, to: string) =>
  box(0, ground, width, lower, 0, { fill: down(from, to) }) + ripple(40, ground + 14) + ripple(470, ground + 18);

const beach = (sand: string, foam = "#ffffff") =>
  ellipse(width / 2, height + 4, 330, 50, { fill: foam, opacity: 0.65 }) +
  ellipse(width / 2, height + 8, 318, 48, { fill: sand });

const garden = { leaf: "#5fb83f", blooms: ["#ff6f91", "#ffffff", "#ffc53d"], fence: "#ffffff" };

const lantern = (x: number, y: number, colour: string) =>
  stroke(`M${x} ${y - 22}V${y - 12}`, "#fff3c4", 2.5) +
  circle(x, y, 21, { fill: outwards("fff3b0cc", "fff3b000") }) +
  ellipse(x, y, 12, 13, { fill: colour }) +
  ellipse(x - 3, y - 3, 4, 6, { fill: "#ffffff", opacity: 0.5 });

const harbour = scene(
  ["#4fb4f5", "#c9f1ff"],
  light,
  place("cloud", 88, 40, 74),
  place("cloud", 470, 34, 58),
  sea("#7fe3f5", "#2aa9dd"),
  place("sailboat", 66, ground + 4, 46),
  place("sailboat", 476, ground + 2, 36),
  beach("#ffe3a3"),
);

const meadow = scene(
  ["#6fd0fb", "#e6faff"],
  light,
  place("cloud", 70, 36, 64),
  place("cloud", 458, 42, 78),
  path(`M0 ${ground + 10}Q120 ${ground - 8} 270 ${ground + 6}T540 ${ground + 4}V250H0Z`, {
    fill: down("#b4e870", "#6cc04a"),
  }),
  hedge(74, ground + 26, 100, garden),
  hedge(472, ground + 26, 90, garden),
  flowerBed(48, ground + 62, 34, garden),
  flowerBed(500, ground + 60, 30, garden),
);

const sunset = scene(
  ["#ff7fa8", "#ffb48a", "#ffe9b0"],
  light,
  place("cloud", 76, 40, 66, { hue: 345, saturate: 3, lighten: 0.02 }),
  place("cloud", 466, 36, 72, { hue: 345, saturate: 3, lighten: 0.02 }),
  sea("#ffb3a8", "#e86f9c"),
  group(
    { opacity: 0.7 },
    ...times(4, (index) =>
      box(270 - 90 + index * 16, ground + 8 + index * 9, 180 - index * 32, 4, 2, { fill: "#fff3c4" }),
    ),
  ),
  beach("#ffdca0", "#fff1e0"),
);

const festival = scene(
  ["#3a2a8c", "#7d4fc4", "#d98adf"],
  light,
  twinkles([46, 52, 6], [122, 30, 8], [214, 44, 5], [330, 28, 6], [424, 46, 8], [500, 58, 5]),
  stroke("M0 10Q270 58 540 10", "#fff3c4", 3),
  lantern(92, 46, "#ff6f91"),
  lantern(182, 56, "#ffc53d"),
  lantern(358, 56, "#5fd3ff"),
  lantern(448, 46, "#8be06a"),
  path(`M0 ${ground + 14}Q140 ${ground - 4} 270 ${ground + 8}T540 ${ground + 6}V250H0Z`, {
    fill: down("#8f62d6", "#5b3aa8"),
  }),
  ellipse(270, height - 8, 230, 26, { fill: "#c79af5", opacity: 0.6 }),
);

const fair = scene(
  ["#ffc23c", "#fff0b8"],
  light,
  bunting(width),
  path(`M0 ${ground + 12}Q140 ${ground - 6} 270 ${ground + 8}T540 ${ground + 4}V250H0Z`, {
    fill: down("#ffd97a", "#f5ad3c"),
  }),
  place("circus-tent", 62, ground + 14, 84),
  place("ferris-wheel", 480, ground + 10, 88),
  ellipse(270, height - 6, 236, 26, { fill: "#ffe9ac", opacity: 0.8 }),
);

export const stages: Pictures = {
  "image/paid/gift/stage_blue": harbour,
  "image/paid/gift/stage_green": meadow,
  "image/paid/gift/stage_pink": sunset,
  "image/paid/gift/stage_purple": festival,
  "image/paid/gift/stage_yellow": fair,
};
