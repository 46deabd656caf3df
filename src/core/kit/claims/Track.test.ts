/*
 * Checks the filled share of a link, including equal needs, where dividing would give 0/0.
 */
import { expect, it } from "vitest";
import { linkShare } from "./Track.tsx";

it.each([
  [50, 100, 200, 0],
  [150, 100, 200, 0.5],
  [250, 100, 200, 1],
  [100, 100, 100, 1],
])("fills the link with %i coins between %i and %i to %f", (coins, from, to, share) => {
  expect(linkShare(coins, from, to)).toBe(share);
});
