/*
 * Draws the list of pet activities and the scene for choosing among them. The rows come from a
 * table of colours and things, one picture per entry, with the entry's key as file name. The
 * ground, points, arrows and gauge are separate pictures, so that they can be laid over one
 * another.
 */
import {
  box,
  circle,
  colours,
  down,
  ellipse,
  icon,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  standing,
  standingDisc,
  stroke,
} from "../../draw/index.ts";
import { bird } from "../../games/bird.ts";
import { shop, standingAt } from "../../guide/postcards.ts";
import { mascot } from "../../pets/portrait.ts";

const root = "image/comPet/petNew/";

/** The colour, the main thing and a faint second thing of each activity's row. */
const activities = {
  act_petIcon: [colours.orange, "mascot", "boxing-glove"],
  act_petChallengeIcon: [colours.purple, "crown", "trophy"],
  act_picture: [colours.pink, "camera-with-flash", "framed-picture"],
  act_dice: [colours.blue, "game-die", "coin"],
  act_bestMayor: ["#f2a81d", "top-hat", "sports-medal"],
  act_jigsawIcon: ["#3fc1b0", "puzzle-piece", "house-with-garden"],
  act_slingShot: ["#6f8cf2", "bird", "wrapped-gift"],
  act_park: ["#58b0c9", "automobile", "vertical-traffic-light"],
  act_task: ["#f2766b", "hibiscus", "clipboard"],
} as const;

/** Things that are our own drawings; all others are icons. */
const figures: Record<string, typeof bird> = { mascot, bird };

/**
 * Looks for an own drawing first: "mascot" and "bird" are found in `figures` and called. For any
 * other thing, such as "crown", the optional call gives undefined and `??` falls back to the icon
 * of that name.
 */
const row = (colour: string, thing: string, second: string) =>
  picture(
    710,
    150,
    standing(0, 0, 710, 150, { colour, radius: 34, border: 6, lift: 8 }) +
      circle(88, 71, 58, { fill: colours.panel }) +
      (figures[thing]?.(88, 71, 100) ?? place(thing, 88, 70, 100)) +
      `<g opacity="0.25">${place(second, 470, 70, 96, { angle: 14 })}</g>`,
  );

/**
 * The green box lies lower than the sky and shows as a thick edge at the foot. The front meadow
 * rounds its lower corners by 36 to match the sky's box, and the white frame comes last, to cover
 * the ends of the hills.
 */
const ground = [
  box(0, 8, 710, 424, 38, { fill: "#3c9a2d" }),
  box(3, 3, 704, 418, 36, { fill: down("#6cc8f7", "#d5f5ff") }),
  ellipse(250, 92, 70, 18, { fill: "#fff", opacity: 0.6 }),
  ellipse(520, 112, 56, 14, { fill: "#fff", opacity: 0.6 }),
  path("M3 180Q120 110 250 164T500 150T707 160V260H3Z", { fill: "#b3ea6e" }),
  place("deciduous-tree", 60, 128, 72),
  standingAt(shop(1), 400, 164, 0.34),
  place("evergreen-tree", 640, 122, 70),
  path("M3 200Q350 150 707 200V385Q707 421 671 421H39Q3 421 3 385Z", { fill: down("#a8e063", "#6cc04a") }),
  place("tulip", 352, 372, 36),
  box(3, 3, 704, 418, 36, { fill: "none", stroke: "#fff", strokeWidth: 6 }),
].join("");

const point = (colour: string) => picture(92, 98, standingDisc(46, 46, 44, colour));
const arrow = (colour: string) => picture(20, 24, stroke("M6 5L14 12L6 19", colour, 5));
/**
 * The stroke of 14 lies half on each side of the radius, so the ring covers 39 to 53. The gauge's
 * track and its coloured ring both come from here and therefore coincide when stacked.
 */
const ring = (colour: string) => circle(60, 60, 46, { fill: "none", stroke: colour, strokeWidth: 14 });

/**
 * In the marker for the current place the white disc follows the triangle and hides its upper
 * part, so a pin with its tip at y 80 remains.
 */
export default {
  ...Object.fromEntries(
    Object.entries(activities).map(([name, [colour, thing, second]]) => [root + name, row(colour, thing, second)]),
  ),
  [`${root}act_mask`]: picture(96, 96, box(0, 0, 96, 96, 34, { fill: colours.night, opacity: 0.4 }), { slice: 40 }),
  [`${root}select_ground`]: picture(710, 432, ground),
  [`${root}select_point1`]: point(colours.green),
  [`${root}select_point2`]: point(colours.orange),
  [`${root}select_point3`]: point(colours.grey),
  [`${root}select_arrow0`]: arrow("#b9a583"),
  [`${root}select_arrow1`]: arrow("#fff"),
  [`${root}select_now`]: picture(
    76,
    86,
    path("M24 62L38 80L52 62Z", rimmed("#fff", 6)) + circle(38, 36, 35, { fill: "#fff" }) + mascot(38, 37, 58),
  ),
  [`${root}select_lock`]: icon("locked", 76),
  [`${root}select_clock`]: icon("alarm-clock", 80),
  [`${root}select_gauge`]: picture(120, 120, circle(60, 60, 59, { fill: "#fff" }) + ring(colours.field)),
  [`${root}select_gauge_ring`]: picture(120, 120, ring(colours.orange)),
} satisfies Pictures;
