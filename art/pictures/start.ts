/*
 * Draws the start screen: the logo in two scripts, the tall background, and the parts of the
 * progress bar. Each scene is a list of drawn strings joined in order, so a later entry covers an
 * earlier one. The background strings together sky, sea, island, boats and beach on a canvas of
 * 750 by 1624, and those lists share its coordinates. The ferry is drawn once in its own units and
 * used both there and as the boat of the progress bar.
 */
import {
  box,
  circle,
  colours,
  down,
  ellipse,
  group,
  moved,
  outwards,
  type Pictures,
  path,
  picture,
  place,
  shadow,
  standing,
  stroke,
  text,
  turned,
} from "../draw/index.ts";

/** Each letter sits a little higher or lower and turns a little, as if it swam. */
const swim = [
  { x: 122, y: 196, angle: -7 },
  { x: 246, y: 176, angle: 4 },
  { x: 370, y: 180, angle: -4 },
  { x: 496, y: 200, angle: 7 },
] as const;

function logo(name: string) {
  // Array.from splits by whole characters. A fifth letter would take the first place in swim and
  // land on top of the first letter.
  const letters = Array.from(name, (letter, index) => ({ letter, ...(swim[index] ?? swim[0]) }));
  // The pivot stays at y - 46 whatever the shift, so the layers of a letter share one centre and
  // tilt. The first letter turns around 122, 150.
  const layer = (shift: number, fill: string, outline: string, outlineWidth: number) =>
    letters
      .map(({ letter, x, y, angle }) =>
        turned(x, y - 46, angle, 1, text(letter, x, y + shift, { size: 132, fill, outline, outlineWidth })),
      )
      .join("");
  // The outlines shrink from 50 to 22 from layer to layer, so each earlier layer remains visible
  // as a rim. In another order the wide ones would hide the narrow ones.
  return picture(
    620,
    340,
    [
      place("palm-tree", 548, 92, 150, { angle: 10 }),
      place("ferris-wheel", 84, 74, 124, { angle: -6 }),
      layer(12, "#0f5f94", "#0f5f94", 50),
      layer(0, "#ffffff", "#ffffff", 48),
      layer(4, "#c4551a", "#c4551a", 26),
      layer(0, down("#fffbe0", "#ffd34a"), "#f47b2a", 22),
      moved(
        0,
        16,
        path("M104 230H176V268H104L122 249Z", { fill: "#2576bd" }),
        path("M516 230H444V268H516L498 249Z", { fill: "#2576bd" }),
        standing(150, 218, 320, 58, { colour: colours.blue, radius: 25, border: 5, lift: 6 }),
        text("ISLAND TOWN", 310, 255, { size: 29, fill: "#fff", outline: "#2576bd", outlineWidth: 6 }),
      ),
      place("spiral-shell", 482, 272, 52, { hue: 28, saturate: 4 }),
      place("hibiscus", 140, 262, 58),
    ].join(""),
  );
}

/**
 * The opacity belongs to the group, so the overlapping circles fade as one shape instead of
 * showing denser patches.
 */
const cloud = (x: number, y: number, size: number, opacity = 1) =>
  group(
    { transform: `translate(${x} ${y}) scale(${size})`, opacity },
    ...[
      [-60, 6, 34],
      [-18, -16, 46],
      [34, -4, 38],
      [74, 10, 26],
    ].map(([cx = 0, cy = 0, r = 0]) => circle(cx, cy, r, { fill: "#ffffff" })),
    box(-92, 4, 190, 36, 18, { fill: "#ffffff" }),
  );

/**
 * Both wings meet at x, y and mirror each other. For 300, 520 and size 22 the tips are at x 278
 * and 322, both at y 513.4.
 */
const gull = (x: number, y: number, size: number) =>
  stroke(
    `M${x - size} ${y - size * 0.3}Q${x - size * 0.4} ${y - size * 0.7} ${x} ${y}Q${x + size * 0.4} ${y - size * 0.7} ${x + size} ${y - size * 0.3}`,
    "#ffffff",
    size * 0.2,
  );

/**
 * The scatter comes from the index alone, so each run gives the same sea.
 */
const waves = Array.from({ length: 40 }, (_, index) => {
  // Four columns, each wave somewhere in its cell: scattered, but nowhere crowded.
  const x = (index % 4) * 195 + ((index * 71) % 130);
  // The offset stays below 40 in rows 52 apart, so the rows keep their order. Index 5 lies in the
  // second row: 970 + 52 + 25 = 1047.
  const y = 970 + Math.floor(index / 4) * 52 + ((index * 37) % 40);
  // Waves grow towards the viewer: y 970 gives 0.52 and y 1047 gives 0.674.
  const size = 0.5 + (y - 960) / 500;
  // The minus sign is written into the path, so size must stay positive. The t mirrors the first
  // curve, which makes a crest and then a trough, 48 times size wide in all.
  return stroke(`M${x} ${y}q${12 * size}-${9 * size} ${24 * size} 0t${24 * size} 0`, "#ffffff", 2 + size * 2, {
    opacity: 0.35,
  });
});

