import {
  at,
  box,
  circle,
  down,
  element,
  ellipse,
  group,
  heap,
  icon,
  outwards,
  type Pictures,
  path,
  picture,
  place,
  stroke,
  sunburst,
  twinkles,
} from "../../draw/index.ts";
import { shop, standingAt } from "../../guide/postcards.ts";
import { lampPost } from "../../islands/facilities.ts";
import { frameOf } from "../../islands/houses.ts";
import { island1 } from "../../islands/island1.ts";
import { baker, figure, girl } from "../../people/index.ts";

/** The turn of day and night: a round piece of sky behind a piece of the town, whose lights go on and off. */

const [width, height] = [620, 270];

/** The shops from back to front: number, x, y of the foot, size. */
const shops: [number: number, x: number, y: number, size: number][] = [
  [1, 142, 190, 0.7],
  [2, 478, 190, 0.7],
  [0, 310, 206, 0.84],
];
const lamps = [208, 412];

/** Only what the house in front leaves free. */
const isSeen = (x: number) => Math.abs(x - 310) > 124;

const windows = shops.flatMap(([index, x, y, size]) =>
  frameOf(island1.shops[index]!.house, 2)
    .windows.map(([left, high]) => [x + left * size, y - high * size, size] as const)
    .filter(([left]) => size > 0.8 || isSeen(left)),
);

const lit = at(
  0,
  0,
  1,
  ...windows.map(([x, y, size]) =>
    at(
      x,
      y,
      size,
      circle(0, 0, 46, { fill: outwards("ffd97a90", "ffd97a00") }),
      box(-18, -17, 36, 34, 6, { fill: down("#fffbe0", "#ffd36b") }),
      stroke("M0 -14V14M-15 0H15", "#d1913e", 3),
    ),
  ),
  ...lamps.map((x) => circle(x, 138, 66, { fill: outwards("fffbe0ff", "fff0b0aa", "ffd97a44", "ffd97a00") })),
);

const lamp = lampPost("#3d5a8e", circle(0, -96, 16, { fill: "#fff3c4" }) + stroke("M-13 -113H13", "#3d5a8e", 7));

const shore = (y: number, fill: string) => ellipse(310, y, 288, 34, { fill });

function sky(colours: string[], sea: string[], ...things: string[]) {
  const id = "disc";
  return picture(
    440,
    440,
    circle(220, 224, 214, { fill: "#7a3d10", opacity: 0.3 }) +
      circle(220, 216, 214, { fill: "#ffffff" }) +
      element("clipPath", { id }, circle(220, 216, 202, {})) +
      group(
        { clipPath: `url(#${id})` },
        box(0, 0, 440, 320, 0, { fill: down(...colours) }),
        ...things,
        box(0, 300, 440, 140, 0, { fill: down(...sea) }),
      ),
  );
}

export default {
  "image/newday/sky_day": sky(
    ["#3fb0f4", "#9fe2ff", "#fff0bf"],
    ["#7fe3f5", "#2aa9dd"],
    sunburst(220, 150, 170),
    heap("cloud", [84, 150, 90], [366, 110, 80]),
  ),
  "image/newday/sky_night": sky(
    ["#131c57", "#3a3c96", "#8a62c0"],
    ["#4a6bb8", "#22408a"],
    circle(220, 120, 130, { fill: outwards("fff3c455", "fff3c400") }),
    twinkles([92, 130, 10], [140, 76, 6], [316, 64, 8], [362, 140, 10], [62, 196, 6], [268, 36, 5], [388, 200, 6]),
  ),
  "image/newday/sun": icon("sun", 150),
  "image/newday/moon": icon("crescent-moon", 130),
  "image/newday/town": picture(
    width,
    height,
    [
      ellipse(310, 232, 306, 36, { fill: "#ffffff", opacity: 0.6 }),
      shore(230, "#dcb066"),
      shore(222, "#ffe3a3"),
      path("M40 208C56 172 170 160 310 160S564 172 580 208C560 232 440 242 310 242S60 232 40 208Z", {
        fill: down("#b4e870", "#6cc04a"),
      }),
      place("palm-tree", 48, 150, 116),
      place("palm-tree", 574, 150, 116, { flip: true }),
      ...shops.map(([index, x, y, size]) => standingAt(shop(index), x, y, size)),
      ...lamps.map((x) => standingAt(lamp, x, 224, 0.9)),
    ].join(""),
  ),
  "image/newday/lights": picture(width, height, lit),
  "image/newday/baker": picture(90, 104, figure(baker, 44, 98, 0.86, { right: "wave", mood: "glad" })),
  "image/newday/child": picture(90, 104, figure(girl, 46, 98, 0.72, { left: "up", right: "up", mood: "glad" })),
} satisfies Pictures;
