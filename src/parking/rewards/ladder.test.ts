/*
 * Checks `fillHeight` for thresholds 100, 300 and 600 with points at, between and beyond them.
 */
import { expect, it } from "vitest";
import { fillHeight } from "./ladder.ts";

it.each([
  [0, 0],
  [50, 32.5],
  [100, 65],
  [200, 130],
  [300, 195],
  [450, 260],
  [600, 390],
  [900, 390],
])("fills the column for %i points to %d", (points, height) => {
  expect(fillHeight([100, 300, 600], points)).toBe(height);
});
