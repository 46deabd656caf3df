/*
 * Draws a fortune card and turns it over: the back flies in, narrows to nothing, and the face
 * opens in its place with hat, hands and emblem. Both sides are built on the same rim, so they
 * match in size during the turn. The fortunes are pictures of equal size that the skins exchange
 * on one part, which lets a single pair of clips serve them all.
 */
import { starburst } from "../../board/shower.ts";
import {
  box,
  circle,
  colours,
  down,
  ellipse,
  heap,
  icon,
  outwards,
  path,
  picture,
  place,
  rimmed,
  standing,
  starPath,
  stroke,
} from "../../draw/index.ts";
import { figure, rascal, surfer } from "../../people/index.ts";
import { bob, clip, come, during, keys, part, pulse, type Skeletons, swing } from "../../rig/index.ts";

const gold = "#ffc53d";
const night = down("#2a1c6e", "#5a36a8", "#a45cc9");

const star = (x: number, y: number, radius: number, fill = "#ffe9a0") =>
  path(starPath(x, y, radius, 4, 0.34), rimmed(fill, 2));
/**
 * Takes position and radius, so stars drawn this way keep the default fill.
 */
const stars = (...spots: [x: number, y: number, radius: number][]) => spots.map((spot) => star(...spot)).join("");
/**
 * A crescent open to the right: two half arcs between the same tips, the inner one 0.8 times as
 * wide. For 76, 92, 24 the tips lie at x 83.2, y 68 and 116; the outer edge reaches x 59.2 and the
 * inner one 64, so it is 4.8 thick at its widest. Note that x is not the middle of the shape.
 */
const moon = (x: number, y: number, size: number) =>
  path(
    `M${x + size * 0.3} ${y - size}A${size} ${size} 0 1 0 ${x + size * 0.3} ${y + size}A${size * 0.8} ${size} 0 0 1 ${x + size * 0.3} ${y - size}Z`,
    rimmed(down("#fff6c4", "#ffd75e"), 5),
  );

/** The gold rim of both sides, with a pearl in each corner. */
const rim = (...inside: string[]) =>
  picture(
    400,
    560,
    [
      standing(0, 0, 400, 560, { colour: gold, radius: 44, border: 8, lift: 12 }),
      box(26, 26, 348, 496, 26, { fill: "#b8700f" }),
      box(30, 30, 340, 488, 23, { fill: night }),
      ...inside,
      ...[
        [34, 34],
        [366, 34],
        [34, 514],
        [366, 514],
      ].map(([x = 0, y = 0]) =>
        circle(x, y, 13, { fill: down("#ffffff", "#ffe27a"), stroke: "#b8700f", strokeWidth: 4 }),
      ),
    ].join(""),
  );

/**
 * The rim draws its frame first, then these drawings in the given order, and the corner pearls
 * last, so the glow must stand before the ball.
 */
const back = rim(
  stars([80, 90, 13], [320, 110, 10], [90, 440, 10], [316, 452, 14], [200, 70, 8]),
  circle(200, 274, 128, { fill: outwards("ffe9a0cc", "c98aff66", "c98aff00") }),
  place("crystal-ball", 200, 274, 220),
);

/**
 * The plate at the bottom is centred on y 456, which is 176 below the card's middle at 280; that
 * is where "ziti01" hangs. The glow at y 232 likewise lies behind the emblem, whose offset of 46
 * puts it at 234. Move plate or glow and the parts must follow.
 */
const face = rim(
  moon(76, 92, 24),
  stars([322, 82, 13], [284, 62, 7], [70, 330, 9], [336, 346, 11], [58, 180, 7], [346, 200, 8]),
  circle(200, 232, 150, { fill: outwards("fff3b0e6", "ffb3f066", "c98aff00") }),
  ellipse(200, 358, 130, 20, { fill: "#2a1c6e", opacity: 0.5 }),
  standing(52, 410, 296, 92, { colour: colours.purple, radius: 34, border: 5, lift: 7 }),
);

/** A pointed hat with a bent tip. */
const hat = picture(
  330,
  220,
  [
    path(
      "M96 158C112 92 128 44 190 18C222 6 252 18 262 40C236 36 222 48 218 70C222 104 234 132 244 158Z",
      rimmed(down("#9a5cf0", "#5f2fb0"), 8, "#432080"),
    ),
    path("M96 158Q170 184 244 158L238 132Q170 154 102 132Z", { fill: down("#ffe27a", "#f0a01e") }),
    box(150, 136, 42, 34, 7, { fill: "none", stroke: "#fff3c4", strokeWidth: 7 }),
    path(
      "M14 184C20 152 96 148 168 148S316 152 318 184C300 214 240 204 168 204S34 214 14 184Z",
      rimmed(down("#8748e0", "#5a2ca8"), 8, "#432080"),
    ),
    star(206, 74, 13),
    star(150, 108, 9),
    stroke("M132 128Q144 78 176 50", "#ffffff", 6, { opacity: 0.3 }),
  ].join(""),
);

