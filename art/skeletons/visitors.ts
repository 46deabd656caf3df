/*
 * Draws the effects around a special visitor and around one who walks faster, and sets them in
 * motion. Small pictures are built first, then lists of part names. The same lists create the
 * hidden parts and drive the clips, so a part and its movement cannot get different names. Effects
 * made of several pieces go through one helper that staggers them over the clip, while the halo
 * simply turns.
 */
import { circle, outwards, path, picture, starPath, stroke } from "../draw/index.ts";
import {
  type ClipRecipe,
  chance,
  clip,
  during,
  fadeIn,
  fadeOut,
  go,
  keys,
  part,
  pieces,
  pop,
  type Skeletons,
  show,
  spin,
} from "../rig/index.ts";

/** Both surround a visitor: "animation1" plays behind it, "animation2" in front. The origin lies between the feet. */

const rays = Array.from({ length: 8 }, (_, index) => {
  // Rays are 18 degrees wide and 45 apart, so gaps of 27 degrees stay between them; ray 1 runs
  // from 36 to 54 degrees.
  const [from, to] = [index * 45 - 9, index * 45 + 9].map((angle) => (angle * Math.PI) / 180);
  // A radius of 58 around the centre 60 leaves 2 units to the edge of the 120 wide picture. The
  // default angle is there for the type checker, as both angles exist.
  const at = (angle = 0) => `${60 + 58 * Math.cos(angle)} ${60 + 58 * Math.sin(angle)}`;
  return path(`M60 60L${at(from)}L${at(to)}Z`, { fill: "#fff3a0", opacity: 0.55 });
});
/**
 * The glow ends at radius 52 in a fully transparent colour, so it has no visible rim and the rays
 * reach 6 units beyond it.
 */
const halo = picture(
  120,
  120,
  circle(60, 60, 52, { fill: outwards("#fff6c4e6", "#ffe68a99", "#ffe68a00") }) + rays.join(""),
);
const star = picture(18, 18, path(starPath(9, 9, 8.5, 4, 0.3), { fill: "#fffbe0" }));
const stars = pieces(5, (index) => `star${index}`);

/**
 * Drawn lying down; the parts that use it turn it upright with an angle of 90.
 */
const gust = picture(44, 10, stroke("M5 5H39", "#ffffff", 5, { opacity: 0.9 }));
const dust = picture(24, 24, circle(12, 12, 11, { fill: "#fff4d6", opacity: 0.85 }));
const puffs = pieces(4, (index) => `puff${index}`);
const gusts = pieces(4, (index) => `gust${index}`);

/** One thing after the other, so that the clip is never empty. */
const inTurn = (
  names: string[],
  length: number,
  life: number,
  move: (name: string, index: number) => ReturnType<typeof go>[],
): ClipRecipe =>
  clip(
    length,
    show(...names),
    ...names.flatMap((name, index) => {
      // Spreads the starts so that the last piece ends exactly with the clip. Five stars of 0.8 s
      // in 2 s start 0.3 s apart, at 0 to 1.2 s. The maximum avoids dividing by zero for a single
      // name, and a life longer than the clip would give negative starts.
      const from = (index * (length - life)) / Math.max(names.length - 1, 1);
      return [during(from, from + life, ...move(name, index))];
    }),
  );

/**
 * A star's scale is 0 at both ends of its life, so its angle can jump from 90 back to 0 unseen.
 */
export default {
  /** Around a special visitor. */
  "spine/role/special": {
    parts: [
      part("halo", halo, { y: 34, hidden: true }),
      ...stars.map((name, index) => part(name, star, { x: chance(index, -30, 30), y: 12 + index * 13, hidden: true })),
    ],
    animations: {
      animation1: clip(6, show("halo"), spin("halo", -1)),
      animation2: inTurn(stars, 2, 0.8, (name) => [
        keys(name, {
          scale: [
            [0, 0],
            [0.5, 1, "backOut"],
            [1, 0, "sineIn"],
          ],
          angle: [
            [0, 0],
            [1, 90],
          ],
        }),
      ]),
    },
  },
  /** Around a visitor who has just rested and walks faster. */
  "spine/role/speedUp": {
    parts: [
      ...puffs.map((name, index) => part(name, dust, { x: chance(index, -14, 14), y: 4, hidden: true })),
      ...gusts.map((name, index) =>
        part(name, gust, { x: chance(index + 9, -16, 16), y: 14 + index * 13, angle: 90, hidden: true }),
      ),
    ],
    animations: {
      animation1: inTurn(puffs, 0.8, 0.5, (name, index) => [
        pop(name),
        go(name, { x: chance(index, -20, 20), y: 16 }, "sineOut"),
        fadeOut(name),
      ]),
      animation2: inTurn(gusts, 0.8, 0.4, (name) => [go(name, { y: 26 }, "linear"), fadeIn(name)]),
    },
  },
} satisfies Skeletons;
