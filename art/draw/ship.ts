/*
 * Joins SVG shapes into one constant string, ready to place inside another drawing. List order is
 * painting order: funnel and mast come first so that the decks cover their feet, and the wave
 * comes last, over the keel at y = 0.
 */
import { down } from "./paint.ts";
import { box, circle, path, stroke } from "./shapes.ts";

/**
 * Panes are 8 wide and start 13 apart, which leaves gaps of 5: five from -16 start at -16, -3, 10,
 * 23 and 36.
 */
const windows = (from: number, count: number, y: number) =>
  Array.from({ length: count }, (_, index) => box(from + index * 13, y, 8, 8, 3, { fill: "#4fd3f7" })).join("");

/** A cruise ship that sails to the left, 124 wide and 96 high, with its water line on 0, 0. */
export const cruiseShip = [
  box(12, -94, 20, 26, 4, { fill: down("#ff9a4d", "#f0702a") }),
  box(12, -87, 20, 7, 0, { fill: "#ffffff" }),
  stroke("M-20 -70V-84", "#8a93a6", 4),
  circle(-20, -86, 4, { fill: "#ff5c4d" }),
  path("M-30 -54L-22 -70H44Q48 -70 48 -66V-54Z", { fill: down("#ffffff", "#e3eef7") }),
  path("M-46 -38L-36 -56H50Q54 -56 54 -52V-38Z", { fill: down("#ffffff", "#d5e6f2") }),
  stroke("M-33 -55H52M-43 -39H54", "#5cb8ee", 3),
  windows(-16, 5, -66),
  windows(-30, 6, -51),
  path("M-61 -40Q-46 -36 -30 -36H60Q62 -36 61 -32L56 -6Q54 0 48 0H-34Q-46 0 -51 -12Z", {
    fill: down("#ffffff", "#d3e2ee"),
  }),
  path("M-53 -16H58L56 -6Q54 0 48 0H-34Q-46 0 -51 -12Z", { fill: down("#3f9fe0", "#2478ba") }),
  ...[-34, -20, -6, 8, 22, 36].map((x) => circle(x, -26, 3.6, { fill: "#4fd3f7" })),
  stroke("M-56 1q7 -7 14 0t14 0t14 0t14 0t14 0t14 0t14 0t14 0", "#ffffff", 5),
].join("");
