import {
  box,
  circle,
  colours,
  down,
  outwards,
  type Pictures,
  path,
  picture,
  place,
  stroke,
  turned,
} from "../../draw/index.ts";

/** What is put up on the island besides its buildings. */
export default {
  /** An advert that somebody has taped to a shop. */
  "image/build/paste": picture(
    96,
    112,
    turned(
      48,
      56,
      -5,
      1,
      box(9, 13, 78, 92, 6, { fill: "#7a3d10", opacity: 0.3 }),
      box(9, 8, 78, 92, 6, { fill: down("#fff6c9", "#ffe27a") }),
      path("M9 20Q9 8 15 8H81Q87 8 87 14V34H9Z", { fill: colours.red }),
      stroke("M22 21H74", "#ffffff", 8),
      place("loudspeaker", 48, 62, 50, { angle: -8 }),
      stroke("M24 91H72", "#d99a2b", 6),
      box(34, 0, 28, 15, 3, { fill: "#ffffff", opacity: 0.75 }),
    ),
  ),

  /** The light of a street lamp at night. */
  "image/build/lampLight": picture(
    200,
    200,
    circle(100, 100, 100, { fill: outwards("ffe08ab0", "ffd05a50", "ffc84000") }) +
      circle(100, 100, 42, { fill: outwards("fffbe6ff", "fff0b4c0", "ffe08a00") }),
  ),
} satisfies Pictures;
