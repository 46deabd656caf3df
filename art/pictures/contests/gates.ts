/*
 * Draws three contest icons and numbered badges that mark a place in the race.
 */
import { badge, colours, icon, numbered, type Pictures, picture } from "../../draw/index.ts";

/**
 * Order matters: each colour's position decides its badge's number.
 */
const places = [colours.yellow, colours.blue, colours.orange, colours.purple, colours.purple];

export default {
  "image/main/limitRank": icon("trophy", 72),
  "image/main/selection": icon("newspaper", 72),
  "image/main/comparison": icon("chequered-flag", 72),
  ...numbered("image/main/main_btn_comparison_", places, (colour, place) =>
    picture(46, 48, badge(String(place), 23, 23, colour)),
  ),
} satisfies Pictures;
