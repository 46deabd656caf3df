import { readdirSync, readFileSync } from "node:fs";
import { expect, it } from "vitest";
import { handlers } from "../features.ts";
import { testGame } from "../testGame.ts";
import { finishedIsland, prestigeOf } from "../town/heyday.ts";
import { goals } from "./tables/goals.ts";

const isAnswered = (path?: string) => !path || path in handlers;
const playable = goals.filter(({ needs }) => isAnswered(needs));

it.each([
  ["passes over", "/not/built", 2],
  ["stops at", "/new-goal/show", 1],
])("%s a goal that needs %s, after a claim and for a player saved at it", (_, path, index) => {
  const { ask, visit } = testGame();
  const goal = goals[1]!;
  goals[1] = { ...goal, needs: path as never };
  try {
    visit(({ player }) => void (player.town.islands[0] = finishedIsland(1)));
    expect(ask("/new-goal/got-reward").newGoal.id).toBe(index + 1);
    visit(({ player }) => void (player.goal.index = 1));
    expect(ask("/new-goal/show").newGoal?.id).toBe(index + 1);
  } finally {
    goals[1] = goal;
  }
});

it("asks only for deeds that some handler reports", () => {
  const server = new URL("../", import.meta.url);
  const reports = readdirSync(server, { recursive: true, encoding: "utf8" })
    .filter((file) => file.endsWith(".ts") && !file.endsWith(".test.ts"))
    .flatMap((file) => readFileSync(new URL(file, server), "utf8").match(/\.did\(.*/g) ?? [])
    .join("\n");
  const deeds = playable.flatMap(({ measure }) => (measure.type === "deed" ? measure.deed : []));
  // The wallet reports spending.
  expect(deeds.filter((deed) => !deed.startsWith("spend:") && !reports.includes(`"${deed}"`))).toEqual([]);
});

it("can be finished with what the first island offers, and pays each goal once", () => {
  const { ask, visit } = testGame();
  visit(({ player }) => {
    player.town.islands[0] = finishedIsland(1);
    player.bag.prestige = prestigeOf(finishedIsland(1));
  });
  for (const goal of playable) {
    const { measure, need } = goal;
    expect(ask("/new-goal/show").newGoal).toMatchObject({ id: goals.indexOf(goal) + 1, finish: 0 });
    if (measure.type === "deed") visit((one) => one.did(measure.deed, need));
    if (measure.type === "passIsland") ask("/island/unlock-island", { islandId: "2" });
    ask("/new-goal/got-reward");
  }
  expect(ask("/new-goal/show").newGoal?.finish).toBe(1);
  expect(() => ask("/new-goal/got-reward")).toThrow();
});
