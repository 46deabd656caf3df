/*
 * Holds five effects that go with buildings: a fire with smoke, an extinguisher, a wrench at work,
 * a heap of rubbish with flies, and the glow of an upgrade. Helpers turn lists of part names into
 * moves, and the same lists create the parts. Times in during() are seconds, but keys() outside of
 * it counts in shares of the clip, which is why many opacity keys are divided by the clip's
 * length. That divisor and the length given to clip() have to change together.
 */
import { circle, colours, down, ellipse, outwards, path, picture, place, shadow, starPath } from "../../draw/index.ts";
import {
  breathe,
  chance,
  clip,
  during,
  fadeIn,
  fadeOut,
  go,
  hide,
  keys,
  type Move,
  part,
  pieces,
  pop,
  type Skeletons,
} from "../../rig/index.ts";

/** Damage to buildings, the repairs, and the glow of an upgrade. */

const flame = picture(110, 110, place("fire", 55, 55, 106));
/**
 * Three overlapping discs of one colour read as a single cloud, and the lighter disc is drawn last
 * as a highlight. The ! marks are there because a plain number array does not promise three
 * entries.
 */
const smoke = picture(
  70,
  70,
  [
    [22, 44, 20],
    [48, 44, 20],
    [36, 26, 22],
  ]
    .map(([x, y, radius]) => circle(x!, y!, radius!, { fill: "#8d8599" }))
    .join("") + circle(30, 24, 11, { fill: "#a9a2b4" }),
);
/**
 * The parts and the burn clip's moves are both built from this list, and the smoke clip hides
 * every name in it, so a new flame needs only a new row.
 */
const flames: [name: string, x: number, size: number][] = [
  ["flame0", -62, 0.8],
  ["flame1", 58, 0.9],
  ["flame2", -4, 1.25],
];
const puffs = pieces(5, (index) => `puff${index}`);

/** Each tongue has its own rhythm. */
const flicker = (name: string, index: number): Move =>
  keys(name, {
    scaleY: [0, 1, 2, 3, 4, 5, 6].map((beat) => [
      beat / 6,
      beat % 6 === 0 ? 1 : chance(beat * 5 + index, 0.78, 1.2),
      "sineInOut",
    ]),
    angle: [0, 1, 2, 3, 4].map((beat) => [beat / 4, beat % 4 === 0 ? 0 : chance(beat * 7 + index, -9, 9), "sineInOut"]),
  });

/**
 * Sends the puffs up one after another. The sum from + length must equal the length of the clip,
 * because the opacity keys divide by it to become shares of the whole clip.
 */
const rise = (from: number, length: number): Move[] =>
  puffs.flatMap((name, index) => {
    // In the clip of 1.6 seconds the puffs start at 0, 0.16, 0.32, 0.48 and 0.64, and each rises
    // for 0.8. The last one is gone at 1.44, before the clip starts over.
    const begin = from + (index / puffs.length) * length * 0.5;
    const end = begin + length * 0.5;
    // Opacity counts from 0 to 255. A puff appears within 0.15 seconds, holds 230 and is back at 0
    // when its climb ends, so its return to the foot of the fire is not seen.
    return [
      during(begin, end, go(name, { x: chance(index, -10, 60), y: 130, scale: 2 }, "sineOut")),
      keys(name, {
        opacity: [
          [0, 0],
          [begin / (from + length), 0],
          [(begin + 0.15) / (from + length), 230],
          [(begin + length * 0.35) / (from + length), 230],
          [end / (from + length), 0],
        ],
      }),
    ];
  });

const foam = picture(46, 46, circle(23, 23, 21, { fill: down("#ffffff", "#d8f1ff") }));
const jet = pieces(14, (index) => `foam${index}`);

/** Foam flies from the nozzle to the fire, down to the right. */
const spray: Move[] = jet.flatMap((name, index) => {
  // The first foam leaves at 0.35, after the bottle has popped up by 0.25. The last leaves at
  // about 1.05 and has faded by 1.5, inside the clip of 1.6.
  const begin = 0.35 + (index / jet.length) * 0.75;
  // Flight and growth share a window of 0.3 seconds. The opacity lasts 0.15 longer, so the foam
  // fades where it has landed instead of in flight. The 1.6 is the length of the clip.
  return [
    during(begin, begin + 0.3, go(name, { x: chance(index, 90, 150), y: chance(index + 20, -110, -40) }, "quadOut")),
    during(
      begin,
      begin + 0.3,
      keys(name, {
        scale: [
          [0, 0.3],
          [1, chance(index, 1, 1.9)],
        ],
      }),
    ),
    keys(name, {
      opacity: [
        [0, 0],
        [begin / 1.6, 0],
        [(begin + 0.02) / 1.6, 235],
        [(begin + 0.3) / 1.6, 235],
        [(begin + 0.45) / 1.6, 0],
      ],
    }),
  ];
});

