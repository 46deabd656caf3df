/*
 * Stacks the building from back to front so that later shapes hide the joints of earlier ones. The
 * steps cover the feet of the columns, which end at -6, and the beam under the gable covers their
 * tops at -118.
 */
import { box, down, ellipse, path, place, rimmed, stroke, times } from "../draw/index.ts";
import { drawing } from "../islands/drawing.ts";

/**
 * The gradient spans each shape's own height, so a low step shows the full range just as a tall
 * column does.
 */
const stone = down("#fffaf0", "#ecdcc0");

/** The island's bank: columns under a gable with a coin; it stands on 0, 0. */
export const bank = drawing(
  -118,
  -196,
  118,
  14,
  [
    ellipse(6, 4, 122, 15, { fill: "#2b3a1e", opacity: 0.24 }),
    box(-92, -118, 184, 110, 8, { fill: down("#ffc98a", "#f0a862") }),
    box(-26, -84, 52, 76, 10, rimmed(down("#c9763a", "#a8552c"), 5, "#7a3d1c")),
    stroke("M0 -80V-12", "#7a3d1c", 3),
    ...[-74, -40, 40, 74].map(
      (x) =>
        box(x - 12, -118, 24, 112, 6, rimmed(stone, 3, "#cdb68e")) +
        stroke(`M${x - 4} -104V-16M${x + 5} -104V-16`, "#d9c7a2", 2.5),
    ),
    times(2, (step) => box(-104 - step * 8, -14 + step * 9, 208 + step * 16, 13, 5, rimmed(stone, 3, "#cdb68e"))),
    box(-106, -130, 212, 16, 6, rimmed(stone, 3, "#cdb68e")),
    path("M-108 -132L0 -190L108 -132Z", rimmed(down("#ff9d5c", "#f47b2a"), 10, "#c4551a")),
    place("coin", 0, -150, 46),
  ].join(""),
);
