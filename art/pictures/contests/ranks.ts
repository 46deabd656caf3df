/*
 * Draws the ranking screens' header, tabs and pedestals. Layers are listed from back to front, so
 * in the header the lawn covers the foot of the sky.
 */
import {
  banner,
  box,
  circle,
  colours,
  down,
  ellipse,
  icon,
  numbered,
  type Pictures,
  picture,
  place,
  standing,
} from "../../draw/index.ts";

/** A stage under a blue sky. */
const header = [
  box(0, 0, 710, 220, 34, { fill: "#fff" }),
  box(6, 6, 698, 208, 28, { fill: down("#5cc4f5", "#c9f1ff") }),
  ellipse(96, 52, 56, 18, { fill: "#fff", opacity: 0.7 }),
  ellipse(620, 42, 48, 15, { fill: "#fff", opacity: 0.7 }),
  box(6, 150, 698, 64, 28, { fill: down("#a8e063", "#6cc04a") }),
  place("sparkles", 250, 40, 38),
  place("sparkles", 462, 52, 30),
].join("");

/**
 * The pale plate for a name runs from 18 to 206, which centres it on the width of 224.
 */
const pedestal = (colour: string) =>
  picture(224, 204, standing(0, 0, 224, 204, { colour, radius: 30 }) + box(18, 70, 188, 40, 20, { fill: colours.row }));

/**
 * The pedestals' colours are listed by number, so swapping two of them swaps their pictures.
 */
export default {
  "image/rankZone/header": picture(710, 220, header),
  "image/rankZone/trophy": picture(98, 98, circle(49, 49, 49, { fill: colours.panel }) + place("trophy", 49, 50, 66)),
  "image/rankZone/tab_on": picture(
    116,
    134,
    standing(0, 0, 116, 134, { colour: colours.orange, radius: 26, border: 4 }),
  ),
  "image/rank/rank_up": picture(572, 128, banner(572)),
  "image/rank/like": icon("thumbs-up", 48),
  ...numbered("image/rank/pedestal", [colours.yellow, "#a9c4e0", "#e8a570"], pedestal),
} satisfies Pictures;
