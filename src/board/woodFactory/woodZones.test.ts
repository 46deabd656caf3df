/*
 * Checks the percentage paid per pointer angle; an angle exactly on a border counts for the zone
 * nearer 0 degrees.
 */
import { expect, it } from "vitest";
import { percentOf, zoneAt } from "./woodZones.ts";

it.each([
  [0, 40],
  [-40, 40],
  [-80, 70],
  [-92, 100],
  [-105, 100],
  [-140, 70],
  [-141, 40],
])("pays a pointer at %i degrees with %i percent", (angle, percent) => {
  expect(percentOf(zoneAt(angle), [100, 70, 40])).toBe(percent);
});
