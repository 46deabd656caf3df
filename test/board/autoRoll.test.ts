/*
 * Tries the bet bubble, then lets the board roll 500 times by itself while requests fail at
 * random. Each pass of the long loop restarts a stopped auto-roll, moves the clock and answers the
 * views that came up. At the end the client must hold the same as the server, whatever has failed
 * on the way.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { QipanInfoData } from "#board/model/DiceProxy.ts";
import { diceRoll } from "#board/model/DiceRoll.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, clock } from "#engine";
import { Random } from "../../server/core/random.ts";
import { failures } from "../driver/Network.ts";
import { Game } from "../driver.ts";

const game = new Game();
const rolls = () => game.sent("/dice/roll").length;

beforeAll(async () => {
  await game.start("1001", "veteran", ({ player }) => (player.bag.energy = 5000));
  await game.goto("dice");
  await game.play(2);
});
afterAll(() => game.stop());

/** Plays the events that one button ends, and leaves all others. */
function answerViews(hasWaited: boolean) {
  const ui = UIView._ins;
  if (ui.isHideAllView(true)) return;
  // Goes straight to the reward, since scratching the card is not tested here.
  if (ui.isShow(ViewType.ScratchCardView)) ui.showView(ViewType.ScratchCardRewardView, undefined, { data: 0 });
  for (const path of ["WoodFactoryView/BtnClick", "ScratchCardRewardView/BtnGot"]) {
    game.find(path)?.getComponent(Button)?.onClick?.();
  }
  // Whatever is still open after a long wait is taken away, so that a view without one of these
  // buttons cannot block the rolls.
  if (hasWaited) ui.destroyAllView();
}

it("chooses the highest bet by a tap on the bubble that names it", async () => {
  const words = game.text("BubbleTip");
  await game.tap("BubbleTip");
  expect([words, game.find("BubbleTip")]).toEqual([`最高${QipanInfoData.bet}倍`, null]);
  await game.tap("BtnBet");
  expect(QipanInfoData.bet).toBe(1);
  EventCenter.dispatchEvent(EventConst.RefreshTempBet, true);
  await game.see("BubbleTip");
  await game.play(2);
  // The first of two quick taps takes the bubble away.
  await game.tapTwice("BtnBet");
  expect(QipanInfoData.bet).toBe(3);
  while (QipanInfoData.bet > 1) await game.tap("BtnBet");
});

it("rolls 500 times by itself while one request in twenty fails", { timeout: 120_000 }, async () => {
  // The fixed seed gives the same sequence of random numbers in each run.
  const random = new Random(7);
  game.network.chooseFailure = () => (random.chance(0.05) ? random.pick(failures) : undefined);
  for (let seconds = 0, last = 0; rolls() < 500; seconds++) {
    // A new roll sets the count back, so seconds measures the time since the last roll, not the
    // whole run.
    if (rolls() > last) [last, seconds] = [rolls(), 0];
    expect(seconds, `roll ${last} hangs while ${diceRoll.stage}`).toBeLessThan(60);
    // A failed roll or an offer stops the auto-roll; the player starts it again.
    if (!Global.diceAuto && diceRoll.stage === "rest" && UIView._ins.isHideAllView(true))
      await game.hold("BtnRoll", 1.6);
    // Few long frames keep the test quick.
    clock.timeScale = 10;
    // Two steps of 500 ms make the second that a pass counts. Settling after each lets requests
    // and their replies take their turn.
    for (let frame = 0; frame < 2; frame++) {
      clock.step(500);
      await game.settle();
    }
    clock.timeScale = 1;
    // True at 14, 29, 44 and 59 passes without a new roll, so views get time to end by themselves
    // before they are destroyed, and this happens several times before the limit of 60.
    answerViews(seconds % 15 === 14);
  }
  // No more failures from here on, or the last rolls might not come to rest and the comparison
  // could fail by itself.
  game.network.chooseFailure = () => undefined;
  for (let tries = 0; tries < 10 && (Global.diceAuto || diceRoll.stage !== "rest"); tries++) {
    // An event's view may take the tap that is to stop the auto-roll.
    if (Global.diceAuto) await game.tapAt({ x: 10, y: 10 });
    await game.play(3);
    answerViews(true);
  }
  await game.play(0.1);
  expect([Global.diceAuto, diceRoll.stage, game.find("NewDiceView/eLock")?.name]).toEqual([false, "rest", undefined]);
  await game.expectSameHoldings();
});
