/*
 * Draws the pieces of the gold washing game: blocks of sand and what shows in them, camps and
 * markers, the finds, the ranking bars, the result scenes and the tiered badges. Small helpers
 * compose shared drawings such as the nugget, pole and shovel at different places and sizes. Most
 * families are built from ordered lists, so a position in a list decides the number in the path.
 * Guild colours, held sands and tiers must therefore keep their order.
 */
import {
  at,
  box,
  down,
  ellipse,
  icon,
  numbered,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  shade,
  starPath,
  stroke,
  text,
  turned,
} from "../../draw/index.ts";
import { glint, mound, nugget, pennant, pole, shovel } from "../../guild/goldWash.ts";

const folder = "image/guild/guildGoldWash/";
/**
 * This is a prefix and not a folder: numbers, bg_ and shadow are added straight to it, as in
 * icon_badge_2_3.
 */
const badges = `${folder}guildGoldWashOtherInfo/icon_badge_`;

/**
 * The order gives each guild one number across its cell, camp and ranking bar. The list must stay
 * as long as heldSands, because a cell counts as held when a sand exists for its number. A fifth
 * colour here alone would be drawn as an unheld block and would push the two neutral cells to 6
 * and 7.
 */
const guildColours = ["#ff8f3d", "#5fc64a", "#a877ee", "#3fa9ee"];
/** The sand of their blocks, which takes a little of the colour. */
const heldSands = ["#ffd9a6", "#e2f0a8", "#f0dff5", "#d8f0f5"];
/**
 * These follow the four guild colours and so become cells 5 and 6.
 */
const [occupying, free] = ["#cfc6b4", "#fbdf9f"];

/** A block of sand, which a guild frames in its colour. */
const cell = (colour: string, number: number) => {
  // Numbers start at 1, hence the subtraction. Cells 5 and 6 find nothing here, and the undefined
  // result selects the plain look below.
  const held = heldSands[number - 1];
  // A held block has a frame of 10 around a middle of 90 by 78; an unheld one has a frame of 5
  // around 100 by 88.
  const rim = held ? 10 : 5;
  return picture(
    110,
    107,
    box(0, 8, 110, 99, 20, { fill: shade(colour, -0.2) }) +
      box(0, 0, 110, 98, 20, { fill: held ? colour : shade(colour, 0.13) }) +
      box(rim, rim, 110 - rim * 2, 98 - rim * 2, 15, { fill: held ?? colour }),
    { slice: 30 },
  );
};

/**
 * The ellipses have an empty look of their own; colour and opacity come from the group around
 * each. The grains are put beneath every ore, so ore_0, whose ore is an empty string, still shows
 * sand.
 */
const grains =
  stroke("M18 34q8 -6 16 0t16 0M56 74q8 -6 16 0t16 0", "#ffffff", 3, { opacity: 0.45 }) +
  [ellipse(80, 26, 4, 3, {}), ellipse(26, 72, 5, 3, {}), ellipse(36, 80, 3, 2, {})]
    .map((grain) => `<g fill="#7a3d10" opacity="0.16">${grain}</g>`)
    .join("");

/** What shows in the sand of one unit, from the poorest block to the richest. */
const ores = [
  "",
  at(76, 44, 0.24, nugget),
  at(34, 54, 0.3, nugget) + at(76, 38, 0.22, nugget),
  at(40, 50, 0.46, nugget) + at(78, 66, 0.26, nugget) + glint(60, 28, 9),
  at(72, 46, 0.44, nugget) + at(42, 56, 0.62, nugget) + at(80, 72, 0.28, nugget) + glint(24, 28, 11) + glint(90, 26, 8),
];

/** A shovel that stands in its hole. */
const standingShovel = (x: number, y: number, size: number) => turned(x, y, 14, 1, at(x, y, size, shovel));

/**
 * Drawn around the origin so that x and y mark its middle at any size. The plain shield and the
 * protected mark differ only in scale, 0.84 and 0.95.
 */
const shield = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    size,
    path("M0 -26L22 -18V2Q20 20 0 28Q-20 20 -22 2V-18Z", rimmed(down("#8fdcff", "#2f8fdd"), 5, "#ffffff")),
    path(starPath(0, 0, 12), { fill: "#fff3b8" }),
  );

