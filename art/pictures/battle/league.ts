/*
 * Makes the table of the league's pictures, from the path of each image to its drawing. Small
 * helpers turn a colour, a name or a species into a picture, and the table at the end calls them
 * with the values that differ, such as the ring's colour of the two islands. Series of images come
 * from lists through `numbered`, so the order of a list decides which number a picture gets. The
 * layers of a drawing are joined from back to front.
 */
import { badge, grades } from "../../battle/badges.ts";
import {
  at,
  box,
  circle,
  colours,
  down,
  edgeOf,
  ellipse,
  group,
  icon,
  numbered,
  outwards,
  type Picture,
  type Pictures,
  path,
  picture,
  place,
  plump,
  rimmed,
  shade,
  standing,
  standingDisc,
  starPath,
  stroke,
  text,
} from "../../draw/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { happyEyes, sadEyes } from "../../pets/head.ts";
import { face as dogFace, mascot } from "../../pets/portrait.ts";

const root = "image/miniGames/petSmash/";

/**
 * `size` is half the width of the base: 60 gives a base of 120 by 36 with puffs of radius 20.4 and
 * 26.4 on it. The opacity belongs to the group and not to the shapes, otherwise the overlaps would
 * show as brighter patches.
 */
const cloud = (x: number, y: number, size: number) =>
  `<g opacity="0.55">${[
    ellipse(x, y, size, size * 0.3, { fill: "#fff" }),
    circle(x - size * 0.3, y - size * 0.2, size * 0.34, { fill: "#fff" }),
    circle(x + size * 0.22, y - size * 0.26, size * 0.44, { fill: "#fff" }),
  ].join("")}</g>`;

/**
 * Some clouds run over the edge on purpose of their place: the one at 340 with size 50 would reach
 * 390, beyond the width of 375.
 */
const sky = [
  box(0, 0, 375, 750, 0, { fill: down("#3d9df0", "#7fdcf7", "#c9f3ff") }),
  cloud(40, 150, 60),
  cloud(340, 250, 50),
  cloud(70, 400, 46),
  cloud(320, 600, 70),
  cloud(50, 700, 80),
].join("");

/** Earth with ledges, which hang lower towards the middle. */
const rock = [
  "M26 150Q30 214 92 226Q108 262 168 262Q186 304 246 296Q276 344 326 326Q350 372 384 336Q440 344 462 300Q520 310 544 266Q606 264 626 226Q690 214 694 150Z",
  "M70 150Q86 190 150 196Q190 236 250 232Q300 276 360 262Q424 274 470 232Q530 234 572 196Q634 190 650 150Z",
] as const;

/**
 * The middle, the upper edge and the width of each ledge. The first one spans 144 to 208, since
 * half its width is taken off its middle.
 */
const ledges = [
  [176, 232, 64],
  [300, 284, 70],
  [470, 262, 60],
  [566, 212, 50],
] as const;

/** A floating arena with a ring in its side's colour, flags round it and grass that hangs over its rim. */
const island = (ring: string) => {
  // The tufts follow the lower half of an ellipse round 360, 146. The first, at x 46, lies at
  // about y 200, and the eighth, at 361, at about 264. There it reaches down to 282 while the
  // grass painted over it ends at 270, so just its tip hangs out. `Math.max` keeps the root from a
  // negative number, which would give NaN if a tuft were placed beyond the rim.
  const tufts = Array.from({ length: 15 }, (_, index) => {
    const x = 46 + index * 45;
    const y = 146 + Math.sqrt(Math.max(0, 1 - ((x - 360) / 354) ** 2)) * 118;
    return ellipse(x, y, 27, 13 + (index % 3) * 5, { fill: "#58b542" });
  });
  // x, y is the foot of the pole. The cloth points to the right on both sides of the island, so a
  // flag needs 34 of free room there.
  const flag = (x: number, y: number, colour: string) =>
    stroke(`M${x} ${y}V${y - 64}`, "#b9783f", 6) +
    path(`M${x} ${y - 66}L${x + 34} ${y - 54}L${x} ${y - 42}Z`, rimmed(colour, 3, "#ffffff"));
  // The flags at the back are smaller to look distant, and yellow on both islands. At 0.48 the
  // cloth's top lies about 32 above the foot at y 34, just inside the picture.
  const farFlag = (x: number) => at(x, 34, 0.48, flag(0, 0, colours.yellow));
  return picture(
    720,
    380,
    [
      path(rock[0], { fill: down("#b97a45", "#7d4a26") }),
      path(rock[1], { fill: down("#e0a469", "#b4733f") }),
      ...ledges.map(([x, y, width]) => box(x - width / 2, y, width, 11, 5.5, { fill: "#f0bd84", opacity: 0.75 })),
      ...tufts,
      ellipse(360, 146, 354, 124, { fill: "#58b542" }),
      ellipse(360, 130, 354, 126, { fill: down("#b3ea6e", "#86d654") }),
      flag(66, 92, ring),
      flag(654, 92, ring),
      farFlag(212),
      farFlag(508),
      ellipse(360, 136, 310, 102, { fill: "#d9b474" }),
      ellipse(360, 130, 310, 102, { fill: down("#fff0c8", "#ffe2a0"), stroke: ring, strokeWidth: 12 }),
      ellipse(360, 130, 170, 54, { fill: "none", stroke: "#fff", strokeWidth: 6, opacity: 0.7 }),
      place("tulip", 30, 130, 40),
      place("blossom", 692, 134, 36),
    ].join(""),
  );
};

/**
 * The slice of 34 is wider than the corner radius of 30, so the round corners lie wholly in the
 * margins. Of the 96 by 72 picture, 28 by 4 remains between them.
 */
