/*
 * Animates the slingshot's bird and what follows a shot: a flash with stars for a hit, a puff with
 * feathers for a miss. The effects share one skeleton and start hidden, and each clip reveals only
 * its own set.
 */
import { icon, path, picture, rimmed, starPath } from "../../draw/index.ts";
import { body, wing } from "../../games/bird.ts";
import {
  breathe,
  clip,
  during,
  fadeOut,
  keys,
  part,
  pieces,
  pop,
  type Skeletons,
  swing,
  toss,
} from "../../rig/index.ts";

const flash = picture(170, 170, path(starPath(85, 85, 78, 9, 0.55), rimmed("#fff3a8", 7, "#ffffff")));
const bits = (name: string, count: number) =>
  pieces(count, (index) => ({ name: `${name}${index}`, x: 220 * (index / (count - 1) - 0.5) }));
/**
 * Both sets spread from -110 to 110. Four feathers land at -110, about -37, 37 and 110, and their
 * heights cycle through 1, 1.4 and 1.8 times the given one.
 */
const [stars, plumes] = [bits("star", 7), bits("feather", 4)];
const scatter = (list: typeof stars, height: number) =>
  list.flatMap(({ name, x }, index) => [
    toss(name, x, height * (1 + (index % 3) * 0.4), 60, 0.5),
    during(0.35, 0.6, fadeOut(name)),
  ]);

/**
 * Opposite signs make the wings beat as mirror images.
 */
const flap = (degrees: number, times: number) => [
  swing("leftWing", degrees, times),
  swing("rightWing", -degrees, times),
];

/**
 * The wings and body hang on a "bird" part without a picture, so breathing, swaying and the
 * stretch of a shot move them as one. The wings' anchors lie at their inner ends, where they turn.
 */
export default {
  "spine/slingshot/bird": {
    parts: [
      part(
        "bird",
        null,
        {},
        part("leftWing", wing, { x: -38, y: -8, anchor: [0.9, 0.5] }),
        part("rightWing", wing, { x: 38, y: -8, anchor: [0.1, 0.5] }),
        part("body", body),
      ),
    ],
    animations: {
      idle: clip(1.6, breathe("bird"), ...flap(10, 1)),
      ready: clip(0.3, swing("bird", 4), ...flap(24, 2)),
      shoot: clip(
        0.8,
        keys("bird", {
          scaleY: [
            [0, 1.25],
            [1, 1],
          ],
        }),
        ...flap(40, 5),
      ),
    },
  },
  "spine/slingshot/boom": {
    parts: [
      part("flash", flash, { hidden: true }),
      part("puff", icon("cloud", 90), { hidden: true }),
      ...stars.map(({ name }) => part(name, icon("star", 36), { hidden: true })),
      ...plumes.map(({ name }) => part(name, icon("feather", 36, { hue: 48, saturate: 3 }), { hidden: true })),
    ],
    animations: {
      hit: clip(0.6, during(0, 0.15, pop("flash")), during(0.15, 0.4, fadeOut("flash")), ...scatter(stars, 70)),
      miss: clip(0.6, during(0, 0.2, pop("puff")), during(0.25, 0.6, fadeOut("puff")), ...scatter(plumes, 30)),
    },
  },
} satisfies Skeletons;
