import { type Pictures, picture, place } from "../../draw/index.ts";

/** What stands for features that have no button of their own. */
export default {
  "image/unlockFeature/bet": picture(
    220,
    200,
    place("game-die", 62, 128, 96, { angle: -12 }) +
      place("game-die", 150, 134, 104, { angle: 10 }) +
      place("game-die", 108, 60, 96, { angle: 4 }),
  ),
  "image/unlockFeature/autoDice": picture(
    200,
    200,
    place("counterclockwise-arrows-button", 100, 100, 190) + place("game-die", 100, 100, 84),
  ),
} satisfies Pictures;
