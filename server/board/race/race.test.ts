/*
 * Plays one race from its start to its rank reward, moving the clock past its end to show that
 * late stars do not count.
 */
import { expect, it } from "vitest";
import { landOn } from "../../../test/board/landOn.ts";
import { testGame } from "../../testGame.ts";
import { earnStars } from "./race.ts";

it("starts on an event cell, counts stars times the bet until its end, and pays once", () => {
  const { ask, visit, passHours } = testGame();
  const race = () => ask("/activity-day3/show").day3;
  visit((one) => {
    // Enough moves for a race, but gold is not a start cell.
    one.player.board.moves = 50;
    landOn(one, "gold");
  });
  expect(race().endRemain).toBe(0);
  visit((one) => landOn(one, "witch", 2));
  expect(() => ask("/activity-day3/got-reward")).toThrow();
  expect(() => ask("/activity-day3/got-rank-reward")).toThrow();
  visit((one) => earnStars(one, "attack"));
  passHours(72);
  visit((one) => earnStars(one, "attack"));
  // One attack at a bet of 2 gives 3 * 2 = 6; the later one adds nothing.
  expect(race()).toMatchObject({ star: 6, endRemain: 0 });
  expect(ask("/activity-day3/got-rank-reward").rewards).toEqual({ energy: 10, gold: 2880 });
  expect(() => ask("/activity-day3/got-rank-reward")).toThrow();
});
