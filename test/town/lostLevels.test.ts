import { afterAll, it } from "vitest";
import { HttpServer } from "#core/net/HttpServer.ts";
import { islandData, refreshBuildInfo } from "#town/model/IslandProxy.ts";
import { Game } from "../driver.ts";

const game = new Game();
afterAll(() => game.stop());

it("keeps a level paid whose reply was lost, when the shop's record comes without totals", async () => {
  await game.start("1001", "settled", ({ player }) => (player.bag.gold = 100_000));
  await game.goto("upgrade1");
  game.failNext("/island/upgrade-build", "lost");
  await game.tap("BuildLevelUpView/BtnUpgrade");
  await game.tap("BuildLevelUpView/BtnClose");
  await game.until(() => game.sent("/island/upgrade-build").length);
  HttpServer._ins.getReq("/island/show-build", { islandId: islandData.islandIdx, buildId: 1 }, refreshBuildInfo);
  await game.play(1);
  await game.expectSameHoldings();
});