const spark = picture(34, 34, path(starPath(17, 17, 16, 4, 0.25), { fill: "#ffe27a" }));
/**
 * Makes three sparks for each of the three strokes of the wrench.
 */
const sparks = pieces(9, (index) => `spark${index}`);

const fly = (reach: number, times: number[]): Move[] =>
  sparks.flatMap((name, index) => {
    // The sparks of one stroke lie roughly a third of a turn apart. The extra 0.35 for each index
    // turns the next group, so spark3 leaves 1.05 radians further round than spark0 and the
    // strokes do not repeat one pattern.
    const turn = (index * 2 * Math.PI) / 3 + index * 0.35;
    // Indexes 0 to 8 divide down to 0, 1 and 2, so times must have three entries; the ! hides a
    // missing one from the compiler.
    const begin = times[Math.floor(index / 3)]!;
    // A spark is in flight for 0.35 seconds, appears in the first 0.08 and fades from 0.2 on. The
    // last group starts at 1.23 and is gone at 1.58, just before the clip ends.
    return [
      during(begin, begin + 0.35, go(name, { x: Math.cos(turn) * reach, y: Math.sin(turn) * reach }, "quadOut")),
      during(begin, begin + 0.08, fadeIn(name)),
      during(begin + 0.2, begin + 0.35, fadeOut(name)),
    ];
  });

const insect = picture(16, 16, circle(8, 8, 4.5, { fill: "#4a3f3a" }) + ellipse(5, 4, 4, 2.5, { fill: "#ffffffb0" }));
/**
 * Each fly begins and ends its path at the same point, (-26, 0), (0, 9) or (26, 18), so the idle
 * clip loops without a jump. Only the keys in between are scattered.
 */
const flies = pieces(3, (index) => `fly${index}`);

/**
 * Later things cover earlier ones: the shadow has to come first, and the newspaper ends up on top.
 */
const heap = picture(
  130,
  104,
  shadow(65, 90, 124, 26) +
    place("wastebasket", 38, 54, 66, { angle: -28 }) +
    place("package", 88, 62, 58, { angle: 14, saturate: 0.7 }) +
    place("bone", 64, 78, 40, { angle: 24 }) +
    place("banana", 64, 42, 48, { angle: -16 }) +
    place("newspaper", 104, 84, 34, { angle: -12 }),
);

/**
 * At 138 by 44 the ellipse looks like a circle lying flat on the ground.
 */
const ring = picture(
  300,
  110,
  ellipse(150, 55, 138, 44, { fill: "none", stroke: "#fff3a8", strokeWidth: 12, opacity: 0.9 }) +
    ellipse(150, 55, 138, 44, { fill: outwards("fff3a800", "fff3a855") }),
);
/**
 * Its part is anchored at the lower edge, so scaling its height from 0 to 1 makes the beam grow
 * upwards from the ground.
 */
const beam = picture(240, 300, path("M20 300L46 0H194L220 300Z", { fill: down("fff3a800", "fff3a8aa") }));
const arrow = picture(
  60,
  64,
  path("M30 6L54 32H40V58H20V32H6Z", {
    fill: down("#9cf07f", colours.green),
    stroke: "#ffffff",
    strokeWidth: 6,
    strokeLinejoin: "round",
    paintOrder: "stroke",
  }),
);
/**
 * The parts stand 52 apart, from -104 to 104; the 2 in their x is the middle index of five and
 * depends on this count.
 */
const arrows = pieces(5, (index) => `arrow${index}`);

/**
 * The wrench turns from 0.2 to 1.3 seconds, and its three strokes end at about 0.55, 0.92 and
 * 1.28; the sparks start roughly 0.05 before each. Every later round begins at -48, where the one
 * before ended. In the upgrade, size and opacity have windows of their own, as the ring is full at
 * 0.5 but gone at 1.1, and the beam is full at 0.4 but gone at 1.2.
 */
