/*
 * Draws the pictures for rewards and bursts: gift boxes, confetti, sparks, clouds, ribbons and
 * small marks. Families that differ in colour or outline come from one function and a list, which
 * numbered turns into a run of entries, so the order of a list settles which picture gets which
 * number. Larger things are assembled from shared parts, as with the two gifts, which use the same
 * lid and body. Within a picture, later shapes cover earlier ones.
 */
import {
  arc,
  beams,
  box,
  circle,
  colours,
  down,
  edgeOf,
  ellipse,
  group,
  headlineStar,
  icon,
  moved,
  numbered,
  outwards,
  type Picture,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  shade,
  starPath,
  stroke,
  turned,
} from "../../draw/index.ts";

/** What moves over the interface: rewards, bursts, the clouds between two scenes. */

/** The sunlit board that the rewards lie on. */
const prizePlate = picture(
  200,
  212,
  box(0, 12, 200, 200, 56, { fill: "#c4551a" }) +
    box(0, 0, 200, 200, 56, { fill: "#ffffff" }) +
    box(9, 9, 182, 182, 47, { fill: "#ffc24a" }) +
    box(14, 14, 172, 172, 42, { fill: down("#fffbe8", "#ffedb8") }),
  { slice: [64, 64, 64, 76] },
);

/** The strip behind a headline; only its middle grows. */
function ribbon(colour: string): Picture {
  // The left tail and the dark fold under it. It is painted before the strip, which hides its
  // inner part from x 40 on.
  const end =
    path("M4 26H64V84H4L20 55Z", { fill: shade(colour, -0.12) }) +
    path("M40 84L64 96V76Z", { fill: shade(colour, -0.3) });
  // The mirror maps x to 320 - x, so the right tail covers 256 to 316 as the left one covers 4 to
  // 64. Both fit inside the fixed margins of 80, so widening the ribbon stretches the strip but
  // not the tails.
  return picture(
    320,
    100,
    end +
      group({ transform: "translate(320 0) scale(-1 1)" }, end) +
      box(40, 4, 240, 74, 12, { fill: edgeOf(colour) }) +
      box(40, 4, 240, 68, 12, { fill: down(shade(colour, 0.08), colour) }) +
      stroke("M52 13H268", "#fff", 3, { opacity: 0.6 }),
    { slice: [80, 40, 80, 50] },
  );
}

/**
 * The heights are counted back from fixed bottoms at 146 and 140, so a different top never moves
 * the foot of the box. The 6 between them is the dark lower edge.
 */
const giftBody = (top: number) =>
  box(22, top, 116, 146 - top, 14, { fill: "#c22f2a" }) +
  box(22, top, 116, 140 - top, 14, { fill: down("#ff7a62", "#f2473c") }) +
  box(68, top, 24, 140 - top, 0, { fill: down("#ffe27a", "#ffc53d") });

/**
 * Centred on x 80 like the body. In the closed gift it reaches down to 84, over a body that starts
 * at 70, so no gap shows between them. The knot comes last to cover the place where the loops
 * meet.
 */
const giftLid =
  box(12, 46, 136, 38, 13, { fill: "#c22f2a" }) +
  box(12, 46, 136, 33, 13, { fill: down("#ff927c", "#ff5c4d") }) +
  box(66, 46, 28, 33, 0, { fill: "#ffd75e" }) +
  path("M80 46C60 46 34 40 38 22C42 6 70 14 80 46C90 14 118 6 122 22C126 40 100 46 80 46Z", {
    fill: down("#ffe27a", "#ffb52e"),
    stroke: "#e08a12",
    strokeWidth: 4,
    strokeLinejoin: "round",
  }) +
  circle(80, 44, 10, { fill: "#ffd75e", stroke: "#e08a12", strokeWidth: 4 });

const standingShadow = (y: number) => ellipse(80, y, 66, 12, { fill: "#2b5a1e", opacity: 0.25 });

/**
 * The open gift is the closed one's drawing shifted by 8, 20 to make room for the lid, which is
 * shrunk to 0.82, tilted and moved up to the right. The glow must come before the body, and the
 * dark mouth after it, to seem behind and inside the box.
 */
const gifts: Pictures = {
  "image/kit/gift_closed": picture(160, 160, standingShadow(144) + giftBody(70) + giftLid),
  "image/kit/gift_open": picture(
    196,
    180,
    moved(
      8,
      20,
      standingShadow(144),
      ellipse(80, 60, 70, 56, { fill: outwards("fff3a0ff", "fff3a000") }),
      giftBody(74),
      ellipse(80, 78, 56, 12, { fill: "#8f1f1b" }),
      ellipse(80, 80, 46, 8, { fill: "#ffe98a" }),
      moved(32, -26, turned(80, 60, 22, 0.82, giftLid)),
    ),
  ),
};

/** A red circle would look like a notification dot. */
const confetti = ["#ffc53d", "#ff5c4d", "#66cf4f", "#4fb4f5", "#a97bf0", "#ff86b3"] as const;

