import { box, colours, down, edgeOf, type Pictures, picture, sign, standingDisc } from "../../draw/index.ts";

/** The new player's goal card. */
export default {
  "image/goal/band": picture(
    390,
    88,
    box(0, 6, 390, 82, 30, { fill: "#c99a55" }) +
      box(0, 0, 390, 82, 30, { fill: "#ffffff" }) +
      box(5, 5, 380, 72, 26, { fill: down(colours.panel, colours.field) }),
  ),
  "image/goal/disc": picture(108, 112, standingDisc(54, 53, 52, colours.blue)),
  "image/goal/done": picture(
    60,
    64,
    standingDisc(30, 29, 28, colours.green, 4, 4) + sign("M19 30L27 38L41 21", 6, edgeOf(colours.green)),
  ),
} satisfies Pictures;
