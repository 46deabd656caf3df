/*
 * Closes and reopens the game at one stage of the first guide after another and expects the guide
 * to carry on from there.
 */
import { afterAll, expect, it } from "vitest";
import { GuideEventType, GuideFirstStep as Step } from "#core/tables/GuideEventType.ts";
import { Game } from "../driver.ts";

let game = new Game();
afterAll(() => game.stop());

const { GuideFirst } = GuideEventType;

/** Each restart has modules of its own. */
async function followUntil(until: Step, at = {}) {
  const { followGuide } = await import("../driver/guides.ts");
  await followGuide(game, GuideFirst, { until, at, patience: 25 });
}

it("goes on after the game was closed at any stage of the first guide", { timeout: 180_000 }, async () => {
  await game.start("1001", "new");
  await game.tap("NewGuideAnimationView/BtnSkip");
  await followUntil(Step.Invest);

  // The old game is of no use after a restart, so the variable has to take the new one; the final
  // stop then reaches it too.
  game = await game.restart();
  // The story has been skipped and must not come again.
  expect(game.find("NewGuideAnimationView")).toBeNull();
  await followUntil(Step.Invest);
  await game.tap("SelectRoleView/BtnSure");

  // Kept in the order of the guide, since each stop is reached by going forward from the one
  // before.
  const stops = [Step.Invest, Step.Invest_Click, Step.Build, Step.Build_Fix, Step.Build_Open_Click, Step.Visitor];
  const withoutPopUp = { [Step.Build]: () => game.tapAt({ x: 375, y: 900 }) };
  for (const stop of [...stops, Step.Build_Upgrade_Click, Step.Build_Upgrade_Close]) {
    await followUntil(stop, withoutPopUp);
    game = await game.restart();
  }
  expect(game.sent("/player/unlock-day-night")).toHaveLength(1);
});
