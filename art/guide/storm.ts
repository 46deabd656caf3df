/*
 * Composes a night scene from daytime drawings and adds the loose parts of its weather. The shops
 * go through the dusk filter, while the hotel's windows and doorway are drawn afterwards and
 * outside it, so they stay bright and seem lit. The figure comes last and stands in front of the
 * doorway.
 */
import {
  at,
  box,
  circle,
  cloudPicture,
  down,
  ellipse,
  group,
  outwards,
  path,
  picture,
  ripple,
  stroke,
} from "../draw/index.ts";
import { frameOf } from "../islands/houses.ts";
import { island1 } from "../islands/island1.ts";
import { boy, figure } from "../people/index.ts";
import { shop, standingAt } from "./postcards.ts";

/** The stormy evening of the opening story, which fills the screen: the traveller looks out of the hotel. */

const hotel = 6;
/**
 * Shared by the hotel and by its lit windows and doorway, so that the light stays on the building
 * when it is moved or resized.
 */
const [x, foot, size] = [375, 452, 1.62];

/** Darkens what is drawn by day. */
const dusk =
  '<filter id="dusk" color-interpolation-filters="sRGB">' +
  '<feColorMatrix values=".4 0 0 0 0 0 .46 0 0 0 0 0 .7 0 0 0 0 0 1 0"/></filter>';

/**
 * Each window is given by its middle, with the height counted upwards from the hotel's foot, hence
 * the minus signs. The pane is 36 by 34 around that point, and the halo under it fades to nothing
 * 40 away.
 */
const windows = frameOf(island1.shops[hotel]!.house, 2).windows.map(
  ([left, high]) =>
    circle(left, -high, 40, { fill: outwards("ffd97a70", "ffd97a00") }) +
    box(left - 18, -high - 17, 36, 34, 6, { fill: down("#fff6cf", "#ffc95e") }) +
    stroke(`M${left} ${-high - 14}v28M${left - 15} ${-high}h30`, "#b9783a", 3),
);
/**
 * The last path is the light on the ground: 56 wide at the threshold and 132 wide 40 units further
 * down.
 */
const doorway =
  circle(0, -34, 90, { fill: outwards("ffe9a0aa", "ffd97a00") }) +
  box(-29, -72, 58, 72, 8, { fill: down("#fff9dc", "#ffcf6b") }) +
  path("M-66 40L-28 0H28L66 40Z", { fill: "#ffe9a0", opacity: 0.35 });

/** The town from the roofs down to the street, 750 wide; its lower edge meets the ground. */
export const town = picture(
  750,
  520,
  [
    dusk,
    box(0, 330, 750, 130, 0, { fill: down("#3c5f8a", "#1c3a63") }),
    ripple(20, 350, 0.4) + ripple(690, 352, 0.4) + ripple(90, 372, 0.3) + ripple(620, 376, 0.3),
    path("M0 520V420Q180 388 375 390T750 420V520Z", { fill: down("#4c7050", "#3a5f49") }),
    group(
      { filter: "url(#dusk)" },
      standingAt(shop(1), 70, 436, 0.98),
      standingAt(shop(2), 690, 436, 0.98),
      standingAt(shop(hotel), x, foot, size),
    ),
    at(x, foot, size, ...windows, doorway),
    figure(boy, x, foot - 2, 1.06, { mood: "surprised", left: "chest", right: "chest" }),
  ].join(""),
  { cut: "anywhere" },
);

/** The street below it, at half its size: there is little to see but puddles. */
export const street = picture(
  375,
  330,
  at(
    0,
    0,
    0.5,
    box(0, 0, 750, 660, 0, { fill: down("#3a5f49", "#1f3a3c") }),
    path("M300 0H450L640 660H110Z", { fill: down("#8d8468", "#56564f") }),
    ...[
      [250, 120, 90],
      [520, 210, 120],
      [170, 330, 130],
      [560, 480, 150],
      [300, 580, 140],
    ].map(
      ([left, top, width]) =>
        ellipse(left!, top!, width!, width! * 0.17, { fill: "#7f9fc4", opacity: 0.45 }) +
        ellipse(left! - width! * 0.2, top! - 3, width! * 0.5, width! * 0.06, { fill: "#cfe6ff", opacity: 0.4 }),
    ),
  ),
);

/**
 * The colour changes only from top to bottom, so a narrow strip is enough to be stretched
 * sideways.
 */
export const sky = picture(16, 200, box(0, 0, 16, 200, 0, { fill: down("#121838", "#2a3466", "#5a6a9c") }));

export const cloud = cloudPicture("broad", down("#97a2cc", "#6d79ab", "#434e84", "#2a3262"));

/**
 * The outline reaches 4 beyond the path, and round joins keep it to that at the sharp corners. The
 * bolt runs from y 4 to 326 and so just fills its height of 330.
 */
const zigzag = { fill: "#fffbd6", stroke: "#ffe27a", strokeWidth: 8, strokeLinejoin: "round" };
export const bolt = picture(150, 330, path("M84 4L20 168H66L34 326L134 128H82L118 4Z", zigzag));
