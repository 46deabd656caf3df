/*
 * Paints the large scenes of the contests: a pool seen from above, a poster, podiums and a stage.
 * Helpers for water, tiles and planting are shared, and scenes list their layers from back to
 * front. In the pool each of the five lanes is 164 high, since 1250 - 430 is 820, and the two pale
 * bands at 594 and 922 therefore fall exactly on the second and fourth lanes.
 */
import {
  box,
  bunting,
  circle,
  colours,
  down,
  ellipse,
  type Pictures,
  path,
  picture,
  place,
  ripple,
  shadow,
  standing,
  sunburst,
  text,
  times,
  twinkles,
  vignette,
} from "../../draw/index.ts";
import { flowerBed, hedge, picket } from "../../islands/garden.ts";

/**
 * Common start of the names of the pool, the poster and the podium.
 */
const race = "image/activity/comparison/image/";

/**
 * Scatters ripples without chance, so the picture comes out the same each time.
 */
const ripples = (width: number, top: number, bottom: number, count: number) =>
  times(count, (index) => {
    // Steps of 277, wrapped at the width less 60, look random but keep clear of the right edge.
    // For a width of 750 the first four are 0, 277, 554 and 141. The heights rise evenly and stop
    // one step short of the bottom.
    const [x, y] = [(index * 277) % (width - 60), top + ((bottom - top) * index) / count];
    return ripple(x + 8, y, 0.35);
  });

/**
 * Rounding up makes sure the pattern reaches the right edge: 750 needs ten tiles, the last from
 * 720 to 760, and what runs over is cut off by the picture.
 */
const tiles = (y: number, width: number) =>
  box(0, y, width, 26, 0, { fill: "#fff" }) +
  times(Math.ceil(width / 80), (index) => box(index * 80, y, 40, 26, 0, { fill: "#ffd9b0" }));

/**
 * A radius of 34 has a girth of about 213.6, which is eight times 26.7, so the dashes close into
 * four red and four white parts.
 */
const lifeRing = (x: number, y: number) =>
  circle(x, y, 34, { fill: "none", stroke: "#fff", strokeWidth: 22 }) +
  circle(x, y, 34, { fill: "none", stroke: colours.red, strokeWidth: 22, strokeDasharray: "26.7 26.7" });

/**
 * One set of colours for hedges, fences and flower beds, so that they match.
 */
const garden = { leaf: "#5cb848", blooms: ["#ff86b3", "#ffffff", "#ffd23d"], fence: "#fffaf0" };

/** Along the whole lawn, in short pieces, since each has a shadow as high as it is long. */
const row = (piece: typeof hedge, y: number) => times(9, (index) => piece(47 + index * 82, y, 82, garden));

/** The five lanes lie between 430 and 1250; short screens cut off the lawn at both ends. */
const pool = picture(
  750,
  1660,
  [
    box(0, 0, 750, 1660, 0, { fill: down("#a8e063", "#6cc04a", "#a8e063", "#6cc04a") }),
    box(0, 206, 750, 1230, 0, { fill: "#ffe3a3" }),
    ...[50, 700].map((x) => shadow(x, 200, 70) + place("palm-tree", x, 162, 84, { flip: x > 375 })),
    row(hedge, 96),
    flowerBed(220, 156, 56, garden),
    flowerBed(530, 156, 56, garden),
    row(picket, 204),
    box(0, 420, 750, 840, 0, { fill: down("#5fd6f2", "#2aa9dd") }),
    times(2, (index) => box(0, 594 + index * 328, 750, 164, 0, { fill: "#fff", opacity: 0.1 })),
    ripples(750, 470, 1240, 20),
    box(0, 420, 140, 840, 0, { fill: "#1f7fbd", opacity: 0.35 }),
    box(0, 426, 750, 12, 0, { fill: "#1f7fbd", opacity: 0.3 }),
    tiles(400, 750),
    tiles(1254, 750),
    lifeRing(84, 1350),
    place("volleyball", 660, 1350, 76),
    row(picket, 1452),
    flowerBed(130, 1508, 70, garden),
    flowerBed(375, 1508, 70, garden),
    flowerBed(620, 1508, 70, garden),
    row(hedge, 1590),
  ].join(""),
  { alone: true },
);

/**
 * Here edge is the height at which the lawn meets the water. The optional light is painted after
 * the sky but before the lawn, so its rays come from behind the bushes. The tiles start 6 above
 * the edge to cover the seam, and the ripples begin 44 below it, clear of the tiles.
 */
