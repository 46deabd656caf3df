/*
 * Draws the guild hall: its scene, the buttons and tabs around it, and small parts such as the
 * ribbon, level star and arrows. Two helpers put a sign or thing on a round button, and the tabs
 * and plain icon buttons come from short lists whose positions or keys complete the image paths.
 * The house, octopus and people are shared drawings that are scaled to fit here.
 */
import {
  box,
  circle,
  colours,
  down,
  edgeOf,
  ellipse,
  icon,
  numbered,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  sign,
  standing,
  standingDisc,
  starPath,
  stroke,
} from "../../draw/index.ts";
import { standingAt } from "../../guide/postcards.ts";
import { guildHouse } from "../../guild/house.ts";
import { octopus } from "../../guild/octopus.ts";
import { framed } from "../../islands/drawing.ts";
import { florist, girl, head, surfer } from "../../people/index.ts";

/**
 * Shared by the level star and the star of the seat, so the two match.
 */
const gold = down("#fff0a0", "#ffc53d", "#f0a01e");

/**
 * Painted from back to front: clouds, sea, sand, grass, then the path and the house. The path
 * starts at y 470, slightly above the house's foot at 476, and comes before the house so that no
 * gap opens between them.
 */
const scene = picture(
  750,
  520,
  [
    place("cloud", 560, 60, 130, { opacity: 0.85 }),
    place("cloud", 700, 190, 90, { opacity: 0.7 }),
    box(0, 366, 750, 154, 0, { fill: down("#7fe3f5", "#2aa9dd") }),
    ...[60, 230, 390].map((x, index) =>
      stroke(`M${x} ${384 + index * 5}q12 -8 24 0t24 0`, "#ffffff", 4, { opacity: 0.7 }),
    ),
    path("M0 450Q200 420 400 424Q560 380 750 396V520H0Z", { fill: "#ffe3a3" }),
    path("M0 466Q200 436 410 440Q570 396 750 412V520H0Z", { fill: down("#a8e063", "#6cc04a") }),
    path("M612 470L580 520H690L660 470Z", { fill: "#f7e3b5" }),
    standingAt(guildHouse, 626, 476, 0.8),
    place("palm-tree", 730, 452, 96, { flip: true }),
    place("tulip", 700, 492, 36),
    box(0, 512, 750, 8, 0, { fill: "#4f9c36" }),
  ].join(""),
  { cut: "anywhere" },
);

/**
 * The picture is 4 higher than it is wide, the same 4 that the disc is given as its last argument.
 * Content is drawn in picture units, with the disc's middle at 32, 32.
 */
const round = (colour: string, content: string) => picture(64, 68, standingDisc(32, 32, 30, colour, 4, 4) + content);

/**
 * Takes only the line of the arrow. The two lines in use mirror each other about x 32: 36 and 25
 * on the left become 28 and 39 on the right.
 */
const arrow = (d: string) => round(colours.orange, sign(d, 6, edgeOf(colours.orange)));

/**
 * Position gives the tab's number. All five are finished pictures of side 76, so the export passes
 * them through numbered unchanged.
 */
const tabs = [
  framed(guildHouse, 76),
  icon("speech-balloon", 76),
  picture(76, 76, octopus(38, 38, 76)),
  icon("trophy", 76),
  icon("clipboard", 76),
];

/**
 * The key completes the path and the value names the icon, so chest gives image/guild/btn_chest
 * with a wrapped gift.
 */
const buttons = {
  info: "scroll",
  chest: "wrapped-gift",
  draw: "slot-machine",
  stars: "trophy",
  ask: "puzzle-piece",
  help: "handshake",
};

/**
 * In btn_members the girl's larger head comes last and so stands in front of the other two. The
 * ribbon is drawn twice, the first copy 5 lower as its edge; its slice keeps 30 at the right, from
 * x 90 on, so the notch between 100 and 114 stays whole, while the straight left end needs only
 * 14. The icons guild_icon8 and no_piece are duller versions of ones used elsewhere in the hall,
 * made by lowering saturation and, for the piece, opacity.
 */
export default {
  ...Object.fromEntries(Object.entries(buttons).map(([name, thing]) => [`image/guild/btn_${name}`, icon(thing, 80)])),
  ...numbered("image/guild/tab_icon", tabs, (tab) => tab),
  "image/guild/btn_members": picture(
    80,
    80,
    head(surfer, 22, 28, 38) + head(florist, 57, 28, 38) + head(girl, 40, 54, 44),
  ),
  "image/guild/tab_bar": picture(
    64,
    96,
    box(0, 0, 64, 96, 0, { fill: down("#9a5526", "#7a3d10") }) + box(0, 0, 64, 7, 0, { fill: "#d98f4a" }),
    { slice: 16 },
  ),
  "image/guild/tab_on": picture(110, 110, standing(0, 0, 110, 110, { colour: colours.orange, radius: 26, border: 5 }), {
    slice: 40,
  }),
  "image/guild/hall_sky": picture(16, 128, box(0, 0, 16, 128, 0, { fill: down("#4fb4f5", "#d2f3ff") }), { slice: 2 }),
  "image/guild/hall_scene": scene,
  "image/guild/ribbon": picture(
    120,
    56,
    path("M6 10H114L100 30L114 52H6Z", rimmed(edgeOf(colours.orange), 6)) +
      path("M6 5H114L100 25L114 46H6Z", rimmed(down("#ffa85c", colours.orange), 6)),
    { slice: [14, 0, 30, 0] },
  ),
  "image/guild/level": picture(
    116,
    116,
    path(starPath(58, 58, 52, 10, 0.84), rimmed(gold, 8, "#e08a1a")) +
      circle(58, 58, 35, { fill: colours.orange, stroke: "#ffffff", strokeWidth: 4 }),
  ),
  "image/guild/bar_tip": picture(
    100,
    52,
    path("M12 18L20 3L30 18Z", rimmed(colours.blue, 4)) + box(2, 15, 96, 35, 16, { fill: colours.blue }),
  ),
  "image/guild/star_seat": picture(
    108,
    116,
    box(9, 11, 90, 90, 26, { fill: "none", stroke: "#ffc53d", strokeWidth: 9 }) +
      path(starPath(54, 99, 15), rimmed(gold, 3, "#c97a12")),
  ),
  "image/guild/merge/gN_item4": picture(
    84,
    84,
    box(0, 0, 84, 84, 22, { fill: colours.field }) +
      circle(42, 32, 15, { fill: "#d9bd8b" }) +
      ellipse(42, 68, 25, 17, { fill: "#d9bd8b" }),
  ),
  "image/guild/merge/guild_icon7": icon("wrapped-gift", 72),
  "image/guild/merge/guild_icon8": icon("wrapped-gift", 66, { saturate: 0.35 }),
  "image/guild/no_piece": icon("puzzle-piece", 80, { saturate: 0, opacity: 0.45 }),
  "image/guild/btn_edit": round(colours.blue, place("pencil", 32, 31, 34)),
  "image/guild/btn_clear": picture(
    64,
    64,
    circle(32, 32, 19, { fill: "#d9bd8b" }) + stroke("M25 25L39 39M39 25L25 39", "#ffffff", 5),
  ),
  "image/guild/arrow_left": arrow("M36 21L25 32L36 43"),
  "image/guild/arrow_right": arrow("M28 21L39 32L28 43"),
} satisfies Pictures;
