/*
 * Draws the cards, guide panels, task icons, markers, prizes and small frames that go with the
 * balloon race. `seaside` supplies a shared background, `framed` cuts a scene to round corners,
 * and the lists of metals, colours, emblems and panels are turned into numbered keys in the
 * export. Numbers count from 1, which is why `prize` and `emblemAt` subtract one before they look
 * into a list. Later parts are painted over earlier ones, so the order of arguments is also the
 * order of depth.
 */
import {
  box,
  circle,
  colours,
  down,
  edgeOf,
  element,
  ellipse,
  group,
  icon,
  moved,
  numbered,
  type Pictures,
  paper,
  path,
  picture,
  place,
  rimmed,
  shade,
  shadow,
  standing,
  stroke,
  turned,
} from "../../draw/index.ts";
import { balloonAt, balloonColours, emblems, scoreCoin } from "../../guild/race.ts";

const main = "image/miniGames/balloonGuild/main";
/**
 * The order is the rank: crown and prize number 1 take the first metal. `prize` has three gift
 * colours to match, so a fourth metal needs a fourth colour there.
 */
const metals = ["#ffc53d", "#c5d3e2", "#e39a5c"];

const crown = (metal: string) =>
  picture(
    56,
    42,
    path("M10 36L6 12L19 22L28 6L37 22L50 12L46 36Z", rimmed(down(shade(metal, 0.15), metal), 4, shade(metal, -0.28))) +
      circle(28, 27, 4, { fill: colours.red }),
  );

/**
 * The pointer is painted first, so the disc hides its lower corners and only the tip shows above.
 */
const marker = (colour: string) =>
  picture(
    68,
    80,
    path("M20 24L34 5L48 24Z", rimmed("#ffffff", 6)) +
      circle(34, 47, 29, { fill: down(shade(colour, 0.08), colour), stroke: "#ffffff", strokeWidth: 6 }),
  );

/**
 * Reuses the crown's body. The crown is 56 wide, so a shift of 42 puts its middle at 42 + 28 = 70,
 * half of the picture's 140.
 */
const prize = (metal: string, rank: number) =>
  picture(
    140,
    130,
    shadow(70, 120, 116, 18, colours.brown) +
      place("wrapped-gift", 70, 78, 96, { colour: [colours.red, colours.blue, colours.green][rank - 1] }) +
      moved(42, 0, crown(metal).body),
  );

/** A picture with round corners. */
function framed(name: string, width: number, height: number, ...parts: string[]) {
  // The name becomes the id that the group's clip refers to, so two frames of different size must
  // not share a name within one document. The guide panels all use "panel", and all have the same
  // 476 by 280 box.
  const frame = element("clipPath", { id: name }, box(0, 0, width, height, 24, {}));
  return picture(width, height, frame + group({ clipPath: `url(#${name})` }, ...parts));
}

/**
 * Clouds and waves follow the width, while the sea and the little island keep fixed sizes measured
 * from the bottom, so one scene serves both 686 and 476. The island's sand reaches from x -60 to
 * 180; the part beyond the left edge is cut off by `framed`.
 */
const seaside = (width: number, height: number) =>
  [
    box(0, 0, width, height, 0, { fill: down("#4fb4f5", "#d2f3ff") }),
    place("cloud", width * 0.5, 46, 84, { opacity: 0.9 }),
    place("cloud", width * 0.92, 130, 100, { opacity: 0.8 }),
    box(0, height - 70, width, 70, 0, { fill: down("#7fe3f5", "#2aa9dd") }),
    ...[0.3, 0.55, 0.8].map((at, row) =>
      stroke(`M${width * at} ${height - 48 + row * 12}q12 -8 24 0t24 0`, "#ffffff", 4, { opacity: 0.7 }),
    ),
    ellipse(60, height - 34, 120, 32, { fill: "#ffe3a3" }),
    ellipse(50, height - 42, 96, 22, { fill: down("#a8e063", "#6cc04a") }),
    place("palm-tree", 50, height - 84, 90),
    place("tent", 112, height - 64, 54),
  ].join("");

/**
 * Shifts the emblem so that its point 100, 100 becomes the origin, then scales, then moves. That
 * point therefore lands on x, y at any size. Grades start at 1 and must exist in `emblems`, since
 * the lookup is asserted and not checked.
 */
const emblemAt = (grade: number, x: number, y: number, size: number) =>
  moved(x, y, turned(0, 0, 0, size, moved(-100, -100, emblems[grade - 1]!.body)));

const guidePanels = [
  [balloonAt(3, 150, 110, 0.8), balloonAt(6, 380, 120, 0.9), balloonAt(0, 264, 124, 1.35)],
  [place("clipboard", 200, 130, 150), place("check-mark-button", 250, 180, 64), moved(310, 70, scoreCoin)],
  [emblemAt(1, 160, 170, 0.55), emblemAt(3, 262, 134, 0.68), emblemAt(6, 386, 92, 0.85)],
  [place("trophy", 270, 120, 160), place("wrapped-gift", 180, 180, 90), place("gem-stone", 366, 184, 76)],
];

