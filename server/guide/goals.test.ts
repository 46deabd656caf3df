import { expect, it } from "vitest";
import { testGame } from "../testGame.ts";
import { goals } from "./tables/goals.ts";

it.each([
  ["passes over", {}, 2],
  ["stops at", { "/slingshot/show": () => ({}) as never }, 1],
])("%s a goal by whether its feature is there", (_, handlers, further) => {
  const { ask, visit } = testGame({ handlers });
  const before = goals.findIndex(({ needs }) => needs === "/slingshot/show") - 1;
  visit(({ player }) => {
    player.goal.index = before;
    player.bag.prestige = 1000;
  });
  expect(ask("/new-goal/got-reward").newGoal.id).toBe(before + further + 1);
});
