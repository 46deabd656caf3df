/*
 * Draws the merchant by painting the coat, shirt, mascot face, bow tie and hat over one another in
 * that order. All of it is laid out around 0, 0, and the outer group moves and scales it. The hat
 * tilts around the middle of its brim, so it stays on the head.
 */
import { box, circle, colours, down, ellipse, group, path, rimmed, stroke } from "../draw/index.ts";
import { mascot } from "./portrait.ts";

const ink = "#3d2a5c";

/** The pet merchant down to his chest, about 170 square at scale 1, with his middle at x, y. */
export const merchant = (x: number, y: number, scale = 1) =>
  group(
    { transform: `translate(${x} ${y}) scale(${scale})` },
    path("M-50 80Q-50 36 0 36Q50 36 50 80Z", rimmed(colours.purple, 4, ink)),
    path("M-20 40H20L0 78Z", { fill: "#fff" }),
    mascot(0, 4, 132),
    path("M0 62L-20 52V72ZM0 62L20 52V72Z", rimmed(colours.red, 4)),
    circle(0, 62, 6, { fill: colours.yellow }),
    group(
      { transform: "rotate(-7 0 -36)" },
      ellipse(0, -36, 40, 9, rimmed("#5b4387", 3, ink)),
      path("M-23 -38L-27 -76Q0 -84 27 -76L23 -38Q0 -32 -23 -38Z", rimmed(down("#7a5cb0", "#5b4387"), 3, ink)),
      box(-23, -50, 46, 11, 3, { fill: colours.yellow }),
      stroke("M-17 -71L-16 -58", "#fff", 4, { opacity: 0.4 }),
    ),
  );
