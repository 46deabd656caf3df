/*
 * Draws the guild's chests and gift boxes, the shelf and cards that go with them, the scenery of
 * the task page and the rows for star rewards. A table pairs each chest's colours with the mark on
 * its front, and the export turns every pair into a closed and an open picture. Chests and marks
 * are laid out on a field of 96 and enlarged together, so their coordinates do not depend on the
 * final size. Names and positions in the lists end up in the image paths.
 */
import {
  at,
  badge,
  box,
  type Chest,
  circle,
  colours,
  down,
  gift,
  group,
  numbered,
  openChest,
  type Picture,
  type Pictures,
  paper,
  path,
  picture,
  place,
  rimmed,
  shade,
  shadow,
  shutChest,
  standing,
  standingDisc,
  starPath,
  stroke,
  text,
} from "../../draw/index.ts";
import { flowerBed, hedge } from "../../islands/garden.ts";
import { island1 } from "../../islands/island1.ts";
import { figure, fisher } from "../../people/index.ts";

const gold = down("#fff0a0", "#ffc53d", "#f0a01e");

/** A drawing on a field of 96, enlarged. */
const enlarged = (side: number, body: string) => picture(side, side, group({ transform: `scale(${side / 96})` }, body));

/**
 * Coordinates are on the field of 96: the disc reaches 77 + 16 = 93 to the right, just inside the
 * edge. A chest of 160 multiplies all of this by 160 / 96, about 1.67.
 */
const emblem = (thing: string) => standingDisc(77, 73, 16, colours.panel, 2, 2) + place(thing, 77, 72, 23);

/**
 * The level comes after the emblem so that it paints over the disc's upper right edge.
 */
const ranked = (thing: string, level: number) => emblem(thing) + badge(String(level), 86, 57, colours.orange, 9);

/**
 * Position is the level: the first colour makes diamond1 and the sixth diamond6. Reordering them
 * recolours existing levels, and adding one creates a new path.
 */
const diamondColours = ["#7fd6f0", colours.blue, "#5a7df0", colours.purple, colours.pink, colours.red];

/**
 * Each key is the ending of a path, and each value holds the chest's two colours and the mark as a
 * drawing on the field of 96. Among the diamonds, indices 0 to 2 get the pale second colour and
 * the rest the golden one, so diamond3 is pale and diamond4 golden. The numbered names are built
 * from index + 1, as is the level on the mark, so the two agree.
 */
const chests: Record<string, [Chest, mark: string]> = {
  race1: [[colours.yellow, "#fff6d0"], emblem("1st-place-medal")],
  race2: [["#a9bdd6", "#f4f9ff"], emblem("2nd-place-medal")],
  race3: [["#dd8d52", "#ffe2bd"], emblem("3rd-place-medal")],
  ...Object.fromEntries(
    ["#3cc4b0", colours.purple, colours.red].map((colour, index) => [
      `boss${index + 1}`,
      [[colour, "#ffd75e"], ranked("octopus", index + 1)],
    ]),
  ),
  pet: [[colours.pink, "#fff0f6"], emblem("paw-prints")],
  island: [[colours.green, "#ffe2a8"], emblem("desert-island")],
  ...Object.fromEntries(
    diamondColours.map((colour, index) => [
      `diamond${index + 1}`,
      [[colour, index < 3 ? "#eef7ff" : "#ffd75e"], ranked("gem-stone", index + 1)],
    ]),
  ),
};

/**
 * Shadow and gift share the anchor 120, 222, which keeps the gift standing on its shadow; move
 * both together. The shadow comes first so that it lies behind.
 */
const present = (colour: string, isOpen: boolean): Picture =>
  picture(240, 240, shadow(120, 222, 200, 30, colours.brown) + at(120, 222, 1.62, gift(colour, isOpen)));

/**
 * Each colour yields a closed and an open box, numbered from 1. The separate guild_giftBox_4_0
 * repeats the open purple one, so it has to be changed by hand if the third colour changes.
 */
const presentColours = [colours.green, colours.blue, colours.purple];

/**
 * Both the star rows and the star chests are made from this list, so a row and a chest with the
 * same number share their colour.
 */
const starColours = [colours.orange, colours.blue, colours.green, colours.purple];

/**
 * The slice of 32 is larger than the corner radius of 26, so the round corners lie wholly within
 * the outer parts.
 */
const row = (fill: string, edge: string) => picture(96, 160, paper(0, 0, 96, 160, 26, fill, edge), { slice: 32 });

/**
 * The lawn's hedges and flower beds take the garden settings of the first island instead of values
 * of their own.
 */
const { garden } = island1.ground;

