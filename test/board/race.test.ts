/*
 * Plays a race of several days on the dice board, from its rules to the final ranking and into a
 * new race. Trophies are credited on the server, and the client learns of them with its next roll,
 * after which it claims the tiers that were reached. The tests share one game and its star count,
 * so each goes on from the stars and claims that the one before it left.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { QipanInfoData } from "#board/model/DiceProxy.ts";
import { diceRoll } from "#board/model/DiceRoll.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { earnStars, noRace, startRace } from "../../server/board/race/race.ts";
import { setGuideStep } from "../../server/guide/progress.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";
import { landOn } from "./landOn.ts";

const game = new Game();
/**
 * A roll lasts until its stage is back at rest, so claims and rewards that hold up the roll are
 * waited for as well.
 */
const rollEnds = () => game.until(() => diceRoll.stage === "rest", 20);

/** Each trophy is worth five stars. */
async function rollWithTrophies(count: number) {
  game.onServer((visit) => {
    // Starts a race if none is running, so the first call begins one and so does the first call
    // after a race has ended.
    if (!visit.player.day3.endsAt) startRace(visit);
    landOn(visit, "space");
    for (let index = 0; index < count; index++) earnStars(visit, "superTrophy");
  });
  await game.play(0.5);
  await game.tap("NewDiceView/BtnRoll");
}

beforeAll(async () => {
  await game.start("1001", "veteran", (visit) => {
    setGuideStep(visit, GuideEventType.GuideDay3Event, 0);
    visit.player.day3 = noRace();
  });
  await game.goto("dice");
  await game.play(2);
});
afterAll(() => game.stop());

it("explains the race until it starts, then guides the player to the ranking", async () => {
  await game.tap("BtnRace");
  await game.tap("Day3RulesView/BtnClose");
  await rollWithTrophies(0);
  await followGuide(game, GuideEventType.GuideDay3Event);
  await game.play(2);
  expect(game.text("Day3View/helpSteal1")).toBe("4");
  await game.tap("rulesMask");
  await game.tap("Day3View/BtnClose");
});

it("claims every tier that was reached, after the next roll if the first claim fails", async () => {
  game.failNext("/activity-day3/got-reward", "status");
  await rollWithTrophies(4);
  await rollEnds();
  // Counted after the failed claim, so the two requests awaited below are the retry of that tier
  // and the claim of the next.
  const sent = game.sent("/activity-day3/got-reward").length;
  await rollWithTrophies(0);
  await game.until(() => game.sent("/activity-day3/got-reward").length === sent + 2, 20);
  await game.closeRewards("ComReward3");
  await rollEnds();
  expect(game.text("btnDay3Item/ProgressCnt")).toBe("5/20");
});

it("ends the roll when a claim fails", async () => {
  game.failNext("/activity-day3/got-reward", "status");
  await rollWithTrophies(3);
  await rollEnds();
  // The last test left 5 stars, and three trophies add 15. The full 20/20 stays on show because
  // the failed claim has not used the stars up.
  expect(game.text("btnDay3Item/ProgressCnt")).toBe("20/20");
});

it("pays the rank and the unclaimed tier at the end", async () => {
  // Auto-roll is on when the race ends, to see that the reward view switches it off.
  Global.diceAuto = true;
  await game.skip({ days: 3 });
  await game.see("Day3RewardView");
  expect(Global.diceAuto).toBe(false);
  // Worked out before the tap, because the rank's rewards are null once they have been paid.
  const expected = LoginData.diamond + QipanInfoData.day3.rankRewards!.diamond!;
  await game.tap("Day3RewardView/BtnOk");
  await game.closeRewards();
  expect([LoginData.diamond, QipanInfoData.day3.rankRewards]).toEqual([expected, null]);
  await game.see("btnDay3Item/UnopenNode");
});

it("lets the player leave while trophies fly, and still shows what they have won", async () => {
  // Earlier tests have sent claims too, so the player leaves only once the count has risen above
  // this one.
  const claimed = game.sent("/activity-day3/got-reward").length;
  await rollWithTrophies(4);
  await game.see("Day3FlyAction");
  await game.until(() => game.sent("/activity-day3/got-reward").length > claimed, 20);
  await game.tap("NewDiceView/eCloseBtn");
  await game.closeRewards("ComReward3");
  await game.until(() => !game.find("NewDiceView") && !game.find("Cloud"));
  expect([game.find("Day3FlyAction"), game.find("btnDay3Item")]).toEqual([null, null]);
});
