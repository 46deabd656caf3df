/*
 * Walks through buying the shop's timed gifts in one running game. Gifts are started on the
 * server, either by recording the deeds that trigger them or by startGift, and are then bought by
 * taps in the client; the sums come from the server's own tables, so changed rewards need no
 * change here. State carries over from test to test: the last one, for instance, begins in the car
 * park that the one before it opened.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { ParkingProxy } from "#parking/model/ParkingProxy.ts";
import { showComeOnGiftAlert, showLimitEnergyGiftAlert, showPiggyBankGiftAlert } from "#shop/offers/popUps.ts";
import { plainCells } from "../../server/board/landings.ts";
import { startGift } from "../../server/shop/gifts/runs.ts";
import {
  boostPacks,
  coolSteps,
  dicePack,
  type GiftTerms,
  gifts,
  parkGift,
  piggyBank,
  series,
  specialDiamonds,
} from "../../server/shop/gifts/tables.ts";
import { leave } from "../driver/ways.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

/**
 * Closes the reward views after paying, because they would otherwise lie over the next button.
 */
async function buy(button: string) {
  await game.tap(button);
  await game.closeRewards();
}

/**
 * Records exactly as many deeds as the gift's trigger asks for, so the offer starts through the
 * normal rules instead of being forced.
 */
const earn = ({ trigger }: { trigger: GiftTerms["trigger"] }) =>
  game.onServer((visit) => visit.did(trigger.deed, trigger.count));

it("unlocks the piggy bank by rolls, fills it on empty cells, and sells it after a question", async () => {
  game.onServer((visit) => {
    visit.did("roll", gifts.piggyBank.trigger.count);
    // The bet has to be set before the landing, since the bank saves perBet once for every point
    // of the bet.
    visit.player.board.bet = 2;
    plainCells.space?.(visit, "space");
  });
  // One landing with a bet of 2 adds twice perBet to what the bank holds at the start.
  const saved = piggyBank.begin + 2 * piggyBank.perBet;
  showPiggyBankGiftAlert();
  await game.see("PaidPiggyBankView");
  await game.play(1);
  expect(game.text("PaidPiggyBankView/CntLabel")).toBe(String(saved));

  await game.tap("PaidPiggyBankView/BtnHelp");
  await game.tap("PaidPiggyBankView/TipHelp/BtnCloseHelpTip");
  await game.play(0.5);
  expect(game.find("PaidPiggyBankView/TipHelp")).toBeNull();

  const before = LoginData.energy;
  await game.tap("PaidPiggyBankView/payBtn");
  // The purchase goes ahead only after this question is confirmed.
  await game.tap("CommonConfirmView/BtnConfirm");
  // The server drops the bank once it is sold, so null marks the moment when the energy has been
  // credited.
  await game.until(() => LoginData.paid?.piggyBank === null, 10);
  expect(LoginData.energy).toBe(before + saved);
  await game.closeRewards();
});

it("gives the come-on steps only in their order", async () => {
  game.onServer((visit) => startGift(visit, "comeOnGift"));
  showComeOnGiftAlert();
  await game.see("PaidComeonGiftView");
  await game.play(1);
  // Step 1 is still open, so this tap must send no request at all.
  await game.tap("PaidComeonGiftView/step2/BtnTake");
  expect(game.sent("/paid/limit-gift/got-come-on-gift-rewards")).toEqual([]);
  await game.tap("PaidComeonGiftView/step1/BtnTake");
  await game.play(1);
  // Only the first of the six flags is set, which shows that the earlier tap on step 2 left no
  // trace.
  expect(LoginData.paid?.comeOnGift?.rewardsList.map(({ got }) => got)).toEqual([1, 0, 0, 0, 0, 0]);
  await game.closeRewards();
  for (const id of [2, 3, 4, 5, 6]) await buy(`PaidComeonGiftView/step${id}/BtnTake`);
  // Taking the sixth step ends the gift: its view closes by itself and the state holds null.
  expect([game.find("PaidComeonGiftView"), LoginData.paid?.comeOnGift]).toEqual([null, null]);
});

it("pops the boost packs up when they are earned, and sells each once", async () => {
  // Destructuring keeps the number as it is now, while LoginData goes on changing with the
  // purchase.
  const { diamond } = LoginData;
  earn(series.boostCompetition);
  await buy("PaidBoostCompetitionGiftView/pack2/payBtn");
  expect(game.text("PaidBoostCompetitionGiftView/pack2/payBtn")).toBe("已购买");
  // The view counts packs from 1 and the table from 0, so pack2 is boostPacks[1].
  expect(LoginData.diamond).toBe(diamond + boostPacks[1]!.rewards.diamond);
  await game.tap("PaidBoostCompetitionGiftView/BtnClose");
});

it("sells the special offer and takes its gate away", async () => {
  const { diamond } = LoginData;
  earn(gifts.specialDiamond);
  await buy("PaidSpecialOfferView/payBtn");
  expect([LoginData.diamond, game.find("SpecialOfferGate")]).toEqual([diamond + specialDiamonds.rewardDiamond, null]);
});

