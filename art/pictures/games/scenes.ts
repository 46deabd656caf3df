/*
 * Draws the backdrops of two games: a wooden table for the jigsaw and a shore for the slingshot.
 * The table's spare pieces alternate between the left and right edge while the remainder of the
 * index varies inset and hue, so the scatter looks random but is the same each time; piece 5 lands
 * at x 340, y 305.
 */
import {
  box,
  down,
  ellipse,
  type Pictures,
  picture,
  place,
  ripple,
  stroke,
  sunburst,
  times,
  vignette,
} from "../../draw/index.ts";

/** The table that the jigsaw lies on, with spare pieces along its edges. */
const table = picture(
  375,
  750,
  box(0, 0, 375, 750, 0, { fill: down("#f6d5a0", "#e9b97c") }) +
    times(6, (index) => stroke(`M${index * 68 + 18} 0V750`, "#d49f60", 1.5, { opacity: 0.6 })) +
    times(14, (index) =>
      place("puzzle-piece", index % 2 ? 356 - (index % 3) * 8 : 18 + (index % 3) * 8, 50 + index * 51, 44, {
        angle: index * 67,
        hue: [200, 340, 100, 270][index % 4],
        opacity: 0.7,
      }),
    ),
  { alone: true },
);

/**
 * In the shore the white ellipse rises to y 180 and the sand to y 188, which leaves a thin line of
 * foam between water and beach.
 */
export default {
  "image/jigsaw/table": table,
  "image/slingshot/shore": vignette(
    580,
    250,
    box(0, 0, 580, 250, 0, { fill: down("#4fb4f5", "#d2f3ff") }),
    sunburst(290, 120, 150),
    box(0, 140, 580, 110, 0, { fill: down("#7fe3f5", "#2aa9dd") }),
    place("desert-island", 510, 108, 96),
    place("sailboat", 66, 118, 60),
    place("cloud", 130, 46, 84),
    ripple(24, 172),
    ripple(500, 176),
    ellipse(290, 262, 340, 82, { fill: "#fff", opacity: 0.6 }),
    ellipse(290, 264, 326, 76, { fill: "#ffe3a3" }),
  ),
} satisfies Pictures;
