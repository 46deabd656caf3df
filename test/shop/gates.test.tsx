/*
 * Checks when the gates to shop offers appear and vanish as the server starts an offer or counts
 * rolls. Both tests change things on the server side and then watch the client's views, in one
 * game that carries on from the first test to the second.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { handlers } from "../../server/features.ts";
import { jackpot } from "../../server/shop/jackpot/tables.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

it("opens a new offer once, lifts its gate meanwhile, and hides the gate when the time is up", async () => {
  const offer = { orderId: "", price: 6, endRemain: 20, rewardDiamond: 2, originalRewardDiamond: 1 };
  const show = vi.fn(() => ({ specialDiamond: offer }));
  handlers["/paid/limit-gift/show-special-diamond"] = show;
  // The visit only announces the offer; its content comes from the handler replaced above.
  game.onServer((visit) => visit.push("limitGift3:unlock", "specialDiamond"));
  await game.see("PaidSpecialOfferView");
  await game.play(1);
  expect([Global.PaidGiftShow.specialDiamond, game.find("SpecialOfferGate/BtnGate")]).toEqual([false, null]);

  await game.tap("PaidSpecialOfferView/BtnClose");
  await game.play(2);
  expect(game.find("PaidSpecialOfferView")).toBeNull();
  // The offer began with 20 seconds, so after a few seconds of play between 10 and 19 are left.
  expect(game.text("SpecialOfferGate/timeLabel")).toMatch(/^0分1\d秒$/);
  await game.tap("SpecialOfferGate/BtnGate");
  await game.tap("PaidSpecialOfferView/BtnClose");

  await game.until(() => LoginData.paid?.specialDiamond?.endRemain === 0, 25);
  await game.play(1.5);
  expect(game.find("SpecialOfferGate")).toBeNull();
});

it("brings the wheel's gate and its dot onto the open board with the roll that starts it", async () => {
  await game.goto("dice");
  await game.play(3);
  const gate = () => game.find("NewDiceView/eSuperJackpotGate");
  expect(gate()).toBeNull();
  // The server counts all the needed rolls at once, while the board is already open.
  game.onServer((visit) => visit.did("roll", jackpot.rolls));
  await game.until(() => game.find("eSuperJackpotGate/eSuperJackRed")?.activeInTree);
});
