import { afterEach, expect, it } from "vitest";
import { balloon } from "../BalloonGuildProxy.ts";
import { heightOf, mapLength } from "./geometry.ts";

const { refreshData } = balloon.DataProxy;
afterEach(() => refreshData({ distanceUnit: 1, groups: [] }));

it.each([0, null, "x"])("keeps the map's length finite when a reply's unit is %j", (distanceUnit) => {
  refreshData({ distanceUnit: 3, groups: [{ score: 9000 }] } as never);
  expect(heightOf(9000)).toBe(3000);
  refreshData({ distanceUnit } as never);
  expect(mapLength()).toBeLessThan(20_000);
});
