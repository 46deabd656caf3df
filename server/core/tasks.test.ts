/*
 * Checks how a task list turns counted deeds into claims, within a round and after it ends. The
 * list itself holds no progress, which lies in the player's state under the list's name, so both
 * tests can share one list.
 */
import { expect, it } from "vitest";
import { testGame } from "../testGame.ts";
import { everyDay } from "./calendar.ts";
import { TaskList } from "./tasks.ts";

const list = new TaskList(
  "test",
  [
    { id: 1, deed: "roll", need: 3 },
    { id: 2, deed: "feed", need: 2, times: 3 },
  ],
  everyDay,
);

it("counts deeds, is claimed once, and resets only with the next round", () => {
  const { visit, passHours } = testGame({ deed: (one, deed, count) => list.count(one, deed, count) });
  const claim = () => visit((one) => list.claim(one, "1"));
  const first = () => visit((one) => list.rows(one)[0]);
  visit((one) => one.did("roll", 2));
  expect(claim).toThrow("limit_rank23");
  // Counts stop at `need` times `times`, here 3, so 2 + 5 gives 3.
  expect(visit((one) => list.count(one, "roll", 5))).toMatchObject([{ before: 2, progress: 3, state: "ready" }]);
  // Progress stays at 3, and a task that has not moved is left out.
  expect(visit((one) => list.count(one, "roll", 1))).toEqual([]);
  expect(claim().id).toBe(1);
  expect(claim).toThrow("ui_pets203");
  expect(first()).toMatchObject({ state: "claimed" });
  passHours(24);
  expect(first()).toMatchObject({ progress: 0, state: "locked" });
});

it("carries the rest over when a task repeats, up to its limit", () => {
  testGame().visit((one) => {
    list.count(one, "feed", 5);
    expect(list.claimAll(one)).toHaveLength(2);
    // Two claims use up 4 of the 5, which leaves 1 towards the third.
    expect(list.rows(one)[1]).toMatchObject({ progress: 1, claims: 2, state: "locked" });
    // The count stops at 2 * 3 = 6, so only one claim is left.
    list.count(one, "feed", 50);
    expect(list.claimAll(one)).toHaveLength(1);
    expect(list.hasReady(one)).toBe(false);
  });
});
