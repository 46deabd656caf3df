/*
 * Stacks one burst three times: a dark one moved down by 4 as its edge, a broad white rim and the
 * pink face.
 */
import { colours, down, edgeOf, moved, type Pictures, path, picture, rimmed, starPath } from "../../draw/index.ts";

const burst = starPath(60, 60, 50, 12, 0.84);

/** The mark of a result that was multiplied. */
export default {
  "image/dice/bet_badge": picture(
    120,
    124,
    moved(0, 4, path(burst, rimmed(edgeOf(colours.pink), 12))) +
      path(burst, rimmed("#ffffff", 12)) +
      path(burst, { fill: down("#ff9cc4", colours.pink) }),
  ),
} satisfies Pictures;
