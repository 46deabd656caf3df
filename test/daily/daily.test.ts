/*
 * Plays through a veteran's daily rewards: tasks, online time, an event, the sign-in and the free
 * energy. The tests build on each other in this order, since one client keeps its open views, its
 * clock and its holdings throughout. Expected amounts come from the server's own tables where
 * these are imported, and are compared as differences from what the client held just before.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { energyWindows } from "../../server/daily/energy/tables.ts";
import { onlineLevels } from "../../server/daily/online/tables.ts";
import { signConfig } from "../../server/daily/welfare/tables.ts";
import { scaledPrize } from "../../server/town/prizes.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

it("leads to the tasks, collects one with every quick tap, and opens a box", async () => {
  // Both services are optional calls, which do nothing if no plugin has supplied them.
  services.setGuideStep?.(GuideEventType.GuideDayTask, 1);
  services.showGuide?.(GuideEventType.GuideDayTask, 1);
  await followGuide(game, GuideEventType.GuideDayTask);
  const { energy } = LoginData;
  const button = await game.row("TaskPage", 0, "BtnGot");
  await game.tap(button);
  // The first task's points land under the second, slower finger.
  await game.hold(button, 1.5);
  await game.play(1.5);
  // The tap and the hold have each finished one task, and the score shows the points of both.
  expect([game.sent("/daily-task/finish").length, game.text("TaskPage/Score")]).toEqual([2, "30"]);
  await game.tap("TaskPage/Box0");
  await game.takeRewards();
  expect([LoginData.energy - energy, LoginData.dailyTaskDot]).toEqual([5, 0]);
  await game.tap("DailyWelfareView/BtnClose");
});

it("pays the online reward after its wait, and goes on to the next level", async () => {
  await game.tap("onlineItem/BtnOnline");
  await game.play(onlineLevels[0]!.seconds);
  const { gold } = LoginData;
  // The prize is scaled to the player, so the server works it out before the claim.
  const prize = game.onServer((visit) => scaledPrize(visit, onlineLevels[0]!.rewards).gold);
  await game.tap("OnlineView/BtnGet");
  await game.takeRewards();
  expect([LoginData.gold - gold, game.text("OnlineView/Progress")]).toEqual([prize, "2/5"]);
  await game.tap("OnlineView/BtnClose");
});

it("climbs the event's track with a task's coins", async () => {
  await game.tap("main_btn_activity");
  await game.tap("act_redFlower");
  await game.tap("RedFlowerView/Day7");
  await game.tap(await game.row("RedFlowerView/TaskNode", 1, "BtnGot"));
  expect(game.text("RedFlowerView/Coins")).toBe("40");
  await game.tap(game.findAll("RedFlowerView/Tab")[0]!);
  const { wood } = LoginData;
  await game.tap("RedFlowerView/RewardNode/BtnGot");
  await game.takeRewards();
  expect(LoginData.wood - wood).toBe(30);
  await game.tap("RedFlowerView/BtnClose");
});

it("signs in on the next day, once", async () => {
  await game.skip({ days: 1 });
  await game.until(() => !LoginData.todaySign);
  await game.play(4);
  // The jump to the next day can leave the offline view, the welfare view or just the town on the
  // screen; each needs another step to reach the tasks.
  if (game.find("OfflineView")) await game.goto("dailyTask");
  else if (!game.find("DailyWelfareView")) await game.tap("main_btn_daily");
  await game.tap("DailyWelfareView/Toggle2");
  // The first task is the sign-in, which is done in this same view.
  await game.tap(await game.row("TaskPage", 0, "BtnGo"));
  const food = LoginData.petProp[0]!;
  await game.tap("SignPage/Day4");
  await game.takeRewards();
  await game.tap("SignPage/BtnSign");
  // Days count from 1 and the table from 0, so `signConfig[3]` is day 4. The tap on BtnSign after
  // it must not send a second request.
  expect([LoginData.petProp[0]! - food, game.sent("/player/sign").length]).toEqual([signConfig[3]!.rewards.petFood, 1]);
  await game.tap("SignPage/Box0");
  await game.takeRewards();
  expect(LoginData.gotCumulativeSignRewards).toEqual({ 1: 1 });
  await game.tap("DailyWelfareView/BtnClose");
});

it("hands out the morning's energy on the board", async () => {
  await game.goto("dice");
  await game.play(3);
  await game.tap("NewDiceView/BtnFreeDice");
  const { energy } = LoginData;
  await game.tap("FreeDiceView/Window1/BtnGot");
  await game.takeRewards();
  await game.see("FreeDiceView/Window1/TipGot");
  expect([LoginData.energy - energy, LoginData.dailyEnergyDot]).toEqual([energyWindows[0]!.rewards.energy, 0]);
});

it("goes by the server's hours, and starts no video that would end after midnight", async () => {
  // Moves only the server's clock, and reopens the view so that it is built for the new hour. It
  // needs FreeDiceView open when called, as the test before leaves it.
  const openAt = async (hours: number, minutes: number) => {
    const { clock } = game.server;
    await game.tap("FreeDiceView/BtnClose");
    // The step is the way from now to that time on the same day: from 9:00:00 to 14:00:05 it is
    // 18,005,000 milliseconds.
    clock.step(new Date(clock.now).setHours(hours, minutes, 5) - clock.now);
    await game.tapAndWait("NewDiceView/BtnFreeDice", 1);
  };
  await openAt(14, 0);
  await game.tap("FreeDiceView/Window2/BtnGot");
  await game.takeRewards();
  await openAt(23, 58);
  // At 23:58:05 there are 115 seconds left before midnight; a minute later there are 55, and the
  // button is gone.
  expect(game.find("FreeDiceView/Window3/BtnVideo")).not.toBeNull();
  await openAt(23, 59);
  expect(game.find("FreeDiceView/Window3/BtnVideo")).toBeNull();
});
