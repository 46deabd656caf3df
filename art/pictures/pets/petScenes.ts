/*
 * Composes the larger pet scenes: a training ground, a date, a lane, a market stall, a lucky dog,
 * a name tag, puppies on a rug and the signs above shelves. A shared garden function lays sky,
 * hills, fence and lawn for three of them, and small helpers scatter hearts and coins. Pets and
 * the merchant are drawn elsewhere and only placed here by position and scale. In each scene the
 * ground comes first and the figures after it, since later pieces cover earlier ones.
 */
import {
  at,
  box,
  bunting,
  circle,
  colours,
  down,
  edgeOf,
  ellipse,
  group,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  shadow,
  stroke,
  sunburst,
  times,
  twinkles,
  vignette,
} from "../../draw/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { merchant } from "../../pets/merchant.ts";
import { face, mascot, sitting, sleeping } from "../../pets/portrait.ts";
import { marketStall } from "../../shop/stages.ts";

/** Sky, hills and a fence; the lawn begins at `horizon`. */
const garden = (width: number, height: number, horizon: number) =>
  box(0, 0, width, horizon, 0, { fill: down("#8fdcf7", "#e9fbff") }) +
  ellipse(width * 0.15, horizon, width * 0.45, 96, { fill: "#b9e884" }) +
  ellipse(width * 0.9, horizon, width * 0.4, 76, { fill: "#c6ee96" }) +
  box(0, horizon - 34, width, 9, 0, { fill: "#f3e7cf" }) +
  times(Math.ceil(width / 36), (index) =>
    path(`M${index * 36 + 6} ${horizon}v-44l11 -12l11 12v44Z`, rimmed("#fff", 3)),
  ) +
  box(0, horizon, width, height - horizon, 0, { fill: down("#a8e063", "#6cc04a") });

/**
 * The garden fills the whole picture, so it has to come first. The number of pickets is rounded
 * up: 300 / 36 gives 9, and the last one starts at x 294 and runs off the edge instead of leaving
 * a gap. The orange ground is wider than the picture and reaches below it, so only its upper curve
 * is seen.
 */
const trainingGround = vignette(
  300,
  330,
  garden(300, 330, 190),
  bunting(300),
  ellipse(150, 282, 190, 56, { fill: "#f29a6b" }),
  ellipse(150, 282, 150, 38, { fill: "none", stroke: "#fff", strokeWidth: 4 }),
  place("triangular-flag", 276, 180, 64),
  place("tennis", 30, 296, 36),
);

/**
 * Hearts lean left and right in turn, by their position in the call, so changing the order changes
 * the tilt.
 */
const hearts = (...spots: [x: number, y: number, size: number][]) =>
  spots.map(([x, y, size], index) => place("pink-heart", x, y, size, { angle: index % 2 ? 16 : -16 })).join("");

/**
 * Hearts and tulips keep to the two sides, no farther in than about 60, and leave the rays in the
 * middle uncovered. The pink mound has its centre below the lower edge and rises to y 230.
 */
const dateStage = vignette(
  640,
  290,
  box(0, 0, 640, 290, 0, { fill: down("#ffb3cf", "#ffe3ec") }),
  sunburst(320, 150, 220),
  ellipse(320, 300, 420, 70, { fill: "#ff9ec4" }),
  hearts([34, 60, 48], [606, 50, 42], [30, 170, 30], [612, 150, 32]),
  place("tulip", 34, 250, 56),
  place("tulip", 606, 250, 56),
);

/**
 * The path is 120 wide at y 470 and 510 wide at the lower edge, which gives the depth. Both ends
 * are centred on x 305, half the width, so a change of width means moving all its points.
 */
const lane = vignette(
  610,
  750,
  garden(610, 750, 400),
  place("sun", 84, 84, 110),
  place("cloud", 470, 100, 160),
  place("deciduous-tree", 40, 330, 200),
  place("deciduous-tree", 580, 350, 160),
  path("M245 470H365Q400 600 560 750H50Q210 600 245 470Z", rimmed("#ffe3a3", 8, "#e6c383")),
  place("sunflower", 40, 560, 64),
  place("blossom", 566, 540, 44),
);

/**
 * The merchant, the bone and the money bag are handed over as finished drawings, already at their
 * places on the stall.
 */
const stall = marketStall(merchant(112, 128, 0.92), place("bone", 226, 180, 46), place("money-bag", 530, 168, 64));

/**
 * Each coin is turned 25 degrees further than the one before, so four of them stand at 0, 25, 50
 * and 75 and don't look copied.
 */
