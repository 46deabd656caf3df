/*
 * Plays three contests from joining to prize: the town selection, the prestige race and the
 * limited-time ranking. One game serves all three tests, so they depend on their order and on the
 * screen the previous one left open. Time is skipped on the game's clock, scores are given
 * directly on the server, and the rest goes through the buttons. On the way, `failNext` spoils
 * single requests, and the tests go on only if the client copes with that.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { kindOf, runningRound, score } from "../../server/contests/limitRank/scores.ts";
import { schedule } from "../../server/contests/limitRank/tables.ts";
import { roundAt } from "../../server/core/calendar.ts";
import { grant } from "../../server/core/wallet.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const game = new Game();
const gate = "MainButton/comparisonItem";

beforeAll(() =>
  game.start("1001", "veteran", ({ player, now }) => {
    // 1e9 milliseconds are about eleven and a half days, longer than the hours skipped in the
    // first two tests, so the islands keep their managers there.
    for (const island of player.town.islands) island.managedUntil = now + 1e9;
  }),
);
afterAll(() => game.stop());

it("joins the town selection by its guide, and collects the prize when the issue has ended", async () => {
  await game.see("MainButton/selectionRightNode");
  await game.play(1);
  // Both are noted before joining. Gold is compared twice later on, the speed once.
  const { gold, speed } = LoginData;
  services.setGuideStep?.(GuideEventType.GuideUnlockSelection, 1);
  services.showGuide?.(GuideEventType.GuideUnlockSelection, 1);
  await followGuide(game, GuideEventType.GuideUnlockSelection);
  await game.see("SelectionView/NodeList");
  expect(LoginData.gold).toBeLessThan(gold);
  // The contest leaves out the hired manager, the main screen does not.
  expect(LoginData.speed).toBe(speed);

  // Set up before the time is skipped, so that the failure falls into the wait for the end of the
  // issue.
  game.failNext("/selection/show", "status");
  await game.skip({ minutes: 30 });
  await game.until(() => LoginData.selection.status === 4);
  expect(game.find("SelectionView")).toBeNull();
  await game.tapAndWait("MainButton/selectionRightNode");
  game.failNext("/selection/got-rank-reward", "lost");
  await game.tapAndWait("SelectionRewardView/BtnClaim");
  await game.until(() => !game.find("SelectionRewardView"));
  await game.play(2);
  // Compared with the gold from before joining, not after it, so the prize must more than make up
  // for what joining cost.
  expect(LoginData.gold).toBeGreaterThan(gold);
  expect(game.find("MainButton/selectionRightNode")).toBeNull();
  await game.skip({ hours: 4 });
  await game.until(() => LoginData.selection.status === 1);
});

it("joins the prestige race by its guides, reaches the finish, and befriends the rivals", async () => {
  for (const guide of [GuideEventType.GuideComparison, GuideEventType.GuideInComparison])
    services.setGuideStep?.(guide, 0);
  services.showGuide?.(GuideEventType.GuideComparison, 0);
  // The guide is followed in two parts. In between, the test waits until the race has reached
  // status 6, and only then takes the remaining steps.
  await followGuide(game, GuideEventType.GuideComparison, { until: 4 });
  await game.until(() => LoginData.selectionNew?.status === 6);
  await followGuide(game, GuideEventType.GuideComparison);
  await followGuide(game, GuideEventType.GuideInComparison);
  await game.see("ComparisonView/PrestigeTip");
  await game.tapAt({ x: 20, y: 20 });
  await game.play(1);
  expect(game.findAll("ComparisonView/ComparisonMatchItem")).toHaveLength(5);
  await game.goto("limitRankView");
  await game.tapAndWait("LimitRankView/BtnBack");
  await game.tapAndWait(gate);
  // Counted a second time after leaving and coming back, to see that the list is built anew with
  // five entries, neither doubled nor empty.
  expect(game.findAll("ComparisonView/ComparisonMatchItem")).toHaveLength(5);
  await game.tapAndWait("ComparisonView/BtnBack");

  // The points are given on the server, behind the client's back. The next tap on the gate then
  // leads to the end of the race instead of its running view.
  game.onServer((visit) => grant(visit, { prestige: 200 }));
  await game.tapAndWait(gate);
  expect(game.text("ComparisonEndView/Place")).toBe("获得第1名");
  game.failNext("/selection-new/got-rewards", "lost");
  await game.tap("ComparisonEndView/BtnClaim");
  await game.see("ComparisonEndView/BtnAddFriend");
  await game.tapAndWait("ComparisonEndView/BtnAddFriend");
  // The entrance must be gone from the main screen, and the request must have been sent just once.
  expect([game.find(gate), game.sent("/selection-new/add-friend").length]).toEqual([null, 1]);
  // The next test begins in this view and does not go there itself.
  await game.goto("limitRankView");
});

it("claims the stages of the limited-time ranking, and the prize after its end", async () => {
  const left = game.onServer((visit) => {
    // So high a score takes first place, which the card must show below. The points go to whatever
    // kind of round is running, so the test does not depend on the day.
    score(visit, kindOf(visit, runningRound(visit)).type, 1e12);
    return roundAt(schedule, visit.now).secondsLeft;
  });
  await game.until(() => game.text("LimitRankView/Card_running/Place") === "当前排名：1");
  await game.tapAndWait("LimitRankView/BtnBack");
  expect(game.text("MainButton/limitRankBtn/State")).toBe("1");
  await game.tapAndWait("MainButton/limitRankBtn");
  await game.tapAndWait("LimitRankView/Card_running/BtnOpen");
  game.failNext("/limit-rank/show-players", "status");
  await game.tap(game.findAll("LimitRankInfoView/Tabs/Tab")[1]!);
  // Two requests are expected: the one that fails and its repetition. The players must also have
  // appeared in the list.
  await game.until(() => game.sent("/limit-rank/show-players").length === 2 && game.find("Ranking/Gender"), 20);
  await game.tapAndWait("LimitRankInfoView/BtnBox");
  await game.tap(await game.row("LimitRankRewardView", 0, "BtnGot"));
  await game.play(3);
  // One press on the first row has to settle all stages that can be claimed, so no button may be
  // left.
  expect(game.find("LimitRankRewardView/BtnGot")).toBeNull();
  await game.tapAndWait("LimitRankRewardView/BtnClose");
  await game.goto("limitRankView");

  // The seconds were measured at the start of this test. The time played since then only carries
  // the skip further past the end of the round.
  await game.skip({ seconds: left });
  await game.until(
    () => game.find("LimitRankView/Card_reward") && game.text("Card_reward/BtnOpen/Words") === "点击领奖",
  );
  await game.tapAndWait("LimitRankView/Card_reward/BtnOpen");
  // The navigation above has left nothing of the running contest's header behind.
  expect(game.find("LimitRankInfoView/BtnGoto")).toBeNull();
  await game.tapAndWait("LimitRankInfoView/BtnGot");
  await game.closeRewards("ComReward");
  await game.see("LimitRankInfoView/TipGot");
});
