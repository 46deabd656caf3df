/*
 * Draws the pictures for ranking contests, a boat race and a choice of newspapers. Small builders
 * fix the shape and take the colours, so pictures of one family differ in tint alone. The export
 * joins three name prefixes with these builders, and numbered spreads whole lists into the map.
 */
import {
  box,
  colours,
  down,
  ellipse,
  icon,
  numbered,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  shade,
  standing,
  stroke,
  text,
  turned,
} from "../../draw/index.ts";
import { cook, head } from "../../people/index.ts";
import { mascot } from "../../pets/portrait.ts";

/**
 * Ends in a slash, as do the next two, because names are appended directly.
 */
const limit = "image/limitRank/";
const race = "image/activity/comparison/image/";
const selection = "image/selection/";

/**
 * The slice of 46 is larger than the radius of 36, so the round corners lie within the margins.
 */
const card = (colour: string) => picture(128, 128, standing(0, 0, 128, 128, { colour, radius: 36 }), { slice: 46 });

/**
 * Half of the 4 wide stroke falls outside the box, so 2 + 200 + 2 fills the width of 204 exactly.
 */
const leader = (fill: string) => picture(204, 250, box(2, 2, 200, 246, 28, { fill, stroke: "#fff", strokeWidth: 4 }));

const row = (fill: string, edge: string) =>
  picture(96, 96, box(2, 2, 92, 92, 26, { fill, stroke: edge, strokeWidth: 4 }), { slice: 32 });

/**
 * Two columns of squares of 20 on white, with the dark one changing sides in each row. The finish
 * uses 41 rows, which makes its height of 820; both numbers must change together.
 */
const chequered = (x: number, y: number, rows: number) =>
  box(x, y, 40, rows * 20, 0, { fill: "#fff" }) +
  Array.from({ length: rows }, (_, index) =>
    box(x + 20 * (index % 2), y + 20 * index, 20, 20, 0, { fill: "#35507a" }),
  ).join("");

const plate = (colour: string) => picture(76, 44, standing(0, 0, 76, 44, { colour, radius: 20, border: 3, lift: 4 }));

/**
 * Floats lie 30 apart, so 24 of them fill the 720 of the picture. They go white, white, red, red,
 * and six full rounds let copies set end to end continue the pattern.
 */
const rope = Array.from({ length: 24 }, (_, index) =>
  ellipse(15 + 30 * index, 8, 14, 7, { fill: index % 4 < 2 ? "#fff" : colours.red }),
).join("");

/** The photo on the front page and the colour of each grade of paper, the best first. */
const papers = [
  ["crown", colours.yellow],
  ["castle", colours.purple],
  ["ferris-wheel", colours.blue],
  ["house-with-garden", colours.green],
] as const;

/**
 * Sheet, headline and photo are tilted together by 6 degrees. The second sheet peeps out 6 to the
 * right and 4 below.
 */
const frontPage = (photo: string, colour: string) =>
  turned(
    90,
    80,
    -6,
    1,
    box(34, 22, 120, 124, 10, { fill: "#e6dcc6" }),
    box(28, 18, 120, 124, 10, { fill: colours.row }),
    box(36, 26, 104, 24, 6, { fill: shade(colour, -0.2) }),
    text("NEWS", 88, 45, { size: 21, fill: "#fff" }),
    box(36, 56, 62, 62, 6, { fill: shade(colour, 0.25) }),
    place(photo, 67, 87, 56),
    stroke("M108 62H138M108 78H138M108 94H138M108 110H128", "#b5a88c", 6),
  );

/**
 * The cook is a drawn head rather than an icon, so his name is caught before icon sees it. The
 * mascot has its own function too and is added by hand as way4.
 */
export default {
  [`${limit}card_running`]: card(colours.blue),
  [`${limit}card_reward`]: card(colours.purple),
  [`${limit}limitRankView/running_bg`]: leader("#e4f6ff"),
  [`${limit}limitRankView/reward_bg`]: leader("#f3eaff"),
  [`${limit}limitRankInfoView/limit_rank_item_bg0`]: row("#fffdf5", colours.rowEdge),
  [`${limit}limitRankInfoView/limit_rank_item_bg1`]: row("#ffe58a", "#f0b429"),
  [`${limit}limitRankInfoView/limit_rank_item_bg2`]: row("#d6ecfa", "#93bfe0"),
  [`${limit}limitRankInfoView/limit_rank_item_bg3`]: row("#ffd3b0", "#ec9d66"),
  [`${limit}bubble`]: picture(
    450,
    136,
    path("M30 4H400Q426 4 426 30V52L446 68L426 84V106Q426 132 400 132H30Q4 132 4 106V30Q4 4 30 4Z", {
      fill: "#fff7e3",
      stroke: "#ff8a3c",
      strokeWidth: 5,
    }),
  ),
  [`${limit}down`]: picture(36, 40, path("M12 4H24V18H32L18 36L4 18H12Z", rimmed(colours.red, 5))),

  [`${race}board`]: card(colours.blue),
  [`${race}finish`]: picture(40, 820, chequered(0, 0, 41)),
  [`${race}rope`]: picture(720, 16, rope),
  [`${race}ui_img1`]: plate(colours.orange),
  [`${race}ui_img2`]: plate(colours.blue),
  [`${race}gift`]: icon("wrapped-gift", 80),
  ...numbered(`${race}way`, ["passenger-ship", "cook", "paintbrush"], (name) =>
    name === "cook" ? picture(96, 96, head(cook, 48, 62, 66)) : icon(name, 96),
  ),
  [`${race}way4`]: picture(96, 96, mascot(48, 50, 92)),

  ...numbered(`${selection}image_news_`, papers, ([name, colour]) =>
    picture(180, 180, standing(0, 0, 180, 180, { colour, radius: 36 }) + frontPage(name, colour)),
  ),
  [`${selection}levelUp`]: picture(580, 300, box(0, 0, 580, 300, 34, { fill: down("#ffd866", "#ff9d4a") })),
  [`${selection}arrow`]: picture(84, 72, path("M6 24H42V6L78 36L42 66V48H6Z", rimmed("#fff", 8))),
} satisfies Pictures;
