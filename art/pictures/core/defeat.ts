/*
 * Composes one wide scene from things the rest of the game also draws: the first shop of island1
 * as a ruin, and a pet with sad eyes out in the rain. It is built once, as the module loads. The
 * vignette's arguments run from back to front, so sky and ground come first and the pet last.
 */
import { box, down, ellipse, type Pictures, path, place, stroke, vignette } from "../../draw/index.ts";
import { standingAt } from "../../guide/postcards.ts";
import { island1 } from "../../islands/island1.ts";
import { drawRuin } from "../../islands/ruins.ts";
import { breeds } from "../../pets/breeds.ts";
import { dark, sadEyes } from "../../pets/head.ts";
import { portrait } from "../../pets/portrait.ts";

const [width, height] = [560, 210];

const { house, ornaments } = island1.shops[0]!;

const muzzle =
  path("M-10 -3Q0 -8 10 -3Q11 4 0 8Q-11 4 -10 -3Z", { fill: dark }) + stroke("M0 7V13M-13 24Q0 8 13 24", dark, 3.5);
/**
 * The muzzle has to follow the spread, or the breed's own would replace this drooping mouth.
 */
const loser = portrait({ ...breeds[10020]!, muzzle }, 150, { eyes1: sadEyes });

/**
 * Each pair is the upper end of a streak: 344, 92 falls to 338, 112.
 */
const rain = [
  [344, 92],
  [334, 134],
  [372, 84],
  [462, 88],
  [484, 116],
  [470, 150],
  [500, 82],
].map(([x, y]) => stroke(`M${x} ${y}l-6 20`, "#5f9fd0", 4, { opacity: 0.7 }));

export default {
  /** For the dialogs after a lost fight. */
  "image/dialogs/defeat": vignette(
    width,
    height,
    box(0, 0, width, height, 0, { fill: down("#8e9cb8", "#cfd8e2") }),
    path("M-20 210V158Q280 122 580 158V210Z", { fill: down("#93a468", "#73884f") }),
    standingAt(drawRuin(house, ornaments, island1.weeds, 1), 172, 160, 0.66),
    place("cloud", 414, 52, 150, { saturate: 0.3, lighten: -0.14 }),
    ...rain,
    ellipse(406, 184, 64, 10, { fill: "#2b3a2e", opacity: 0.3 }),
    `<g transform="translate(330 46)">${loser.body}</g>`,
  ),
} satisfies Pictures;
