/*
 * Plays two unlocking guides in a row in one game, where the second picks up on the dice board to
 * which the first has led.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { setGuideStep } from "../../server/guide/progress.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const { GuideUnlockDice, GuideUnlockBetEnergy } = GuideEventType;

const game = new Game();
beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    const { unlocks } = visit.player;
    // A veteran has these features already, so they are taken away and both guides go back to step
    // 0 before the game starts; otherwise there would be nothing to unlock.
    unlocks.opened = unlocks.opened.filter((system) => !["goOut", "betx2", "betx3"].includes(system));
    for (const guide of [GuideUnlockDice, GuideUnlockBetEnergy]) setGuideStep(visit, guide, 0);
  }),
);
afterAll(() => game.stop());

it("leads out to the dice board, and there to the higher bet", async () => {
  await followGuide(game, GuideUnlockDice);
  const seeFlight = async () => {
    await game.tap("UnlockFeatureView/BtnOpen");
    await game.until(() => game.find("UnlockFeatureView/View")!.scale < 0.5, 2, "the flight to the button");
  };
  // The hook at step 0 taps the button itself and waits until the view has shrunk below half its
  // size.
  await followGuide(game, GuideUnlockBetEnergy, { at: { 0: seeFlight } });
  expect(game.find("NewDiceView/BtnBet")).not.toBeNull();
  expect(game.find("NewGuideNode")).toBeNull();
});
