/*
 * Draws the scenery for a balloon race and hands it out as pictures keyed by path. Small helpers
 * set drawings down on a ground point, `island` and the larger constants build whole scenes from
 * them, and the export gives each scene its key. All of it is worked out once, when the module
 * loads, so a constant must stand above those that use it. The place of an entry in `islands` or
 * `balloonColours` decides the number in its key.
 */
import { house, lighthouse, windmill } from "../../board/sights.ts";
import {
  box,
  circle,
  down,
  ellipse,
  moved,
  numbered,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  ripple,
  shadow,
  stroke,
  turned,
} from "../../draw/index.ts";
import { airBalloon, balloonColours } from "../../guild/race.ts";
import type { Drawing } from "../../islands/drawing.ts";
import { ferry, tree } from "../../islands/scenery.ts";
import { chance, pieces } from "../../rig/index.ts";

const main = "image/miniGames/balloonGuild/main";
const grass = down("#a8e063", "#6cc04a");

/**
 * Scales about the drawing's own origin before moving it, so that origin lands on x, y at whatever
 * size.
 */
const stand = ({ body }: Drawing, x: number, y: number, size = 1) => moved(x, y, turned(0, 0, 0, size, body));
/**
 * Here y is the ground. The picture is placed by its centre, lifted by 0.44 of its size: at size
 * 150 and y 272 the centre is at 206 and the lower edge at 281, just over the shadow.
 */
const thing = (name: string, x: number, y: number, size: number) =>
  shadow(x + 3, y, size * 0.8) + place(name, x, y - size * 0.44, size);
const palm = (x: number, y: number, size = 96) => stand(tree("palm-tree", size), x, y);

/**
 * Both ends lie at x -40, outside the picture, so the rim along the closing side stays out of
 * sight.
 */
const coast = "M-40 190Q40 160 130 178Q226 186 252 240Q282 300 206 326Q120 356 -40 336Z";

/** Land that reaches in from the left edge; mirrored, from the right. */
function island(isLeft: boolean, ...things: string[]) {
  const land = [
    turned(100, 262, 0, 1.12, path(coast, { fill: "#b8f3f7", opacity: 0.6 })),
    moved(0, 12, path(coast, rimmed("#c99a55", 6))),
    path(coast, rimmed("#ffe3a3", 6)),
    turned(40, 236, 0, 0.82, moved(0, 9, path(coast, { fill: "#4f9c36" })), path(coast, { fill: grass })),
    ...pieces(9, (at) => stroke(`M${chance(at, 10, 180)} ${chance(at + 20, 230, 300)}l4 -6l4 6`, "#58ad3c", 2.5)),
    place("spiral-shell", 226, 296, 24),
  ].join("");
  // Only the land is mirrored, x becoming 300 - x: the shell at 226 shows at 74. The things are
  // added afterwards, so their places are given as seen and they are not flipped.
  return picture(
    300,
    380,
    (isLeft ? land : `<g transform="translate(300 0) scale(-1 1)">${land}</g>`) + things.join(""),
    { cut: "anywhere" },
  );
}

const islands = [
  island(
    true,
    palm(190, 232),
    stand(house({}), 92, 268, 0.74),
    thing("sunflower", 176, 290, 40),
    thing("tulip", 30, 304, 30),
  ),
  island(
    false,
    stand(tree("evergreen-tree", 96), 262, 226),
    stand(lighthouse, 176, 268, 0.9),
    thing("rock", 252, 296, 46),
    thing("crab", 76, 270, 32),
  ),
  island(
    true,
    stand(tree("deciduous-tree", 90), 180, 226),
    stand(windmill, 92, 258, 0.9),
    thing("ewe", 170, 282, 48),
    thing("ewe", 44, 304, 40),
  ),
  island(
    false,
    palm(112, 236, 90),
    thing("circus-tent", 210, 272, 150),
    thing("hibiscus", 128, 284, 34),
    thing("umbrella-on-ground", 118, 334, 56),
  ),
];

const beach = "M0 118Q110 92 220 112T450 108T750 104V420H0Z";

/** The beach that the balloons start from, with a pad for each. */
const harbour = picture(
  750,
  420,
  [
    moved(0, -44, path(beach, { fill: "#b8f3f7", opacity: 0.5 })),
    moved(0, -14, path(beach, { fill: "#ffffff", opacity: 0.85 })),
    path(beach, { fill: "#ffe3a3" }),
    moved(0, 84, path(beach, { fill: grass })),
    stand(ferry(true), 640, 74, 0.55),
    ...balloonColours.map((colour, column) => {
      // Steps of 91.25 hold eight pads between 10 and 740: column 0 sits at 55.6, column 7 at
      // 694.4. A ninth would run off the right side.
      const x = 10 + (column + 0.5) * 91.25;
      return (
        ellipse(x, 150, 40, 19, { fill: "#c99a55" }) +
        ellipse(x, 145, 38, 17, { fill: colour, stroke: "#ffffff", strokeWidth: 5 })
      );
    }),
    stroke("M-10 330Q200 290 375 320T760 310", "#f7e3b5", 44),
    palm(36, 270),
    palm(716, 262),
    thing("tent", 124, 262, 78),
    thing("sunflower", 640, 268, 44),
    ...[190, 300, 470, 570].map((x, at) => thing(at % 2 ? "tulip" : "hibiscus", x, 404 - (at % 2) * 10, 34)),
  ].join(""),
  { cut: "anywhere" },
);

/**
 * Heights rise in fixed steps and the rest varies, which spreads the marks over the full height.
 */
const ripples = picture(
  750,
  520,
  [
    ...pieces(4, (at) =>
      ellipse(chance(at + 3, 150, 600), 65 + at * 130, chance(at, 90, 140), 32, { fill: "#ffffff", opacity: 0.07 }),
    ),
    ...pieces(14, (at) => ripple(chance(at + 40, 20, 670), 20 + at * 36, chance(at, 0.25, 0.55))),
    ...pieces(10, (at) => circle(chance(at + 70, 20, 730), 30 + at * 50, 3, { fill: "#ffffff", opacity: 0.5 })),
  ].join(""),
  { alone: true },
);

/**
 * Each log lies 12 lower, 4 further left and 8 wider than the one before: the first spans 14 to
 * 126, the last 2 to 138.
 */
const raft = picture(
  140,
  56,
  pieces(4, (row) =>
    box(14 - row * 4, 2 + row * 12, 112 + row * 8, 15, 7, {
      fill: down("#e8b678", "#b5793c"),
      stroke: "#8a5426",
      strokeWidth: 2,
    }),
  ).join("") + stroke("M30 4L22 50M110 4L118 50", "#fff2cf", 4),
);

const puffs = (fill: string) =>
  box(8, 52, 184, 44, 22, { fill }) + circle(66, 54, 32, { fill }) + circle(116, 46, 40, { fill });

export default {
  [`${main}/sea`]: picture(16, 256, box(0, 0, 16, 256, 0, { fill: down("#2aa9dd", "#45c0ea", "#6fdcf3") }), {
    slice: 2,
  }),
  [`${main}/ripples`]: ripples,
  [`${main}/harbour`]: harbour,
  [`${main}/raft`]: raft,
  [`${main}/cloud`]: picture(200, 104, moved(0, 6, puffs("#d6eefb")) + puffs("#ffffff")),
  ...numbered(`${main}/islands/island_`, islands, (drawn) => drawn),
  ...numbered(`${main}/balloons/balloon_`, balloonColours, (colour) =>
    picture(96, 152, moved(48, 76, airBalloon(colour))),
  ),
} satisfies Pictures;
