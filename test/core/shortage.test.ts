import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { AdManager } from "#platform/adverts/AdManager.ts";
import { useToday } from "../../server/core/today.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(async () => {
  await game.start("1001");
  await game.seeTown();
});
afterAll(() => game.stop());

it("leads a player without gold to more of it, for diamonds and for an advert", async () => {
  const { gold, diamond } = LoginData;
  // The day's first purchase has raised the next one.
  game.onServer((visit) => useToday(visit, "resource:diamond", 1));
  DataProxy.alertForNoWoodOrGold("gold");
  // First comes a gift for an advert; a player who declines it is shown all ways.
  await game.tap("FreeEnergyView/BtnClose");
  await game.tap("GetGoldView/Diamond/BtnChange");
  expect(game.text("CommonConfirmView")).toContain("花费30钻石购买1650金币");
  await game.tap("CommonConfirmView/BtnConfirm");
  await game.tap("ComReward2/eBtn");
  expect([LoginData.gold, LoginData.diamond]).toEqual([gold + 1650, diamond - 30]);
  expect(game.sent("/video/got-gold")).toMatchObject([{ price: "30" }]);

  await game.tap("GetGoldView/Video/BtnVideo");
  await game.until(() => game.find("ComReward2/eBtn"), 20);
  await game.tap("ComReward2/eBtn");
  expect(LoginData.gold).toBe(gold + 2150);
  expect(game.find("GetGoldView/Video/BtnVideo")).toBeNull();
  await game.tap("GetGoldView/BtnClose");
  await game.until(() => !game.find("GetGoldView"));
  expect(game.faults).toEqual([]);
});

it("counts what was watched, and goes where a way leads", async () => {
  const { wood } = LoginData;
  DataProxy.alertForNoWoodOrGold("wood");
  await game.tap("FreeEnergyView/BtnClose");
  const claims = () => game.sent("/player/got-resource-pop-rewards").length;
  const adverts = vi.spyOn(AdManager._ins, "showVideo");
  game.failNext("/player/got-resource-pop-rewards", "unsent");
  await game.tap("GetResourceView/BtnVideo");
  await game.until(claims, 20);
  await game.play(1);
  await game.tap("GetResourceView/BtnVideo");
  await game.play(0.5);
  // The second tap has repeated the claim alone.
  expect(adverts).toHaveBeenCalledOnce();
  await game.tap("ComReward2/eBtn");
  expect([LoginData.wood, LoginData.resourcePops.wood?.list?.[1]?.cnts]).toEqual([wood + 30, [1, 3]]);
  // A fourth advert would bring nothing.
  for (let watched = 1; watched < 3; watched++) game.onServer((visit) => useToday(visit, "resource:102", 3));
  DataProxy.rereadState();
  await game.play(1);
  await game.tap("GetResourceView/BtnVideo");
  await game.play(20);
  expect(claims()).toBe(2);
  await game.tap("GetResourceView/BtnGo");
  await game.until(() => !game.find("GetResourceView"));
  expect(game.faults).toEqual([]);
});
