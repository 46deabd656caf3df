/*
 * Draws the pet yard: a tall lawn scene, the ornaments that stand in it and the buttons of its
 * main screen. The pieces are strings of shapes joined with +, and whatever comes later in a
 * string covers what came before. The default export ties each finished picture to its name, most
 * of them under one shared folder.
 */
import {
  at,
  box,
  colours,
  down,
  ellipse,
  icon,
  type Pictures,
  path,
  picture,
  place,
  shadow,
  stroke,
  times,
} from "../../draw/index.ts";
import { mascot } from "../../pets/portrait.ts";
import { duck } from "../../pets/swimmers.ts";

const images = "image/miniGames/pets/images";

/**
 * Pickets are 30 wide and start every 45, from -4 to 1076, so the last one ends at 1106 and the
 * fence fills the full width of 1100. The two rails come first so that the pickets hide them where
 * they cross.
 */
const fence =
  box(0, 452, 1100, 12, 0, { fill: "#ecd3a0" }) +
  box(0, 490, 1100, 12, 0, { fill: "#ecd3a0" }) +
  times(25, (index) =>
    path(`M${index * 45 - 4} 524V444l15-18l15 18V524Z`, { fill: "#fffdf5", stroke: "#ecd3a0", strokeWidth: 3 }),
  );

/** Spread over the lawn without a pattern that the eye finds. */
const scattered = (index: number) => [40 + ((index * 397) % 1020), 640 + ((index * 613) % 1020)] as const;

/**
 * Works from back to front. The grass starts at 500, 20 above the end of the sky, and hides the
 * feet of hills and trees. Flowers take their spots from index 53 on, past the 46 used by the
 * tufts, so that none lands on a tuft's spot: index 53 gives 40 + 641 and 640 + 869, thus 681,
 * 1509. The sand comes after both and covers those that fall under it. The eight flowers at the
 * fence skip the stretch from 340 to 760.
 */
const lawn = picture(
  1100,
  1700,
  box(0, 0, 1100, 520, 0, { fill: down("#7fd4f5", "#e9fbff") }) +
    place("cloud", 330, 250, 170) +
    place("cloud", 800, 180, 140) +
    place("cloud", 80, 120, 120) +
    ellipse(200, 480, 380, 130, { fill: "#b9e884" }) +
    ellipse(920, 480, 360, 110, { fill: "#c6ee96" }) +
    place("deciduous-tree", 90, 380, 190) +
    place("deciduous-tree", 770, 392, 150) +
    place("evergreen-tree", 1010, 380, 180) +
    box(0, 500, 1100, 1200, 0, { fill: down("#a8e063", "#6cc04a") }) +
    times(6, (index) => box(0, 600 + index * 200, 1100, 100, 0, { fill: "#fff", opacity: 0.06 })) +
    fence +
    times(46, (index) =>
      stroke(`M${scattered(index).join(" ")}l-7-14m7 14v-19m0 19l8-13`, "#5fb044", 4, { opacity: 0.6 }),
    ) +
    times(14, (index) => place(["blossom", "tulip", "cherry-blossom"][index % 3]!, ...scattered(index + 53), 34)) +
    ellipse(550, 700, 316, 140, { fill: "#c99a55" }) +
    ellipse(550, 692, 312, 136, { fill: "#ffe3a3" }) +
    times(8, (index) =>
      place(index % 2 ? "tulip" : "sunflower", index < 4 ? 70 + index * 90 : 400 + index * 90, 520, 56),
    ) +
    place("tennis", 660, 1010, 40) +
    place("bone", 250, 900, 44) +
    times(10, (index) => ellipse(index * 124, 1690, 90, 70, { fill: index % 2 ? "#4fa63b" : "#58b243" })),
  { alone: true },
);

/**
 * The darker ellipse lies 5 lower than the sand and shows below it as an edge. Water, glints, duck
 * and lotus follow in that order, so the animals and plants float on top.
 */
const pond = picture(
  260,
  130,
  ellipse(130, 68, 128, 60, { fill: "#c99a55" }) +
    ellipse(130, 63, 126, 58, { fill: "#ffe3a3" }) +
    ellipse(130, 64, 110, 46, { fill: down("#2aa9dd", "#7fe3f5") }) +
    stroke("M60 70h34M150 88h40", "#fff", 5, { opacity: 0.7 }) +
    at(152, 50, 0.5, duck("#ffffff")) +
    place("lotus", 76, 46, 38),
);

/** Its trunk stands on the picture's middle. */
const tree = picture(220, 440, shadow(110, 220, 150) + place("deciduous-tree", 110, 124, 220));

/**
 * The food's ellipse spans 75 ± 53, which is 22 to 128, just like the bowl's upper edge. Change
 * both together, or the rim no longer meets the sides.
 */
const bowls = picture(
  150,
  90,
  shadow(75, 62, 146, 36) +
    path("M22 36H128L140 62Q75 86 10 62Z", { fill: down("#ff7d70", colours.red) }) +
    ellipse(75, 36, 53, 16, { fill: "#b9733a", stroke: "#fff", strokeWidth: 5 }) +
    place("bone", 75, 26, 50),
);

export default {
  "image/pets/yard/lawn": lawn,
  [`${images}/adorn/pond`]: pond,
  [`${images}/adorn/tree`]: tree,
  [`${images}/adorn/bowls`]: bowls,
  [`${images}/main/btn_trips`]: icon("compass", 80),
  [`${images}/main/btn_train`]: icon("sports-medal", 80),
  [`${images}/main/btn_pair`]: icon("revolving-hearts", 80),
  [`${images}/main/btn_manager`]: picture(80, 80, mascot(40, 42, 76)),
  [`${images}/main/btn_smash`]: icon("crossed-swords", 80),
  [`${images}/main/btn_peak`]: icon("crown", 80),
  [`${images}/main/btn_photo`]: icon("camera-with-flash", 80),
  [`${images}/main/btn_boost`]: icon("handshake", 80),
} satisfies Pictures;
