/*
 * Lays damaged replies over a good race state and checks that heights and map length stay bounded.
 * The state is shared, so it is reset after each case.
 */
import { afterEach, expect, it } from "vitest";
import { balloon } from "../BalloonGuildProxy.ts";
import { heightOf, mapLength } from "./geometry.ts";

const { refreshData } = balloon.DataProxy;
afterEach(() => refreshData({ distanceUnit: 1, groups: [] }));

// Score 9000 with unit 3 lies at 3000; an unusable unit leaves the plain 9000.
it.each([
  [{}, 3000],
  [{ distanceUnit: 0 }, 9000],
  [{ distanceUnit: null }, 9000],
  [{ distanceUnit: "x" }, 9000],
  [{ groups: [{ score: 1e12 }] }, 3000],
])("keeps the map's length within bounds after the damaged reply %j", (damage, height) => {
  refreshData({ distanceUnit: 3, groups: [{ score: 9000 }] } as never);
  refreshData(damage as never);
  expect(heightOf(9000)).toBe(height);
  expect(mapLength()).toBeLessThan(60_000);
});