/**
 * The pennant is handed to the pole's own placement, so its offset is scaled with the pole: 100 up
 * becomes 34 at size 0.34, which puts it at y 86 - 34 = 52. Changing the pole's size therefore
 * keeps the pennant attached.
 */
const camp = (colour: string) =>
  picture(
    130,
    96,
    path("M10 84L56 18L104 84Z", rimmed(down("#fffaf0", "#f3dfb8"), 8, shade(colour, -0.3))) +
      path("M56 18L34 50Q56 60 79 50Z", { fill: shade(colour, -0.12) }) +
      path("M42 86L56 58L70 86Z", { fill: "#6b3d1c" }) +
      at(102, 86, 0.34, pole, at(4, -100, 0.8, pennant(colour, shade(colour, -0.3)))),
  );

/** The four sizes of a find. */
const finds = [
  at(150, 170, 1.9, nugget),
  at(196, 190, 1.4, nugget) + at(128, 164, 2.3, nugget),
  at(214, 196, 1.5, nugget) + at(140, 146, 2.9, nugget) + at(74, 220, 1.2, nugget) + glint(226, 70, 28),
  [
    at(150, 126, 3.3, nugget) + at(66, 216, 1.6, nugget) + at(234, 214, 1.6, nugget) + at(150, 240, 1.5, nugget),
    glint(250, 54, 34) + glint(44, 76, 24),
  ].join(""),
];

/**
 * Lowest tier first, numbered from 1 in the paths. The metal colours the badge and its numerals,
 * the ribbon only the band.
 */
const tiers = [
  { metal: "#e09a5c", ribbon: "#b8552a" },
  { metal: "#b4d8ee", ribbon: "#3f93c4" },
  { metal: "#ffcf45", ribbon: "#a45cf0" },
];

/**
 * Here tier is the number that numbered passes, starting at 1, and it is also the count of
 * feathers on each side. The wings are painted first so that the shield covers their inner ends.
 */
function badge({ metal }: (typeof tiers)[number], tier: number) {
  const edge = shade(metal, -0.3);
  // The side, -1 or 1, flips both the offset from the middle and the angle, which makes the wings
  // mirror each other. Indices -1, 0 and 1 turn a feather by 34, 10 and -14 degrees on the right.
  const feather = (side: number, index: number) =>
    turned(
      85,
      80,
      side * (10 - index * 24),
      1,
      ellipse(85 + side * 54, 66, 26, 11, rimmed(shade(metal, 0.12), 3, edge)),
    );
  // Indices start at -1, so tier 1 has only the feather at 34 degrees, and tiers 2 and 3 add those
  // at 10 and -14.
  const wings = [-1, 1].flatMap((side) => Array.from({ length: tier }, (_, index) => feather(side, index - 1)));
  return picture(
    170,
    136,
    wings.join("") +
      path("M85 8L132 26V72Q128 110 85 128Q42 110 38 72V26Z", rimmed(down(shade(metal, 0.16), metal), 7, edge)) +
      path("M85 22L120 35V71Q116 100 85 114Q54 100 50 71V35Z", { fill: shade(metal, -0.12) }),
  );
}

/**
 * Here tier is a list index from 0, unlike in badge, so 1 is added for the path. Three tiers with
 * three steps give nine numerals, from icon_badge_1_1 to icon_badge_3_3.
 */
const numerals = tiers.flatMap(({ metal }, tier) =>
  [1, 2, 3].map((step) => [
    `${badges}${tier + 1}_${step}`,
    picture(60, 64, text(String(step), 30, 50, { size: 56, fill: "#ffffff", outline: shade(metal, -0.36) })),
  ]),
);

/**
 * The notched band spans 4 to 164 and is painted first; the box over it covers 16 to 152, so only
 * the tails remain visible.
 */
const ribbon = ({ ribbon: colour }: (typeof tiers)[number]) =>
  picture(
    168,
    46,
    path("M4 12H164L154 27L164 42H4L14 27Z", rimmed(shade(colour, -0.14), 4)) +
      box(16, 3, 136, 38, 10, rimmed(down(shade(colour, 0.08), colour), 3, shade(colour, -0.2))),
  );

