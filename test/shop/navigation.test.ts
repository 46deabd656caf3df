/*
 * Checks that shop views survive a navigation that closes everything at once: prizes are still
 * shown, data is fetched again and nothing is drawn twice. closeAllView stands for the navigation
 * in the middle of a test, and destroyAllView clears up after each one, so that every test starts
 * without views.
 */
import { afterAll, afterEach, beforeAll, expect, it } from "vitest";
import { FreeType } from "#board/free/feature.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterEach(async () => {
  UIView._ins.destroyAllView();
  await game.play(1);
});
afterAll(() => game.stop());

it("shows the shop wheel's prize when a navigation cuts the spin short", async () => {
  await game.goto("shop");
  await game.tap("PaidShopView/lotteryBtn");
  await game.play(1.5);
  await game.tap("PaidShopWheelView/rollBt");
  // One second in, the wheel is still turning, so the prize has to come from the closing and not
  // from the end of the spin.
  await game.play(1);
  UIView._ins.closeAllView();
  await game.closeRewards();
  expect(LoginData.paid?.payLuckRollDot).toBe(0);
});

it("fetches a fund again when the privileges reopen after a navigation", async () => {
  // The log keeps growing: one request after the first visit and two after the second, so data
  // kept from the first visit would fail here.
  for (const fetches of [1, 2]) {
    await game.goto("privilege2");
    await game.play(1.5);
    expect(game.sent("/pay-fund/prestige-show")).toHaveLength(fetches);
    UIView._ins.closeAllView();
    await game.play(1);
  }
});

it.each([
  ["PaidVIPEffectView/VipNode", () => openView(ViewType.PaidVIPEffectView, true)],
  ["PaidVIPExperienceView/BuyBtn", () => openView(ViewType.PaidVIPExperienceView, { isCloseAd: true })],
])("draws %s once when it reopens after a navigation", async (part, open) => {
  open();
  await game.play(1);
  UIView._ins.closeAllView();
  await game.play(1);
  open();
  await game.play(1);
  // A part left over from the first opening would make this two.
  expect(game.findAll(part)).toHaveLength(1);
});

it("leads from an advert's offer to the month card, and then still offers the life card", async () => {
  // Set to 0 here, so that the 1 at the end must come from buying the month card.
  LoginData.avatarFrameDot = 0;
  openView(ViewType.FreeEnergyView, FreeType.energy);
  await game.play(1);
  await game.tap("FreeEnergyView/vipNode");
  await game.tap("PaidVipBroadView/BtnGoto");
  await game.play(1.5);
  await game.tap("PaidPrivilegeView/MonthBtn");
  await game.closeRewards();
  await game.tap("PaidPrivilegeView/BtnBack");
  await game.see("PaidVIPEffectView/CloseNode");
  // The celebration closes on a tap anywhere; its closing leads back to the advert's offer.
  await game.tapAt({ x: 0, y: 0 });
  await game.see("FreeEnergyView/BtnGotoVip");
  expect([game.find("FreeEnergyView/vipNode"), LoginData.avatarFrameDot]).toEqual([null, 1]);
});
