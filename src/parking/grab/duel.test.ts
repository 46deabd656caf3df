/*
 * Checks both ends of the ranges in which stopAngle may stop, with fixed draws in place of random
 * ones.
 */
import { expect, it } from "vitest";
import { stopAngle } from "./duel.ts";

it.each([
  [30, true, [217, 323, 217, 323]],
  [30, false, [1, 215, 325, 360]],
  [50, true, [181, 359, 181, 359]],
  [50, false, [1, 179, 1, 179]],
  [80, true, [1, 53, 127, 359]],
  [80, false, [55, 125, 55, 125]],
])("stops the wheel of a %i percent chance (won: %s) inside its sector", (weight, isWon, ends) => {
  // The first draw picks the range, the second the place in it: for 80 won, 0.49 leads to 1 to 53,
  // and 0.5 to 127 to 359.
  const angle = (...draws: number[]) => stopAngle(weight, isWon, () => draws.shift()!);
  expect([angle(0.49, 0), angle(0.49, 1), angle(0.5, 0), angle(0.5, 1)]).toEqual(ends);
});
