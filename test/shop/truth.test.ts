/*
 * Checks that the client settles on the server's state when a request took effect but its reply
 * was lost. Each test arms one failure, taps the button that sends the request, and waits for the
 * view or the player's data to catch up. The tests share one game, so purchases and open views
 * carry over from one to the next.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { leave } from "../driver/ways.ts";
import { Game } from "../driver.ts";
import { offerNewGift } from "./gifts.views.ts";
import { openTab } from "./views.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

it("lets the first day of a gift be claimed when the purchase's reply was lost", async () => {
  game.onServer((visit) => offerNewGift(visit, "A"));
  await game.tap("paidNewGift");
  // The failure has to be armed before the tap, as it hits the next request to this path.
  game.failNext("/pay/pay-on-test", "lost");
  await game.tap("PaidNewGiftView/payBtn");
  await game.until(() => game.find("PaidNewGiftView/BtnGot") !== null, 30);
  await game.tap("PaidNewGiftView/BtnGot");
  await game.closeRewards();
  await leave(game, "PaidNewGiftView");
});

it("sells horns once when the reply was lost", async () => {
  const { diamond, horn } = LoginData;
  openView(ViewType.ChatHornView, shopDiamondItemConfigs.horn);
  game.failNext("/shop/buy-diamond-item", "lost");
  await game.tap("ChatHornView/BtnBuy");
  await game.tap("DiamondConfirmView/BtnSure");
  await game.until(() => !game.find("DiamondConfirmView"), 30);
  await game.until(() => LoginData.horn > horn, 10);
  // One sale costs 20 diamonds and brings 5 horns. Had a retry bought again, the result would be
  // 40 fewer and 10 more.
  expect([LoginData.diamond, LoginData.horn]).toEqual([diamond - 20, horn + 5]);
});

it("shows the shop's daily reward as claimed after a lost reply, and as ready on the next day", async () => {
  const free = () => game.text("PaidShopView/freeBtn");
  await game.goto("shop");
  await openTab(game, 1);
  // The button's own text is remembered, so the test can recognise the ready state again without
  // knowing its wording.
  const ready = free();
  game.failNext("/pay-shop/got-free-rewards", "lost");
  await game.tap("PaidShopView/freeBtn/BtnGot");
  await game.until(() => free() !== ready, 30);
  expect(LoginData.paid?.shopFreeRewardsDot).toBe(0);
  // Skipping a day makes the reward due again, so both the remembered text and the dot have to
  // come back.
  await game.skip({ days: 1 });
  await game.until(() => free() === ready, 10);
  expect(LoginData.paid?.shopFreeRewardsDot).toBe(1);
});

it("does not offer the wheel's free spin again after a lost reply", async () => {
  // The shop is still open from the test above, and is entered afresh here.
  await leave(game, "PaidShopView");
  await game.goto("shop");
  await game.tap("PaidShopView/lotteryBtn");
  await game.play(1.5);
  game.failNext("/pay-shop/luck-roll", "lost");
  await game.tap("PaidShopWheelView/rollBt");
  await game.see("PaidShopWheelView/remainLabel");
  await game.tap("PaidShopWheelView/rollBt");
  await game.until(() => game.sent("/pay-shop/luck-roll").length > 1, 20);
  // The first roll goes out as "0", the free one. Although its reply never came, the next tap must
  // send "1" and not ask for the free spin twice.
  expect(game.sent("/pay-shop/luck-roll").map(({ rewardType }) => rewardType)).toEqual(["0", "1"]);
});
