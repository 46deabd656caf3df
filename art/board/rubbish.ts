/*
 * Draws rubbish from two reusable pieces, a paper ball and a tied sack, together with ready-made
 * icons. `rubbishBag` returns markup to be set into other drawings, while the heap and its smell
 * are finished pictures. Later pieces cover earlier ones, so in the bag the bone comes before the
 * sack and seems to stick out of it.
 */
import { at, circle, down, ellipse, path, picture, place, rimmed, stroke } from "../draw/index.ts";

/**
 * `size` is half the width: at x 46 and size 14 the ball runs from 32 to 60. The steps are
 * relative, so the whole shape follows x and y.
 */
const paperBall = (x: number, y: number, size: number, colour = "#ffffff") =>
  path(
    `M${x - size} ${y}l${size * 0.3} ${-size * 0.8}l${size * 0.7} ${-size * 0.2}l${size * 0.7} ${size * 0.3}l${size * 0.3} ${size * 0.7}l${-size * 0.4} ${size * 0.7}l${-size * 0.8} ${size * 0.2}l${-size * 0.6} ${-size * 0.4}z`,
    rimmed(down(colour, "#cfd6e2"), 4, "#8d97ab"),
  ) +
  stroke(
    `M${x - size * 0.5} ${y - size * 0.1}l${size * 0.5} ${-size * 0.4}l${size * 0.2} ${size * 0.6}l${size * 0.5} ${-size * 0.2}`,
    "#a9b3c6",
    3,
  );

/**
 * x, y is the middle of its foot, and it grows upwards from there. Sizes multiply: 1.05 within the
 * heap's 0.82 comes to about 0.86.
 */
const sack = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    size,
    path(
      "M-12 -78Q-22 -104 0 -94Q22 -104 12 -78Q54 -58 50 -18Q46 0 0 0Q-46 0 -50 -18Q-54 -58 -12 -78Z",
      rimmed(down("#7d7aa0", "#4f4d6d"), 6, "#2c2a40"),
    ),
    stroke("M-15 -76Q0 -68 15 -76", "#2c2a40", 5),
    stroke("M-30 -46Q-37 -34 -34 -20", "#ffffff", 6, { opacity: 0.4 }),
  );

/** A bag of rubbish on the ground at x, y; about 110 wide at size 1. */
export const rubbishBag = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    size,
    place("bone", 26, -92, 56, { angle: -20 }),
    sack(0, 0, 1.05),
    paperBall(-44, -12, 16),
    paperBall(46, -10, 14, "#fff3c4"),
  );

/** What a raid leaves before a shop. */
export const rubbishHeap = picture(
  180,
  123,
  at(
    0,
    0,
    0.82,
    ellipse(110, 138, 104, 12, { fill: "#2b3a1e", opacity: 0.28 }),
    sack(78, 138, 1.05),
    sack(142, 138, 0.86),
    paperBall(36, 122, 17),
    paperBall(184, 124, 15, "#fff3c4"),
    paperBall(112, 128, 13),
    place("banana", 118, 70, 46, { angle: 24 }),
    place("bone", 164, 62, 40, { angle: -24 }),
    place("canned-food", 60, 122, 34, { angle: -18 }),
  ),
);

/** The smell over it. */
export const stink = picture(
  200,
  110,
  [
    [50, 66, 32],
    [92, 48, 40],
    [140, 58, 34],
    [110, 76, 30],
  ]
    .map(([x = 0, y = 0, radius = 0]) => circle(x, y, radius, { fill: down("#c9ef86", "#86c44a"), opacity: 0.55 }))
    .join("") + stroke("M62 60q10 -12 20 0t20 0M106 42q9 -11 18 0t18 0", "#5d9a2c", 5, { opacity: 0.7 }),
);
