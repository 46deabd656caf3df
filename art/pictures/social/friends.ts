/*
 * Draws the friends' meadow and a few icons. The meadow is layered from back to front inside a
 * clip path: hills, then fence and hedges, grass, the two people and their letter. The clip box
 * starts at y -60 and is 264 high, so its upper rounded corners lie outside the picture and only
 * the lower ones, ending at 204, cut into it.
 */
import { box, circle, down, element, ellipse, group, icon, type Pictures, picture, place } from "../../draw/index.ts";
import { hedge, picket } from "../../islands/garden.ts";
import { island1 } from "../../islands/island1.ts";
import { figure, girl, surfer } from "../../people/index.ts";

const { garden } = island1.ground;

/** Fills the foot of a short list; its lower corners are those of the list's ground. */
const meadow = picture(
  630,
  204,
  element("clipPath", { id: "meadow" }, box(0, -60, 630, 264, 30, {})) +
    group(
      { clipPath: "url(#meadow)" },
      circle(315, 150, 150, { fill: "#ffffff", opacity: 0.3 }),
      ellipse(120, 210, 260, 100, { fill: "#c6ee96" }),
      ellipse(530, 212, 250, 110, { fill: "#b9e884" }),
      ...[65, 165, 265, 365, 465, 565].map((x) => picket(x, 164, 100, garden)),
      hedge(70, 170, 130, garden),
      hedge(566, 170, 120, garden),
      box(0, 166, 630, 40, 0, { fill: down("#a8e063", "#84cf52") }),
      figure(girl, 206, 192, 1.45, { mood: "glad", right: "wave", left: "hip" }),
      figure(surfer, 424, 192, 1.45, { mood: "glad", left: "wave", right: "down" }),
      place("love-letter", 316, 86, 62, { angle: -10 }),
      place("red-heart", 366, 46, 26, { angle: 14 }),
      place("red-heart", 268, 50, 20, { angle: -14 }),
    ),
);

/**
 * The second die is the first without saturation and slightly darker, so both keep the same shape.
 */
export default {
  "image/friend/meadow": meadow,
  "image/friend/merge2/f_dice": icon("game-die", 80),
  "image/friend/merge2/f_dice2": icon("game-die", 80, { saturate: 0, lighten: -0.15 }),
  "image/friend/merge2/f_icon2": icon("wrapped-gift", 48),
  "image/comIcon/image_ok0": icon("check-mark-button", 48),
} satisfies Pictures;
