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

it.each(["shopOutput", "townSpeed"] as const)(
  "of the kind %s count each level as it will be once it is bought",
  (type) => {
    const { ask, visit } = testGame();
    visit(({ player }) => {
      const island = finishedIsland(1);
      player.town.islands = [
        { ...island, shops: island.shops.map((shop) => ({ ...shop, output: 1, renovations: 0 })) },
      ];
      player.goal.index = goals.findIndex(({ measure }) => measure.type === type);
      player.bag.gold = 1e9;
    });
    const { measure } = goals[visit(({ player }) => player.goal.index)]!;
    const buildId = String("shop" in measure ? measure.shop : 1);
    const { next } = ask("/island/show-build", { islandId: "1", buildId });
    ask("/island/upgrade-build", { islandId: "1", buildId, type: "output", fromLvl: "1", upgradeLvl: "3" });
    expect(next[2]![12]).toBe(ask("/new-goal/show").newGoalCnt);
  },
);
