/*
 * Checks the goal chain through the game's own requests, with player state set up directly through
 * visit. The first test plays the chain from start to end; the others place the index on the first
 * goal of one kind and look at forecasts, pushes, lapsed boosts and leftover counts.
 */
import { expect, it } from "vitest";
import type { Deed } from "../../core/deeds.ts";
import { growPets } from "../../pets/career.ts";
import { testGame } from "../../testGame.ts";
import { finishedIsland, prestigeOf } from "../../town/heyday.ts";
import { lastingSpeed, speedOf } from "../../town/income.ts";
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
      // The passage goal counts islands: with a need of 2 and one island it is refused until
      // island 2 is unlocked.
      expect(() => ask("/new-goal/got-reward")).toThrow("tips11");
      ask("/island/unlock-island", { islandId: String(need) });
      // The newly unlocked island is replaced by a finished one, so that the goals counting open
      // shops can be claimed next.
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
      // Low levels keep the count below its cap. The first shopOutput goal needs 5, so an upgrade
      // from 1 to 3 must show as 3.
      player.town.islands = [
        { ...island, shops: island.shops.map((shop) => ({ ...shop, output: 1, renovations: 0 })) },
      ];
      player.goal.index = goals.findIndex(({ measure }) => measure.type === type);
      player.bag.gold = 1e9;
    });
    const { measure } = goals[visit(({ player }) => player.goal.index)]!;
    const buildId = String("shop" in measure ? measure.shop : 1);
    // Asked before the upgrade, so that next is a forecast to hold against the later count.
    const { next } = ask("/island/show-build", { islandId: "1", buildId });
    ask("/island/upgrade-build", { islandId: "1", buildId, type: "output", fromLvl: "1", upgradeLvl: "3" });
    expect(next[2]![12]).toBe(ask("/new-goal/show").newGoalCnt);
  },
);

it("notice the income that a gold pet adds", () => {
  const { ask, visit, pushes } = testGame();
  const petId = visit(({ player }) => {
    growPets(player.pets, player.uid, 1);
    const island = finishedIsland(1);
    player.town.islands = [{ ...island, shops: island.shops.map((shop) => ({ ...shop, output: 1, renovations: 0 })) }];
    player.goal.index = goals.findIndex(({ measure }) => measure.type === "townSpeed");
    return player.pets.adults[0]!.id;
  });
  // This request also stores the count as sent, and a push follows only when the count differs
  // from that.
  const before = ask("/new-goal/show").newGoalCnt;
  ask("/island/set-gold-pet", { islandId: "1", buildId: "1", petId: String(petId) });
  const told = pushes.filter(({ type }) => type === "newGoal:task").map(({ content }) => Number(content));
  expect(told.at(-1)).toBeGreaterThan(before!);
});

it("count the income as the player sees it, and stay reached when an advert's boost ends", () => {
  const test = testGame();
  test.visit((visit) => {
    const { player } = visit;
    player.town.islands = [finishedIsland(1)];
    player.goal.index = goals.findIndex(({ measure }) => measure.type === "townSpeed");
    const { need } = goals[player.goal.index]!;
    // Two open shops stay below the needed speed, so that it takes the boost to reach it.
    for (const shop of player.town.islands[0]!.shops) shop.isOpen = shop.id < 3;
    expect(lastingSpeed(player.town)).toBeLessThan(need);
    player.town.islands[0]!.buffs = [{ type: "output", until: visit.now + 3_600_000 }];
    expect(speedOf(player.town, visit.now)).toBeGreaterThan(need);
  });
  const count = () => test.ask("/new-goal/show").newGoalCnt;
  // Has to run while the boost lasts, since showing the goal stores the reached count. The boost
  // ends after 60 minutes and the clock then moves 120.
  const before = count();
  test.passMinutes(120);
  expect(count()).toBe(before);
  expect(test.ask("/new-goal/got-reward").newGoal?.taskType).toBe("buildShop");
});

it("count anew for a saved player whose goal has been replaced by another", () => {
  const { ask, visit } = testGame();
  visit(({ player }) => {
    player.goal.index = goals.findIndex(({ measure }) => measure.type === "facilities");
    // A leftover from another goal. Only income goals read sent back, so a town without facilities
    // shows 0.
    player.goal.sent = 193;
  });
  expect(ask("/new-goal/show").newGoalCnt).toBe(0);
});
