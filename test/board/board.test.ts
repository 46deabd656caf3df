/*
 * Plays the board as a new player on cells that pay gold, and compares after each step what the
 * server holds, what the client holds and what the counters show. The tests run in order and share
 * one store of energy: it starts at 12, and a roll costs as much as the bet. Between them they
 * cover refused and lost rolls, a walk that throws, the auto-roll and leaving in mid-walk.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { QipanInfoData } from "#board/model/DiceProxy.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { DiceRoleItem } from "#core/kit/figure/DiceRoleItem.tsx";
import { CountLabel } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { Button, clock } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { cells } from "../../server/board/tables.ts";
import { Game } from "../driver.ts";

const game = new Game();

const rolls = () => game.sent("/dice/roll").length;

/**
 * Must list the same values in the same order as client(), since the two arrays are compared
 * directly.
 */
const server = () =>
  game.server.game.visit(1001, ({ player: { bag, board } }) => [bag.energy, bag.gold, bag.wood, board.step]);
const client = () => [LoginData.energy, LoginData.gold, LoginData.wood, QipanInfoData.step];

/** What the player reads off the upper edge. */
const counters = () =>
  ["goldIcon", "woodIcon"].map((icon) => game.find(icon)!.parent!.findComponent(CountLabel)!.value);

const canRoll = () => game.find("NewDiceView/BtnRoll") && !game.find("NewDiceView/eLock");

async function openBoard() {
  ViewManager._ins.viewToDice();
  await game.until(() => canRoll() && !game.find("Cloud"));
}

/**
 * Relies on the lock being up when the tap returns; otherwise the wait would end before the roll
 * has begun.
 */
async function roll() {
  await game.tap("NewDiceView/BtnRoll");
  await game.until(canRoll);
}

beforeAll(async () => {
  // The cells with views have journeys of their own.
  cells.fill("gold");
  // The player has to exist before visit can change him, and all of it has to be done before the
  // start, when the client first reads its state.
  game.server.game.admit(1001);
  // So have the offers at a shortage.
  game.server.game.turn(({ world }) => (world.sales.isOpen = false));
  game.server.game.visit(1001, ({ player: { bag, unlocks } }) => {
    unlocks.opened.push("goOut", "betx2", "betx3", "autoDice");
    bag.energy = 12;
  });
  await game.start("1001");
  await game.seeTown();
  await openBoard();
});
afterAll(() => game.stop());

it("has its buttons where unlocks and guides look for them", () => {
  const buttons = "View/UI/buttonNode/bottom/DiceNode";
  for (const path of [`${buttons}/BtnBet`, `${buttons}/BtnRoll/_btnUnlock`]) {
    expect(game.find(`NewDiceView/${path}`), path).not.toBeNull();
  }
});

it("shows on the steal cell the bet that the board opens with, and keeps it over a re-entry", async () => {
  ViewManager._ins.viewToTown();
  await game.play(1);
  game.onServer(({ player: { board } }) => (board.bet = 10));
  // Both sides hold a bet of 10, yet the board must open with 1. A bet of 1 shows the head on the
  // steal cell without a BetLabel.
  QipanInfoData.bet = 10;
  QipanInfoData.qipan[3] = "steal";
  await openBoard();
  expect([QipanInfoData.bet, game.find("TargetStealHead") !== null, game.find("BetLabel")]).toEqual([1, true, null]);
  // Reading the state again must not bring another bet back.
  DataProxy.rereadState();
  await game.play(1);
  expect(QipanInfoData.bet).toBe(1);
});

it("rolls with the chosen bet, walks and shows what it has won", async () => {
  await game.tap("NewDiceView/BtnBet");
  expect(QipanInfoData.bet).toBe(2);
  const before = counters();
  await roll();
  // The bet of 2 takes the energy from 12 to 10.
  expect([LoginData.energy, client()]).toEqual([10, server()]);
  await game.play(2.5);
  expect(counters()).toEqual([LoginData.gold, LoginData.wood]);
  expect(counters()).not.toEqual(before);
});

