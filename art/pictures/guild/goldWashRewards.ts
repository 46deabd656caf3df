/*
 * Draws the rewards side of the gold washing game: tiles for five grades of prize, the pass's
 * banner and ticket, a bowl of bones and a few small pieces. Larger drawings are prepared as plain
 * strings and get their picture size only in the export.
 */
import {
  at,
  box,
  colours,
  down,
  ellipse,
  icon,
  numbered,
  type Pictures,
  paper,
  path,
  picture,
  place,
  rimmed,
  shade,
  standing,
  starPath,
} from "../../draw/index.ts";
import { glint, mound, nugget, shovel } from "../../guild/goldWash.ts";

const folder = "image/guild/guildGoldWash/";

/** The five grades of the wish wall's prizes, lowest first. */
const grades = ["#e3d9c4", "#9be27a", "#7ccdfb", "#c9a2ff", "#ffb347"];

const gradeTile = (colour: string) =>
  picture(112, 114, paper(0, 0, 112, 114, 18, down(shade(colour, 0.12), colour), shade(colour, -0.16)));

/**
 * The panel fills 710 by 232, the size given again in the export, so both must change together.
 * The pale star lies behind the mound as a glow.
 */
const banner =
  standing(0, 0, 710, 232, { colour: colours.orange, radius: 36, border: 6, lift: 8 }) +
  path(starPath(100, 112, 88, 12, 0.72), { fill: "#fff", opacity: 0.3 }) +
  at(100, 166, 0.74, mound, at(24, -44, 0.8, shovel), at(-30, -26, 0.8, nugget), at(40, -4, 0.5, nugget)) +
  glint(44, 66, 14);

/**
 * The dashed line at x 204 divides the ticket, with the nugget and crown to its left and the star
 * on the stub.
 */
const ticket =
  standing(10, 20, 260, 150, { colour: colours.purple, radius: 26, border: 6, lift: 8 }) +
  path("M204 34V150", { stroke: "#fff", strokeWidth: 5, strokeDasharray: "10 9" }) +
  at(108, 104, 1.3, nugget) +
  place("crown", 108, 40, 66) +
  glint(50, 70, 14) +
  path(starPath(236, 92, 20), rimmed("#fff", 3));

/**
 * The bones are painted between the dark opening and the front of the bowl, so the front hides
 * their lower ends and they seem to stick out of it.
 */
const bowl =
  ellipse(60, 66, 42, 12, { fill: "#a32a1e" }) +
  place("bone", 44, 44, 62, { flip: true }) +
  place("bone", 76, 42, 66) +
  path("M18 66Q60 84 102 66L112 100Q60 120 8 100Z", rimmed(down("#ff7a68", "#e8483a"), 5, "#a32a1e")) +
  path(starPath(60, 93, 11), { fill: "#fff3b8" });

export default {
  ...numbered(`${folder}guildGoldWashOtherInfo/reward_bg_`, grades, gradeTile),
  [`${folder}wish_star`]: icon("glowing-star", 124),
  [`${folder}pass_banner`]: picture(710, 232, banner),
  [`${folder}pass_ticket`]: picture(280, 180, ticket),
  [`${folder}bowl`]: picture(120, 120, bowl),
  [`${folder}row_lit`]: picture(60, 60, box(2, 2, 56, 56, 22, rimmed("#fff0a0", 4, "#ffb02e")), { slice: 26 }),
} satisfies Pictures;
