/*
 * Draws the fruit boxes in layers and animates them, together with the plane that flies off and
 * returns. Nearly all drawn parts start hidden, and a clip switches on the ones it needs, so one
 * skeleton can serve as an open, a plain or a festive box. A new clip must therefore name its
 * visible parts itself.
 */
import { box, colours, down, icon, path, picture, stroke } from "../../draw/index.ts";
import { breathe, clip, come, during, fadeIn, fadeOut, go, keys, part, type Skeletons } from "../../rig/index.ts";

const edge = { stroke: "#9a5a2c", strokeWidth: 5, strokeLinejoin: "round" };
/**
 * A piece of drawing, not yet a picture: two flaps mirrored about x = 100, the middle of the 200
 * wide box.
 */
const flaps = path("M26 34L4 6H60L70 34ZM174 34L196 6H140L130 34Z", { fill: "#f3c683", ...edge });
/**
 * The box begins at y 30 and is drawn after the flaps, so it covers their lower edge at 34.
 */
const back = picture(200, 90, flaps + box(20, 30, 160, 56, 12, { fill: "#a8692f", ...edge }));
/**
 * The three fronts share this shape and size, so they can replace one another at the same
 * position. The margin of 4 leaves room for the outer half of the 5 wide outline.
 */
const side = (top: string, bottom: string) => box(4, 4, 168, 100, 16, { fill: down(top, bottom), ...edge });
const front = picture(176, 108, side("#f3c683", "#dfa257") + box(16, 16, 76, 76, 20, { fill: "#fff7e3" }));
const plain = picture(176, 108, side("#f3c683", "#dfa257") + box(72, 6, 32, 96, 0, { fill: colours.green }));
const festive = picture(176, 108, side("#ff8f7a", colours.red) + stroke("M20 88H156", colours.yellow, 8));
/**
 * The green band is centred on 96 here and on 88 in the plain front, the middle of either picture,
 * so the two line up when the lid is on.
 */
const lid = picture(
  192,
  48,
  box(4, 4, 184, 40, 14, { fill: "#f8d59c", ...edge }) + box(80, 6, 32, 36, 0, { fill: colours.green }),
);

/**
 * The counterpart of hidden: a single key at time 0 makes the part active from the clip's first
 * moment.
 */
const shown = (...names: string[]) => names.map((name) => keys(name, { active: [[0, true]] }));
const hidden = { hidden: true };
/**
 * The plane leaves towards this point, up and to the right, and comes back from the same height on
 * the left, where x is -620.
 */
const sky = { x: 620, y: 460 };

/**
 * In "box_close" the plain box is squeezed from 0.2 s, while the lid is still settling until 0.3
 * s, so the squeeze reads as the lid's weight.
 */
export default {
  /** Each box is drawn twice: "_b" shows what lies behind its fruit, "_f" what lies before it. */
  "spine/dice/fruitBox": {
    parts: [
      part("back", back, { y: 44, ...hidden }),
      part("images/rewards", null, { y: 62 }),
      part("front", front, { y: -22, ...hidden }),
      part("plain", plain, { y: -22, ...hidden }),
      part("festive", festive, { y: -22, ...hidden }),
      part("lid", lid, { y: 40, ...hidden }),
      part("images/comIcon_fruit", null, { x: -34, y: -22 }),
    ],
    animations: {
      box_stop1_b: clip(0.1, ...shown("back")),
      box_stop1_f: clip(0.1, ...shown("front")),
      box_stop2: clip(0.1, ...shown("plain", "lid")),
      reward_stop_b: clip(0.1, ...shown("back")),
      reward_stop_f: clip(0.1, ...shown("festive")),
      fruit_down_b: clip(0.18, ...shown("back"), breathe("back", -0.06)),
      fruit_down_f: clip(0.18, ...shown("front"), breathe("front", -0.06)),
      box_close: clip(
        0.5,
        ...shown("plain", "lid"),
        during(0, 0.3, come("lid", { y: 90, angle: 20 })),
        during(0.2, 0.5, breathe("plain", -0.08)),
      ),
    },
  },
  /** Hidden until it stands or flies: the board may open while it is away. */
  "spine/dice/plane": {
    parts: [part("plane", icon("small-airplane", 170), hidden)],
    animations: {
      animation1: clip(2.4, ...shown("plane"), go("plane", sky, "quadIn"), during(1.9, 2.4, fadeOut("plane"))),
      animation2: clip(
        2.4,
        ...shown("plane"),
        come("plane", { ...sky, x: -sky.x }, "quadOut"),
        during(0, 0.5, fadeIn("plane")),
      ),
      animation3: clip(0.4, ...shown("plane"), breathe("plane", -0.04)),
    },
  },
} satisfies Skeletons;
