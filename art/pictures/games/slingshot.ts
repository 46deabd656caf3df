/*
 * Draws the slingshot game's scenery, its equipment and its buttons. The scenery is stacked from
 * back to front out of markup strings that share one coordinate space, with horizon as the seam
 * between sky and sea. The silhouettes of lacking collectibles are derived from the finished icons
 * in the core pictures, so they follow changes made there.
 */
import {
  at,
  box,
  circle,
  colours,
  down,
  edgeOf,
  ellipse,
  gift,
  group,
  icon,
  moved,
  numbered,
  outwards,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  shadow,
  sign,
  standingDisc,
  stroke,
} from "../../draw/index.ts";
import { bird } from "../../games/bird.ts";
import core from "../core/icons.ts";

/** The board's middle lies at y 1020 of the scenery. */
const horizon = 1040;

/**
 * Fill and opacity belong to the group: the shapes inherit the white, and the cloud fades as a
 * whole, without denser patches where they overlap.
 */
const cloud = (x: number, y: number, size: number) =>
  group(
    { transform: `translate(${x} ${y}) scale(${size})`, fill: "#ffffff", opacity: 0.75 },
    box(-80, -10, 160, 40, 20, {}),
    circle(-28, -12, 32, {}),
    circle(20, -20, 40, {}),
  );

/**
 * The t command mirrors the curve before it, so one crest is followed by one trough, 48 wide in
 * total.
 */
const wave = ([x, y]: number[]) => stroke(`M${x} ${y}q12 -10 24 0t24 0`, "#ffffff", 4, { opacity: 0.45 });

/**
 * The darker ellipse lies 9 below the sand and shows as its edge; the plants and the hut come
 * after the green hill so that they stand on it.
 */
const island = [
  ellipse(375, 1150, 262, 64, { fill: "#ffffff", opacity: 0.4 }),
  ellipse(375, 1146, 232, 52, { fill: "#c99a55" }),
  ellipse(375, 1137, 232, 50, { fill: "#ffe3a3" }),
  path("M190 1130q30 -62 150 -66q60 -16 120 6q80 12 104 60q-60 34 -190 34t-184 -34Z", {
    fill: down("#a8e063", "#6cc04a"),
  }),
  place("palm-tree", 250, 1064, 118),
  place("hut", 380, 1078, 96),
  place("palm-tree", 496, 1070, 104, { flip: true }),
  place("rock", 566, 1138, 46),
  place("hibiscus", 306, 1130, 32),
].join("");

/**
 * Runs from x -10 to x 760 and down to y 2050, past the edges of the 750 x 2040 scenery, so no gap
 * shows at its sides or foot.
 */
const shore = "M-10 1500q120 -62 250 -44t270 -8t250 30V2050H-10Z";
/**
 * The same path raised by 22 goes underneath, so just a strip of foam remains visible along the
 * waterline.
 */
const beach = [
  moved(0, -22, path(shore, { fill: "#ffffff", opacity: 0.55 })),
  path(shore, { fill: down("#ffe9b4", "#f7cf85") }),
  shadow(375, 1618, 150, 36, "#a5712d"),
  place("spiral-shell", 205, 1630, 46, { angle: 20 }),
  place("crab", 520, 1650, 56),
  place("coconut", 110, 1760, 64),
  place("spiral-shell", 620, 1780, 44, { flip: true }),
].join("");

/**
 * The sea ends at y 1600, well below the waterline near 1500, so the beach has to come after it to
 * cover its lower edge. Island and sailboat also follow the sea, as they would otherwise be
 * painted over.
 */
const scenery = [
  box(0, 0, 750, horizon, 0, { fill: down("#3fa9f0", "#62c3f7", "#d9f6ff") }),
  circle(620, 930, 190, { fill: outwards("#fffbe0ee", "#fff6c400") }),
  ...[
    [110, 290, 1],
    [640, 400, 0.8],
    [280, 690, 0.9],
    [560, 830, 0.7],
    [120, 980, 0.8],
  ].map(([x, y, size]) => cloud(x!, y!, size!)),
  box(0, horizon, 750, 560, 0, { fill: down("#7fe3f5", "#2aa9dd") }),
  ...[
    [40, 1090],
    [650, 1100],
    [150, 1250],
    [520, 1240],
    [340, 1262],
    [190, 1380],
    [530, 1370],
  ].map(wave),
  place("sailboat", 92, 1030, 58),
  island,
  beach,
].join("");

/**
 * The stem runs up to y 178 and the arms start at 182; this overlap hides the joint. The arms end
 * at x 28 and x 222.
 */
const fork = "M125 280V178M125 182Q28 160 28 24M125 182Q222 160 222 24";
/**
 * One path is stroked three times: width 42 under width 30 leaves a dark rim of 6 on either side,
 * and the narrow third stroke is a highlight. The red boxes start at 5 and 199 and are 46 wide,
 * which centres them on the arms' ends, so they have to move along with the fork.
 */