const foam = (x: number, y: number, width: number) => {
  const sixth = width / 6;
  // One q and five t curves make six sixths, so the line ends at x + width / 2. With 82 and width
  // 150 it runs from 7 to 157 in steps of 25.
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

/**
 * The pivot is the centre of the sun, and nine beams 40 degrees apart close the full circle. The
 * fill is clear at the far end and strongest at the sun.
 */
const beam = (angle: number) =>
  turned(560, 330, angle, 1, path("M560 330L500 -500H620Z", { fill: down("ffffff00", "ffffff55") }));

/** Buildings and trees from back to front: icon, x, y of the foot, size. */
const town: [name: string, x: number, foot: number, size: number][] = [
  ["evergreen-tree", 226, 800, 70],
  ["evergreen-tree", 498, 796, 76],
  ["ferris-wheel", 286, 812, 176],
  ["castle", 412, 806, 176],
  ["deciduous-tree", 560, 836, 84],
  ["hotel", 524, 858, 126],
  ["deciduous-tree", 176, 846, 76],
  ["convenience-store", 226, 874, 108],
  ["circus-tent", 346, 880, 118],
  ["house-with-garden", 446, 892, 104],
  ["palm-tree", 130, 890, 112],
  ["palm-tree", 628, 892, 122],
  ["palm-tree", 566, 910, 76],
];

/**
 * The dark green shape is the light one set 8 lower, which shows as the edge of the grass. The
 * town comes last, to stand on it.
 */
const island = [
  ellipse(375, 924, 372, 78, { fill: "#ffffff", opacity: 0.35 }),
  ellipse(375, 918, 340, 64, { fill: "#ffffff", opacity: 0.6 }),
  ellipse(375, 910, 318, 56, { fill: "#c99a55" }),
  ellipse(375, 900, 318, 56, { fill: "#ffe3a3" }),
  path("M92 888C110 826 220 772 375 772S640 826 658 888C640 916 540 928 375 928S110 916 92 888Z", { fill: "#5aa53a" }),
  path("M92 880C110 818 220 764 375 764S640 818 658 880C640 908 540 920 375 920S110 908 92 880Z", {
    fill: down("#b4e870", "#6cc04a"),
  }),
  stroke("M346 872C346 892 396 890 392 916", "#f7e3b5", 26),
  box(378, 912, 30, 62, 4, { fill: "#8a5426" }),
  box(378, 908, 30, 60, 4, { fill: "#c98a4b" }),
  stroke("M380 920H406M380 932H406M380 944H406M380 956H406", "#8a5426", 2.5),
  ...town.flatMap(([name, x, foot, size]) => [
    shadow(x, foot - size * 0.05, size * 0.8, size * 0.18),
    place(name, x, foot - size / 2, size),
  ]),
];

/**
 * The same curve is drawn three times: the white one starts 24 above the sand and shows as surf,
 * and the last, 10 lower, leaves a darker rim.
 */
const beach = [
  path("M0 1500Q180 1400 390 1452T750 1424V1624H0Z", { fill: "#ffffff", opacity: 0.55 }),
  path("M0 1524Q180 1424 390 1476T750 1448V1624H0Z", { fill: "#eec983" }),
  path("M0 1534Q180 1434 390 1486T750 1458V1624H0Z", { fill: down("#ffedbb", "#ffdc93") }),
  place("umbrella-on-ground", 640, 1440, 190),
  place("spiral-shell", 300, 1536, 64, { hue: 28, saturate: 4 }),
  place("coconut", 520, 1538, 66),
  place("crab", 116, 1508, 84),
];

/**
 * The sky reaches down to 960 and the sea starts at 850, so no gap can open between them. The
 * waves must come before island, boats and beach, which cover those that fall beneath them.
 */
const background = [
  box(0, 0, 750, 960, 0, { fill: down("#38b4f2", "#8edcfb", "#e2f8ff") }),
  ...Array.from({ length: 9 }, (_, index) => beam(index * 40 + 12)),
  circle(560, 330, 190, { fill: outwards("fffbd6ff", "fff3a088", "fff3a000") }),
  circle(560, 330, 62, { fill: down("#fff2a6", "#ffd75e") }),
  cloud(150, 430, 1.15),
  cloud(640, 560, 0.95),
  cloud(380, 640, 0.7, 0.85),
  cloud(60, 700, 0.8, 0.9),
  cloud(690, 150, 0.8, 0.75),
  cloud(90, 130, 0.9, 0.8),
  gull(300, 520, 22),
  gull(352, 496, 15),
  gull(500, 690, 14),
  box(0, 850, 750, 774, 0, { fill: down("#8fe6f7", "#41bce6", "#1f9ad3") }),
  ...waves,
  ...island,
  sailboat(622, 1080, 120),
  ferry(146, 1130),
  ...beach,
];

/**
 * The fill's height of 34 and radius of 17 match the opening of the track. The ferry's white pool
 * is 184 wide and starts at 0 here, so at 0.54 it takes 99.4 of the boat picture's 100.
 */
const pictures: Pictures = {
  "image/start/logo_zh": logo("海岛小镇"),
  "image/start/logo_tc": logo("海島小鎮"),
  "image/start/background": picture(750, 1624, background.join(""), { alone: true }),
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
