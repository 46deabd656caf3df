/*
 * Runs tillOf at set numbers of seconds after the start time stored for shop 3, and compares the
 * coins, the rate and the full flag.
 */
import { afterAll, expect, it } from "vitest";
import { Global } from "#core/state/Global.ts";
import { clock } from "#engine";
import { tillOf } from "./till.ts";

const { now } = clock;
afterAll(() => {
  clock.now = now;
});

/** 100 coins lie there; 5 more come every 10 s, for a minute. */
const vals = [0, 0, 0, 100, 5, 10, 60];

it.each([
  ["at first", vals, 0, 100, 30, false],
  ["before the next coins", vals, 9, 100, 30, false],
  ["after three steps", vals, 34, 115, 30, false],
  ["when it is full", vals, 600, 130, 30, true],
  ["when it is full between two steps", [0, 0, 0, 100, 5, 10, 68], 600, 134, 30, true],
  ["while the shop is closed", [0, 0, 0, 100, 5, 10, 0], 50, 100, 30, true],
  ["without an income", [0, 0, 0, 0, 0, 0, 0], 50, 0, 0, true],
])("counts a till %s", (_, petVals, seconds, gold, perMinute, isFull) => {
  clock.now = now;
  Global.goldPetCoinGetTime[3] = now / 1000;
  // At 34 s three whole steps of 10 s count, so 100 + 3 * 5 = 115. A till that fills after 68 s
  // also counts its short last step: 100 + 6.8 * 5 = 134.
  clock.now += seconds * 1000;
  expect(tillOf({ id: 3, petVals })).toMatchObject({ gold, perMinute, isFull });
});
