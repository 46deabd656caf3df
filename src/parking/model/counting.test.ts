/*
 * Checks the catch-up counting of cars and fuel against a faked clock. Each row gives a start
 * record, the seconds passed and the fields expected afterwards.
 */
import { expect, it, vi } from "vitest";
import { stampArrival } from "#core/net/arrival.ts";
import { clock } from "#engine";
import { PARKING_CAR_STATE } from "../rules/cars.ts";
import type { ParkedCar } from "../wire.ts";
import { countCar, countGas } from "./counting.ts";

const { PROTECTED, MAKE_MONEY, MONEY_FULL } = PARKING_CAR_STATE;
const now = vi.spyOn(clock, "now", "get");

/** Counts a record twice, `seconds` after it arrived. */
function after<T extends object>(seconds: number, record: T, count: (record: T) => unknown) {
  // The arrival is stamped at time 0. The second count at the same moment must change nothing, or
  // the expected values would not match.
  now.mockReturnValue(0);
  stampArrival(record);
  now.mockReturnValue(seconds * 1000);
  count(record);
  count(record);
  return record;
}

const fresh: ParkedCar = {
  carId: 1,
  lvl: 1,
  status: PROTECTED,
  parkingTime: 0,
  protectRemain: 3,
  endRemain: 100,
  money: 0,
  dhDuration: 2,
  dhOutput: 5,
  pasteCnt: 0,
};
const lastSecond = { status: MAKE_MONEY, endRemain: 1, dhDuration: 1 };

// At 0 seconds one count is already due, so `protectRemain` goes from 3 to 2. After 9000 seconds
// the car has earned 5 while protected and 48 times 5 in the 97 seconds left: 245.
it.each([
  [{}, 0, { protectRemain: 2, parkingTime: 1, money: 0 }],
  [{}, 1, { protectRemain: 1, money: 5 }],
  [{}, 3, { status: MAKE_MONEY, endRemain: 96, money: 5 }],
  [{}, 9000, { status: MONEY_FULL, parkingTime: 100, money: 245 }],
  [lastSecond, 0, { status: MAKE_MONEY, endRemain: 0, money: 5 }],
  [lastSecond, 1, { status: MONEY_FULL, money: 5 }],
  [{ ...lastSecond, status: PROTECTED }, 0, { endRemain: 0, money: 0 }],
  [{ protectRemain: 0, endRemain: 0 }, 0, { status: MONEY_FULL }],
])("counts the car %o on for %i seconds", (start, seconds, expected) => {
  expect(after(seconds, { ...fresh, ...start }, countCar)).toMatchObject(expected);
});

// After 2 seconds three counts are due: 2 to 1, 1 to 0, then a new barrel sets 600 and counts it
// down to 599.
it.each([
  [0, 3, 1],
  [1, 3, 0],
  [2, 4, 599],
  [5000, 5, 0],
])("refills the tank unwatched: after %i seconds %i barrels", (seconds, gas, remain) => {
  expect(after(seconds, { gas: 3, max: 5, remain: 2, refreshSecond: 600 }, countGas)).toMatchObject({ gas, remain });
});
