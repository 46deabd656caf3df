/*
 * Follows the chain of starter offers in one shared game: form A of the new gift, its third day,
 * form B with the seven-day gift, and the jackpot offer. Server state is set directly to reach a
 * given day or form, while the purchases and claims go through the views. The tests run in order,
 * and the last one begins by leaving the view that the one before it left open.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { showOffer } from "#core/flows/offers.ts";
import { Const } from "#core/state/Const.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { host } from "#engine";
import { newGift, sevenGift } from "../../server/shop/gifts/tables.ts";
import { startJackpot } from "../../server/shop/jackpot/feature.ts";
import { leave } from "../driver/ways.ts";
import { Game } from "../driver.ts";
import { offerNewGift } from "./gifts.views.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

it("sells form A, pays its first day, and leads on to the come-on gift", async () => {
  game.onServer((visit) => offerNewGift(visit, "A"));
  // Read before the purchase, so the later comparison covers exactly the first day's diamonds.
  const { diamond } = LoginData;
  await game.tap("paidNewGift");
  await game.tap("PaidNewGiftView/payBtn");
  await game.tap("PaidNewGiftView/BtnGot");
  await game.closeRewards();
  expect(LoginData.diamond).toBe(diamond + newGift.days[0]!.diamond!);
  expect([game.text("PaidNewGiftView/BtnGot"), LoginData.paid?.payNewGiftDot]).toEqual(["今日已领取", 0]);
  await game.tap("PaidNewGiftView/BtnClose");
  // This tap also proves the hand-over: the come-on gift must have opened once the new gift
  // closed.
  await game.tap("PaidComeonGiftView/BtnClose");
  await game.play(1);
});

it("gives a pet on the third day, and then drops its button", async () => {
  // Paid two days ago (2 x 86,400,000 ms) makes today the third day. With days 1 and 2 already
  // taken, one claim finishes the gift, which is why its button must be gone at the end.
  game.onServer(({ player, now }) => (player.newGift = { paidAt: now - 2 * 86_400_000, got: [1, 2] }));
  const petCount = () => game.onServer(({ player }) => player.pets.gotCount);
  const before = petCount();
  await game.tap("paidNewGift");
  await game.tap("PaidNewGiftView/BtnGot");
  await game.play(1);
  expect(petCount()).toBe(before + 1);
  await leave(game, "PaidNewGiftView");
  await game.play(1);
  expect(game.find("paidNewGift")).toBeNull();
});

it("offers form B at a shortage, and the seven-day gift after it", async () => {
  game.onServer((visit) => offerNewGift(visit, "B"));
  // The server's gift was replaced above. This sets the client's own copy to unpaid before the
  // offer is asked for.
  LoginData.paid!.newGift.isPay = 0;
  showOffer("energy");
  await game.tap("PaidNewGiftBView/payBtn");
  await game.see("PaidNewGiftBView/ClaimNow");
  // Index 2 is the third tab. The state is reread while that tab is chosen, and the claim made
  // afterwards must still leave exactly one tab marked as taken.
  await game.tap(game.findAll("PaidNewGiftBView/Tab")[2]!);
  DataProxy.rereadState();
  await game.play(1);
  expect(game.find("PaidNewGiftBView/ClaimNow")).toBeNull();
  await game.tap("PaidNewGiftBView/BtnGot");
  await game.closeRewards();
  expect(game.findAll("PaidNewGiftBView/TipGot")).toHaveLength(1);
  await game.tap("PaidNewGiftBView/BtnClose");
  await game.see("PaidSevenGiftView");
  await game.play(1);
  // The day nodes count from 0, and the one numbered 1 carries the label for day 1. After the
  // payment below, day0 is the one that can be claimed.
  expect(game.text("PaidSevenGiftView/day1/State")).toBe("第1天");

  const { diamond } = LoginData;
  await game.tap("PaidSevenGiftView/payBtn");
  await game.play(1);
  expect(game.text("PaidSevenGiftView/day0/State")).toBe("可领取");
  await game.tap("PaidSevenGiftView/BtnGotAll");
  await game.closeRewards();
  await game.tap("PaidSevenGiftView/day2");
  await game.play(1);
  expect(game.text("PaidSevenGiftView/day0/State")).toBe("已领取");
  // Matching against an array also checks its length, so the tap on day2 must not have sent a
  // second claim.
  expect(game.sent("/paid/seven/got")).toMatchObject([{ id: "2" }]);
  expect(LoginData.diamond).toBe(diamond + sevenGift.days[0]!.diamond!);

  await leave(game, "PaidSevenGiftView");
  // With all three days of the new gift taken, the same main-screen button has to lead to the
  // seven-day gift.
  game.onServer(({ player }) => (player.newGift.got = [1, 2, 3]));
  await game.tap("paidNewGift");
  await game.see("PaidSevenGiftView");
});

it("makes one offer after the other when form B is declined at a shortage", async () => {
  await leave(game, "PaidSevenGiftView");
  // All three offers are made available together, so the order in which they appear is decided by
  // the client.
  game.onServer((visit) => {
    offerNewGift(visit, "B");
    visit.player.sevenGift = { startsAt: 0, isPaid: false, got: [] };
    startJackpot(visit);
  });
  LoginData.paid!.newGift.isPay = 0;
  // Removed before the offer is shown, so that a value stored earlier in this shared game cannot
  // influence it.
  host.storage.removeItem(Const.alert_newGift_diamond);
  showOffer("energy");
  await game.tap("PaidNewGiftBView/BtnClose");
  await game.see("PaidSevenGiftView");
  await game.play(1);
  // The jackpot must wait its turn: it may not open above the seven-day gift, and appears after
  // that view is closed.
  expect(game.find("PaidSuperJackpotView")).toBeNull();
  await game.tap("PaidSevenGiftView/BtnClose");
  await game.see("PaidSuperJackpotView");
  await leave(game, "PaidSuperJackpotView");
});
