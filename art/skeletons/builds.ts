/*
 * Animates the work on a building: dust rolls along the ground, stars fly out and, in two of the
 * clips, a hammer or a broom joins in. One skeleton holds the clouds, the stars and both tools,
 * hidden at rest, and a clip brings in just the ones it moves. The helpers return lists of moves
 * that find their parts by name, so a name must be the same in the part and in its move.
 */
import { circle, down, group, type Picture, path, picture, place, shade, starPath } from "../draw/index.ts";
import {
  chance,
  clip,
  during,
  fadeIn,
  fadeOut,
  go,
  keys,
  type Move,
  part,
  pieces,
  pop,
  type Skeletons,
} from "../rig/index.ts";

/** Puffs of dust and stars around a building that is being worked on; the origin is the middle of its ground line. */
const puff = (size: number, tint: string): Picture =>
  picture(
    size,
    size,
    group(
      {},
      ...[
        [0.34, 0.6, 0.3],
        [0.66, 0.62, 0.29],
        [0.5, 0.38, 0.32],
      ].map(([x = 0, y = 0, r = 0]) => circle(x * size, (y + 0.03) * size, r * size, { fill: shade(tint, -0.08) })),
      ...[
        [0.34, 0.57, 0.29],
        [0.66, 0.59, 0.28],
        [0.5, 0.35, 0.31],
      ].map(([x = 0, y = 0, r = 0]) => circle(x * size, y * size, r * size, { fill: down("#ffffff", tint) })),
    ),
  );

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

const cloud = puff(110, "#f1dfc0");
const stars = [star("#ffc53d"), star("#ff86b3"), star("#6ecbf7")];
const clouds = pieces(9, (index) => `cloud${index}`);
const sparks = pieces(10, (index) => `star${index}`);

const parts = [
  ...clouds.map((name) => part(name, cloud, { hidden: true })),
  ...sparks.map((name, index) => part(name, stars[index % 3]!, { hidden: true })),
];

/** Rolls up around the ground, one cloud after the other, until it thins out. */
const dust = (from: number, length: number): Move[] =>
  clouds.flatMap((name, index) => {
    const x = (index - 4) * 26 + chance(index, -12, 12);
    // Clouds rise in three waves: index % 3 delays them by 0, 12 or 24 % of the length. The last
    // wave has faded at 0.24 + 0.75 = 0.99 of it, so the dust is gone just before its time is up.
    const begin = from + (index % 3) * length * 0.12;
    return [
      keys(name, { x: [[0, x]], y: [[0, chance(index, 0, 30)]] }),
      during(begin, begin + length * 0.3, pop(name)),
      during(begin + length * 0.4, begin + length * 0.75, fadeOut(name)),
    ];
  });

const burst = (from: number, length: number): Move[] =>
  sparks.flatMap((name, index) => {
    const turn = (index / sparks.length) * 2 * Math.PI;
    // Stars leave in even steps of 36 degrees around a point 60 above the ground. The index + 9
    // gives the height a draw of its own, apart from the one for the width.
    const [x, y] = [Math.cos(turn) * chance(index, 90, 150), 60 + Math.sin(turn) * chance(index + 9, 70, 120)];
    return [
      during(from, from + length, go(name, { x, y, angle: chance(index, -200, 200) }, "quadOut")),
      during(from, from + length * 0.3, pop(name)),
      during(from + length * 0.6, from + length, fadeOut(name)),
    ];
  });

/** A tool that strikes three times; its own parts hide in the other clips. */
const tool = (name: string, icon: string, angle: number) =>
  part(name, picture(130, 130, place(icon, 65, 65, 124, { angle })), {
    x: 50,
    y: 70,
    anchor: [0.5, 0.15],
    hidden: true,
  });

/**
 * In each third of the 1.6 seconds the tool is drawn back to "from" at 10 % and lands on "to" at
 * 60 %. The second blow thus lands at 1.6 / 3 = 0.533, about 0.85 s into the clip.
 */
const strike = (name: string, from: number, to: number): Move[] => [
  during(0, 0.2, fadeIn(name)),
  during(
    0,
    1.6,
    keys(name, {
      angle: [0, 1, 2].flatMap((round) => [
        [(round + 0.1) / 3, from, "sineOut"],
        [(round + 0.6) / 3, to, "quadIn"],
      ]),
    }),
  ),
  during(1.6, 1.8, fadeOut(name)),
];

/**
 * These x values are added to the broom's own 50, so it sweeps between -10 and 80, twice there and
 * back.
 */
const sweep: Move[] = [
  during(0, 0.2, fadeIn("broom")),
  during(
    0,
    1.6,
    keys("broom", {
      x: [
        [0, -60],
        [0.25, 30, "sineInOut"],
        [0.5, -60, "sineInOut"],
        [0.75, 30, "sineInOut"],
        [1, -60, "sineInOut"],
      ],
    }),
  ),
  during(1.6, 1.8, fadeOut("broom")),
];

/**
 * The bursts end together with their clips: 1.3 + 0.9 = 2.2 and 1.5 + 0.9 = 2.4.
 */
export default {
  "spine/builds/work": {
    parts: [...parts, tool("hammer", "hammer", 0), tool("broom", "broom", 0)],
    animations: {
      dust: clip(1.2, ...dust(0, 1.2)),
      stars: clip(1, ...burst(0, 1)),
      shop_building: clip(2.2, ...dust(0, 1.8), ...burst(1.3, 0.9)),
      shop_chuizi: clip(2.4, ...strike("hammer", 30, -30), ...dust(0.3, 1.4), ...burst(1.5, 0.9)),
      shop_saozhou: clip(2.4, ...sweep, ...dust(0.2, 1.6), ...burst(1.5, 0.9)),
    },
  },
} satisfies Skeletons;
