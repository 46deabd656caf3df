/*
 * Checks the calendar's arithmetic on fixed dates, then the jobs that hang on it: settlements,
 * ticks and duties. Those run in a test game, where `passHours` moves the clock and `visit` takes
 * a player's turn. The jobs write into arrays, so the comparisons catch a job that is missing,
 * doubled or out of order.
 */
import { describe, expect, it } from "vitest";
import { testGame } from "../testGame.ts";
import { everyDay, everyMonth, everyWeek, phaseAt, roundAt, type Schedule } from "./calendar.ts";
import { minute } from "./clock.ts";
import type { Duty } from "./feature.ts";
import { Refusal } from "./refusal.ts";
import { townspeople } from "./townspeople.ts";

/**
 * A text with a time is read as local time, one with a date alone as UTC; hence the "T00:00" added
 * below.
 */
const at = (time: string) => new Date(time).getTime();
/**
 * Fights begin on Wednesday at 0:00, the show on Sunday at 20:00.
 */
const cup = { days: 7, phases: { signUp: 0, fight: 48, show: 6 * 24 + 20 } };

// The 2020 case lies before round 0: 1394 days back is -199.14 weeks, which must round down to
// -200, or the week would begin on 9 March. With a shift of 9, 5 March counts as 24 February and
// so belongs to the round from 10 February.
it.each<[Schedule, string, string, string]>([
  [everyDay, "2027-03-05T00:00", "2027-03-05", "2027-03-06"],
  [everyWeek, "2027-03-07T23:59", "2027-03-01", "2027-03-08"],
  [everyWeek, "2020-03-08T12:00", "2020-03-02", "2020-03-09"],
  [{ days: 7, shift: 4 }, "2027-03-04T12:00", "2027-02-26", "2027-03-05"],
  [everyMonth, "2027-12-31T12:00", "2027-12-01", "2028-01-01"],
  [{ days: "month", shift: 9 }, "2027-03-05T12:00", "2027-02-10", "2027-03-10"],
])("finds the round of %o at %s", (schedule, time, begins, ends) => {
  expect(roundAt(schedule, at(time))).toMatchObject({ begins: at(`${begins}T00:00`), ends: at(`${ends}T00:00`) });
});

// A phase's first moment belongs to it already, and the last phase ends with the round.
it.each([
  ["2027-03-02T23:59", "signUp", 60],
  ["2027-03-03T00:00", "fight", (4 * 24 + 20) * 3600],
  ["2027-03-07T20:00", "show", 4 * 3600],
])("finds the phase at %s", (time, phase, secondsLeft) => {
  expect(phaseAt(cup, at(time))).toMatchObject({ phase, secondsLeft });
});

describe("settlements", () => {
  function daily() {
    const world: number[] = [];
    const player: number[] = [];
    const test = testGame({
      settlements: [
        { schedule: everyDay, world: (_, { id }) => world.push(id), player: (_, { id }) => player.push(id) },
      ],
    });
    return { ...test, world, player, first: roundAt(everyDay, test.game.clock.now).id };
  }

  it("settle every round once after 40 days, and none twice", () => {
    const { visit, passHours, world, player, first } = daily();
    const rounds = Array.from({ length: 41 }, (_, index) => first + index);
    passHours(40 * 24);
    // Nobody has visited yet, so only the world's side has run.
    expect([world, player]).toEqual([rounds.slice(0, 40), []]);
    for (const days of [0, 0.5]) {
      passHours(days * 24);
      visit(() => {});
    }
    expect([world, player]).toEqual([rounds, rounds]);
  });

  it("settle the round that was running and the latest ones after many years", () => {
    const { passHours, world, first } = daily();
    passHours(10_000 * 24 + 1);
    // The running round and the 100 latest finished ones make 101. Round `first + 10000` is still
    // running, so the last one settled is the one before it.
    expect([world.length, world[0], world.at(-1)]).toEqual([101, first, first + 9999]);
  });

  it("reach a connected player without a request", () => {
    const { present, passHours, player, first } = daily();
    present.push(1001);
    passHours(12);
    expect(player).toEqual([first]);
  });

  it("follow their phases, and a player's comes between the world's even when all run in one turn", () => {
    const log: string[] = [];
    const { visit, passHours } = testGame({
      settlements: [
        {
          schedule: cup,
          after: "fight",
          world: (turn) => turn.visit(1001) && log.push("final"),
          player: () => log.push("prize"),
        },
        { schedule: cup, after: "signUp", world: () => log.push("draw") },
      ],
    });
    passHours(55);
    expect(log).toEqual([]);
    passHours(8 * 24);
    visit(() => {});
    // The second "final" visits the player before it writes its own entry. By then the world is
    // settled past the first final, so that round's prize comes first. The last prize waits for
    // the visit after the jump.
    expect(log).toEqual(["final", "draw", "prize", "final", "prize"]);
  });

  it("pay once when the request that triggered them is refused", () => {
    const { visit, passHours } = testGame({
      settlements: [{ schedule: everyDay, player: ({ player: { bag } }) => (bag.medal = (bag.medal ?? 0) + 1) }],
    });
    passHours(24);
    expect(() =>
      visit(() => {
        throw new Refusal("tips11");
      }),
    ).toThrow("tips11");
    // A second payment would show as 2.
    expect([1, 2].map(() => visit(({ player }) => player.bag.medal))).toEqual([1, 1]);
  });
});

it("catches up on a limited number of ticks", () => {
  const times: number[] = [];
  const { game, passHours } = testGame({ ticks: [{ minutes: 30, atMost: 3, run: (_, time) => times.push(time) }] });
  passHours(0.25);
  expect(times).toEqual([]);
  passHours(999.75);
  // Ticks fall on multiples of 30 minutes since 1970, not since the start. Of some 2000 missed
  // ones, the latest three run.
  expect(times.map((time) => (game.clock.now - time) / minute)).toEqual([60, 30, 0]);
});

it("catches up on duties when the player returns, not when another player's turn loads them", () => {
  const times: number[] = [];
  const { game, visit, passHours } = testGame({
    duties: { prank: { minutes: 60, whileAway: 4, run: (one, time) => one.player.uid === 1001 && times.push(time) } },
  });
  const left = game.clock.now;
  passHours(100);
  // Player 1002's turn only loads 1001, who has not arrived by that.
  visit((other) => other.of(1001), 1002);
  expect(times).toEqual([]);
  visit(() => {});
  visit(() => {});
  // 100 hours would allow 100 runs, but `whileAway` caps them at 4. The second visit follows no
  // absence and adds none.
  expect(times.filter((time) => time > left && time < game.clock.now)).toHaveLength(4);
});

it("counts who came by during an absence as online then, not at the return", () => {
  let [guest, cameAt] = [0, 0];
  const run: Duty["run"] = (one, time) => {
    cameAt = time;
    one.push("msg:dot", "", guest);
  };
  const { visit, passHours } = testGame({ duties: { prank: { minutes: 60, whileAway: 4, run } } });
  guest = visit((one) => townspeople(one)[0]!.uid);
  passHours(100);
  // The missed duties run on arrival, before this callback, so `cameAt` already holds the latest
  // one's time.
  expect(visit(({ now }) => now - cameAt)).toBeGreaterThan(minute);
  expect(visit(({ world }) => world.townDeeds[guest])).toBe(cameAt);
});
