/*
 * Draws two views of a parked car beside a parking sign, one open and one under a tied cover, on a
 * shared shadow.
 */
import {
  box,
  colours,
  down,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  shadow,
  stroke,
  text,
} from "../../draw/index.ts";

const sign =
  box(126, 30, 6, 64, 3, { fill: "#8f86a3" }) +
  box(112, 4, 34, 34, 9, rimmed(colours.blue, 4, "#ffffff")) +
  text("P", 129, 31, { size: 28, fill: "#ffffff" });

const cover =
  path("M14 98Q10 70 34 64Q44 40 72 40Q104 40 110 68Q118 76 116 98Q100 104 84 98Q66 104 48 98Q30 104 14 98Z", {
    fill: down("#dfe6f5", "#9aa8c7"),
  }) + stroke("M46 54Q40 76 44 96M90 48Q96 74 92 96", "#f5a623", 3);

/**
 * The shadow runs from 6 to 126, so a car has to fit that width and stand near 98.
 */
const entrance = (car: string) => picture(150, 110, shadow(66, 98, 120, 22) + sign + car);

export default {
  "image/island1/car_1": entrance(place("automobile", 64, 54, 104)),
  "image/island1/car_2": entrance(cover),
} satisfies Pictures;
