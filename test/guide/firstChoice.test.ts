/*
 * Follows a player who skips the story and picks the start-up funds, and then strays from the
 * finger at the first shop. The tests are stages of one visit: the second and third begin in the
 * shop's view that the first leaves open. What they check is when the guide waits, when it goes on
 * and when it lets the player out.
 */
import { afterAll, expect, it } from "vitest";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType, GuideFirstStep as Step } from "#core/tables/GuideEventType.ts";
import { shownStep } from "#guide/machine/machine.ts";
import { investment } from "../../server/daily/invest/tables.ts";
import { followGuide } from "../driver/guides.ts";
import { middleOf } from "../driver/screen.ts";
import { Game } from "../driver.ts";

const game = new Game();
afterAll(() => game.stop());

const { GuideFirst } = GuideEventType;

it("goes on to the first shop after the choice of the start-up funds", async () => {
  await game.start("1002", "new");
  // Read before the guide begins, so that the sum at the end also shows that nothing else was paid
  // or spent up to there.
  const { gold } = LoginData;
  await game.tap("NewGuideAnimationView/BtnSkip");
  await followGuide(game, GuideFirst, { until: Step.Invest });
  await game.tap("SelectRoleView/BtnSure");
  await followGuide(game, GuideFirst, { until: Step.Invest_Click });
  await game.tap("InvestNewView/BtnNormal");
  const at = { [Step.Build]: () => game.tapAt({ x: 375, y: 900 }) };
  await followGuide(game, GuideFirst, { until: Step.Build_Clear_1, at });
  await game.see("BuildCreateView/offlie_btn");
  expect(LoginData.gold).toBe(gold + investment.rewards1.gold);
});

it("leads on after the player has looked at the other page instead", async () => {
  const tab = middleOf(game.findAll("BuildCreateView/Tab")[1]!)!;
  for (let taps = 0; taps < 3; taps++) await game.tapAt(tab);
  // With the other page in front the guide shows no step at all; the tap on the shop's own button
  // brings it back.
  expect(shownStep()).toBeNull();
  await game.tap("BuildCreateView/offlie_btn");
  await game.until(() => shownStep()?.step === Step.Build_Clear_2);
});

it("keeps the player at the first shop only as long as they can pay for it", async () => {
  // The assignment on the server yields 0, which also becomes the client's gold, so both sides
  // agree that the player is poor.
  LoginData.gold = game.onServer(({ player }) => (player.bag.gold = 0));
  // This close does not take the view away, as the next tap still lands in it. The one after the
  // unpaid tap does.
  await game.tap("BuildCreateView/BtnClose");
  await game.play(0.5);
  await game.tap("BuildCreateView/offlie_btn");
  await game.tap("BuildCreateView/BtnClose");
  await game.until(() => !game.find("BuildCreateView"));
});