const frame = [
  stroke(fork, "#7a4418", 42),
  stroke(fork, "#c9853f", 30),
  moved(-5, -2, stroke(fork, "#e6ad68", 8)),
  ...[5, 199].map((x) => box(x, 20, 46, 20, 8, rimmed("#d8452f", 3, "#a32a1e"))),
  ...[214, 232, 250].map((y) => box(102, y, 46, 14, 7, rimmed("#fff0cf", 3, "#c99a55"))),
].join("");

const giftBox = (colour: string) => picture(130, 130, at(65, 127, 1.02, gift(colour)));

/** A rope between two balloons, 50 below the picture's middle at its ends. */
const rope = [
  stroke("M40 120Q375 170 710 120", "#9a6a34", 8),
  stroke("M40 119Q375 169 710 119", "#f3d9a4", 4),
  ...[40, 710].flatMap((x, index) => [
    stroke(`M${x} 120V92`, "#ffffff", 3),
    path(`M${x} 88l-7 11h14Z`, { fill: index ? colours.pink : colours.yellow }),
    ellipse(x, 58, 28, 34, rimmed(index ? colours.pink : colours.yellow, 3, "#ffffff")),
    ellipse(x - 10, 46, 6, 10, { fill: "#ffffff", opacity: 0.6 }),
  ]),
].join("");

/**
 * The bird is painted between the dark back of the nest and its front, which covers the lower body
 * and makes it sit inside.
 */
const nest = [
  ellipse(65, 74, 56, 16, { fill: "#8a5524" }),
  bird(65, 50, 100),
  path("M8 74Q65 98 122 74Q118 116 65 116T8 74Z", rimmed(down("#dba45c", "#b57a35"), 4, "#8a5524")),
  stroke("M20 90Q45 102 72 97M58 107Q88 106 108 90M30 104l14 4", "#f3d9a4", 3),
].join("");

/**
 * The path is given in the button's own coordinates, around the disc's middle at x 52; the house,
 * for example, spans 28 to 76.
 */
const roundButton = (colour: string, d: string) =>
  picture(104, 108, standingDisc(52, 51, 49, colour) + sign(d, 9, edgeOf(colour)));

/** The pale outline of a collectible that the player lacks. */
function missing(kind: number) {
  // The cast and the assertion silence the type checker, so a kind without an icon in the core
  // pictures fails here, while the module loads.
  const { width, height, body } = core[`image/comIcon/comIcon_slingshot${kind}` as keyof typeof core]!;
  // The colour rows ignore the input and yield constants, while the last row keeps the opacity, so
  // an icon becomes a flat tan silhouette. Filters work in linear RGB by default, so the result
  // looks lighter than the numbers suggest: red .74 shows as about .88.
  const tint = '<filter id="pale"><feColorMatrix values="0 0 0 0 .74 0 0 0 0 .62 0 0 0 0 .42 0 0 0 1 0"/></filter>';
  // Width and height are kept, so the silhouette matches the real icon in size. The filter travels
  // in the same body as the group that refers to it.
  return { width, height, body: tint + group({ filter: "url(#pale)" }, body) };
}

/**
 * The scenery is 2040 high, twice the 1020 at which the board's middle lies, so changing the
 * height means shifting horizon, island and beach as well.
 */
export default {
  "image/slingshot/scenery": picture(750, 2040, scenery, { alone: true }),
  "image/slingshot/frame": picture(250, 304, frame),
  "image/slingshot/pouch": picture(
    124,
    56,
    path("M8 10Q62 34 116 10Q112 50 62 50T8 10Z", rimmed(down("#a8642c", "#7a4418"), 6, "#5d3110")) +
      stroke("M26 30Q62 48 98 30", "#f3d9a4", 2.5, { strokeDasharray: "6 6" }),
  ),
  "image/slingshot/rope": picture(750, 160, rope),
  "image/slingshot/nest": picture(130, 120, nest),
  "image/slingshot/hand": icon("backhand-index-pointing-up-light", 110, { angle: -20 }),
  "image/slingshot/friends": icon("desert-island", 64),
  "image/slingshot/news": icon("scroll", 64),
  "image/slingshot/help": icon("open-book", 64),
  "image/slingshot/arrow": picture(44, 44, stroke("M6 22H36M24 9L37 22L24 35", "#d9b579", 8)),
  "image/button/btn_home": roundButton(colours.orange, "M28 50L52 28L76 50M36 46V70H68V46"),
  "image/button/btn_return": roundButton(colours.blue, "M44 28L30 42L44 56M32 42H58a14 14 0 0 1 0 28H46"),
  ...numbered("image/slingshot/slingshot_bag", [colours.blue, colours.purple, colours.red], giftBox),
  ...numbered("image/slingshot/slingshot_propBg", [1, 2, 3, 4], missing),
} satisfies Pictures;
