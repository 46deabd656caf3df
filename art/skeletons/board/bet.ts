/*
 * Builds two effects for the stake: the button with its press and a ring that spreads from it, and
 * a burst of stars over a glow for the highest stake. Ring, glow and stars are hidden at rest and
 * seen only in the clips that move them.
 */
import {
  circle,
  colours,
  outwards,
  path,
  picture,
  place,
  standingDisc,
  starPath,
  stroke,
  turned,
} from "../../draw/index.ts";
import { breathe, clip, during, fadeIn, fadeOut, keys, part, pieces, type Skeletons, toss } from "../../rig/index.ts";

/** The button beside the dice that raises the stake; its number is a label of the game. */
const disc = picture(
  128,
  136,
  standingDisc(64, 64, 62, colours.purple, 7, 8) + turned(64, 46, -12, 1, place("game-die", 64, 44, 52)),
);
/**
 * The arc stops 0.1 short of its start and is then closed, because an arc between two equal points
 * draws nothing.
 */
const ring = picture(150, 150, stroke("M75 8A67 67 0 1 1 74.9 8Z", "#fff6c4", 9));
const star = picture(44, 44, path(starPath(22, 23, 19), { fill: colours.yellow, stroke: "#ffffff", strokeWidth: 4 }));
const glow = picture(240, 240, circle(120, 120, 118, { fill: outwards("fff6c4ff", "ffe68a99", "ffe68a00") }));

/**
 * 0.785 is about an eighth of a turn, and only the sideways share of each direction is kept: 120,
 * 85, 0, -85, -120 and back.
 */
const stars = pieces(8, (index) => ({ name: `star${index}`, x: Math.cos(index * 0.785) * 120 }));

/**
 * The negative amount in "fb01" squeezes the button to 0.9 of its height and 1.05 of its width,
 * halfway through. "fb03" moves nothing, so the button rests.
 */
export default {
  "spine/dice/bet": {
    parts: [part("ring", ring, { hidden: true }), part("disc", disc, { y: -4 })],
    animations: {
      fb01: clip(0.3, breathe("disc", -0.1)),
      fb02: clip(
        0.4,
        fadeOut("ring"),
        keys("ring", {
          scale: [
            [0, 0.8],
            [1, 1.45, "quadOut"],
          ],
        }),
      ),
      fb03: clip(0.1),
    },
  },
  "spine/dice/maxBet": {
    parts: [part("glow", glow, { hidden: true }), ...stars.map(({ name }) => part(name, star, { hidden: true }))],
    animations: {
      animation: clip(
        1,
        during(0, 0.2, fadeIn("glow")),
        during(0.2, 0.7, fadeOut("glow")),
        ...stars.flatMap(({ name, x }, index) => [
          toss(name, x, 90 + (index % 3) * 30, 20, 0.4),
          during(0.6, 1, fadeOut(name)),
        ]),
      ),
    },
  },
} satisfies Skeletons;
