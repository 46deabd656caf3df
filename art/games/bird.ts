/*
 * Builds the bird from shared strings, as separate body and wing pictures and as one resting
 * figure. At rest the wings span -9 to 119 with their outlines, hence the division by 128 there.
 */
import { circle, colours, down, ellipse, moved, path, picture, rimmed, stroke } from "../draw/index.ts";

const feathers = rimmed(down("#ffe566", "#ffc22e"), 4, "#d98e12");
const eye = (x: number) => circle(x, 54, 8, { fill: "#4a2a10" }) + circle(x + 2, 51, 3, { fill: "#ffffff" });
const cheek = (x: number) => ellipse(x, 71, 9, 6, { fill: colours.pink, opacity: 0.75 });

/**
 * Leaves out the wings, since they are a picture of their own; bird() paints them first, so that
 * the trunk covers their inner ends.
 */
const trunk = [
  stroke("M55 20Q50 8 42 7M56 20Q58 6 67 5", "#f0a51c", 6),
  circle(55, 65, 47, feathers),
  ellipse(55, 90, 28, 18, { fill: "#fff6c4" }),
  eye(38),
  eye(72),
  cheek(25),
  cheek(85),
  path("M45 64L55 58L65 64L55 75Z", rimmed(colours.orange, 3, "#c4551a")),
].join("");

export const body = picture(110, 116, trunk);
export const wing = picture(40, 30, ellipse(20, 15, 17, 11, feathers));

/** The slingshot's bird at rest, as a part of a drawing: its middle at x, y, and `size` across. */
export const bird = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size / 128})">${moved(
    -55,
    -60,
    ...[10, 100].map((side) => ellipse(side, 72, 17, 11, feathers)),
    trunk,
  )}</g>`;
