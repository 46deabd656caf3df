/*
 * Draws the start screen: one tall background and, as pictures of their own, the clouds, gull,
 * waves, surf and boats, besides the button, age sign and progress bar. Small functions return
 * strings of shapes, and `picture` gives them a size. The foam is shared by both boats, and the
 * ferry is used twice, at full size and scaled down as the progress bar's boat.
 */
import {
  box,
  circle,
  colours,
  down,
  ellipse,
  group,
  moved,
  type Pictures,
  path,
  picture,
  place,
  standing,
  stroke,
} from "../../draw/index.ts";
import { farCloud, homeIsland, sun, sunbeams } from "../../platform/home.ts";

/*
 * The first picture that players see. What moves in it is drawn apart from the background.
 */

/** A cloud of round heaps on a flat bottom, with a bluish belly. `heaps`: x, y and radius, from the bottom's middle. */
function cloud(width: number, height: number, heaps: [x: number, y: number, radius: number][]) {
  // One silhouette in one colour, with its origin at the middle of the flat bottom, so heaps have
  // negative y. A heap whose radius exceeds its height above the bottom would bulge out below. For
  // the cloud of 236 by 138 the base runs from -102 to 102, and the white bottom lies at 130.
  const layer = (shift: number, fill: string) =>
    moved(
      width / 2,
      height - 8 + shift,
      box(16 - width / 2, -36, width - 32, 36, 18, { fill }),
      ...heaps.map(([x, y, radius]) => circle(x, y, radius, { fill })),
    );
  // The bluish copy goes first and 6 lower, so a strip of it stays visible under the white one.
  // Its bottom is at height - 2, still inside the picture.
  return picture(width, height, layer(6, "#b5e2f7") + layer(0, "#ffffff"));
}

/**
 * A wavy line centred on x, whose thickness grows with its width. The width must be positive,
 * because the minus sign in the path is written out and a negative number would double it.
 */
const foam = (x: number, y: number, width: number) => {
  // The line has six arcs: one from `q` and five from `t`. Each `t` mirrors the control point
  // before it, so crests and troughs alternate. With a width of 150 an arc is 25 long, and the
  // line starts 75 left of x.
  const sixth = width / 6;
  const crests = `M${x - width / 2} ${y}q${sixth / 2}-${sixth * 0.45} ${sixth} 0${`t${sixth} 0`.repeat(5)}`;
  return stroke(crests, "#ffffff", width * 0.055);
};

/** The ferry that brings the visitors, with its water line at x, y. */
const ferry = (x: number, y: number) =>
  moved(
    x - 80,
    y - 106,
    ellipse(80, 108, 92, 13, { fill: "#ffffff", opacity: 0.45 }),
    box(86, 2, 24, 34, 6, { fill: down("#ff9a4d", "#f0702a") }),
    box(86, 10, 24, 8, 0, { fill: "#ffffff" }),
    box(48, 26, 74, 30, 10, { fill: down("#ffffff", "#e3eef7") }),
    box(28, 48, 108, 32, 10, { fill: down("#ffffff", "#d5e6f2") }),
    ...[60, 78, 96].map((left) => box(left, 33, 13, 13, 4, { fill: "#58bdf0" })),
    ...[42, 61, 80, 99, 118].map((left) => circle(left + 1, 63, 6, { fill: "#58bdf0" })),
    path("M4 72H158Q154 100 138 108H34Q12 100 4 72Z", { fill: down("#ff6f5f", "#d93a33") }),
    stroke("M8 76H154", "#ffffff", 7),
    foam(82, 108, 150),
  );

/** The sailboat's own square of water is cut away and replaced by foam. */
const sailboat = (x: number, y: number, size: number) =>
  ellipse(x, y, size * 0.52, size * 0.08, { fill: "#ffffff", opacity: 0.45 }) +
  `<clipPath id="dry">${box(x - size, y - size, size * 2, size, 0, {})}</clipPath>` +
  group({ clipPath: "url(#dry)" }, place("sailboat", x, y - size * 0.3, size)) +
  foam(x, y, size * 0.84);

/** Where the water ends on the sand. */
const shore = "Q180 -80 390 -28T750 -56";

