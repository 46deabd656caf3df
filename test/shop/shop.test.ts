/*
 * Plays through the shop as one veteran player: recharge tiers, diamonds, the daily reward, a pack
 * with chosen contents and the guided wheel. The tests share one game and depend on their order,
 * as the first one opens the shop in which the next two work.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";
import { openTab } from "./views.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

it("claims a recharge tier, but none before its turn", async () => {
  await game.tap("MainButton/PaidShop");
  // The right button turns to a tier whose turn has not come. Tapping its claim button must send
  // nothing, and the left button then returns to the tier that can be claimed.
  await game.tap("PaidShopView/rightBtn");
  await game.tap("PaidShopView/getBtn/BtnGot");
  expect(game.sent("/pay-recharge/got-rewards")).toEqual([]);
  await game.tap("PaidShopView/leftBtn");
  await game.tap("PaidShopView/getBtn/BtnGot");
  await game.closeRewards();
  expect(game.onServer(({ player }) => player.rechargeGotId)).toBe(1);
});

it("sells diamonds, twice as many the first time", async () => {
  const before = LoginData.diamond;
  await openTab(game, 3);
  await game.tap(await game.row("PaidShopView", 0, "payBtn"));
  await game.closeRewards();
  // The first purchase pays 60 x 2 = 120. The row read afterwards offers 60+3, so the doubling is
  // gone.
  expect([LoginData.diamond - before, game.text(await game.row("PaidShopView", 0, "descLabel"))]).toEqual([
    120,
    "60+3 钻石",
  ]);
});

it("gives the daily reward, and sells a pack with what the player has chosen", async () => {
  await openTab(game, 1);
  await game.tap("PaidShopView/freeBtn/BtnGot");
  await game.closeRewards();
  expect(LoginData.paid?.shopFreeRewardsDot).toBe(0);
  const before = LoginData.wood;
  // Both slots take the same option, which the payment request must carry as "2" for each of them.
  for (const slot of [1, 2]) {
    await game.tap(await game.row("PaidShopView", 5, `reward${slot}/select`));
    await game.tap("PaidSelectNode/Option1");
    await game.play(0.5);
  }
  await game.tap(await game.row("PaidShopView", 5, "payBtn"));
  await game.closeRewards();
  expect(game.sent("/pay/pay-on-test").at(-1)).toMatchObject({ orderId: "purchase3005", id2: "2", id3: "2" });
  expect(LoginData.wood - before).toBe(1000);
  await game.tap("PaidShopView/BtnBack");
  // The guide test below starts from the main screen, so this waits until no view is left open.
  await game.until(() => UIView._ins.isHideAllView());
});

it("guides the player to the wheel's free spin", async () => {
  services.setGuideStep?.(GuideEventType.GuideUnlockShop, 1);
  await game.play(1);
  services.showGuide?.(GuideEventType.GuideUnlockShop, 1);
  // The guide is followed in two parts because the rewards that appear on the way must be closed
  // before it can go on.
  await followGuide(game, GuideEventType.GuideUnlockShop, { until: 4 });
  await game.closeRewards();
  await followGuide(game, GuideEventType.GuideUnlockShop);
  expect([game.sent("/pay-shop/luck-roll").length, LoginData.paid?.payLuckRollDot]).toEqual([1, 0]);
});
