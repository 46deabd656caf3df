/*
 * Covers building work with a cloud of dust in which tools swing, and sends out a ring of stars in
 * a clip of its own. All parts sit hidden in one skeleton, and each clip brings out those it
 * names. The lists of names tie the parts to their moves, so both are built from the same lists.
 * Windows given to during() are in seconds, while times inside keys() are shares of that window
 * or, without one, of the whole clip.
 */
import { circle, down, ellipse, type Picture, path, picture, place, shade, starPath } from "../../draw/index.ts";
import {
  chance,
  clip,
  during,
  fadeOut,
  go,
  keys,
  type Move,
  part,
  pieces,
  pop,
  type Skeletons,
} from "../../rig/index.ts";

/** A cloud of dust in which tools are at work; the origin is the middle of its ground line. */
const puff = picture(
  124,
  124,
  circle(62, 66, 56, { fill: "#c9ab80" }) +
    circle(62, 61, 56, { fill: down("#fffdf6", "#f3e2c4") }) +
    ellipse(48, 38, 22, 13, { fill: "#ffffff", opacity: 0.8 }),
);

/**
 * The white outline is painted before the fill, so the fill covers its inner half and the star
 * keeps its full shape.
 */
const star = (colour: string): Picture =>
  picture(
    44,
    44,
    path(starPath(22, 23, 15), {
      fill: down(shade(colour, 0.15), colour),
      stroke: "#ffffff",
      strokeWidth: 5,
      strokeLinejoin: "round",
      paintOrder: "stroke",
    }),
  );

const stars = [star("#ffc53d"), star("#ff86b3"), star("#6ecbf7")];
const sparks = pieces(10, (index) => `star${index}`);

/** From back to front. */
const places: [x: number, y: number, size: number][] = [
  [-42, 96, 1.05],
  [40, 92, 1.1],
  [-100, 58, 0.9],
  [98, 60, 0.95],
  [0, 62, 1.2],
  [-128, 18, 0.75],
  [130, 16, 0.72],
  [-66, 22, 1.05],
  [66, 20, 1],
  [0, 12, 1.1],
];
const clouds = places.map((_, index) => `cloud${index}`);

const parts = [
  ...places.map(([x, y, size], index) =>
    part(clouds[index]!, puff, { x, y, scaleX: size, scaleY: size, hidden: true }),
  ),
  ...sparks.map((name, index) => part(name, stars[index % 3]!, { y: 70, hidden: true })),
];

/** Billows until the end, when the result comes out of it. */
const dust = (length: number): Move[] =>
  clouds.flatMap((name, index) => {
    // Staggers the clouds in four groups, 0.06 seconds apart: clouds 0, 4 and 8 start at once,
    // cloud 3 at 0.18.
    const begin = (index % 4) * 0.06;
    // Billowing takes over where the pop ends, from scale 1 and x and y at 0. Scale, x and y have
    // 5, 4 and 3 steps, so they never turn at the same moment in between. The last keys do not
    // return to the first ones, so a loop would show a jump.
    return [
      during(begin, begin + 0.25, pop(name)),
      during(
        begin + 0.25,
        length,
        keys(name, {
          scale: [0, 1, 2, 3, 4, 5].map((beat) => [
            beat / 5,
            beat ? chance(index * 7 + beat, 0.86, 1.14) : 1,
            "sineInOut",
          ]),
          x: [0, 1, 2, 3, 4].map((beat) => [beat / 4, beat ? chance(index * 3 + beat, -14, 14) : 0, "sineInOut"]),
          y: [0, 1, 2, 3].map((beat) => [beat / 3, beat ? chance(index * 5 + beat, -8, 12) : 0, "sineInOut"]),
        }),
      ),
    ];
  });

const burst = (from: number, length: number): Move[] =>
  sparks.flatMap((name, index) => {
    // Star 0 flies to the right and star 5 to the left, 90 to 150 sideways and 70 to 120 in height
    // around a centre at y 60.
    const turn = (index / sparks.length) * 2 * Math.PI;
    const [x, y] = [Math.cos(turn) * chance(index, 90, 150), 60 + Math.sin(turn) * chance(index + 9, 70, 120)];
    // With a length of 1 a star pops up until 0.3, fades from 0.6 and is gone at 1, just as its
    // flight ends.
    return [
      during(from, from + length, go(name, { x, y, angle: chance(index, -200, 200) }, "quadOut")),
      during(from, from + length * 0.3, pop(name)),
      during(from + length * 0.6, from + length, fadeOut(name)),
    ];
  });

/** Tools swing out of the dust, and vanish in it again in clips that do not need them. */
const tool = (name: string, icon: string, x: number) =>
  part(name, picture(150, 150, place(icon, 75, 75, 144)), { x, y: 96, anchor: [0.5, 0.12], hidden: true });

/** How long all work takes. */
const length = 1.5;

/** Three strokes. */
const strike = (name: string, back: number, down: number): Move[] => [
  during(0.1, 0.3, pop(name)),
  during(
    0.1,
    length,
    keys(name, {
      angle: [0, 1, 2].flatMap((round) => [
        [(round + 0.2) / 3, back, "sineOut"],
        [(round + 0.75) / 3, down, "quadIn"],
      ]),
    }),
  ),
];

/**
 * Four strokes between -60 and 60 that end where they began. Without a during() around them they
 * span the whole clip, so the broom is already moving when it pops up at 0.1.
 */
const sweep = keys("broom", {
  x: [0, 1, 2, 3, 4].map((stroke) => [stroke / 4, stroke % 2 ? 60 : -60, "sineInOut"]),
  angle: [0, 1, 2, 3, 4].map((stroke) => [stroke / 4, stroke % 2 ? 14 : -14, "sineInOut"]),
});

/**
 * The tools come last in the list and lie in front of the dust. Hammer and wrench get angles of
 * opposite sign, so they strike towards each other from x 60 and x -70. Their strokes land
 * together, at about 0.45, 0.92 and 1.38 seconds.
 */
export default {
  "spine/builds/work": {
    parts: [...parts, tool("hammer", "hammer", 60), tool("wrench", "wrench", -70), tool("broom", "broom", 0)],
    animations: {
      stars: clip(1, ...burst(0, 1)),
      shop_building: clip(length, ...dust(length), ...strike("hammer", 40, -35), ...strike("wrench", -30, 40)),
      shop_chuizi: clip(length, ...dust(length), ...strike("hammer", 40, -35)),
      shop_saozhou: clip(length, ...dust(length), during(0.1, 0.3, pop("broom")), sweep),
    },
  },
} satisfies Skeletons;
