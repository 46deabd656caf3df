import { afterAll, beforeAll, expect, it } from "vitest";
import { LoginData } from "#core/data/LoginData.ts";
import { showPiggyBankGiftAlert } from "#shop/offers/popUps.ts";
import { plainCells } from "../../server/board/landings.ts";
import { gifts, piggyBank } from "../../server/shop/gifts/tables.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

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
});
