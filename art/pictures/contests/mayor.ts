/*
 * Draws the header, the level's rosette and the icons for a mayor's contest, building the two
 * layered pictures as strings first.
 */
import {
  box,
  circle,
  colours,
  down,
  icon,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  starPath,
} from "../../draw/index.ts";

/**
 * The violet box is inset by 6 and its radius is 6 smaller, 28 against 34, so the white border
 * stays equally wide round the corners.
 */
const header = [
  box(0, 0, 710, 260, 34, { fill: "#fff" }),
  box(6, 6, 698, 248, 28, { fill: down("#b58cf5", "#7f55d4") }),
  place("sparkles", 486, 130, 34),
  place("sparkles", 672, 40, 34),
].join("");

/** A rosette for the level's number. */
const rosette = [
  path(starPath(56, 54, 48, 12, 0.84), rimmed("#fff", 10)),
  path(starPath(56, 54, 45, 12, 0.84), rimmed(colours.yellow, 5)),
  circle(56, 54, 34, { fill: down("#ffa35c", colours.orange) }),
].join("");

export default {
  "image/bestMayor/header": picture(710, 260, header),
  "image/bestMayor/note": picture(398, 82, box(0, 0, 398, 82, 22, { fill: "#4b2a91", opacity: 0.45 })),
  "image/bestMayor/level": picture(112, 112, rosette),
  "image/bestMayor/tasks": icon("clipboard", 64),
  "image/bestMayor/messages": icon("scroll", 64),
  "image/bestMayor/exp": icon("glowing-star", 72),
} satisfies Pictures;