it("sells a supermarket box once all its slots are picked", async () => {
  const { wood } = LoginData;
  const box = "PaidSupermarketGiftView/box1";
  // Opens the chooser from a slot's button, picks by an option number that counts from 0, and
  // waits for the choice to settle before the next tap.
  const pick = async (button: string, option: number) => {
    await game.tap(`${box}/${button}`);
    await game.tap(`PaidSupermarketSelectNode/Option${option}`);
    await game.play(0.5);
  };
  earn(series.supermarket);
  await pick("slot2/BtnPick", 0);
  await pick("slot2/BtnChange", 1);
  await pick("slot1/BtnPick", 0);
  // Each pick sends the whole box, with 0 for a slot still empty. Slot 2 goes from 201 to 202, and
  // slot 1 then adds 101 while 202 stays.
  expect(game.sent("/paid/limit-gift/choose-supermarket-reward").map(({ chooseIds }) => chooseIds)).toEqual([
    '{"1":0,"2":201}',
    '{"1":0,"2":202}',
    '{"1":101,"2":202}',
  ]);
  await buy(`${box}/payBtn`);
  expect([LoginData.wood, game.text(`${box}/payBtn`)]).toEqual([wood + 200, "已购买"]);
  await game.tap("PaidSupermarketGiftView/BtnClose");
});

it("climbs the cool gift's ladder step by step, and lets its gate fly back", async () => {
  game.onServer((visit) => startGift(visit, "coolGift"));
  DataProxy.rereadState();
  await game.tap("coolGiftGate/BtnGate");
  await game.play(1.5);
  // The row is looked up anew on each call, because the list changes after every step taken.
  const button = (index: number) => game.row("PaidCoolGiftView", index, "BtnTake");
  await game.tap(await button(1));
  // Row 1 is still locked, so the latest payment must not be for its order. The log also holds
  // purchases from earlier tests, which is why only the last entry is compared.
  expect(game.sent("/pay/pay-on-test").at(-1)?.orderId).not.toBe(coolSteps[1]!.orderId);
  // A taken step leaves the list and the next one moves up to row 0. After the first, that row
  // reads ¥6, and after the second it is free again, each time without a lock.
  for (const next of ["¥6", "免费"]) {
    await game.tap(await button(0));
    await game.closeRewards();
    await game.play(1.5);
    expect([game.text(await button(0)), (await button(0)).find("Lock")?.active]).toEqual([next, false]);
  }
  await game.tap("PaidCoolGiftView/BtnClose");
  await game.play(1.5);
  expect(game.find("coolGiftGate/BtnGate")).not.toBeNull();
});

it("keeps the dice view open after a purchase, and runs the follow-up of a declined build pack", async () => {
  openView(ViewType.PaidGiftDiceView);
  const before = game.text(await game.see("PaidGiftDiceView"));
  await buy("PaidGiftDiceView/payBtn");
  // Reading the text again shows two things: the view is still there, and it now offers something
  // else.
  expect(game.text("PaidGiftDiceView")).not.toBe(before);
  const followUp = vi.fn();
  Global.noPayCallback = followUp;
  await game.tap("PaidGiftDiceView/BtnClose");
  await game.play(0.5);
  // Closing the dice view must leave the follow-up waiting; closing the build pack below runs it
  // once and clears it.
  expect(followUp).not.toHaveBeenCalled();
  openView(ViewType.PaidGiftBuildView);
  await game.tap("PaidGiftBuildView/BtnClose");
  expect([followUp.mock.calls.length, Global.noPayCallback]).toEqual([1, null]);
});

it("sells the dice pack from its gate on the board, and closes it when the time is up", async () => {
  earn(dicePack);
  await game.goto("dice");
  await game.play(3);
  const { energy } = LoginData;
  await game.tap("eDicePack/BtnGate");
  await buy("PaidLimitEnergyGiftView/payBtn");
  expect([LoginData.energy, game.find("eDicePack")]).toEqual([energy + dicePack.rewards.energy, null]);

  // Starts the pack afresh with three seconds to go, so its end can be watched without a long
  // wait.
  game.onServer(({ player, now }) => (player.giftRuns.dicePack = { endsAt: now + 3000, deeds: 0 }));
  showLimitEnergyGiftAlert();
  // Read with no play in between, as the clock would otherwise have moved on from three seconds.
  expect(game.text(await game.see("PaidLimitEnergyGiftView/TimerLabel"))).toBe("00:00:03");
  await game.until(() => !game.find("PaidLimitEnergyGiftView"), 5);
  await leave(game, "NewDiceView");
});

it("lifts a pet offer's gate out of the pet home, and takes it away with the purchase", async () => {
  game.onServer((visit) => startGift(visit, "petGift"));
  // Rereading brings the gift started on the server to the client, where its gate is tapped next.
  DataProxy.rereadState();
  await game.play(1);
  await game.goto("pet");
  await game.play(3);
  await game.tap("ePetGiftGate/BtnGate");
  await game.see("PaidPetGiftView");
  // The gate is gone while its offer is open, and after the purchase it must not come back.
  expect(game.find("ePetGiftGate/BtnGate")).toBeNull();
  await buy("PaidPetGiftView/payBtn");
  expect([LoginData.paid?.petGift, game.find("ePetGiftGate")]).toEqual([null, null]);
  await leave(game, "PetNewView");
});

it("stocks the car park from its gift pack", async () => {
  await game.goto("Parking");
  await game.play(3);
  const { expelCards } = ParkingProxy;
  await game.tap("BtnParkGift");
  await buy("PaidParkGiftView/payBtn");
  expect([ParkingProxy.expelCards, game.find("PaidParkGiftView")]).toEqual([
    expelCards + parkGift.rewards.parkExpelCard,
    null,
  ]);
});

it("shows the pack's parts at once when it is bought in the garage", async () => {
  const { parts } = ParkingProxy;
  // Taps straight into the car park, which the previous test left open.
  await game.tap("ParkingView/carsNode");
  await game.tap("ParkingCarsView/BtnAddPark");
  await buy("PaidParkGiftView/payBtn");
  // The label is read without leaving the garage, so it has to follow the purchase while the view
  // stays open.
  expect(game.text("ParkingCarsView/Parts")).toBe(String(parts + parkGift.rewards.parkParts));
});
