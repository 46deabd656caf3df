/*
 * Checks an investment's two rewards, in the client for the shared veteran and by plain requests
 * for a second player. The tests run in order on one server, and the second one replaces the
 * contract that the first has used up.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { LoginData } from "#core/state/LoginData.ts";
import { investment as investRecord } from "#daily/invest/investment.ts";
import { Button } from "#engine";
import { investment } from "../../server/daily/invest/tables.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

it("pays the second reward once, and then takes the button away", async () => {
  const { wood } = LoginData;
  await game.tap("investItem/BtnInvest");
  expect(game.text(await game.see("InvestView/Desc"))).toContain(`${investment.second / 3600}小时`);
  await game.tap("InvestView/BtnGotReward");
  await game.tap("ComReward2/eBtn");
  await game.play(2);
  expect(LoginData.wood).toBe(wood + investment.rewards2.wood);
  expect(game.find("BtnInvest")).toBeNull();
});

it("has nothing to tap in a contract whose time runs out: the reward comes by mail", async () => {
  // A contract with 20 seconds left, written on the server alone; the client reads it with the
  // next call.
  game.onServer(({ player, now }) => (player.invest = { got1: 1, got2: 0, endsAt: now + 20_000 }));
  investRecord.read();
  await game.goto("invest");
  const button = await game.see("InvestView/BtnGotReward");
  expect(button.getComponent(Button)?.interactable).toBe(true);
  // 22 seconds pass the end while the view stays open, and the same button must switch off.
  await game.play(22);
  expect(button.getComponent(Button)?.interactable).toBe(false);
  await game.skip({ minutes: 1 });
  expect(game.onServer(({ player }) => player.mail.box[0]?.rewards)).toEqual(investment.rewards2);
});

it("pays the larger first reward for a video, and the second only for the target in time", async () => {
  const other = game.addPlayer(1002, "new");
  const { rewards } = await other.send("/invest/got1", { rewardType: 1 });
  expect(rewards).toEqual(investment.superRewards);
  await expect(other.send("/invest/got1", {})).rejects.toThrow("refused");
  // Refused at first because the target is not reached.
  await expect(other.send("/invest/got2", {})).rejects.toThrow("refused");
  other.onServer(({ player, now }) => {
    player.bag.prestige = investment.prestige;
    // The target is met now, but a contract that ends at this very moment is already over.
    player.invest.endsAt = now;
  });
  await expect(other.send("/invest/got2", {})).rejects.toThrow("refused");
});
