/*
 * Draws the pictures of the guildOctopus mini-game: its sea and sandbank, the blocks and markers,
 * the controls and the invasion banner. Two tables hold pictures under short names, and a helper
 * puts the game's folder in front of those names before everything is merged into one record. The
 * item drawings of bossItems enter twice, once as finished icons and once as a bare body that is
 * scaled into groups. A short name is therefore part of an image path, and renaming it moves the
 * picture.
 */
import {
  box,
  circle,
  colours,
  down,
  group,
  icon,
  moved,
  openChest,
  outwards,
  type Pictures,
  path,
  picture,
  place,
  plump,
  rimmed,
  ripple,
  shutChest,
  sign,
  standing,
  standingDisc,
  starPath,
} from "../../draw/index.ts";
import { bossItems } from "../../guild/bossThings.ts";
import { octopus } from "../../guild/octopus.ts";
import { chance, pieces } from "../../rig/index.ts";

/**
 * Ripples are 26 apart, from y 20 to 20 + 45 * 26 = 1190, so the last still lies inside the height
 * of 1240. The index is also what chance gets for the sideways place; the lagoon adds 60 to its
 * own indices, which keeps them clear of the 0 to 45 used here.
 */
const sea = picture(
  750,
  1240,
  box(0, 0, 750, 1240, 0, { fill: down("#2aa9dd", "#5fd3f0", "#7fe3f5") }) +
    pieces(46, (index) => ripple(chance(index, -10, 720), 20 + index * 26, 0.35)).join(""),
  { alone: true },
);

/** The sandbank that carries the ring, around deep water. */
const lagoon = picture(
  750,
  730,
  [
    box(2, 8, 746, 720, 84, { fill: "#fff", opacity: 0.45 }),
    box(12, 28, 726, 690, 72, { fill: "#c99a55" }),
    box(12, 16, 726, 690, 72, { fill: "#ffe3a3" }),
    box(126, 126, 498, 476, 60, { fill: "#c99a55" }),
    box(126, 136, 498, 466, 56, { fill: outwards("#16609f", "#1f86c4", "#45c1e8"), stroke: "#e9fbff", strokeWidth: 5 }),
    ...pieces(9, (index) => ripple(chance(index + 60, 146, 556), 176 + index * 46, 0.25)),
    place("coral", 166, 556, 66),
    place("spiral-shell", 594, 168, 36, { angle: 20 }),
  ].join(""),
  { alone: true },
);

/**
 * The three blocks share size, corner, border and lift and differ in colour alone, so one can take
 * the place of another without a shift.
 */
const block = (colour: string) => picture(94, 88, standing(0, 0, 94, 88, { colour, radius: 24, border: 4, lift: 9 }));

/**
 * The box is inset by 4 on each side because a stroke reaches half its width past the edge. The
 * widest one passed in, 8 on column_check, just fits; a thicker one would be cut off. The look
 * takes its type from the sixth parameter of box, so it follows any change there.
 */
const rounded = (width: number, height: number, radius: number, look: Parameters<typeof box>[5], slice?: number) =>
  picture(width, height, box(4, 4, width - 8, height - 8, radius, look), { slice });

/**
 * Shared by the closed and the open chest, which must match when one replaces the other. The const
 * assertion keeps it a fixed pair instead of a plain list of strings.
 */
const chest = ["#b27cf2", "#ffd84d"] as const;

/**
 * Slanted bars 22 wide start every 46, leaving 24 of yellow between them. The seventeenth starts
 * at 16 * 46 = 736 and runs past the right edge at 750, so the band has no bare end.
 */
const warningStripes = (y: number) =>
  box(0, y, 750, 20, 0, { fill: colours.yellow }) +
  pieces(17, (index) => path(`M${index * 46} ${y + 20}l14 -20h22l-14 20Z`, { fill: "#4a2a1a" })).join("");

/**
 * Keys become file names in the folder "main", and each kind in bossItems adds one with icon_
 * before it. The glow of light uses colours with alpha as their last two digits, ff, aa and 00, so
 * it fades out completely at its rim. In burst the white star goes down first and is larger, 104
 * against 98, with a wider rim, which leaves a white border around the coloured one.
 */
