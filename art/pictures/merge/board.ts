/*
 * Draws the pictures of the merge board and the stall around it, and exports them as a table from
 * picture path to picture. Shapes are pieces of SVG joined into one string, so whatever comes
 * later in a sum or a list lies over what came before. The two views from the stall, `outlook` and
 * `lowOutlook`, share the sky, the water helper and the posts, and differ in where the horizon
 * lies and how large the shops are. Cells, counters and customers come from small helpers or
 * lists, so that variants keep the same measures.
 */
import {
  box,
  circle,
  colours,
  down,
  ellipse,
  icon,
  numbered,
  type Pictures,
  paper,
  path,
  picture,
  place,
  ripple,
  sign,
  standing,
  stroke,
} from "../../draw/index.ts";
import { shop, standingAt } from "../../guide/postcards.ts";
import { hedge } from "../../islands/garden.ts";
import { island1 } from "../../islands/island1.ts";
import { beastly, bust } from "../../people/index.ts";
import * as beasts from "../../pets/beasts.ts";
import { breeds } from "../../pets/breeds.ts";

/**
 * The box leaves 3 free on each side, of which the edge takes 1, as half of its stroke of 2 falls
 * outside the box. The veil below uses the same box, so that it covers a cell exactly; change both
 * together.
 */
const cell = (fill: string, edge: string) =>
  picture(98, 98, box(3, 3, 92, 92, 16, { fill, stroke: edge, strokeWidth: 2 }));
/** A spider's web in the upper left corner of a cell. */
const web = "M8 8L74 22M8 8L58 58M8 8L22 74M36 14Q28 22 30 30Q22 28 14 36M62 20Q48 32 50 50Q32 48 20 62";
const counter = (fill: string, edge: string) => picture(244, 104, paper(2, 2, 240, 100, 22, fill, edge));

/**
 * Breed, clothes and colour of each customer. The entries carry no number, so their order decides
 * which role picture they become. The colour serves for shirt and trousers alike. The `!` only
 * quiets the type checker; a breed missing from the table would go unnoticed here.
 */
const customers = [
  [beasts.rabbit, "dress", colours.pink],
  [beasts.bear, "overalls", colours.blue],
  [beasts.panda, "suit", colours.green],
  [beasts.fox, "striped", colours.purple],
  [beasts.cat, "flowers", colours.red],
  [breeds[10020]!, "buttoned", colours.orange],
] as const;

/**
 * Ten stripes of 75 fill the 750 of the awning. Each has a straight part of 46 and ends in half an
 * ellipse 28 high, so the lowest point is at 74, just inside the picture's height of 76.
 */
const stripes = Array.from({ length: 10 }, (_, index) =>
  path(`M${index * 75} 0h75v46a37.5 28 0 0 1 -75 0Z`, { fill: index % 2 ? "#fff7e3" : "#ff8a6b" }),
);

const { garden } = island1.ground;
/**
 * Here x is the middle of the pole: 741 gives a pole from 732 to 750, flush with the right edge.
 * The darker strip covers its right third.
 */
const pole = (x: number) =>
  box(x - 9, 0, 18, 520, 0, { fill: "#fff7e3" }) + box(x + 3, 0, 6, 520, 0, { fill: "#eed9ae" });

/**
 * The sill takes the lowest 16 of the 520. The posts come last in both views, so that they frame
 * the scenery and hide what reaches under them.
 */
const posts = pole(9) + pole(741) + box(0, 504, 750, 16, 0, { fill: "#f9d59a" });
/**
 * Begins with the same colour that fills the small `sky` picture, so the two have to change
 * together to keep matching.
 */
const sky = box(0, 0, 750, 520, 0, { fill: down("#6fd0fb", "#dff8ff") });
/**
 * Fills everything from the horizon y down to the bottom, so it has to follow the sky and precede
 * the land. A horizon of 300 gives water 220 high.
 */
const water = (y: number) =>
  box(0, y, 750, 520 - y, 0, { fill: down("#58c6ee", "#2a9fd6") }) + ripple(30, y + 20) + ripple(690, y + 18);

/** What the stall looks out on. */
const outlook = [
  sky,
  place("cloud", 150, 150, 130),
  place("cloud", 590, 120, 150),
  water(300),
  ellipse(375, 450, 470, 130, { fill: "#ffe3a3" }),
  ellipse(375, 480, 470, 146, { fill: down("#a8e063", "#6cc04a") }),
  place("palm-tree", 44, 316, 130),
  place("palm-tree", 710, 320, 120),
  standingAt(shop(1), 160, 386, 0.6),
  standingAt(shop(6), 380, 376, 0.6),
  standingAt(shop(2), 600, 386, 0.6),
  hedge(268, 404, 70, garden),
  hedge(490, 404, 70, garden),
  posts,
].join("");

/** For short screens, where the customers and the resource bar leave little room between them. */
const lowOutlook = [
  sky,
  place("cloud", 130, 210, 110),
  place("cloud", 610, 190, 130),
  water(356),
  ellipse(375, 480, 520, 96, { fill: "#ffe3a3" }),
  ellipse(375, 492, 520, 100, { fill: down("#a8e063", "#6cc04a") }),
  place("palm-tree", 40, 384, 66),
  place("palm-tree", 318, 376, 56),
  place("palm-tree", 712, 384, 66),
  standingAt(shop(1), 110, 416, 0.27),
  standingAt(shop(3), 226, 412, 0.27),
  standingAt(shop(6), 400, 410, 0.24),
  standingAt(shop(4), 530, 412, 0.27),
  standingAt(shop(2), 636, 416, 0.27),
  hedge(166, 424, 34, garden),
  hedge(466, 422, 34, garden),
  posts,
].join("");

/**
 * The counter's five seams cut its 750 into six boards of 125. The web is stroked twice, first 4.5
 * wide in brown and then 2.5 in white, which leaves a brown edge of 1 along both sides of each
 * thread. The clock's ring is open inside to a radius of 16.5, so the pie, with its radius of 14,
 * fits into it with a gap of 2.5.
 */
export default {
  "image/miniGames/merge/sky": picture(16, 16, box(0, 0, 16, 16, 0, { fill: "#6fd0fb" }), { slice: 4 }),
  "image/miniGames/merge/outlook": picture(750, 520, outlook, { alone: true }),
  "image/miniGames/merge/outlook_low": picture(750, 520, lowOutlook, { alone: true }),
  "image/miniGames/merge/counter": picture(
    750,
    16,
    box(0, 0, 750, 16, 0, { fill: "#e9b573" }) +
      [125, 250, 375, 500, 625].map((x) => box(x - 2, 0, 4, 16, 0, { fill: "#d9a05c" })).join(""),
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
    box(3, 3, 92, 92, 16, { fill: "#f4e3bd", opacity: 0.2 }) +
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
    picture(104, 114, bust({ being: beastly(breed), clothes, shirt, trousers: shirt }, 52, 66, 82), { cut: "bottom" }),
  ),
} satisfies Pictures;