it("goes on after refused and lost rolls; nothing is lost or paid twice", async () => {
  // The refused roll changes nothing on either side. The lost one has been carried out by the
  // server, so the energy goes from 10 to 8 although no answer came.
  game.failNext("/dice/roll", "refused", "lost");
  const before = client();
  await roll();
  expect(client()).toEqual(before);
  // After the lost reply the state is read again, and the figure put where it is.
  await roll();
  await game.until(() => LoginData.energy === 8);
  expect([game.text("NewDiceView/EnergyCnt"), client()]).toEqual([`8/${LoginData.maxEnergy}`, server()]);
});

it("puts the figure on its cell and goes on when a step of the walk throws", async () => {
  // Once: just the next walk throws, and later ones run as usual.
  const broken = new Error("broken");
  vi.spyOn(DiceRoleItem.prototype, "walk").mockImplementationOnce(() => {
    throw broken;
  });
  game.server.game.visit(1001, ({ player: { bag } }) => {
    // Makes up for the roll below, so the next test again starts with 8.
    bag.energy! += 2;
  });
  await roll();
  // splice both reads and empties the list, which the last test expects to be empty.
  expect(game.faults.splice(0)).toEqual([broken]);
  await game.play(1);
  expect([client(), counters()]).toEqual([server(), [LoginData.gold, LoginData.wood]]);
});

it("rolls by itself until energy is short, and again when that has come back", async () => {
  await game.until(canRoll);
  await game.play(0.5);
  const place = game.find("NewDiceView/BtnRoll")!.toWorld();
  touchStart(1, place);
  await game.play(1.6);
  touchEnd(1, place);
  expect(Global.diceAuto).toBe(true);
  // 8 energy at a bet of 2 is enough for four rolls, after which the auto-roll must end by itself
  // at 0.
  await game.until(() => !Global.diceAuto, 60);
  await game.until(canRoll);
  expect([LoginData.energy, client()]).toEqual([0, server()]);

  await game.tap("NewDiceView/BtnRoll");
  await game.play(0.5);
  const rolled = rolls();
  // Five minutes bring back one energy. That is too little for the bet of 2, so the tap on BtnRoll
  // makes the finger point at BtnBet instead of rolling.
  clock.step(5 * 60_000);
  await game.until(() => LoginData.energy === 1);
  expect(QipanInfoData.bet).toBe(2);
  await game.tap("NewDiceView/BtnRoll");
  expect((await game.see("FingerItem")).toWorld()).toEqual((await game.see("NewDiceView/BtnBet")).toWorld());
  while (QipanInfoData.bet > 1) await game.tap("NewDiceView/BtnBet");
  await roll();
  // One more than before: neither of the taps made without enough energy may have sent a roll.
  expect([rolls(), client()]).toEqual([rolled + 1, server()]);
});

it("is left in the middle of a walk without a loss, and shows the figure where it is the next time", async () => {
  clock.step(5 * 60_000);
  await game.until(() => LoginData.energy === 1);
  await game.tap("NewDiceView/BtnRoll");
  await game.until(() => game.find("TargetGuide"));
  // The button cannot be used during the walk, so the board is left through the ViewManager
  // instead.
  expect(game.find("NewDiceView/eCloseBtn")!.getComponent(Button)!.interactable).toBe(false);
  ViewManager._ins.viewToTown();
  await game.settle();
  // The walk was cut short, but the client already holds the outcome of the roll.
  expect([game.find("NewDiceView"), client()]).toEqual([null, server()]);

  await openBoard();
  const cell = game.find(`grid_${QipanInfoData.step}`)!;
  // The figure stands 10 to the right of its cell's x.
  expect(game.find("RoleItem")!.x).toBe(cell.x + 10);
  await game.tap("NewDiceView/eCloseBtn");
  await game.until(() => !game.find("NewDiceView") && !game.find("Cloud"));
  expect(game.find("Island")).not.toBeNull();
  // What was left of the interrupted walk must not have thrown after its view was gone.
  expect(game.faults).toEqual([]);
});