export default {
  /** The origin is the foot of the flames. */
  "spine/builds/onfire": {
    parts: [
      ...puffs.map((name) => part(name, smoke, { y: 60, hidden: true })),
      ...flames.map(([name, x, size]) => part(name, flame, { x, anchor: [0.5, 0.06], scaleX: size, scaleY: size })),
    ],
    animations: {
      burn: clip(1.6, ...flames.map(([name], index) => flicker(name, index)), ...rise(0, 1.6)),
      /** The flames are out, but the repair is not over. */
      smoke: clip(2.4, hide(...flames.map(([name]) => name)), ...rise(0, 2.4)),
    },
  },
  "spine/builds/extinguish": {
    parts: [
      ...jet.map((name) => part(name, foam, { x: 34, y: 26, hidden: true })),
      part("bottle", picture(124, 124, place("fire-extinguisher", 62, 62, 118, { flip: true })), { angle: 8 }),
    ],
    animations: {
      building_extinguish: clip(
        1.6,
        during(0, 0.25, pop("bottle")),
        during(0.3, 1.15, keys("bottle", { x: [0, 1, 2, 3, 4, 5, 6].map((beat) => [beat / 6, beat % 2 ? -4 : 0]) })),
        during(1.35, 1.6, fadeOut("bottle")),
        ...spray,
      ),
    },
  },
  "spine/builds/wrench": {
    parts: [
      part("wrench", picture(130, 130, place("wrench", 65, 65, 122)), { anchor: [0.74, 0.74] }),
      ...sparks.map((name) => part(name, spark, { hidden: true })),
    ],
    animations: {
      com_repair: clip(
        1.6,
        during(0, 0.2, pop("wrench")),
        during(
          0.2,
          1.3,
          keys("wrench", {
            angle: [0, 1, 2].flatMap((round) => [
              [round / 3, round ? -48 : 0],
              [(round + 0.35) / 3, 26, "sineOut"],
              [(round + 0.95) / 3, -48, "quadIn"],
            ]),
          }),
        ),
        during(1.35, 1.6, fadeOut("wrench")),
        ...fly(95, [0.5, 0.87, 1.23]),
      ),
    },
  },
  "spine/builds/trash": {
    parts: [part("heap", heap, { anchor: [0.5, 0.14] }), ...flies.map((name) => part(name, insect, { y: 74 }))],
    animations: {
      idle: clip(
        2.4,
        breathe("heap", 0.025),
        ...flies.map((name, index) =>
          keys(name, {
            x: [0, 1, 2, 3, 4].map((beat) => [
              beat / 4,
              beat % 4 ? chance(beat + index * 9, -52, 52) : (index - 1) * 26,
              "sineInOut",
            ]),
            y: [0, 1, 2, 3, 4, 5].map((beat) => [
              beat / 5,
              beat % 5 ? chance(beat + index * 5, -8, 34) : index * 9,
              "sineInOut",
            ]),
          }),
        ),
      ),
    },
  },
  /** Stands around the foot of what grows. */
  "spine/builds/upgrade": {
    parts: [
      part("ring", ring, { y: 4, hidden: true }),
      part("beam", beam, { anchor: [0.5, 0], hidden: true }),
      ...arrows.map((name, index) => part(name, arrow, { x: (index - 2) * 52, y: 20, hidden: true })),
    ],
    animations: {
      buildingupgrade: clip(
        1.4,
        during(
          0,
          0.5,
          keys("ring", {
            scale: [
              [0, 0.3],
              [1, 1.15, "quadOut"],
            ],
          }),
        ),
        during(
          0,
          1.1,
          keys("ring", {
            opacity: [
              [0, 255],
              [0.4, 255],
              [1, 0],
            ],
          }),
        ),
        during(
          0,
          0.4,
          keys("beam", {
            scaleY: [
              [0, 0],
              [1, 1, "quadOut"],
            ],
          }),
        ),
        during(
          0,
          1.2,
          keys("beam", {
            opacity: [
              [0, 255],
              [0.5, 255],
              [1, 0],
            ],
          }),
        ),
        ...arrows.flatMap((name, index) => {
          // Stepping by two through five slots gives 0, 2, 4, 1 and 3, so the arrows do not start
          // in a row from left to right: they leave at 0.1, 0.32, 0.54, 0.21 and 0.43. The latest
          // is done at 1.29, inside the clip of 1.4.
          const begin = 0.1 + ((index * 2) % 5) * 0.11;
          // The climb is timed in seconds and the opacity in shares of 1.4. An arrow is fully
          // visible from 0.1 to 0.5 after its start and vanishes as its climb ends at 0.75.
          return [
            during(begin, begin + 0.75, go(name, { y: chance(index, 150, 220) }, "sineOut")),
            keys(name, {
              opacity: [
                [0, 0],
                [begin / 1.4, 0],
                [(begin + 0.1) / 1.4, 255],
                [(begin + 0.5) / 1.4, 255],
                [(begin + 0.75) / 1.4, 0],
              ],
            }),
          ];
        }),
      ),
    },
  },
} satisfies Skeletons;
