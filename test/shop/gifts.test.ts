import { afterAll, beforeAll, expect, it } from "vitest";
import { LoginData } from "#core/data/LoginData.ts";
import { showComeOnGiftAlert, showPiggyBankGiftAlert } from "#shop/offers/popUps.ts";
import { plainCells } from "../../server/board/landings.ts";
import { startGift } from "../../server/shop/gifts/runs.ts";
import { gifts, piggyBank } from "../../server/shop/gifts/tables.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

const rewardPopUp = () => Boolean(game.find("ComReward") ?? game.find("ComReward2"));

it("unlocks the piggy bank by rolls, fills it on empty cells, and sells it after a question", async () => {
  game.onServer((visit) => {
    visit.did("roll", gifts.piggyBank.trigger.count);
    visit.player.board.bet = 2;
    plainCells.space?.(visit, "space");
  });
  const saved = piggyBank.begin + 2 * piggyBank.perBet;
  showPiggyBankGiftAlert();
  await game.see("PaidPiggyBankView");
  await game.play(1);
  expect(game.text("PaidPiggyBankView/CntLabel")).toBe(String(saved));

  const before = LoginData.energy;
  await game.tap("PaidPiggyBankView/payBtn");
  await game.tap("CommonConfirmView/BtnConfirm");
  await game.until(() => LoginData.paid?.piggyBank === null, 10);
  expect(LoginData.energy).toBe(before + saved);
  await game.until(() => rewardPopUp());
  for (let taps = 0; taps < 20 && rewardPopUp(); taps++) {
    await game.play(1);
    if (rewardPopUp()) await game.tapAt({ x: 0, y: 500 });
  }
});

it("gives the come-on steps only in their order", async () => {
  game.onServer((visit) => startGift(visit, "comeOnGift"));
  showComeOnGiftAlert();
  await game.see("PaidComeonGiftView");
  await game.play(1);
  await game.tap("PaidComeonGiftView/step2/BtnTake");
  expect(game.sent("/paid/limit-gift/got-come-on-gift-rewards")).toEqual([]);
  await game.tap("PaidComeonGiftView/step1/BtnTake");
  await game.play(1);
  expect(LoginData.paid?.comeOnGift?.rewardsList.map(({ got }) => got)).toEqual([1, 0, 0, 0, 0, 0]);
});