const coins = (...spots: [x: number, y: number, size: number][]) =>
  spots.map(([x, y, size], index) => place("coin", x, y, size, { angle: index * 25 })).join("");

/**
 * The dog covers the inner sides of the money bags, the crown sits over its head, and the coins
 * and twinkles come last.
 */
const luckyDog = picture(
  420,
  270,
  place("money-bag", 84, 178, 150, { angle: -12 }) +
    place("money-bag", 340, 184, 136, { angle: 12 }) +
    mascot(210, 150, 220) +
    place("crown", 210, 46, 92) +
    coins([130, 236, 62], [292, 238, 60], [40, 70, 46], [380, 76, 52]) +
    twinkles([100, 40, 16], [326, 30, 20]),
);

/**
 * The tag is a bone made of four circles and a bar, each with its own rim. The plain box laid over
 * them, from x 68 to 292, wipes out the rims where the parts meet, so a single outline remains; it
 * is 3 shorter than the bar above and below to spare the rim there. The face is painted first, so
 * the tag hangs in front of it. The dashes stand in for a written name.
 */
const nameTag = picture(
  360,
  210,
  face(breeds[10040]!, 180, 92, 150) +
    shadow(180, 200, 240, 16, colours.brown) +
    [84, 276].map((x) => [146, 178].map((y) => circle(x, y, 24, rimmed("#fff3d6", 5, "#d9a86a"))).join("")).join("") +
    box(84, 138, 192, 48, 0, rimmed("#fff3d6", 5, "#d9a86a")) +
    box(68, 141, 224, 42, 16, { fill: "#fff3d6" }) +
    stroke("M122 170H238", "#d9a86a", 5, { strokeDasharray: "26 14" }) +
    place("pencil", 292, 126, 76),
);

/** The shop's puppies wait on their rug for somebody to take them home. */
const puppies = picture(
  720,
  300,
  ellipse(360, 232, 344, 66, { fill: "#ffffff" }) +
    ellipse(360, 230, 332, 58, { fill: "#a9e2d2" }) +
    ellipse(360, 230, 300, 47, { fill: "none", stroke: "#fff", strokeWidth: 5, strokeDasharray: "16 14" }) +
    at(150, 236, 0.98, sleeping(breeds[10050]!)) +
    at(312, 220, 0.94, sitting(breeds[10040]!)) +
    group({ transform: "translate(446 218) scale(-0.94 0.94)" }, sitting(breeds[10030]!)) +
    group({ transform: "translate(584 240) scale(-0.98 0.98)" }, sleeping(breeds[10020]!)) +
    place("tennis", 232, 262, 40) +
    place("bone", 380, 262, 56) +
    place("teddy-bear", 676, 226, 70) +
    hearts([378, 40, 34], [246, 74, 26]),
);

/** The board that a row of pet boxes stands under. */
const shelfSign = (colour: string) =>
  picture(
    700,
    84,
    box(0, 34, 700, 20, 10, { fill: "#b9733a" }) +
      box(0, 30, 700, 18, 9, { fill: "#f0b877" }) +
      box(180, 8, 340, 74, 30, { fill: edgeOf(colour) }) +
      box(183, 3, 334, 70, 28, rimmed(colour, 5, "#fff")) +
      place("bone", 140, 36, 60) +
      place("bone", 560, 36, 60, { flip: true }),
  );

/**
 * The merchant at scale 2 fills 340 by 340, twice the measures of the small picture of him in the
 * pets' home. The garden scene begins its lawn at y 220, which leaves 110 of grass for the gift
 * and the tulip.
 */
export default {
  "image/pets/scenes/training": trainingGround,
  "image/pets/scenes/date": dateStage,
  "image/pets/scenes/lane": lane,
  "image/pets/scenes/merchant": picture(340, 340, merchant(170, 172, 2)),
  "image/pets/scenes/stall": stall,
  "image/pets/scenes/lucky_dog": luckyDog,
  "image/pets/scenes/name_tag": nameTag,
  "image/pets/scenes/garden": vignette(
    610,
    330,
    garden(610, 330, 220),
    sunburst(305, 160, 170),
    bunting(610),
    place("balloon", 70, 120, 90),
    place("balloon", 546, 110, 76, { hue: 200 }),
    place("wrapped-gift", 76, 262, 84),
    place("tulip", 540, 270, 60),
  ),
  "image/pets/scenes/puppies": puppies,
  "image/pets/scenes/shelf_keys": shelfSign(colours.blue),
  "image/pets/scenes/shelf_stones": shelfSign(colours.purple),
} satisfies Pictures;
