import {
  box,
  circle,
  down,
  ellipse,
  group,
  outwards,
  path,
  place,
  shadow,
  stroke,
  times,
  turned,
} from "../draw/index.ts";
import { shop, standingAt } from "../guide/postcards.ts";

/** What the loading picture and the day's first view have in common: the sunny sky, and the town in the sea. */

export const farCloud = (x: number, y: number, size: number) =>
  group(
    { transform: `translate(${x} ${y}) scale(${size})`, opacity: 0.7 },
    ...[
      [-60, 6, 34],
      [-18, -16, 46],
      [34, -4, 38],
      [74, 10, 26],
    ].map(([cx = 0, cy = 0, r = 0]) => circle(cx, cy, r, { fill: "#ffffff" })),
    box(-92, 4, 190, 36, 18, { fill: "#ffffff" }),
  );

export const sunbeams = times(9, (index) =>
  turned(560, 330, index * 40 + 12, 1, path("M560 330L500 -500H620Z", { fill: down("ffffff00", "ffffff55") })),
);
export const sun =
  circle(560, 330, 190, { fill: outwards("fffbd6ff", "fff3a088", "fff3a000") }) +
  circle(560, 330, 62, { fill: down("#fff2a6", "#ffd75e") });

/** Trees and sights from back to front: icon, x, y of the foot, size. */
const plants: [name: string, x: number, foot: number, size: number][] = [
  ["evergreen-tree", 220, 802, 74],
  ["evergreen-tree", 512, 796, 80],
  ["ferris-wheel", 276, 818, 190],
  ["deciduous-tree", 596, 846, 84],
  ["deciduous-tree", 154, 856, 80],
  ["palm-tree", 116, 892, 112],
  ["palm-tree", 640, 892, 122],
];

/** The town's own shops: number, x, y of the foot, size. */
const shops: [number: number, x: number, foot: number, size: number][] = [
  [6, 424, 816, 0.56],
  [2, 212, 868, 0.48],
  [5, 556, 862, 0.48],
  [0, 308, 890, 0.52],
  [1, 452, 894, 0.52],
];

const town = [
  ...plants.map(([name, x, foot, size]) => ({
    foot,
    body: shadow(x, foot - size * 0.05, size * 0.8, size * 0.18) + place(name, x, foot - size / 2, size),
  })),
  ...shops.map(([number, x, foot, size]) => ({ foot, body: standingAt(shop(number), x, foot, size) })),
].sort((a, b) => a.foot - b.foot);

/** The town in the sea, as the first pictures show it; its shore is at 375, 900. */
export const homeIsland = [
  ellipse(375, 924, 372, 78, { fill: "#ffffff", opacity: 0.35 }),
  ellipse(375, 918, 340, 64, { fill: "#ffffff", opacity: 0.6 }),
  ellipse(375, 910, 318, 56, { fill: "#c99a55" }),
  ellipse(375, 900, 318, 56, { fill: "#ffe3a3" }),
  path("M92 888C110 826 220 772 375 772S640 826 658 888C640 916 540 928 375 928S110 916 92 888Z", { fill: "#5aa53a" }),
  path("M92 880C110 818 220 764 375 764S640 818 658 880C640 908 540 920 375 920S110 908 92 880Z", {
    fill: down("#b4e870", "#6cc04a"),
  }),
  stroke("M346 872C346 892 396 890 392 916", "#f7e3b5", 26),
  box(378, 912, 30, 62, 4, { fill: "#8a5426" }),
  box(378, 908, 30, 60, 4, { fill: "#c98a4b" }),
  stroke("M380 920H406M380 932H406M380 944H406M380 956H406", "#8a5426", 2.5),
  ...town.map(({ body }) => body),
].join("");