const poolside = (width: number, height: number, edge: number, light = "") =>
  box(0, 0, width, edge, 0, { fill: down("#8fdcf7", "#e9fbff") }) +
  light +
  ellipse(width * 0.2, edge, width * 0.4, 44, { fill: "#b9e884" }) +
  ellipse(width * 0.85, edge, width * 0.3, 56, { fill: "#a8e063" }) +
  box(0, edge, width, height - edge, 0, { fill: down("#5fd6f2", "#2aa9dd") }) +
  tiles(edge - 6, width) +
  ripples(width, edge + 44, height, 8) +
  bunting(width);

/**
 * The finish line is two squares wide and ten high. Adding the row to the index shifts the
 * colours: the first row is white, dark and the second dark, white. It ends at 370, just past the
 * picture's 360.
 */
const poster = vignette(
  580,
  360,
  poolside(580, 360, 150),
  place("palm-tree", 50, 104, 110),
  times(20, (index) =>
    box(470 + 20 * (index % 2), 170 + 20 * Math.floor(index / 2), 20, 20, 0, {
      fill: (index + Math.floor(index / 2)) % 2 ? "#35507a" : "#fff",
    }),
  ),
  place("chequered-flag", 490, 112, 96),
  place("balloon", 390, 96, 70),
);

/** The game puts a portrait on it, and the name below its edge. */
const step = (x: number, y: number, colour: string, number: string, edge: string) =>
  standing(x, y, 176, 356 - y, { colour, radius: 22 }) +
  text(number, x + 88, 328, { size: 50, fill: "#fff", outline: edge });

/**
 * The steps share their foot at 356, so tops of 186, 226 and 246 make them 170, 130 and 110 high.
 * With widths of 176 and gaps of 4 they leave 22 free on either side.
 */
const podium = vignette(
  580,
  380,
  poolside(580, 380, 250, sunburst(290, 100, 190)),
  step(22, 226, "#a9c4e0", "2", "#5f7fa6"),
  step(382, 246, "#e8a570", "3", "#a8642c"),
  step(202, 186, colours.yellow, "1", "#b8700f"),
);

/** Stands at the foot of the screen, below the contests' cards. */
const winnersStage = picture(
  750,
  620,
  [
    circle(375, 300, 300, { fill: "#fff", opacity: 0.3 }),
    circle(375, 300, 230, { fill: "#fff", opacity: 0.4 }),
    ellipse(130, 590, 340, 150, { fill: "#c6ee96" }),
    ellipse(640, 600, 320, 150, { fill: "#b9e884" }),
    box(0, 520, 750, 100, 0, { fill: down("#a8e063", "#6cc04a") }),
    shadow(375, 560, 560, 50),
    standing(110, 440, 176, 120, { colour: "#a9c4e0", radius: 22 }),
    standing(464, 464, 176, 96, { colour: "#e8a570", radius: 22 }),
    standing(282, 396, 186, 164, { colour: colours.yellow, radius: 22 }),
    place("1st-place-medal", 375, 474, 96),
    place("trophy", 375, 290, 240),
    place("gem-stone", 198, 394, 116),
    place("wrapped-gift", 552, 412, 120),
    place("balloon", 70, 260, 110),
    place("balloon", 680, 230, 96, { hue: 200 }),
    twinkles([220, 200, 22], [530, 170, 16], [560, 290, 12]),
  ].join(""),
  { alone: true },
);

/**
 * In the decline scene the rows mix numbers and a string, so TypeScript sees either type in each
 * place and the casts tell it which. The three steps all end at 272, and the trophy sits at 266,
 * the middle of the tallest.
 */
export default {
  [`${race}pool`]: pool,
  [`${race}poster`]: poster,
  [`${race}podium`]: podium,
  "image/limitRank/stage": winnersStage,
  "image/rankZone/decline": vignette(
    580,
    300,
    box(0, 0, 580, 300, 0, { fill: down("#63b8ec", "#d5f1fb") }),
    place("cloud", 184, 52, 72),
    place("cloud", 532, 92, 66),
    box(0, 178, 580, 40, 0, { fill: down("#6fd6ee", "#35aee0") }),
    ripple(40, 194, 0.5) + ripple(500, 192, 0.5),
    ellipse(290, 270, 390, 74, { fill: "#ffe3a3" }),
    path("M-20 300V236Q130 204 290 204T600 236V300Z", { fill: down("#a8e063", "#6cc04a") }),
    shadow(274, 272, 520, 34),
    ...[
      [30, 202, colours.blue],
      [354, 224, colours.green],
      [192, 172, colours.orange],
    ].map(([x, y, colour]) =>
      standing(x as number, y as number, 148, 272 - (y as number), { colour: colour as string, radius: 18, border: 5 }),
    ),
    place("trophy", 266, 226, 56),
  ),
} satisfies Pictures;
