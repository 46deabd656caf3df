/*
 * Draws the tiles, glows and sparks that go with rewards and collects them in a map from image
 * path to picture. The rows of qualities feed two numbered series: tile takes a row's colour and
 * ground, glow takes just its colour. Because both series read the same array, they stay in step,
 * and moving a row changes the look of paths that already exist.
 */
import {
  box,
  circle,
  colours,
  down,
  edgeOf,
  group,
  numbered,
  outwards,
  type Picture,
  type Pictures,
  path,
  picture,
  shade,
  starPath,
  stroke,
  turned,
} from "../../draw/index.ts";

/** Common, then ever rarer. */
const qualities: [colour: string, ground: string][] = [
  [colours.grey, "#ece7dc"],
  [colours.green, "#c9f0b6"],
  [colours.blue, "#bfe5fd"],
  [colours.orange, "#ffd6b3"],
  [colours.pink, "#ffcfe1"],
  [colours.red, "#ffc4ba"],
  [colours.yellow, "#ffe9a6"],
];

/** The tile that a reward lies on. */
function tile(colour: string, ground: string): Picture {
  // The boxes are nested 6 units apart, and their radii shrink along with them (32, 26, 21) so
  // that the rims look evenly thick. The first box sits 6 lower and shows as a darker lower edge,
  // hence the height of 150 for a tile of 144.
  return picture(
    144,
    150,
    box(0, 6, 144, 144, 32, { fill: edgeOf(colour) }) +
      box(0, 0, 144, 144, 32, { fill: "#ffffff" }) +
      box(6, 6, 132, 132, 26, { fill: colour }) +
      box(12, 12, 120, 120, 21, { fill: down(shade(ground, 0.07), ground) }) +
      stroke("M30 21H84", "#fff", 6, { opacity: 0.7 }),
  );
}

/** White, so that the client can tint it. */
const light = (beams: number, ...extra: string[]) =>
  picture(
    240,
    240,
    [
      circle(120, 120, 100, { fill: outwards("ffffffe6", "ffffff66", "ffffff00") }),
      ...Array.from({ length: beams }, (_, index) =>
        turned(
          120,
          120,
          (index * 360) / beams,
          1,
          path(`M120 120L${120 - 150 / beams} 0H${120 + 150 / beams}Z`, { fill: down("ffffff00", "ffffffcc") }),
        ),
      ),
      ...extra,
    ].join(""),
  );

const twinkle = (x: number, y: number, size: number) => path(starPath(x, y, size, 4, 0.3), { fill: "#ffffff" });

/**
 * Odd ones sit closer in and are smaller: index 0 is drawn at y 26 with size 13, index 1 at y 38
 * with size 9, turned to 15 and 75 degrees.
 */
const twinkles = [0, 60, 120, 180, 240, 300].map((angle, index) =>
  turned(120, 120, angle + 15, 1, twinkle(120, 26 + (index % 2) * 12, 13 - (index % 2) * 4)),
);

const glow = ([colour]: [string, string]) => {
  // Two digits of opacity are appended to these, so a colour has to be a hash sign and six hex
  // digits.
  const digits = colour.slice(1);
  return picture(200, 200, circle(100, 100, 100, { fill: outwards(`${digits}e6`, `${digits}99`, `${digits}00`) }));
};

const pictures: Pictures = {
  "image/common/com_quality_bg0": tile("#eccb8f", "#fff0cc"),
  ...numbered("image/common/com_quality_bg", qualities, ([colour, ground]) => tile(colour, ground)),
  ...numbered("image/common/com_quality_light", qualities, glow),
  "image/common/com_light": light(10),
  "image/common/com_more_light": light(14, ...twinkles),
  "image/common/spark": picture(
    40,
    40,
    group({}, circle(20, 20, 20, { fill: outwards("fff3a0cc", "fff3a000") }), twinkle(20, 20, 18)),
  ),
};

export default pictures;
