/*
 * Buys the league's pass for diamonds from the task view, 30 days on, and checks the purchase at
 * two moments: right after the unlock and again five seconds later.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { smash } from "#battle/model/PetSmashProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { passDiamonds } from "../../server/battle/pass/tables.ts";
import { Game } from "../driver.ts";

const game = new Game();

beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

it("unlocks the pass for diamonds from the task view, and merges its points when they land", async () => {
  // The next season sells its pass for diamonds; its opening is not of interest here.
  await game.skip({ days: 30 });
  game.onServer(({ player }) => (player.league.ended = null));
  await game.goto("petFight");
  await game.see("PetSmashView");
  await game.tap("PetSmashView/BtnTask");
  const diamonds = LoginData.diamond;
  await game.tap("PetSmashTaskView/BtnUnlock");
  await game.tap("PetSmashBattlePassUnlockView/diamondBtn");
  await game.see("PetSmashTaskView/BtnUnlockGot");
  // The diamonds are gone at once while hasBuy is still 0. The play that follows gives the client
  // time to reach hasBuy 1 and the merged score.
  expect([LoginData.diamond, smash.Data.battlePassNew.hasBuy]).toEqual([diamonds - passDiamonds, 0]);
  await game.play(5);
  expect(smash.Data.battlePassNew).toMatchObject({ hasBuy: 1, totalScore: 300 });
});
