/*
 * Builds each island and compares the result with what the game needs: no faults, a fixed number
 * of points in each family, walks between the stops, and a picture for the paths in the layout. A
 * second test spoils copies of island 1 in two ways to prove that faultsOf notices.
 */
import { expect, test } from "vitest";
import { faultsOf } from "./check.ts";
import type { Layout } from "./format.ts";
import { island1 } from "./island1.ts";
import { islands } from "./islands.ts";
import { makeIsland } from "./layout.ts";

/**
 * The third number is for island 5 alone; a row without it expects the same count there.
 */
const families: [name: RegExp, count: number, onIsland5?: number][] = [
  [/^roleCome\d$/, 4],
  [/^(shop|gate)\d+$/, 18, 26],
  [/^sort\d+_[1-5]$/, 45, 65],
  [/^chair[246]_\d$/, 12],
  [/^(buildFire|buildFixTip|buildProgress)\d+$/, 27, 39],
  [/^trash\d+_[12]$/, 18, 26],
  [/^paste\d+$/, 7, 11],
  [/^EventsLooking\d+$/, 10, 14],
];

function* pathsOf(layout: Layout): Generator<string> {
  for (const { uuid, children } of Object.values(layout)) {
    if (uuid) yield uuid.replaceAll("\\", "/").replace("resources/", "");
    yield* pathsOf(children);
  }
}

test.each(islands)("island $number has every point, walk and picture that the game asks for", (island) => {
  const made = makeIsland(island);
  expect(faultsOf(island, made)).toEqual([]);

  const names = Object.keys(made.points);
  for (const [family, count, onIsland5 = count] of families) {
    const found = names.filter((name) => family.test(name)).length;
    expect(found, String(family)).toBe(island.number === 5 ? onIsland5 : count);
  }
  const tips = names.filter((name) => name.startsWith("buildFixTip"));
  expect(Math.max(...tips.map((name) => made.points[name]![1])), "the highest repair's button").toBeLessThan(950);

  // The start counts as a place too, so nine stops make 9 * 10 / 2 = 45 pairs. Islands other than
  // 5 have one walk less, 44 in that case.
  const stops = island.shops.length + 3;
  expect(Object.keys(made.routes.walks)).toHaveLength((stops * (stops + 1)) / 2 - (island.number === 5 ? 0 : 1));

  const elsewhere = /\/preload\/island_\d\d$|^image\/(preload|comIcon|island[12]\/(boat1|public))/;
  const drawn = Object.assign({}, ...Object.values(made.pictures));
  expect(Array.from(pathsOf(made.layout)).filter((path) => !(path in drawn) && !elsewhere.test(path))).toEqual([]);
});

test("the faults of a badly planned island are reported", () => {
  const [first, second, ...others] = island1.shops;
  if (!first || !second) throw new Error("Island 1 has no shops");
  const inTheSea = { ...island1, shops: [{ ...first, at: [-900, -900] as [number, number] }, second, ...others] };
  expect(faultsOf(inTheSea, makeIsland(inTheSea))).toContain('"shop1" lies in the water');
  const [x, y] = second.at;
  // A smaller y is nearer to the viewer, so this puts shop 1 in front of the second shop's door.
  const crowded = { ...island1, shops: [{ ...first, at: [x + 20, y - 90] as [number, number] }, second, ...others] };
  expect(faultsOf(crowded, makeIsland(crowded))).toContain("shop 1 covers the door of stop 2");
});
