import { expect, it } from "vitest";
import type { Deed } from "../../core/deeds.ts";
import { growPets } from "../../pets/career.ts";
import { testGame } from "../../testGame.ts";
import { finishedIsland, prestigeOf } from "../../town/heyday.ts";
import { goals } from "./tables.ts";

const withOthers: Deed[] = ["chat", "sendEnergy", "guildTask", "octopus", "giveJigsaw", "helpFruit"];

it("lead alone from island to island, and pay once each", () => {
  const { ask, visit } = testGame();
  const finish = (islandId: number) =>
    visit(({ player }) => {
      player.town.islands[islandId - 1] = finishedIsland(islandId);
      player.bag.prestige = (player.bag.prestige ?? 0) + prestigeOf(finishedIsland(islandId));
    });
  visit(({ player }) => growPets(player.pets, player.uid, 1));
  finish(1);
  for (const goal of goals) {
    const { measure, need } = goal;
    expect(ask("/new-goal/show").newGoal).toMatchObject({ id: goals.indexOf(goal) + 1, finish: 0 });
    if (measure.type === "deed") {
      expect(withOthers).not.toContain(measure.deed);
      visit((one) => one.did(measure.deed, need));
    }
    if (measure.type === "passIsland") {
      expect(() => ask("/new-goal/got-reward")).toThrow("tips11");
      ask("/island/unlock-island", { islandId: String(need) });
      finish(need);
    }
    ask("/new-goal/got-reward");
  }
  expect(ask("/new-goal/show").newGoal?.finish).toBe(1);
  expect(() => ask("/new-goal/got-reward")).toThrow();
});