/**
 * Chests are used through their body, the bare drawing, because the mark has to join it before
 * both are scaled and wrapped as one picture; race1 gives guild_box_race1 and guild_box_race1_open
 * with the same mark. The meadow's grass ends in #6cc04a at the bottom and the lawn begins with
 * that colour at the top, so no seam shows where they meet. Change those two stops together.
 */
export default {
  ...Object.fromEntries(
    Object.entries(chests).flatMap(([name, [chest, mark]]) => [
      [`image/guild/merge/guild_box_${name}`, enlarged(160, shutChest(chest).body + mark)],
      [`image/guild/merge/guild_box_${name}_open`, enlarged(160, openChest(chest).body + mark)],
    ]),
  ),
  "image/guild/box_shelf": picture(
    590,
    64,
    path("M26 2H564L588 32H2Z", rimmed("#e9bd7c", 4)) + box(0, 30, 590, 30, 10, { fill: down("#cf9450", "#b0742f") }),
  ),
  "image/guild/merge/guild_boxOpen0": picture(
    114,
    146,
    standing(0, 0, 114, 146, { colour: colours.blue, radius: 20, border: 5 }) +
      box(14, 14, 86, 110, 11, { fill: "none", stroke: "#ffffff", strokeWidth: 2, opacity: 0.55 }) +
      circle(57, 69, 31, { fill: "#ffffff", opacity: 0.25 }) +
      path(starPath(57, 70, 23), rimmed(gold, 5, "#ffffff")),
  ),
  "image/guild/merge/guild_boxOpen1": picture(
    114,
    146,
    paper(0, 0, 114, 146, 20, down("#fffdf5", "#ffeeb8"), "#f5b82e"),
  ),

  ...Object.fromEntries(
    presentColours.flatMap((colour, index) => [
      [`image/guild/merge/guild_giftBox_${index + 1}_0`, present(colour, false)],
      [`image/guild/merge/guild_giftBox_${index + 1}_0_open`, present(colour, true)],
    ]),
  ),
  "image/guild/merge/guild_giftBox_4_0": present(colours.purple, true),
  "image/guild/task_star": picture(68, 68, path(starPath(34, 36, 28), rimmed(gold, 6, "#e08a1a"))),
  "image/guild/task_bubble": picture(
    84,
    88,
    standingDisc(42, 42, 40, colours.pink) + text("?", 42, 58, { size: 48, fill: "#ffffff" }),
  ),
  "image/guild/task_role": picture(200, 200, figure(fisher, 100, 190, 1.75, { right: "wave" })),
  "image/guild/task_meadow": picture(
    750,
    520,
    place("cloud", 110, 70, 140, { opacity: 0.85 }) +
      box(0, 290, 750, 230, 0, { fill: down("#7fe3f5", "#2aa9dd") }) +
      [30, 660].map((x) => stroke(`M${x} 310q12 -8 24 0t24 0`, "#ffffff", 4, { opacity: 0.7 })).join("") +
      path("M0 380Q375 240 750 380V520H0Z", { fill: "#ffe3a3" }) +
      path("M0 400Q375 256 750 400V520H0Z", { fill: down("#a8e063", "#6cc04a") }) +
      place("palm-tree", 84, 340, 150) +
      place("tulip", 660, 420, 48) +
      place("sunflower", 706, 444, 56),
  ),
  /** Continues the meadow where the day's task was. */
  "image/guild/task_lawn": picture(
    750,
    470,
    box(0, 0, 750, 470, 0, { fill: down("#6cc04a", "#9bdb5e", "#7ecb4f") }) +
      path("M384 8C300 110 350 200 310 290S240 410 230 470H520C510 400 500 360 455 290S372 110 396 8Q390 2 384 8Z", {
        fill: "#ffe3a3",
      }) +
      hedge(120, 52, 150, garden) +
      hedge(650, 58, 130, garden) +
      flowerBed(84, 418, 46, garden) +
      flowerBed(672, 408, 50, garden) +
      place("mushroom", 590, 440, 40),
  ),

  ...numbered("image/guild/merge/gN_star_bg_", starColours, (colour) =>
    row(down(colours.row, shade(colour, 0.22)), colour),
  ),
  ...numbered("image/guild/merge/gN_star_box_", starColours, (colour) =>
    enlarged(112, shutChest([colour, "#ffd75e"]).body + emblem("glowing-star")),
  ),
  "image/guild/merge/gN_panel_reward_1": row(colours.row, colours.rowEdge),
  "image/guild/merge/gN_panel_reward_2": row(down("#fffbe0", "#ffe68c"), "#f5b82e"),
} satisfies Pictures;
