/*
 * Builds the pictures for the roll button and the board's pointers, keyed by image path. The
 * button comes as separate layers that share one centre and one window radius, so they fit when
 * laid over each other: disc, well, water, ring, light and lock. All sizes derive from `side` and
 * `well`; changing either moves the layers together, except the bubbles in the water, which have
 * fixed places.
 */
import {
  arc,
  circle,
  colours,
  down,
  edgeOf,
  ellipse,
  icon,
  outwards,
  type Pictures,
  path,
  picture,
  rimmed,
  standingDisc,
  stroke,
} from "../draw/index.ts";

/** The roll button, and what points at things on the dice board. */

const side = 232;
/**
 * The button's centre, 116. The ring's radius of 100 and the lock's of 109 are measured back from
 * it and stay within the disc's 114.
 */
const middle = side / 2;
/** The radius of the button's window, in which the energy shows as a water level. */
const well = 84;

/**
 * The well and the water are both 168 square, so they cover each other exactly, and the disc
 * leaves a white rim of 4 around them. The ring's arc stops at 269.9 because an SVG arc whose ends
 * coincide draws nothing.
 */
export const controls: Pictures = {
  "image/dice/home": icon("houses", 96),
  "image/dice/roll_disc": picture(
    side,
    side + 10,
    standingDisc(middle, middle, middle - 2, colours.orange, 7, 10) +
      circle(middle, middle + 3, well + 5, { fill: edgeOf(colours.orange) }) +
      circle(middle, middle, well + 4, { fill: "#ffffff" }),
  ),
  "image/dice/roll_well": picture(well * 2, well * 2, circle(well, well, well, { fill: down("#27508f", "#3c78c4") })),
  /** Filled from below as far as there is energy. */
  "image/dice/roll_water": picture(
    well * 2,
    well * 2,
    circle(well, well, well, { fill: down("#8fe0ff", "#49b4f2", "#2f8fdc") }) +
      [
        [44, 112, 8],
        [122, 96, 6],
        [104, 136, 9],
        [66, 78, 5],
        [86, 48, 6],
      ]
        .map(([x = 0, y = 0, radius = 0]) => circle(x, y, radius, { fill: "#ffffff", opacity: 0.35 }))
        .join(""),
  ),
  "image/dice/roll_ring": picture(side, side, stroke(arc(middle, middle, middle - 16, -90, 269.9), "#fff27a", 13)),
  "image/dice/roll_light": picture(
    side,
    side,
    circle(middle, middle, middle, { fill: outwards("#ffffffff", "#fff6c4dd", "#fff6c400") }),
  ),
  "image/dice/roll_lock": picture(
    side,
    side,
    circle(middle, middle, middle - 7, { fill: colours.night, opacity: 0.22 }),
  ),
  "image/dice/roll_auto": picture(
    58,
    62,
    standingDisc(29, 29, 28, colours.green, 4, 4) +
      stroke(arc(29, 28, 12, -60, 200), "#ffffff", 6) +
      path("M30 10L42 17L31 25Z", rimmed("#ffffff", 3)),
  ),

  "image/dice/target_ring": picture(
    140,
    104,
    ellipse(70, 52, 62, 44, { fill: "none", stroke: "#ffffff", strokeWidth: 12, opacity: 0.9 }) +
      ellipse(70, 52, 62, 44, { fill: "none", stroke: colours.red, strokeWidth: 6 }),
  ),
  "image/dice/target_arrow": picture(
    70,
    78,
    path("M22 8H48V34H62L35 68L8 34H22Z", rimmed(edgeOf(colours.red), 12)) +
      path("M22 6H48V32H62L35 66L8 32H22Z", rimmed("#ffffff", 10)) +
      path("M22 6H48V32H62L35 66L8 32H22Z", rimmed(down("#ff8a7a", colours.red), 1)),
  ),
  "image/dice/puff": picture(44, 44, circle(22, 22, 22, { fill: outwards("#ffffffee", "#fffaf0bb", "#fffaf000") })),
};
