/*
 * Plays the goal chain from start to end on a player who is given a finished first island and its
 * prestige, performing deeds and the passage between claims.
 */
import { expect, it } from "vitest";
import { testGame } from "../testGame.ts";
import { finishedIsland, prestigeOf } from "../town/heyday.ts";
import { goals } from "./tables/goals.ts";

it("can be finished with what the first island offers, and pays each goal once", () => {
  const { ask, visit } = testGame();
  visit(({ player }) => {
    player.town.islands[0] = finishedIsland(1);
    player.bag.prestige = prestigeOf(finishedIsland(1));
  });
  for (const goal of goals) {
    const { measure, need } = goal;
    expect(ask("/new-goal/show").newGoal).toMatchObject({ id: goals.indexOf(goal) + 1, finish: 0 });
    if (measure.type === "deed") visit((one) => one.did(measure.deed, need));
    if (measure.type === "passIsland") ask("/island/unlock-island", { islandId: "2" });
    ask("/new-goal/got-reward");
  }
  expect(ask("/new-goal/show").newGoal?.finish).toBe(1);
  // The chain is over here, so one more claim has nothing to pay for.
  expect(() => ask("/new-goal/got-reward")).toThrow();
});
