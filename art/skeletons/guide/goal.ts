/*
 * Makes a frame glow while five stars twinkle around it one after the other. The glow begins and
 * ends at opacity 60, and the stars begin and end at scale 0, so the clip repeats without a jump.
 */
import { box, path, picture, starPath } from "../../draw/index.ts";
import { clip, during, keys, part, type Skeletons } from "../../rig/index.ts";

const glow = picture(410, 108, box(6, 6, 398, 96, 37, { fill: "none", stroke: "#ffe45c", strokeWidth: 8 }));
const star = picture(
  44,
  44,
  path(starPath(22, 22, 21, 4, 0.34), { fill: "#fffbe0", stroke: "#ffc53d", strokeWidth: 2 }),
);
/**
 * The order here is the order of twinkling. The fifth star runs from 0.88 to 1.58, just inside the
 * 1.6 s; a sixth would end at 1.8.
 */
const places = [
  [-212, 44],
  [-60, -44],
  [60, 46],
  [160, -42],
  [-130, 48],
] as const;

export default {
  /** Twinkles around the goal card while its reward waits. */
  "spine/guide/goalDone": {
    parts: [part("glow", glow, { x: 30 }), ...places.map(([x, y], index) => part(`star${index}`, star, { x, y }))],
    animations: {
      animation: clip(
        1.6,
        keys("glow", {
          opacity: [
            [0, 60],
            [0.5, 255, "sineInOut"],
            [1, 60, "sineInOut"],
          ],
        }),
        ...places.map((_, index) =>
          during(
            index * 0.22,
            index * 0.22 + 0.7,
            keys(`star${index}`, {
              scale: [
                [0, 0],
                [0.5, 1, "backOut"],
                [1, 0],
              ],
            }),
          ),
        ),
      ),
    },
  },
} satisfies Skeletons;
