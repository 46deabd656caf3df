/*
 * Draws the balloons, grade emblems and score coin of the race from a few shared outlines and
 * colours. Balloons are picked by their place in the colour list, and emblems derive their metal,
 * wings and stars from their place in the list of grades, so the order of both lists matters.
 */
import {
  box,
  circle,
  colours,
  down,
  ellipse,
  moved,
  path,
  picture,
  place,
  rimmed,
  shade,
  starPath,
  stroke,
  turned,
} from "../draw/index.ts";

/** Drawings that the race's pictures and skeletons share. */

export const gold = down("#fff0a0", "#ffc53d", "#f0a01e");

const { red, orange, yellow, green, purple, pink } = colours;
/**
 * balloonAt() takes an index into this list, from 0 to 7.
 */
export const balloonColours = [red, orange, yellow, green, "#2fd0b5", "#4f7df0", purple, pink];

/**
 * Used twice for a balloon: first with a white rim, then filled with its colour.
 */
const envelope = "M-44 -24A44 46 0 0 1 44 -24C44 2 22 18 13 30H-13C-22 18 -44 2 -44 -24Z";
/**
 * A vertical panel that bulges to about `half` on either side and narrows to a third of that at
 * the bottom. The coloured one of 14 over the pale one of 31 leaves a pale stripe at each side.
 */
const gore = (half: number) =>
  `M0 -70C${half * 1.3} -70 ${half * 1.3} -8 ${half / 3} 30H${-half / 3}C${-half * 1.3} -8 ${-half * 1.3} -70 0 -70Z`;

/** A hot-air balloon of 96 by 152 around 0, 0. */
export const airBalloon = (colour: string) =>
  [
    stroke("M-12 32L-16 48M12 32L16 48", "#7a3d10", 2.5),
    ellipse(0, 39, 4.5, 7, { fill: down("#fff3a0", "#ff8a3c") }),
    path(envelope, rimmed("#ffffff", 6)),
    path(envelope, { fill: down(shade(colour, 0.08), shade(colour, -0.1)) }),
    path(gore(31), { fill: down("#ffffff", "#ffeecb") }),
    path(gore(14), { fill: down(shade(colour, 0.1), colour) }),
    path("M44 -24C44 2 22 18 13 30H4C18 10 44 -20 26 -61A44 46 0 0 1 44 -24Z", { fill: colours.night, opacity: 0.12 }),
    stroke("M-35 -34Q-32 -52 -19 -59", "#ffffff", 5, { opacity: 0.7 }),
    box(-16, 27, 32, 8, 4, { fill: shade(colour, -0.2) }),
    box(-19, 46, 38, 28, 9, { fill: down("#d59a5c", "#a8703c"), stroke: "#8a5426", strokeWidth: 2 }),
    box(-22, 43, 44, 8, 4, { fill: "#e8b678", stroke: "#8a5426", strokeWidth: 2 }),
  ].join("");

/** A balloon as a part of a larger drawing. */
export const balloonAt = (index: number, x: number, y: number, size = 1) =>
  moved(x, y, turned(0, 0, 0, size, airBalloon(balloonColours[index]!)));

/**
 * From the lowest grade to the highest.
 */
const gradeLooks = [
  [green, "seedling"],
  [colours.blue, "sailboat"],
  ["#2fd0b5", "compass"],
  [purple, "rocket"],
  [orange, "gem-stone"],
  [red, "crown"],
] as const;

const shield = "M100 30Q128 46 156 46V100Q156 152 100 180Q44 152 44 100V46Q72 46 100 30Z";

/** One for each grade: the higher, the more wings and stars. */
export const emblems = gradeLooks.map(([colour, thing], index) => {
  // The first three grades are silver, the others gold.
  const [metal, edge] = index < 3 ? [down("#ffffff", "#c5d3e2"), "#8497ad"] : [gold, "#c97a12"];
  // `side` is -1 or 1 and mirrors the feather. Lower rows are turned less steeply and are smaller:
  // the scale is 1, 0.87 and 0.74.
  const feather = (side: number, row: number) =>
    turned(
      100 + side * 52,
      78 + row * 26,
      side * (row * 18 - 34),
      1 - row * 0.13,
      ellipse(100 + side * 60, 78 + row * 26, 40, 15, rimmed(metal, 3, edge)),
    );
  // The six grades have 1, 1, 2, 2, 3 and 3 pairs. The lowest row comes first, so that upper
  // feathers overlap lower ones.
  const wings = [2, 1, 0]
    .filter((row) => row < Math.ceil((index + 1) / 2))
    .flatMap((row) => [feather(-1, row), feather(1, row)]);
  // Runs 1, 2, 3 in silver and starts again in gold.
  const count = (index % 3) + 1;
  // Centred on x 100 in an arc whose ends are raised: three stars stand at 66, 100 and 134, the
  // outer two 10 higher.
  const stars = Array.from({ length: count }, (_, at) =>
    path(
      starPath(100 + (at - (count - 1) / 2) * 34, 174 - Math.abs(at - (count - 1) / 2) * 10, 19),
      rimmed(gold, 4, "#c97a12"),
    ),
  );
  return picture(
    200,
    200,
    [
      ...wings,
      path(shield, rimmed(metal, 6, edge)),
      turned(
        100,
        104,
        0,
        0.82,
        path(shield, rimmed(down(shade(colour, 0.14), shade(colour, -0.1)), 4, shade(colour, -0.22))),
      ),
      circle(100, 98, 36, { fill: "#ffffff", opacity: 0.45 }),
      place(thing, 100, 97, 68),
      ...stars,
    ].join(""),
  );
});

/** The race's score as a coin of 96 by 96. */
export const scoreCoin =
  circle(48, 51, 43, { fill: "#c22f2a" }) +
  circle(48, 46, 43, { fill: "#ffffff" }) +
  circle(48, 46, 37, { fill: down("#ff8a6b", red) }) +
  path(starPath(48, 48, 26, 5, 0.55), rimmed(gold, 5, "#ffe680"));