/**
 * The balloons grow from 0.7 to 1.5 in the order they are painted, so the largest passes in front.
 * They start at x 350, which leaves the palm and the tent on the left in view.
 */
const raceCard = framed(
  "race",
  686,
  280,
  seaside(686, 280),
  balloonAt(3, 350, 170, 0.7),
  balloonAt(6, 630, 84, 0.8),
  balloonAt(2, 430, 110, 0.95),
  balloonAt(0, 536, 140, 1.5),
);

const goldCard = framed(
  "gold",
  686,
  280,
  box(0, 0, 686, 280, 0, { fill: down("#ffa85c", "#ffe9b0") }),
  circle(610, 64, 40, { fill: "#fff6c9" }),
  path("M0 170Q140 120 300 160T686 130V280H0Z", { fill: "#f2c06a" }),
  path("M0 220Q200 180 380 210T686 190V280H0Z", { fill: down("#ffe3a3", "#f0c678") }),
  place("cactus", 650, 160, 90),
  shadow(550, 246, 190, 30, colours.brown),
  place("pick", 490, 170, 110, { flip: true }),
  place("money-bag", 566, 190, 120),
  ...[496, 526, 624].map((x, at) => place("coin", x, 232 + (at % 2) * 12, 46)),
);

/**
 * The keys are the last part of the picture's path, as in task_attack, and the values are icon
 * names. Renaming a key renames the picture.
 */
const taskIcons = {
  attack: "bomb",
  build: "hammer-and-wrench",
  face: "paintbrush",
  prestige: "glowing-star",
  fruit: "watermelon",
  steal: "money-bag",
  solicit: "loudspeaker",
  seekHelp: "handshake",
  plane: "airplane",
  diamond: "gem-stone",
  upgrade: "graduation-cap",
};

/**
 * The slice of 28 covers the corner radius of 22 and leaves 16 of the 72 in the middle to stretch.
 */
const card = (fill: string, edge: string) => picture(72, 72, paper(0, 0, 72, 72, 22, fill, edge), { slice: 28 });

export default {
  ...Object.fromEntries(
    Object.entries(taskIcons).map(([type, name]) => [`image/miniGames/balloonGuild/task/task_${type}`, icon(name, 96)]),
  ),
  ...numbered(`${main}/competition/competition_`, emblems, (emblem) => emblem),
  ...numbered(`${main}/ui/crown`, metals, crown),
  ...numbered(`${main}/ui/marker_`, balloonColours, marker),
  ...numbered(`${main}/boxs/prize_`, metals, prize),
  ...numbered(`${main}/guide/panel_`, guidePanels, (parts) => framed("panel", 476, 280, seaside(476, 280), ...parts)),
  [`${main}/tab/race`]: raceCard,
  [`${main}/tab/goldWash`]: goldCard,
  [`${main}/ui/score`]: picture(96, 96, scoreCoin),
  [`${main}/ui/rank`]: icon("trophy", 72),
  [`${main}/ui/rewards`]: icon("wrapped-gift", 72),
  [`${main}/ui/time`]: icon("hourglass-not-done", 68),
  [`${main}/ui/plane`]: icon("small-airplane", 130, { angle: -135 }),
  [`${main}/ui/banner`]: picture(
    120,
    64,
    stroke("M2 32L44 8M2 32L44 56", "#ffffff", 3) +
      path("M44 6H114L100 32L114 58H44Z", rimmed(colours.panel, 5, colours.orange)),
    { slice: [52, 0, 28, 0] },
  ),
  [`${main}/ui/plate`]: picture(64, 64, box(2, 2, 60, 60, 28, { fill: "#1d6a9c", stroke: "#ffffff", strokeWidth: 4 }), {
    slice: 31,
  }),
  [`${main}/ui/level`]: picture(
    40,
    44,
    standing(0, 0, 40, 44, { colour: colours.purple, radius: 14, border: 3, lift: 4 }),
  ),
  [`${main}/windows/task/list_bg1`]: card(colours.row, colours.rowEdge),
  [`${main}/windows/task/list_bg2`]: card("#ebd9b4", "#d9bd8b"),
  [`${main}/windows/task/people_bg`]: card(colours.row, colours.rowEdge),
  [`${main}/windows/task/people_bg_self`]: card("#fff0c4", colours.orange),
  [`${main}/windows/task/check`]: picture(
    80,
    80,
    box(4, 4, 72, 72, 25, { fill: "none", stroke: colours.orange, strokeWidth: 7 }),
    { slice: 32 },
  ),
  [`${main}/windows/task/arrow`]: picture(
    36,
    22,
    path("M5 4H31L18 18Z", rimmed(colours.orange, 4, edgeOf(colours.orange))),
  ),
} satisfies Pictures;
