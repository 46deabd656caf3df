/*
 * Checks `watchSleep` against two clocks moved by hand.
 */
import { expect, it } from "vitest";
import { watchSleep } from "./sleep.ts";

it("measures only the device's sleep", () => {
  const time = { now: 0, date: 1_800_000_000_000 };
  const slept = watchSleep(
    () => time.now,
    () => time.date,
  );
  const after = (now: number, date: number) => {
    time.now += now;
    time.date += date;
    return slept();
  };
  // The 400 ms are below the threshold but not forgotten: they join the next jump, 3,600,000 +
  // 400.
  expect([after(5000, 5000), after(0, 400), after(16, 3_600_016), after(16, -60_000), after(16, 16)]).toEqual([
    0, 0, 3_600_400, 0, 0,
  ]);
});
