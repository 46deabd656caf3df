/*
 * Draws a cargo boat, a strip of waves and puffs of smoke, and animates them as one skeleton.
 * Smoke and hull are children of the boat part, so they follow its rocking, while the wave slides
 * on its own. Both clips share that rocking, and the sailing one adds the smoke.
 */
import { ellipse, group, picture, place, stroke } from "../../draw/index.ts";
import { bob, clip, during, fadeOut, go, keys, part, pieces, pop, type Skeletons, swing } from "../../rig/index.ts";

const wave = picture(
  190,
  26,
  stroke("M8 14q14-11 28 0t28 0 28 0 28 0 28 0 28 0", "#ffffff", 6, { opacity: 0.85 }) +
    stroke("M30 22q12-8 24 0t24 0 24 0 24 0", "#ffffff", 4, { opacity: 0.5 }),
);
const smoke = picture(40, 40, ellipse(20, 20, 18, 17, { fill: "#ffffff", opacity: 0.9 }));
const puffs = pieces(3, (index) => `puff${index}`);

/**
 * The wave ends at -8, where it began, so a repeated clip shows no jump.
 */
const rocking = [
  bob("boat", 5),
  swing("boat", 2.5),
  keys("wave", {
    x: [
      [0, -8],
      [0.5, 8, "sineInOut"],
      [1, -8, "sineInOut"],
    ],
  }),
];

/**
 * When sailing, the puffs start at 0, 0.5 and 1 s and live 1.3 s, so the last is gone at 2.3 s of
 * 2.4; a fourth would run past the end.
 */
export default {
  /** The cargo boat; the origin is its water line. */
  "spine/freighter/boat": {
    parts: [
      part(
        "boat",
        null,
        {},
        ...puffs.map((name) => part(name, smoke, { x: 22, y: 122, hidden: true })),
        part("hull", picture(170, 170, group({}, place("ship", 85, 85, 164))), { anchor: [0.5, 0.08] }),
      ),
      part("wave", wave, { y: -2 }),
    ],
    animations: {
      idle: clip(2.6, ...rocking),
      sail: clip(
        2.4,
        ...rocking,
        ...puffs.flatMap((name, index) => [
          during(index * 0.5, index * 0.5 + 1.3, go(name, { x: 46, y: 54 }, "sineOut"), pop(name)),
          during(index * 0.5 + 0.1, index * 0.5 + 1.3, fadeOut(name)),
        ]),
      ),
    },
  },
} satisfies Skeletons;
