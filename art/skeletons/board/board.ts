/*
 * Animates the effects around a roll of the dice: the dice on the button, the burst when it is
 * pressed, an item dropping onto a cell and the words for doubled gold. The pictures are built
 * once and shared by the skeletons, whose tracks refer to parts by name, so a renamed part must be
 * renamed in its tracks too. Times given to clip and during are seconds, while the times in keys
 * are fractions of the clip or of the during around them.
 */
import { circle, colours, outwards, path, picture, place, shadow, starPath, stroke } from "../../draw/index.ts";
import {
  bob,
  clip,
  during,
  fadeIn,
  fadeOut,
  hop,
  keys,
  part,
  pieces,
  pop,
  pulse,
  type Skeletons,
  swing,
  toss,
} from "../../rig/index.ts";

const die = picture(96, 96, place("game-die", 48, 48, 94));
const ring = picture(240, 240, circle(120, 120, 106, { fill: "none", stroke: "#fff6c4", strokeWidth: 12 }));
const star = picture(44, 44, path(starPath(22, 23, 19), { fill: colours.yellow, stroke: "#ffffff", strokeWidth: 4 }));
const glow = picture(260, 260, circle(130, 130, 128, { fill: outwards("#fff6c4ff", "#ffe68a99", "#ffe68a00") }));
/**
 * A flat ring, 106 wide and 40 high, in two half-ellipse arcs, because a single SVG arc that ends
 * where it starts draws nothing.
 */
const landing = picture(130, 60, stroke("M12 30A53 20 0 1 0 118 30A53 20 0 1 0 12 30", "#ffffff", 6));

/**
 * The x is the sideways reach handed to toss. Steps of 36 degrees give 150, 121, 46, -46, -121,
 * -150 and back again, so the stars spread equally to both sides.
 */
const sparks = pieces(10, (index) => ({ name: `star${index}`, x: Math.cos((index * Math.PI) / 5) * 150 }));
/**
 * Pass the length of the surrounding clip as seconds, since the stars fade over its last 40
 * percent. With 0.5 and 110 they fade from 0.3 to 0.5 s, and their heights cycle through 77, 99
 * and 121 so that they do not rise as one row.
 */
const burst = (seconds: number, height: number) => [
  keys("ring", {
    scale: [
      [0, 0.7],
      [1, 1.35, "quadOut"],
    ],
  }),
  fadeOut("ring"),
  ...sparks.flatMap(({ name, x }, index) => [
    toss(name, x, height * (0.7 + (index % 3) * 0.2), 60, 0.5),
    during(seconds * 0.6, seconds, fadeOut(name)),
  ]),
];

/**
 * In "drop" the item's y reaches 0 at key 0.42, which is 0.378 s of the 0.9 s clip. The ring's
 * window opens at 0.38 s and the shadow reaches full size at the same key, so a change to the fall
 * must move all three. The y of a part counts upwards, unlike the y inside a picture: 620 is above
 * the cell.
 */
export default {
  /** The dice on the roll button. */
  "spine/dice/rollFace": {
    parts: [
      part("small", die, { x: 34, y: -12, scaleX: 0.74, scaleY: 0.74, angle: -14 }),
      part("large", die, { x: -18, y: 8, scaleX: 1.06, scaleY: 1.06, angle: 8 }),
    ],
    animations: {
      dice_tx: clip(
        0.8,
        during(0, 0.4, hop("large", 22)),
        during(0.3, 0.8, hop("small", 26)),
        swing("large", 12),
        swing("small", -16),
      ),
      dice_tx2: clip(0.5, hop("large", 8), hop("small", 5)),
    },
  },
  /** What bursts out of the button when it is pressed. */
  "spine/dice/rollClick": {
    parts: [part("ring", ring, { hidden: true }), ...sparks.map(({ name }) => part(name, star, { hidden: true }))],
    animations: { dice_click: clip(0.5, ...burst(0.5, 110)), dice_auto: clip(0.9, ...burst(0.9, 210)) },
  },
  /** Something falls onto a cell: it hangs on the part "images/item". */
  "spine/dice/drop": {
    parts: [
      part("ring", landing, { hidden: true }),
      part("shadow", picture(90, 28, shadow(45, 14, 86, 26)), { hidden: true }),
      part("images/item", null),
    ],
    animations: {
      drop: clip(
        0.9,
        keys("images/item", {
          y: [
            [0, 620],
            [0.42, 0, "quadIn"],
            [0.6, 60, "quadOut"],
            [0.76, 0, "quadIn"],
            [0.86, 12, "quadOut"],
            [0.94, 0, "quadIn"],
          ],
          scaleY: [
            [0, 1.15],
            [0.4, 1.15],
            [0.46, 0.72, "quadOut"],
            [0.58, 1.05, "quadOut"],
            [0.78, 0.9],
            [1, 1, "backOut"],
          ],
        }),
        keys("shadow", {
          scale: [
            [0, 0.2],
            [0.42, 1, "quadIn"],
            [1, 1],
          ],
        }),
        during(
          0.38,
          0.7,
          keys("ring", {
            scale: [
              [0, 0.3],
              [1, 1.3, "quadOut"],
            ],
          }),
          fadeOut("ring"),
        ),
      ),
    },
  },
  /** A card has doubled the gold; the words hang on the part "images/ziti". */
  "spine/dice/double": {
    parts: [
      part("glow", glow, { y: 60 }),
      ...sparks.map(({ name }) => part(name, star, { y: 40 })),
      part("images/ziti", null, { y: 70 }),
    ],
    animations: {
      animation: clip(
        1.4,
        during(0, 0.3, pop("images/ziti"), fadeIn("glow")),
        during(0.3, 1.1, pulse("images/ziti", 0.08, 2), bob("images/ziti", 20)),
        during(1.1, 1.4, fadeOut("images/ziti"), fadeOut("glow")),
        ...sparks.flatMap(({ name, x }, index) => [
          during(0.1, 1, toss(name, x, 150 + (index % 3) * 40, 40, 0.6)),
          during(0.7, 1, fadeOut(name)),
        ]),
      ),
    },
  },
} satisfies Skeletons;
