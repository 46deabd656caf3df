import {
  box,
  circle,
  colours,
  down,
  icon,
  numbered,
  type Pictures,
  paper,
  path,
  picture,
  sign,
  standing,
  stroke,
} from "../../draw/index.ts";
import { beastly, bust } from "../../people/index.ts";
import * as beasts from "../../pets/beasts.ts";
import { breeds } from "../../pets/breeds.ts";

const cell = (fill: string, edge: string) =>
  picture(98, 98, box(3, 3, 92, 92, 16, { fill, stroke: edge, strokeWidth: 2 }));
/** A spider's web in the upper left corner of a cell. */
const web = "M8 8L74 22M8 8L58 58M8 8L22 74M36 14Q28 22 30 30Q22 28 14 36M62 20Q48 32 50 50Q32 48 20 62";
const counter = (fill: string, edge: string) => picture(244, 104, paper(2, 2, 240, 100, 22, fill, edge));

const customers = [
  [beasts.rabbit, "dress", colours.pink],
  [beasts.bear, "overalls", colours.blue],
  [beasts.panda, "suit", colours.green],
  [beasts.fox, "striped", colours.purple],
  [beasts.cat, "flowers", colours.red],
  [breeds[10020]!, "buttoned", colours.orange],
] as const;

const stripes = Array.from({ length: 10 }, (_, index) =>
  path(`M${index * 75} 0h75v46a37.5 28 0 0 1 -75 0Z`, { fill: index % 2 ? "#fff7e3" : "#ff8a6b" }),
);

export default {
  "image/miniGames/merge/ground": picture(
    75,
    160,
    box(0, 0, 75, 160, 0, { fill: down("#8fe3f5", "#d6f4ea", "#ffe3a3", "#f2c27c", "#e3a862") }),
    { alone: true },
  ),
  "image/miniGames/merge/awning": picture(750, 76, stripes.join("")),
  "image/miniGames/merge/frame": picture(
    120,
    120,
    standing(0, 0, 120, 120, { colour: "#d9a362", radius: 28, border: 5, lift: 6 }),
    { slice: 44 },
  ),
  "image/miniGames/merge/bg6": cell("#fff3d8", "#f0d9aa"),
  "image/miniGames/merge/bg6_2": cell("#fffbe0", colours.yellow),
  "image/miniGames/merge/veil": picture(
    98,
    98,
    box(3, 3, 92, 92, 16, { fill: "#f4e3bd", opacity: 0.34 }) +
      stroke(web, "#8f6a36", 4.5, { opacity: 0.5 }) +
      stroke(web, "#ffffff", 2.5),
  ),
  "image/miniGames/merge/tick": picture(
    32,
    32,
    circle(16, 16, 14, { fill: colours.green, stroke: "#ffffff", strokeWidth: 3 }) +
      sign("M10 16L14.5 21L22 11.5", 3.5, colours.green),
  ),
  "image/miniGames/merge/clock": picture(
    40,
    40,
    circle(20, 20, 18, { fill: "#ffffff", stroke: "#1f5f9c", strokeWidth: 3 }),
  ),
  "image/miniGames/merge/clock_pie": picture(28, 28, circle(14, 14, 14, { fill: colours.blue })),
  "image/miniGames/merge/heart": icon("red-heart", 42),
  "image/miniGames/merge/heart_empty": icon("red-heart", 42, { saturate: 0, lighten: 0.3 }),
  "image/miniGames/merge/discount": picture(
    76,
    38,
    standing(0, 0, 76, 38, { colour: colours.red, radius: 16, border: 3, lift: 3 }),
  ),
  "image/miniGames/merge/merge_no_receive_bg": counter(colours.row, colours.rowEdge),
  "image/miniGames/merge/merge_can_receive_bg": counter("#d9f7c2", colours.green),
  "image/miniGames/merge/merge_preferential_bg": counter("#ffe1d9", "#ff9c8c"),
  "image/miniGames/merge/bag": icon("backpack", 64),
  "image/miniGames/merge/atlas": icon("open-book", 64),
  "image/miniGames/merge/littlePet": icon("paw-prints", 64),
  "image/common/com_lock": icon("locked", 48),
  "image/common/com_unlock": icon("unlocked", 48),
  ...numbered("image/miniGames/merge/role", customers, ([breed, clothes, shirt]) =>
    picture(104, 104, bust({ being: beastly(breed), clothes, shirt, trousers: shirt }, 52, 52, 92)),
  ),
} satisfies Pictures;
