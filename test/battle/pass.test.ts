/*
 * Follows the league's battle pass through one game: entry from the pet yard, rankings, claims,
 * tasks, the deluxe ticket and the final box. The tests build on each other, as pass points,
 * claimed rewards and open views carry over. Progress made elsewhere is set directly on the
 * server, and the client has to pick it up by itself or at the next opening.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { smash } from "#battle/model/PetSmashProxy.ts";
import { PetSmashRankView } from "#battle/ranks/PetSmashRankView.tsx";
import { pass } from "../../server/battle/pass/pass.ts";
import { Game } from "../driver.ts";
import { openYard } from "../pets/helpers.views.ts";

const game = new Game();
const claimPath = "/pet-fight/got-battle-pass-rewards-new";
/**
 * Counts single rewards, not levels: a level whose got holds two set flags adds 2.
 */
const claimed = () => smash.Data.battlePassNew.rewards.flatMap(({ got }) => got).filter(Boolean).length;
const isStripLifted = () => Boolean(game.find("PetSmashTaskView/TopEffectNode/ScoreNode"));

beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

it("enters the league from the pet yard, and replays a past fight", async () => {
  openYard();
  await game.see("PetsView");
  await game.tap("PetsView/btn_smash");
  await game.tap("PetSmashView/BtnHistory");
  await game.tap(await game.row("PetSmashHistoryView", 1, "BtnReplay"));
  await game.tap("PetSmashBattleView/BtnSkip");
  await game.tap("PetSmashHistoryView/BtnClose");
  // Replaying a past fight must not start a new one.
  expect(game.sent("/pet-fight/match")).toEqual([]);
});

it("shows both rankings, and marks the grade that was reached", async () => {
  await game.tap("PetSmashView/BtnRank");
  const view = await game.see("PetSmashRankView");
  await game.play(0.1);
  // They are read again while the rows pop in.
  view.findComponent(PetSmashRankView)!.draw();
  await game.play(1.5);
  const place = game.text("PetSmashRankView/Own/Rank");
  // The second tab holds the other ranking. The player's place must differ there, which proves
  // that the own row is drawn anew too.
  await game.tap(game.findAll("PetSmashRankView/Tab")[1]!);
  await game.play(1);
  expect(game.text("PetSmashRankView/Own/Rank")).not.toBe(place);
  await game.tap("PetSmashRankView/BtnClose");
  await game.tap("PetSmashView/BtnReward");
  await game.see("PetSmashRewardView");
  expect(game.findAll("PetSmashRewardView/Reached").map(({ parent }) => parent?.name)).toEqual(["Grade3"]);
  await game.tap("PetSmashRewardView/BtnClose");
});

it("climbs the reached levels and claims them, at the next opening if that failed", async () => {
  // Opening the pass claims by itself, so the failure has to be set before the tap on ScoreNode.
  game.failNext(claimPath, "refused");
  await game.tap("PetSmashView/ScoreNode");
  await game.play(4);
  await game.tap("PetSmashBattlePassView/BtnBack");
  expect(claimed()).toBe(0);
  await game.tap("PetSmashView/ScoreNode");
  await game.closeRewards("ComReward");
  // Two rewards came from two requests, the refused one and its repetition at the second opening;
  // the dot is gone as well.
  expect([claimed(), game.sent(claimPath).length, smash.Data.battlePassDot]).toEqual([2, 2, 0]);
  await game.tap("PetSmashBattlePassView/BtnBack");
});

it("pops up a task that was finished elsewhere", async () => {
  await game.play(1);
  // The 50 rolls happen on the server alone, so the tip can appear only once the client hears of
  // them; hence the wait.
  game.onServer((visit) => visit.did("roll", 50));
  await game.until(() => game.find("PetSmashView/TaskTipNode"));
  await game.play(1);
  expect(game.text("TaskTipNode/Progress")).toBe("50/50");
  await game.play(1);
  expect(game.find("PetSmashView/TaskTipNode")).toBeFalsy();
});

it("flies the points of two tasks to the lifted strip", async () => {
  await game.tap("PetSmashView/BtnTask");
  for (const row of [0, 3]) await game.tap(await game.row("PetSmashTaskView", row, "BtnGot"));
  // Short enough to catch both points in flight while the strip is still lifted. Four seconds
  // later it must be back in its place.
  await game.play(0.3);
  expect([isStripLifted(), game.findAll("PetSmashTaskView/TipGot").length]).toEqual([true, 2]);
  await game.play(4);
  expect([isStripLifted(), game.text("PetSmashView/PassPoints")]).toEqual([false, "90/100"]);
  await game.tap("PetSmashTaskView/BtnClose");
});

it("sells the deluxe ticket, and pays both tracks up to the new level", async () => {
  await game.tap("PetSmashView/ScoreNode");
  await game.tap("PetSmashBattlePassView/BtnUnlock");
  await game.tap("PetSmashBattlePassUnlockView/payBtn");
  await game.closeRewards("ComReward");
  await game.play(4);
  // Two rewards were claimed before. The ticket opens the second track, whose passed levels are
  // paid at once, up to level 6.
  expect([claimed(), game.text("PetSmashBattlePassView/PassLevel")]).toEqual([10, "6"]);
  await game.tap("PetSmashBattlePassView/BtnBack");
});

it("opens the final box, which brings a pet", async () => {
  game.onServer((visit) => {
    // Adds just what is missing to reach 3250, whatever the earlier tests have earned: a score of
    // 100 gets 3150. The 50/200 expected after the box depends on this total.
    pass.add(visit, 3250 - pass.show(visit).score);
    pass.claimAll(visit);
  });
  // Leaving for the yard and entering again lets the client read the score that was changed on the
  // server. PetsView still lies below because the first test came in that way.
  await game.tap("PetSmashView/BtnBack");
  await game.tap("PetsView/btn_smash");
  await game.tap("PetSmashView/ScoreNode");
  await game.tap("PetSmashBattlePassView/BtnBox");
  await game.tap("PetSmashBattlePassBoxView/openBtn");
  await game.until(() => game.find("PetsCultivatingFinishView"), 20);
  expect(game.text("PetSmashBattlePassView/BoxBar")).toBe("50/200");
  expect(game.text("PetSmashView/PassPoints")).toBe("50/200");
  await game.play(10);
});