const main: Pictures = {
  sea,
  lagoon,
  ...Object.fromEntries(Object.entries(bossItems).map(([kind, item]) => [`icon_${kind}`, item])),
  block_0: block(colours.yellow),
  block_1: block(colours.blue),
  block_2: block("#e8d5b0"),
  step: rounded(94, 80, 22, { fill: "#66cf4f", fillOpacity: 0.55, stroke: "#fff", strokeWidth: 6 }),
  level: picture(60, 28, box(1, 1, 58, 26, 13, { fill: colours.brown, stroke: "#fff", strokeWidth: 2 })),
  number: picture(48, 52, standingDisc(24, 24, 23, colours.red, 4, 4)),
  light: picture(
    64,
    64,
    circle(32, 32, 32, { fill: outwards("#ffd23cff", "#ffb02eaa", "#ffb02e00") }) +
      path(starPath(32, 32, 24, 4, 0.38), { fill: "#fff" }),
  ),
  burst: picture(
    230,
    230,
    path(starPath(115, 115, 104, 12, 0.78), rimmed("#fff", 18)) +
      path(starPath(115, 115, 98, 12, 0.78), rimmed(down("#ffd84d", colours.orange), 6, "#ffb02e")),
  ),
  ui_18_0: shutChest(chest),
  ui_18_1: openChest(chest),
  tick: picture(36, 32, sign("M7 16L15 24L29 8", 6, "#fff", "#3c9a2d")),
  octopus: picture(84, 84, octopus(42, 42, 82)),
  help: icon("open-book", 76),
  rank: icon("trophy", 76),
  helper: picture(170, 184, standing(0, 0, 170, 184, { colour: colours.blue, radius: 34 })),
  roll_track: picture(
    80,
    76,
    box(2, 2, 76, 72, 18, { fill: down("#7fd6ff", "#3ea3ec"), stroke: "#2576bd", strokeWidth: 4 }),
    {
      slice: [24, 0, 24, 0],
    },
  ),
  separator: picture(6, 64, box(0, 0, 6, 64, 3, { fill: "#fff" })),
  segment_check: rounded(60, 64, 12, { fill: down("#ffe45c", "#ffa62e"), stroke: "#fff", strokeWidth: 4 }, 20),
  pointer: picture(
    44,
    104,
    sign("M22 24V96", 5, "#fff", colours.red) + plump("M8 8H36L22 28Z", colours.red, "#fff", 12),
  ),
  arrow: picture(60, 52, plump("M12 10H48L30 40Z", colours.red, "#fff", 16)),
  up: picture(30, 32, plump("M15 5L25 16H19V27H11V16H5Z", colours.green, "#3c9a2d", 6)),
  column: picture(
    204,
    396,
    box(4, 4, 196, 388, 28, { fill: colours.row, stroke: colours.rowEdge, strokeWidth: 4 }) +
      circle(102, 136, 64, { fill: "#d9f1ff" }),
  ),
  column_mask: rounded(204, 396, 28, { fill: colours.night }),
  column_check: rounded(90, 90, 30, { fill: "none", stroke: colours.orange, strokeWidth: 8 }, 40),
  invasion: picture(
    750,
    200,
    box(0, 0, 750, 200, 0, { fill: down("#7a1f4d", "#d6362b", "#7a1f4d"), opacity: 0.94 }) +
      warningStripes(0) +
      warningStripes(180) +
      octopus(88, 100, 150) +
      octopus(662, 100, 150),
    { cut: "anywhere" },
  ),
};

/**
 * Scaling happens inside the move, so x and y stay in the picture's own units and a change of size
 * does not shift the orb's origin.
 */
const orb = (x: number, y: number, size: number) =>
  moved(x, y, group({ transform: `scale(${size})` }, bossItems.spirit.body));

/**
 * Later orbs paint over earlier ones, which puts the larger third orb of icon1 in front of the two
 * behind it.
 */
const freeEnergy: Pictures = {
  icon1: picture(124, 100, orb(0, 2, 0.7) + orb(56, 2, 0.7) + orb(22, 20, 0.82)),
  icon2: picture(96, 96, orb(2, 2, 0.95)),
};

/**
 * Gives pairs instead of a record so that the caller can merge several folders in one go. For
 * example, tick in "main" becomes image/miniGames/guildOctopus/image/main/tick.
 */
const under = (folder: string, pictures: Pictures) =>
  Object.entries(pictures).map(
    ([name, made]) => [`image/miniGames/guildOctopus/image/${folder}/${name}`, made] as const,
  );

/**
 * The folder is part of each path, so equal short names in the two tables would not overwrite each
 * other. The last entry is the same closed chest as ui_18_0, under a path outside the game's
 * folder.
 */
export default {
  ...Object.fromEntries([...under("main", main), ...under("freeEnergy", freeEnergy)]),
  "image/comIcon/comIcon_guildBossBox": shutChest(chest),
} satisfies Pictures;