const ribbon = (colour: string) =>
  picture(96, 72, standing(0, 0, 96, 72, { colour, radius: 30, border: 4, lift: 6 }), { slice: 34 });

/** A grade's name board, with the ends of its ribbon. */
const titleRibbon = (colour: string) => {
  // The left end, notched at x 20. It runs on to 60, beneath the board that starts at 26, so no
  // gap shows. The right end is the same shape mirrored about the width of 200, which turns 7 into
  // 193.
  const tail = plump("M7 24H60V64H7L20 44Z", edgeOf(colour), "#fff", 6);
  // The slices of 72 at the two ends hold the whole tails, which stop at 60, and leave 56 between
  // them. A longer tail would need a wider slice.
  return picture(
    200,
    72,
    tail +
      group({ transform: "translate(200 0) scale(-1 1)" }, tail) +
      standing(26, 0, 148, 64, { colour, radius: 26, border: 4, lift: 6 }),
    { slice: [72, 0, 72, 0] },
  );
};

/**
 * Two stars on top of each other: the lower one is larger and has the broader outline, and what it
 * shows round the upper one is the rim. `fill` may be a gradient as well as a plain colour.
 */
const star = (fill: string, rim: string) =>
  picture(72, 72, path(starPath(36, 38, 29), rimmed(rim, 11)) + path(starPath(36, 38, 28), rimmed(fill, 3)));

/**
 * The order counts twice: it numbers the attribute icons, and the dice faces pick their attribute
 * by its index here.
 */
const attributes = [
  ["flexed-biceps", "#ff7a66"],
  ["running-shoe", "#ffd866"],
  ["light-bulb", "#4fb4f5"],
] as const;

/** Two faces each for endurance, intelligence and astuteness. */
const faces = [0, 0, 2, 2, 1, 1].map((index) => attributes[index]!);

/**
 * Faces with the same attribute are neighbours, so one of the two has an even number and is
 * mirrored, which tells them apart.
 */
const face = ([name, colour]: (typeof faces)[number], number: number) =>
  picture(
    150,
    156,
    standing(0, 0, 150, 156, { colour, radius: 34, border: 10 }) + place(name, 75, 74, 96, { flip: number % 2 === 0 }),
  );

/**
 * The faint star lies between the card and its content. An empty content leaves the plain card
 * with its star.
 */
const card = (colour: string, content: string) =>
  picture(
    190,
    240,
    standing(0, 0, 190, 240, { colour, radius: 30 }) +
      path(starPath(95, 114, 80, 12, 0.7), { fill: "#fff", opacity: 0.3 }) +
      content,
  );

/**
 * The key becomes the file name under `image/main/`, the value is the name of the icon drawn for
 * it. A new entry here is enough for a new button.
 */
const buttons = {
  rank: "trophy",
  reward: "wrapped-gift",
  rules: "open-book",
  task: "clipboard",
  peak: "crown",
  gift: "shopping-bags",
  history: "scroll",
  pass: "military-medal",
};

/**
 * Takes the eyes first and returns the function that `numbered` calls for each species, so one
 * helper serves both expressions. A species has to exist in `breeds`, as the `!` silences the
 * compiler's check.
 */
const moody = (eyes: Picture) => (species: number) =>
  picture(88, 88, dogFace(breeds[species]!, 44, 48, 78, { eyes1: eyes }));

/**
 * Badges and title ribbons both run over `grades`, so a new grade gets both. `badge` takes an
 * index one lower than the number it is given here, hence the subtraction. `satisfies` checks the
 * table against `Pictures` and still keeps its exact keys.
 */
export default {
  [`${root}image/sky`]: picture(375, 750, sky, { alone: true }),
  [`${root}image/island_own`]: island(colours.blue),
  [`${root}image/island_other`]: island(colours.pink),
  [`${root}image/main/team`]: picture(80, 80, mascot(40, 42, 76)),
  [`${root}image/star`]: star(down("#fff08a", "#ffb62e"), "#fff"),
  [`${root}image/star_empty`]: star("#4d7ea8", "#d6ecfa"),
  [`${root}image/battle/ribbon`]: ribbon(colours.purple),
  [`${root}image/battle/fist`]: icon("oncoming-fist", 150),
  [`${root}image/battle/glow`]: picture(128, 128, circle(64, 64, 64, { fill: outwards("#fff7b0ff", "#ffe14d00") })),
  [`${root}image/battle/boxOpen_0`]: card(
    colours.purple,
    place("wrapped-gift", 95, 104, 124) +
      text("?", 95, 208, { size: 52, fill: "#fff", outline: shade(colours.purple, -0.3) }),
  ),
  [`${root}image/battle/boxOpen_1`]: card(colours.yellow, ""),
  ...numbered(`${root}badge/icon_badge`, grades, (_, grade) => badge(grade - 1)),
  ...numbered(`${root}image/open/title_badge`, grades, ([colour]) => titleRibbon(colour)),
  ...numbered(`${root}dice/shaizi`, faces, face),
  ...numbered(`${root}image/battle/icon_`, attributes, ([name, colour]) =>
    picture(104, 110, standingDisc(52, 52, 50, colour) + place(name, 52, 52, 64)),
  ),
  ...numbered(`${root}image/battle/expression1_`, [10020, 10010, 10040], moody(happyEyes)),
  ...numbered(`${root}image/battle/expression2_`, [10020, 10010, 10050], moody(sadEyes)),
  ...Object.fromEntries(Object.entries(buttons).map(([key, name]) => [`${root}image/main/${key}`, icon(name, 80)])),
} satisfies Pictures;