/**
 * The origin is 100 above the bottom of the 1624 high background, hence V100. The lighter sand
 * repeats the shore 10 lower and leaves the darker one as a rim. It does so by replacing numbers
 * in the text of `shore`: if those change there and not here, `replace` finds nothing and quietly
 * leaves the curve where it was.
 */
const beach = moved(
  0,
  1524,
  path(`M0 0${shore}V100H0Z`, { fill: "#eec983" }),
  path(`M0 10${shore.replace("-80 390 -28", "-70 390 -18").replace("-56", "-46")}V100H0Z`, {
    fill: down("#ffedbb", "#ffdc93"),
  }),
  place("spiral-shell", 300, 12, 64, { hue: 28, saturate: 4 }),
  place("coconut", 520, 14, 66),
  place("crab", 116, -16, 84),
);

/**
 * From back to front. The sky reaches down to 960 but the sea begins at 850 and covers the rest,
 * so no gap can show at the horizon. The sea ends at 850 + 774 = 1624, the picture's height.
 */
const background = [
  box(0, 0, 750, 960, 0, { fill: down("#38b4f2", "#8edcfb", "#e2f8ff") }),
  sunbeams,
  sun,
  farCloud(60, 760, 0.7),
  farCloud(700, 740, 0.6),
  farCloud(420, 690, 0.5),
  box(0, 850, 750, 774, 0, { fill: down("#8fe6f7", "#41bce6", "#1f9ad3") }),
  homeIsland,
  beach,
];

/**
 * Sizes and slices depend on the shapes inside. The button's slice leaves a middle of 2 by 2, from
 * 80 - 2 * 39 and 90 - 2 * 44, so its round ends stay whole. The small ferry is 184 wide with its
 * pale water, and 184 * 0.54 is just under the 100 of its picture.
 */
const pictures: Pictures = {
  "image/start/background": picture(750, 1624, background.join(""), { alone: true }),
  "image/start/icon": picture(64, 64, place("desert-island", 32, 32, 64), { alone: true }),
  "image/start/cloud_1": cloud(236, 138, [
    [-70, -38, 38],
    [-14, -70, 56],
    [48, -50, 44],
    [86, -26, 26],
  ]),
  "image/start/cloud_2": cloud(170, 98, [
    [-46, -30, 30],
    [6, -48, 38],
    [50, -25, 25],
  ]),
  "image/start/gull": picture(52, 26, stroke("M4 8Q16 1 26 17Q36 1 48 8", "#ffffff", 5)),
  "image/start/wave": picture(64, 20, stroke("M6 12q12-9 24 0t24 0", "#ffffff", 5)),
  "image/start/surf": picture(
    750,
    120,
    path("M0 92Q180 12 390 64T750 36V0H0Z", { fill: down("6fd8f300", "8fe6f7cc") }) +
      stroke("M-20 100Q180 12 390 64T770 36", "#ffffff", 12, { opacity: 0.85 }),
    { cut: "anywhere" },
  ),
  "image/start/ferry": picture(192, 128, ferry(96, 112)),
  "image/start/sailboat": picture(132, 136, sailboat(66, 118, 120)),
  "image/start/button": picture(80, 90, standing(0, 0, 80, 90, { colour: colours.orange, radius: 40 }), {
    slice: [39, 44, 39, 44],
  }),
  "image/start/age": picture(112, 116, standing(0, 0, 112, 116, { colour: colours.blue, radius: 26 })),
  "image/start/progress_track": picture(
    80,
    48,
    box(0, 4, 80, 44, 22, { fill: "#0f5f94", opacity: 0.5 }) +
      box(0, 0, 80, 44, 22, { fill: "#ffffff" }) +
      box(5, 5, 70, 34, 17, { fill: "#1d6d9f" }) +
      box(5, 9, 70, 30, 15, { fill: "#2f87bd" }),
    { slice: [26, 22, 26, 24] },
  ),
  "image/start/progress_fill": picture(
    60,
    34,
    box(0, 0, 60, 34, 17, { fill: "#d0701a" }) +
      box(0, 0, 60, 31, 15.5, { fill: down("#ffd75e", "#ff9a3c") }) +
      stroke("M15 9H45", "#fff", 6, { opacity: 0.55 }),
    { slice: [18, 16, 18, 16] },
  ),
  "image/start/progress_boat": picture(100, 70, group({ transform: "scale(0.54)" }, ferry(92, 114))),
};

export default pictures;