const confettiPiece = (colour: string, number: number): Picture => {
  // The remainder walks through the three shapes as the numbers rise, so with six colours each
  // shape appears twice: the first and fourth colours share one.
  const shapes = [
    box(5, 9, 22, 14, 4, { fill: colour }),
    circle(16, 16, 10, { fill: colour }),
    stroke("M6 20Q11 6 16 16T26 12", colour, 7),
  ];
  return picture(32, 32, shapes[number % shapes.length] ?? "");
};

/**
 * Flat runs of x, y and radius, five balls to a cloud. A run's length should stay a multiple of
 * three, because a leftover number is dropped.
 */
const puffs = [
  [80, 150, 76, 190, 110, 104, 300, 140, 92, 380, 176, 60, 210, 190, 96],
  [70, 170, 62, 150, 110, 86, 260, 96, 100, 360, 160, 78, 200, 196, 84],
  [90, 140, 84, 210, 160, 96, 320, 110, 96, 386, 180, 52, 140, 200, 70],
] as const;

/** A heap of white balls with a bluish belly. */
function cloud(balls: readonly number[]): Picture {
  // Called twice: first unshifted in blue, then in white, 14 higher and with radii smaller by 7.
  // For the ball at 80, 150 with radius 76 the blue ends at 226 and the white at 205, which leaves
  // 21 of belly showing.
  const heap = (shift: number, colour: string) =>
    Array.from({ length: balls.length / 3 }, (_, index) => {
      const [x = 0, y = 0, radius = 0] = balls.slice(index * 3, index * 3 + 3);
      return circle(x, y + shift, radius - Math.abs(shift) / 2, { fill: colour });
    }).join("");
  // The shift of 18 keeps the tops inside the picture: the white ball from 260, 96, 100 would
  // otherwise begin at -11, and now begins at 7.
  return picture(470, 320, moved(6, 18, heap(0, "#d3ecf8") + heap(-14, "#ffffff")));
}

const hand = place("backhand-index-pointing-up-light", 0, 0, 100);

/** A spark of a firework, in its own glow. */
const fire = (colour: string): Picture =>
  picture(
    56,
    56,
    circle(28, 28, 28, { fill: outwards(`${colour.slice(1)}dd`, `${colour.slice(1)}66`, `${colour.slice(1)}00`) }) +
      path(starPath(28, 28, 19, 4, 0.46), rimmed(colour, 5)) +
      circle(28, 28, 6, { fill: "#ffffff" }),
  );

/**
 * These must be written as # and six digits. The spark's glow cuts off the # and appends two
 * digits of opacity, so that "#ff5c4d" fades from ff5c4ddd to ff5c4d00.
 */
const fires = ["#ff5c4d", "#ffc53d", "#4fb4f5", "#ff86b3", "#66cf4f"] as const;

const pictures: Pictures = {
  ...numbered("image/kit/fire", fires, fire),
  "image/kit/arrow_up": picture(
    36,
    40,
    path("M18 7L31 22H23V34H13V22H5Z", rimmed("#2f8a22", 8)) + path("M18 7L31 22H23V34H13V22H5Z", rimmed("#8bea6a", 2)),
  ),
  "image/kit/drop": picture(
    28,
    36,
    path("M14 3C20 13 25 18 25 24A11 11 0 0 1 3 24C3 18 8 13 14 3Z", { fill: down("#bdf0ff", "#4fb4f5") }) +
      circle(10, 24, 3, { fill: "#ffffff", opacity: 0.8 }),
  ),
  "image/kit/puddle": picture(
    150,
    46,
    ellipse(75, 23, 72, 20, { fill: "#3f9fdf", opacity: 0.75 }) +
      ellipse(66, 19, 48, 10, { fill: "#a6e6ff", opacity: 0.7 }),
  ),
  "image/kit/shadow": picture(120, 48, ellipse(60, 24, 60, 24, { fill: outwards("1f4a1673", "1f4a1659", "1f4a1600") })),
  "image/kit/rays": beams(),
  "image/kit/halo": picture(
    120,
    120,
    circle(60, 60, 60, { fill: outwards("3fa0f5e6", "2f7fdcb3", "1f5aa866", "14315c00") }),
  ),
  "image/kit/prize_plate": prizePlate,
  "image/kit/star": headlineStar,
  "image/kit/ribbon_red": ribbon(colours.red),
  "image/kit/hand": picture(120, 120, turned(60, 60, -24, 1, moved(62, 62, hand))),
  ...gifts,
  ...numbered("image/kit/confetti", confetti, confettiPiece),
  "image/kit/coin": icon("coin", 64),
  ...numbered("image/kit/cloud", puffs, cloud),
  "image/kit/ring": picture(120, 120, stroke(arc(60, 60, 52, 0, 180) + arc(60, 60, 52, 180, 360), "#ffffff", 10)),
};

export default pictures;
