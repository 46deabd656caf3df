/*
 * Drives the shared `TimerManager` with a clock that moves only by hand, so steps and ends fall on
 * exact frames. `watch` records what listeners are told in `told`, and `pass` moves time and
 * updates frame by frame. The manager is static, so clocks and the last seen time must be reset
 * before each test.
 */
import { beforeEach, expect, it } from "vitest";
import { clock } from "#engine";
import { TimerManager } from "./TimerManager.ts";
import { formatTime } from "./times.ts";

const told: string[] = [];
const owner = {};
beforeEach(() => {
  told.length = 0;
  for (const id of TimerManager.clockMap.keys()) TimerManager.removeClock(id);
  // Takes over the present time, so the first frame of a test does not count what earlier tests
  // let pass.
  TimerManager.update();
});

/** Advances time in frames of `frame` milliseconds. */
function pass(ms: number, frame = 16) {
  for (let passed = 0; passed < ms; passed += frame) {
    clock.now += frame;
    TimerManager.update();
  }
}

function watch(id: string) {
  TimerManager.getClock(id)?.registCallBack(
    owner,
    (timer) => told.push(`end ${formatTime(timer.leftTime)}`),
    (timer) => told.push(formatTime(timer.leftTime)),
  );
}

it("counts down once a second, and ends once", () => {
  const timer = TimerManager.addClock("a", 3);
  watch("a");
  pass(5000);
  // A step needs more than 1000 ms. With 16 ms frames the first falls at 1008, which leaves 1992
  // and shows 00:01; the next fall at 2016 and 3008.
  expect(told).toEqual(["00:03", "00:01", "00:00", "00:00", "end 00:00"]);
  expect([timer.leftTime, timer.progress, TimerManager.running]).toEqual([0, 1, false]);
  timer.resume();
  expect(timer.running).toBe(false);
  watch("a");
  expect(told.slice(5)).toEqual(["00:00", "end 00:00"]);
});

it("catches up after a pause, but not beyond the end of a cycle", () => {
  TimerManager.addClock("once", 3, 1000);
  TimerManager.addClock("ever", 3, 1000, 0);
  watch("once");
  watch("ever");
  told.length = 0;
  clock.now += 5500;
  TimerManager.update();
  // Both clocks stop at 3000 of the 5500 ms. The endless one rewinds, and the four steps still
  // owed all show a full cycle.
  expect(told).toEqual(["00:00", "end 00:00", "00:00", "end 00:03", "00:03", "00:03", "00:03", "00:03"]);
});

it("does not run through a night second by second, and goes on when the clock was set back", () => {
  TimerManager.addClock("ever", 100_000);
  watch("ever");
  clock.now += 10 * 3_600_000;
  TimerManager.update();
  expect(told.length).toBeLessThan(4000);
  clock.now -= 10 * 3_600_000;
  told.length = 0;
  pass(5000);
  // The ten hours count as one, which leaves 1000 ms towards the next step. The first frame after
  // the setback counts as 0, and the other 312 add 4992 ms: five steps.
  expect(told).toHaveLength(5);
});

it.each<[string, () => void, number]>([
  ["a clock begins in the middle of its cycle", () => TimerManager.addClock("a", 30, 1000, 1, 60), 0.5],
  ["a clock runs at its own speed", () => TimerManager.addClock("a", 10, 1000, 1, -1, 2) && pass(2500, 500), 0.5],
  ["a clock rests while all do", () => restAll(), 0.25],
  ["a name that is added again begins anew", () => restart(), 0.5],
  ["a stopped clock begins anew", () => stopOne(), 0],
])("%s", (_, run, progress) => {
  run();
  expect(TimerManager.getClock("a")?.progress).toBe(progress);
});

function restAll() {
  TimerManager.addClock("a", 4);
  pass(1000, 500);
  TimerManager.pause();
  pass(2000, 500);
  TimerManager.resume();
}

function restart() {
  TimerManager.addClock("a", 4);
  pass(3000, 500);
  TimerManager.addClock("a", 2);
  pass(1000, 500);
}

function stopOne() {
  TimerManager.addClock("a", 4);
  pass(3000, 500);
  TimerManager.stop("a");
  TimerManager.resume("a");
}

it("lets an end callback restart the same clock, and a step callback remove it", () => {
  const again = () => {
    told.push("again");
    TimerManager.removeClock("a");
    TimerManager.addClock("a", 1).registCallBack(owner, () => told.push("second end"));
  };
  // The new clock of the same name must be running before the old one reports its end, or the
  // manager would pause.
  TimerManager.addClock("a", 1).registCallBack(owner, again);
  TimerManager.addClock("b", 9).registCallBack(
    owner,
    null,
    (timer) => timer.leftTime < 9000 && TimerManager.removeClock("b"),
  );
  pass(3000);
  expect(told).toEqual(["again", "second end"]);
  expect(TimerManager.getClock("b")).toBeNull();
});