/**
 * The width is twice the height and each rounded end takes half the height. At a height of 28 that
 * is 56 wide, with 14 for either end and a straight middle of 28 between them.
 */
const pill = (high: number, fill: string, opacity = 1) =>
  picture(high * 2, high, box(0, 0, high * 2, high, high / 2, { fill, opacity }), {
    slice: [high / 2, 0, high / 2, 0],
  });

/**
 * The marker holds a faint shovel at the same place and size as the separate shovel picture, so
 * the two line up when laid over each other; change both calls together. The ranking track is 32
 * high and the bars 28, which leaves 2 above and below a centred bar.
 */
export default {
  ...numbered(`${folder}cell_`, [...guildColours, occupying, free], cell),
  [`${folder}cell_shadow`]: picture(70, 70, box(0, 0, 70, 70, 20, { fill: "#4a2a10", opacity: 0.3 }), { slice: 24 }),
  ...Object.fromEntries(ores.map((ore, richness) => [`${folder}ore_${richness}`, picture(110, 100, grains + ore)])),
  ...numbered(`${folder}camp_`, guildColours, camp),
  [`${folder}marker`]: picture(
    76,
    76,
    ellipse(38, 60, 33, 12, { fill: "#fff1cc" }) +
      ellipse(38, 62, 27, 8, { fill: "#a8713a" }) +
      `<g opacity="0.25">${standingShovel(38, 64, 0.4)}</g>`,
  ),
  [`${folder}shovel`]: picture(76, 76, standingShovel(38, 64, 0.4)),
  [`${folder}shield`]: picture(48, 54, shield(24, 27, 0.84)),
  [`${folder}mark_protected`]: picture(56, 62, shield(28, 30, 0.95)),
  [`${folder}mark_occupying`]: picture(56, 62, at(12, 60, 0.42, pole, at(4, -100, 1, pennant("#ff6b5c", "#b3281c")))),
  [`${folder}finger`]: icon("backhand-index-pointing-up-light", 120),

  [`${folder}board`]: picture(
    72,
    64,
    box(2, 2, 68, 60, 22, { fill: "#5a3416", fillOpacity: 0.88, stroke: "#f3cf94", strokeWidth: 4 }),
    { slice: 28 },
  ),
  [`${folder}rank_track`]: pill(32, "#2e1808", 0.7),
  ...numbered(`${folder}rank_bar_`, guildColours, (colour) => pill(28, down(colour, shade(colour, -0.12)))),
  [`${folder}iconRank`]: icon("trophy", 72),
  [`${folder}iconRaise`]: icon("flexed-biceps", 72),
  [`${folder}iconWish`]: icon("glowing-star", 72),

  ...numbered(`${folder}goldWashGold`, finds, (find) => picture(300, 300, find)),
  [`${folder}mound`]: picture(110, 100, at(55, 82, 0.53, mound, at(24, -44, 0.66, shovel), at(-34, -16, 0.62, nugget))),
  [`${folder}result_won`]: picture(
    300,
    250,
    at(150, 212, 1.2, mound, at(-6, -56, 0.8, pole, at(4, -96, 1, pennant("#ff6b5c", "#b3281c")))) +
      at(84, 200, 0.7, nugget) +
      at(214, 208, 0.55, nugget) +
      glint(56, 150, 16),
  ),
  [`${folder}result_lost`]: picture(
    300,
    250,
    at(150, 212, 1.2, mound) +
      turned(150, 160, 38, 1, at(150, 160, 0.8, pole, at(4, -96, 0.9, pennant("#d9d4c8", "#8b8474")))) +
      place("cloud-with-rain", 80, 66, 110),
  ),

  ...numbered(badges, tiers, badge),
  ...numbered(`${badges}bg_`, tiers, ribbon),
  ...Object.fromEntries(numerals),
  [`${badges}shadow`]: picture(140, 24, ellipse(70, 12, 70, 12, { fill: "#7a3d10", opacity: 0.2 })),
} satisfies Pictures;
