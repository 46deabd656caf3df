/*
 * Follows one player through cards, staff, funds and the jackpot, and checks the server's refusals
 * and caps on further players without a client. The order of the tests matters. The monthly card
 * is first seen lacking top-up, the purchases in between supply it, and only then can it be
 * activated; the last test counts the mails which that card sends. Some tests also leave the
 * privilege view open for the next.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { LoginData } from "#core/state/LoginData.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { showSuperJackpotGiftAlert } from "#shop/offers/popUps.ts";
import { wholeState } from "../../server/core/join.ts";
import { startJackpot } from "../../server/shop/jackpot/feature.ts";
import { jackpot } from "../../server/shop/jackpot/tables.ts";
import { buyForTest } from "../../server/shop/orders.ts";
import { petFund, prestigeFund, staff, vip } from "../../server/shop/privileges/tables.ts";
import { monthlyCard, prestigeGift } from "../../server/shop/welfare/tables.ts";
import { Game } from "../driver.ts";
import { welfareTab } from "./privileges.views.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran", ({ player }) => (player.bag.diamond = 5000)));
afterAll(() => game.stop());

async function openTab(index: number) {
  // Tabs are found by their place in the row, counted from 0: staff is 1 and the funds are 2.
  await game.tap(game.findAll("PaidPrivilegeView/Tab")[index]!);
  await game.play(1.5);
}

it("tells how much top-up the monthly card still needs", async () => {
  const told = vi.spyOn(TipDefeat, "show");
  await welfareTab(2)(game);
  await game.tap("PaidWelfareView/BtnActivation");
  // Demands a digit from 1 to 9 in the missing amount, so a message saying that 0 is lacking would
  // fail, as would a second tip.
  expect(told.mock.calls).toEqual([[expect.stringMatching(/^充值进度还差.*[1-9].*暂时不能激活$/)]]);
  await game.tapAndWait("PaidWelfareView/BtnClose");
});

it("sells the month card, pays its daily rewards, and offers the life card cheaper", async () => {
  const { diamond } = LoginData;
  await game.goto("privilege");
  await game.play(1.5);
  expect(game.find("PaidPrivilegeView/BtnGot")).toBeNull();
  await game.tap("PaidPrivilegeView/MonthBtn");
  await game.closeRewards();
  // Owning the month card lowers the life card to its upgrade price.
  expect(LoginData.paid?.vipLogin.lifePrice).toBe(vip.upgrade.price);
  await game.tap("PaidPrivilegeView/BtnGot");
  await game.closeRewards();
  // Adds up two payments, the card's own reward and the first daily one.
  expect(LoginData.diamond).toBe(diamond + vip.month.rewards.diamond + vip.dayRewards.diamond);
  expect(LoginData.paid?.vipDot).toBe(0);
});

it("hires the manager, who raises the income", async () => {
  const { speed } = LoginData;
  // The privilege view is still open from the previous test, so only the tab changes.
  await openTab(1);
  await game.tap(await game.row("PaidPrivilegeView/staffList", 0, "BtnBuy"));
  await game.tap("CommonConfirmView/BtnConfirm");
  await game.play(4);
  expect(LoginData.speed).toBeGreaterThan(speed);
  expect(game.text(await game.row("PaidPrivilegeView/staffList", 0, "TipLabel"))).toBe("已雇佣");
});

it("pays a fund's rung only after the purchase, and celebrates the card on leaving", async () => {
  const { diamond } = LoginData;
  await openTab(2);
  await game.tap(await game.row("PaidPrivilegeView/fundList", 0, "BtnGot"));
  // The rung is tapped before the fund is bought, and nothing may be sent; the same tap works
  // after the purchase.
  expect(game.sent("/pay-fund/got-prestige-reward")).toEqual([]);
  await game.tap("PaidPrivilegeView/TopNode/BtnBuy");
  await game.play(3);
  await game.tap(await game.row("PaidPrivilegeView/fundList", 0, "BtnGot"));
  await game.closeRewards();
  // Row 0 of the list is rung 0 of the table.
  expect(LoginData.diamond).toBe(diamond + prestigeFund.rungs[0]!.rewards.diamond!);
  await game.tap("PaidPrivilegeView/BtnBack");
  await game.see("PaidVIPEffectView/CloseNode");
  // The celebration must be closed here, or it would cover the views of the next test.
  await game.tapAt({ x: 0, y: 0 });
  await game.play(1);
});

it("activates the monthly card that the top-up has earned", async () => {
  // Works now because the purchases of the earlier tests have filled the top-up that the first
  // test found lacking.
  await welfareTab(2)(game);
  await game.tap("PaidWelfareView/BtnActivation");
  await game.play(2);
  expect(game.text("PaidWelfareView/RemainDay")).toContain(String(monthlyCard.days));
  await game.tap("PaidWelfareView/BtnClose");
  await game.play(1);
});

it("spins the jackpot free, and then for money", async () => {
  game.onServer((visit) => visit.did("roll", jackpot.rolls));
  showSuperJackpotGiftAlert();
  await game.see("PaidSuperJackpotView");
  // The first spin is free and the second is paid. After each, the button shows the price of the
  // next: spins[1] after the free one, then spins[2].
  for (const { price } of jackpot.spins.slice(1, 3)) {
    await game.play(2);
    await game.tap("PaidSuperJackpotView/btnBuy");
    await game.closeRewards();
    await game.play(2);
    expect(game.text("PaidSuperJackpotView/btnBuy/Words")).toContain(String(price));
  }
  await game.tap("PaidSuperJackpotView/BtnClose");
});

it("shows the prize of a spin that a navigation cuts short, and can be left when it opens again", async () => {
  // Starts the jackpot again, so that this spin does not depend on how far the previous test got.
  game.onServer(startJackpot);
  showSuperJackpotGiftAlert();
  await game.play(2);
  await game.tap("PaidSuperJackpotView/btnBuy");
  await game.play(1);
  // One second after the tap the wheel is still turning, so the prize must be shown by the closing
  // itself.
  UIView._ins.closeAllView();
  await game.closeRewards();
  showSuperJackpotGiftAlert();
  await game.play(2);
  await game.tap("PaidSuperJackpotView/BtnClose");
  await game.play(1);
  expect(game.find("PaidSuperJackpotView")).toBeNull();
});

it("sells the week's trial, celebrates it and leads on to the cards", async () => {
  game.onServer((visit) => {
    // Ends the card bought earlier, as the trial is meant for a player without one.
    visit.player.vipUntil = 0;
    visit.did("video", vip.week.videos);
  });
  await game.see("PaidVIPExperienceView");
  await game.play(1.5);
  await game.tap("PaidVIPExperienceView/BuyBtn");
  await game.takeRewards();
  await game.see("PaidVIPEffectView/CloseNode");
  await game.tapAt({ x: 0, y: 0 });
  await game.see("PaidPrivilegeView");
  // vipRemain is in seconds and a little of the week has passed already, so rounding up gives the
  // full number of days.
  expect([LoginData.paid?.vipWeek, Math.ceil(LoginData.vipRemain / 86_400)]).toEqual([null, vip.week.days]);
  await game.play(1.5);
  await game.tap("PaidPrivilegeView/BtnBack");
});

it("refuses what is not bought, not reached or claimed already", async () => {
  // A new player who has bought nothing and talks to the server directly, without views.
  const other = game.addPlayer(1002, "new");
  const refuses = (request: Promise<unknown>) => expect(request).rejects.toThrow("refused");
  await refuses(other.send("/pay-vip/got-day-rewawrds", {}));
  await refuses(other.send("/pay-fund/got-pet-reward", { id: 1 }));
  await refuses(other.send("/paid/monthly-card/activation", {}));
  await refuses(other.send("/paid/limit-gift/got-free-super-jackpot", {}));
  other.onServer((visit) => {
    // Buys the fund but not the higher prestige gift, and gives exactly the prestige of the first
    // step, so each refusal below has its own cause.
    buyForTest(visit, petFund.orderId);
    Object.assign(visit.player.bag, { prestige: prestigeGift.steps[0]!.prestige, diamond: 1000 });
  });
  // The same request was refused above, so the purchase alone makes the difference.
  const { rollPets, fundPet } = await other.send("/pay-fund/got-pet-reward", { id: 1 });
  expect([rollPets?.length, fundPet.score > 0]).toEqual([1, true]);
  await refuses(other.send("/pay-fund/got-pet-reward", { id: 1 }));
  // Rung 8 belongs to the bought fund but has not been reached.
  await refuses(other.send("/pay-fund/got-pet-reward", { id: 8 }));
  await refuses(other.send("/paid/prestige-gift/got", { idx: 1, gotHigh: true }));
  // The plain reward of step 1 is granted although its higher one was refused just before; asking
  // for it again is refused as claimed.
  await other.send("/paid/prestige-gift/got", { idx: 1, gotHigh: false });
  await refuses(other.send("/paid/prestige-gift/got", { idx: 1, gotHigh: false }));
});

it("raises the dice cap with the dice master, and the offline time with the life card", async () => {
  const other = game.addPlayer(1003, "new");
  other.onServer(({ player }) => (player.bag.diamond = 1000));
  // Keeps the state before both purchases, so the checks compare gains and not absolute caps.
  const before = other.onServer(wholeState);
  await other.send("/pay-special-staff/buy", { uuid: staff.diceMaster.uuid });
  other.onServer((visit) => buyForTest(visit, vip.life.id));
  const after = other.onServer(wholeState);
  expect(after.maxEnergy - before.maxEnergy).toBe(staff.diceMaster.skills.addEnergyMax);
  // The table gives hours and the state gives seconds, hence 3600.
  expect(after.island.offlineInfo.maxTime - before.island.offlineInfo.maxTime).toBe(vip.offlineHour * 3600);
});

it("mails the monthly card's gift for each day of an absence too", async () => {
  await game.skip({ days: 3 });
  // Three skipped days leave four mails, one for each day of the absence and one more. The card
  // has to be active, which an earlier test saw to.
  const mails = game.onServer(({ player }) => player.mail.box.filter(({ title }) => title === "pay_cardMail").length);
  expect(mails).toBe(4);
});
