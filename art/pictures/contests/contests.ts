import {
  box,
  circle,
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
} from "../../draw/index.ts";

const limit = "image/limitRank/";
const race = "image/activity/comparison/image/";
const selection = "image/selection/";

const card = (colour: string) => picture(128, 128, standing(0, 0, 128, 128, { colour, radius: 36 }), { slice: 46 });

const leader = (fill: string) => picture(204, 250, box(2, 2, 200, 246, 28, { fill, stroke: "#fff", strokeWidth: 4 }));

const row = (fill: string, edge: string) =>
  picture(96, 96, box(2, 2, 92, 92, 26, { fill, stroke: edge, strokeWidth: 4 }), { slice: 32 });

const ripples = (width: number, top: number, bottom: number, count: number) =>
  Array.from({ length: count }, (_, index) => {
    const [x, y] = [(index * 131) % (width - 50), top + ((index * 73) % (bottom - top))];
    return stroke(`M${x + 8} ${y}q8 -7 16 0t16 0`, "#fff", 2.5, { opacity: 0.4 });
  }).join("");

const chequered = (x: number, y: number, rows: number) =>
  box(x, y, 40, rows * 20, 0, { fill: "#fff" }) +
  Array.from({ length: rows }, (_, index) =>
    box(x + 20 * (index % 2), y + 20 * index, 20, 20, 0, { fill: "#35507a" }),
  ).join("");

const bunting = Array.from({ length: 9 }, (_, index) =>
  path(`M${20 + 58 * index} 16h50l-25 40Z`, rimmed([colours.red, colours.yellow, colours.green][index % 3]!, 4)),
).join("");

const poster = picture(
  560,
  340,
  box(0, 0, 560, 340, 34, { fill: down("#c9f3ff", "#7fe3f5", "#2aa9dd") }) +
    ripples(560, 150, 320, 14) +
    chequered(440, 130, 10) +
    bunting +
    place("chequered-flag", 486, 100, 100) +
    place("balloon", 330, 110, 80),
);

const step = (x: number, y: number, colour: string, number: string) =>
  standing(x, y, 176, 340 - y, { colour, radius: 22 }) +
  text(number, x + 88, (y + 340) / 2 + 18, { size: 56, fill: "#fff", outline: shade(colour, -0.35) });

const plate = (colour: string) => picture(76, 44, standing(0, 0, 76, 44, { colour, radius: 20, border: 3, lift: 4 }));

const rope = Array.from({ length: 24 }, (_, index) =>
  ellipse(15 + 30 * index, 8, 14, 7, { fill: index % 4 < 2 ? "#fff" : colours.red }),
).join("");

const papers = [
  ["television", colours.yellow],
  ["closed-book", colours.purple],
  ["newspaper", colours.blue],
  ["rolled-up-newspaper", colours.green],
] as const;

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

  [`${race}pool`]: picture(
    375,
    750,
    box(0, 0, 375, 750, 0, { fill: down("#7fe3f5", "#2aa9dd") }) + ripples(375, 20, 740, 46),
    { alone: true },
  ),
  [`${race}poster`]: poster,
  [`${race}finish`]: picture(40, 820, chequered(0, 0, 41)),
  [`${race}rope`]: picture(720, 16, rope),
  [`${race}podium`]: picture(
    540,
    340,
    step(2, 206, colours.blue, "2") + step(362, 226, colours.pink, "3") + step(182, 166, colours.yellow, "1"),
  ),
  [`${race}ui_img1`]: plate(colours.orange),
  [`${race}ui_img2`]: plate(colours.blue),
  [`${race}gift`]: icon("wrapped-gift", 80),
  ...numbered(`${race}way`, ["passenger-ship", "man-cook", "paintbrush", "dog-face"], (name) => icon(name, 96)),

  ...numbered(`${selection}image_news_`, papers, ([name, colour]) =>
    picture(
      180,
      180,
      standing(0, 0, 180, 180, { colour, radius: 36 }) +
        circle(90, 80, 64, { fill: "#fff", opacity: 0.4 }) +
        place(name, 90, 76, 112),
    ),
  ),
  [`${selection}levelUp`]: picture(580, 300, box(0, 0, 580, 300, 34, { fill: down("#ffd866", "#ff9d4a") })),
  [`${selection}arrow`]: picture(84, 72, path("M6 24H42V6L78 36L42 66V48H6Z", rimmed("#fff", 8))),
} satisfies Pictures;
