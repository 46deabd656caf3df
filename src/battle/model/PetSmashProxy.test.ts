/*
 * Checks the model's arithmetic by feeding partial replies to refreshData and reading the getters.
 * All cases share one season record, so each sets the fields it depends on.
 */
import { expect, it } from "vitest";
import type { SeasonPassLevel } from "../pass/wire.ts";
import * as model from "./PetSmashProxy.ts";

/**
 * Three levels of 100 points each; the second one's deluxe reward is gold, so that the sums by key
 * have two kinds to separate.
 */
const rewards = [100, 200, 300].map(
  (needScore, index): SeasonPassLevel => ({
    id: index + 1,
    needScore,
    got: [0, 0],
    rewards: [index === 1 ? { gold: 5000 } : { diamond: needScore }, { wood: 1 }],
  }),
);

// Exactly 100 points already open level 2, with 0 in it. 299 is 99 past the 200 that end level 2,
// and 1000 is held at the last level's span of 100.
it.each([
  [0, 1, 0, false],
  [100, 2, 0, false],
  [299, 3, 99, false],
  [1000, 3, 100, true],
])("places %i pass points on level %i with %i points", (score, level, points, isFinal) => {
  model.refreshData({ battlePassNew: { ...model.smash.Data.battlePassNew, totalScore: String(score), rewards } });
  const shown = [model.getBattlePassTotalLvl(), model.getBattlePassLvlTotalScore(level), model.isBattlePassLvlFinal()];
  expect(shown).toEqual([level, points, isFinal]);
});

it("stores only the fields of the season record", () => {
  model.refreshData({ star: 2, success: 1 } as object);
  expect([model.smash.Data.star, "success" in model.smash.Data]).toEqual([2, false]);
});

// Twice 3.995 is 7.99, which must become 7.9 and not 8. The id 404 has no pet and adds nothing,
// and a single pet stays below the step of two.
it("cuts a team's sums to one decimal and keeps the nature bonus apart", () => {
  model.refreshData({ teamNatureAddConfig: { 1: { type: ["endurance"], add: { 2: 0.15 } } } });
  const brave = { nature: 1, prop: [3.995, 1, 2] };
  expect(model.getTeamPropByList([brave, brave, 404])).toEqual({ props: [7.9, 2, 4], add: [0.15, 0, 0] });
  expect(model.getTeamPropByList([brave]).add).toEqual([0, 0, 0]);
});

it("sums the deluxe rewards by key", () => {
  model.refreshData({ battlePassNew: { ...model.smash.Data.battlePassNew, rewards } });
  expect(model.getDeluxeRewards()).toEqual({ diamond: 400, gold: 5000 });
});
