import { afterAll, beforeAll, expect, it } from "vitest";
import { LoginData } from "#core/state/LoginData.ts";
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

it("pays the larger first reward for a video, and the second only for the target in time", async () => {
  const other = game.addPlayer(1002, "new");
  const { rewards } = await other.send("/invest/got1", { rewardType: 1 });
  expect(rewards).toEqual(investment.superRewards);
  await expect(other.send("/invest/got1", {})).rejects.toThrow("refused");
  await expect(other.send("/invest/got2", {})).rejects.toThrow("refused");
  other.onServer(({ player, now }) => {
    player.bag.prestige = investment.prestige;
    player.invest.endsAt = now;
  });
  await expect(other.send("/invest/got2", {})).rejects.toThrow("refused");
});
