import {
  at,
  circle,
  colours,
  giftBody,
  giftLid,
  outwards,
  path,
  picture,
  place,
  shadow,
  starPath,
} from "../../draw/index.ts";
import {
  breathe,
  chance,
  clip,
  during,
  fadeIn,
  fadeOut,
  hop,
  keys,
  type Move,
  part,
  pieces,
  pop,
  type SkeletonRecipe,
  type Skeletons,
  swing,
  toss,
} from "../../rig/index.ts";

const glint = picture(40, 40, path(starPath(20, 20, 19, 4, 0.22), { fill: "#ffffff" }));
const glow = picture(260, 260, circle(130, 130, 128, { fill: outwards("#fff6c4ff", "#ffe68a99", "#ffe68a00") }));

/** A gift box with a lid; light and sparks come out when it opens. */
function giftBox(colour: string): SkeletonRecipe {
  const chest = picture(128, 92, at(64, 91, 1.2, giftBody(colour)));
  const lid = picture(148, 84, at(74, 83, 1.2, giftLid(colour)));
  const sparks = pieces(8, (index) => `spark${index}`);
  const open: Move[] = [
    during(
      0,
      0.45,
      keys("box", {
        scaleY: [
          [0, 1],
          [0.5, 0.8, "quadOut"],
          [1, 1, "backOut"],
        ],
      }),
    ),
    during(0.25, 0.9, toss("lid", 96, 150, -40, -0.7)),
    during(0.7, 0.95, fadeOut("lid")),
    during(0.25, 0.6, pop("light"), fadeIn("light")),
    during(0.8, 1.2, fadeOut("light")),
    ...sparks.flatMap((name, index) => [
      during(0.25, 1.2, toss(name, (index - 3.5) * 36, chance(index, 110, 190), 20, 0.5), fadeIn(name)),
    ]),
    ...sparks.map((name) =>
      keys(name, {
        scale: [
          [0.2, 0],
          [0.35, 1.1],
          [0.75, 1],
          [1, 0],
        ],
      }),
    ),
  ];
  return {
    parts: [
      part("shadow", picture(150, 40, shadow(75, 20, 146, 38, colours.night)), { y: 4 }),
      part("light", glow, { y: 84, hidden: true }),
      part("box", chest, { anchor: [0.5, 0] }, part("lid", lid, { y: 68, anchor: [0.5, 0] })),
      ...sparks.map((name) => part(name, glint, { y: 90, hidden: true })),
    ],
    animations: {
      closed: clip(2, breathe("box", 0.03)),
      ready: clip(1.2, during(0, 0.7, hop("box", 22), swing("lid", 5, 2))),
      open: clip(1.2, ...open),
      opened: clip(2, breathe("box", 0.02), keys("lid", { opacity: [[0, 0]] })),
    },
  };
}

const ring = picture(120, 120, circle(60, 60, 52, { fill: "none", stroke: "#ffffff", strokeWidth: 9 }));
const finger = picture(110, 110, place("backhand-index-pointing-up-light", 55, 55, 104));

export default {
  "spine/common/gift": giftBox(colours.red),
  "spine/common/gift_blue": giftBox(colours.blue),
  "spine/common/gift_gold": giftBox("#ff9d2e"),
  /** Its tip stands at the origin. */
  "spine/common/finger": {
    parts: [
      part("ring", ring, { scaleX: 0.6, scaleY: 0.6 }),
      part("hand", finger, { x: 6, y: 2, anchor: [0.42, 0.95], angle: 24 }),
    ],
    animations: {
      tap: clip(
        0.9,
        keys("hand", {
          scale: [
            [0, 1],
            [0.3, 0.84, "quadOut"],
            [0.6, 1, "backOut"],
          ],
          y: [
            [0, -14],
            [0.3, 0, "quadIn"],
            [0.7, -14, "sineOut"],
          ],
        }),
        keys("ring", {
          scale: [
            [0.25, 0.3],
            [0.8, 1.7, "quadOut"],
          ],
          opacity: [
            [0, 0],
            [0.25, 0],
            [0.3, 230],
            [0.8, 0],
          ],
        }),
      ),
      swipe: clip(
        1.4,
        keys("hand", {
          x: [
            [0, 0],
            [0.2, 0],
            [0.7, 160, "sineInOut"],
          ],
          opacity: [
            [0, 0],
            [0.15, 255],
            [0.75, 255],
            [0.9, 0],
          ],
        }),
        keys("ring", { opacity: [[0, 0]] }),
      ),
    },
  },
} satisfies Skeletons;