/** A gloved hand that holds the card's edge from behind: the fingers lie over it. */
const hand = picture(
  92,
  120,
  [
    path("M4 22Q2 100 30 112L46 96V20Z", rimmed(down("#8748e0", "#5a2ca8"), 6, "#432080")),
    ...[0, 1, 2, 3].map((finger) =>
      box(18, 10 + finger * 25, 62 - Math.abs(finger - 1) * 5, 23, 11, {
        fill: down("#b184ff", "#8b52e6"),
        stroke: "#432080",
        strokeWidth: 4,
      }),
    ),
  ].join(""),
);

/**
 * Makes a part for a figure's hand, whereas place adds a drawing straight to the picture.
 */
const held = (name: string, size: number, x: number, y: number) => part(name, icon(name, size), { x, y });

/** What each fortune brings, in a square of 260. */
const fortunes = [
  figure(rascal, 116, 252, 2.05, { mood: "sly", left: "hip", right: "offer" }) +
    place("wastebasket", 208, 190, 96, { angle: 14 }),
  place("money-bag", 130, 110, 170) + heap("coin", [54, 180, 70], [206, 182, 70], [100, 206, 66], [164, 208, 66]),
  place("game-die", 96, 150, 150, { angle: -12 }) + place("game-die", 182, 92, 110, { angle: 16 }),
  figure(surfer, 104, 252, 2.05, {
    mood: "shouting",
    left: "up",
    right: "offer",
    holdsRight: held("loudspeaker", 104, 30, 20),
  }),
  figure(rascal, 104, 252, 2.05, { mood: "sly", right: "offer", holdsRight: held("money-bag", 100, 26, 10) }),
  place("wrapped-gift", 130, 140, 176) +
    place("red-heart", 214, 66, 58, { angle: 14 }) +
    place("red-heart", 44, 84, 42, { angle: -12 }),
  place("trophy", 130, 130, 190),
  place("wood", 92, 150, 130) + place("wood", 170, 154, 130) + place("carpentry-saw", 132, 84, 130),
  place("admission-tickets", 130, 130, 200),
].map((drawing) => picture(260, 260, drawing));

/** The game shows it only on the witch's cell. */
export const apart = true;

/**
 * The skins take their numbers from the order of the fortunes, card01 to card09, so inserting one
 * in the middle renumbers those after it. In the 2 s opening the back's width reaches 0 at key
 * 0.3, or 0.6 s, exactly when the face begins to widen and the starburst goes off; these three
 * times belong together. Within "face" the hat is listed before the card and the hands after it,
 * so the hat stands behind and the fingers lie over the edge.
 */
export default {
  /** The title hangs on the part "ziti01". */
  "spine/dice/witchCard": {
    parts: [
      ...starburst.parts,
      part("back", back, { hidden: true }),
      part(
        "face",
        null,
        {},
        part("hat", hat, { x: 6, y: 348, angle: -5 }),
        part("card", face),
        part("handL", hand, { x: -196, y: -70 }),
        part("handR", hand, { x: 196, y: -70, scaleX: -1 }),
        part("emblem", fortunes[0]!, { y: 46 }),
        part("ziti01", null, { y: -176 }),
      ),
    ],
    skins: Object.fromEntries(fortunes.map((shown, index) => [`card0${index + 1}`, { emblem: shown }])),
    animations: {
      mycard_open: clip(
        2,
        during(0, 0.35, come("back", { y: -500, angle: 25 })),
        keys("back", {
          scaleX: [
            [0, 1],
            [0.22, 1],
            [0.3, 0, "quadIn"],
          ],
        }),
        keys("face", {
          scaleX: [
            [0, 0],
            [0.3, 0],
            [0.42, 1, "backOut"],
          ],
        }),
        during(0.8, 2, pulse("emblem", 0.08, 2), swing("hat", 4, 2)),
        ...starburst.burst(0.6),
      ),
      mycard_loop: clip(2, bob("face", 10), swing("hat", 3)),
    },
  },
} satisfies Skeletons;
