/*
 * Plays the mayor's season pass through the screen of one running game, from a replay of gained
 * levels to the start of a new season. All tests share that game and its player, so they depend on
 * their order: the level, the claims and often the open view are what the test before left.
 * Results are checked in three places: the labels on screen, the client's LoginData, and the
 * server's record of the pass, read through season().
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { BestMayorProxy } from "#contests/mayor/BestMayorProxy.ts";
import { stampArrival } from "#core/net/arrival.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button } from "#engine";
import { addExp, newSeason } from "../../server/contests/mayor/season.ts";
import { levels } from "../../server/contests/mayor/tables.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran", ({ player }) => (player.vipUntil = 0)));
afterAll(() => game.stop());

/**
 * The clone is a snapshot, so later changes to the server's record cannot alter a value that a
 * test already holds.
 */
const season = () => game.onServer(({ player }) => structuredClone(player.mayorPass));

it("replays the levels gained, claims their free rewards, and lets the guide show the tasks", async () => {
  const guide = GuideEventType.GuideUnlockBestMayor;
  expect(LoginData.battlePassDot).toBe(1);
  services.setGuideStep!(guide, 1);
  services.showGuide!(guide, 1);
  // Stops the guide partway so that the replay can be checked; the second followGuide below takes
  // it to its end.
  await followGuide(game, guide, { until: 4 });
  // The view starts at the old level 1 and shows level 4 once the rewards are closed. That is
  // three levels gained, hence the free rewards 1, 2 and 3.
  expect(game.text(await game.see("BestMayorView/lvLab"))).toBe("1");
  await game.closeRewards();
  expect([game.text("lvLab"), game.text("proLab"), LoginData.battlePassDot]).toEqual(["4", "20/50", 0]);
  expect(season().claimed).toEqual({ free: [1, 2, 3], special: [] });
  await followGuide(game, guide);
  await game.tap("BestMayorTaskView/BtnClose");
  await game.tap("BestMayorView/BtnBack");
  await game.tap("SelectWayView/BtnBack");
});

it("unlocks a range of special rewards with a video, which counts although its request fails", async () => {
  const showVideo = vi.spyOn(services as Required<typeof services>, "showVideo");
  // Only the first request is refused. The second tap on BtnWatch must then unlock the range
  // without a second video, which the single call of showVideo proves.
  game.failNext("/battle-pass/video", "refused");
  await game.tap("main_btn_activity");
  await game.tap("act_bestMayor");
  await game.tap("BestMayorView/helpBtn");
  await game.tap("BestMayorHelpView/BtnWatch");
  // The refused request has to be out before BtnWatch is tapped again, otherwise the second tap
  // would not meet the failure.
  await game.until(() => game.sent("/battle-pass/video").length === 1);
  await game.play(1);
  await game.tap("BestMayorHelpView/BtnWatch");
  await game.until(() => game.text("BestMayorHelpView/Desc").includes("6-10"));
  expect(showVideo).toHaveBeenCalledTimes(1);
  await game.tap("BestMayorHelpView/BtnClose");
  await game.see("BestMayorUnlockView");
  await game.closeRewards();
  // The player stands at level 4, so the special rewards claimed stop at 3, just like the free
  // ones.
  expect(season().claimed.special).toEqual([1, 2, 3]);
});

it("buys one level for a double tap, and leaves its rewards to taps when the claim of everything fails", async () => {
  const { diamond } = LoginData;
  game.failNext("/battle-pass/got-all-reward", "refused");
  await game.tap("BestMayorView/buyBtn");
  // The button is kept so that click() can be called twice with no frame in between, which is
  // faster than two taps of the driver.
  const buy = (await game.see("BestMayorBuyView/BtnBuy")).getComponent(Button)!;
  buy.click();
  buy.click();
  await game.until(() => LoginData.diamond < diamond);
  // A third click, after the diamonds have gone down, must not buy another level either.
  buy.click();
  await game.play(3);
  // Three clicks raise level 4 to 5 once. The list counts from zero, so levels[3] is the entry of
  // level 4, and its price is paid a single time.
  expect([season().level, LoginData.diamond]).toEqual([5, diamond - levels[3]!.makeUpDiamond]);
  await game.tap("Level4/paid/Btn");
  await game.closeRewards("ComReward2");
  // The claim of everything was refused, so only the tapped special reward 4 is added and the free
  // list still ends at 3.
  expect(season().claimed).toEqual({ free: [1, 2, 3], special: [1, 2, 3, 4] });
});

it("lists the gains, and leaves for a task's feature", async () => {
  await game.tap("BestMayorView/msgBtn");
  expect(game.text(await game.row("BestMayorMesView", 0, "Message"))).toBe("完成每日登录任务，获得20积分");
  await game.tap("BestMayorMesView/BtnClose");
  await game.tap("BestMayorView/taskBtn");
  await game.tap(game.findAll("BtnGo", await game.see("BestMayorTaskView"))[0]!);
  await game.see("NewDiceView");
  await game.until(() => !game.find("BestMayorView"));
  await game.play(2);
});

it("reaches the claim of everything after a gain of all levels", async () => {
  // Enough experience to pass every remaining level, so the replay runs from level 5 to the last
  // one, 30, where the buy button is gone.
  game.onServer(({ player }) => addExp(player.mayorPass, 10_000));
  services.showBestMayorView!();
  await game.play(15);
  await game.closeRewards();
  expect([game.text("lvLab"), game.text("proLab"), game.find("buyBtn")]).toEqual(["30", "满级", null]);
  expect(season().claimed.free).toHaveLength(levels.length);
});

it("begins the next season while the view is open, also when the first re-read fails", async () => {
  await game.tap("BestMayorView/BtnBack");
  // The view is opened on a copy of the data with three seconds left, so the season runs out while
  // it is on screen.
  const ending = { ...BestMayorProxy.getData(), endRemain: 3 };
  stampArrival(ending);
  BestMayorProxy.setData(ending);
  openView(ViewType.BestMayorView);
  // Only the server has the new season at this point; the view learns of it when it reads the data
  // again.
  game.onServer(({ player, now }) => (player.mayorPass = newSeason(now)));
  const requests = game.sent("/battle-pass/show").length;
  game.failNext("/battle-pass/show", "status");
  await game.until(() => game.find("timeLab") && game.text("timeLab") === "本赛季已结束");
  await game.until(() => game.text("lvLab") === "1", 20);
  await game.play(5);
  // One request fails and one succeeds. The five seconds played before this would reveal any
  // further request.
  expect(game.sent("/battle-pass/show")).toHaveLength(requests + 2);
  // Nothing is ready, so the claim of everything shows no pop-up.
  expect(game.find("ComReward")).toBeNull();
});

it("can be left after a replay from a damaged record", async () => {
  UIView._ins.destroyAllView();
  await game.goto("home");
  await game.seeTown();
  // Damages two fields of each reply: lastExp becomes text, and lastLevel drops by one, so a level
  // 1 reads as 0 and there seems to be a level to replay.
  game.network.changeReply = (text) =>
    text
      .replace(/"lastExp":\d+/, '"lastExp":"x"')
      .replace(/"lastLevel":(\d+)/, (_, level) => `"lastLevel":${level - 1}`);
  await game.tapInTurn("main_btn_activity", "act_bestMayor");
  game.network.changeReply = (text) => text;
  await game.see("BestMayorView/LockNode");
  // The lock must go away although the replay works on a bad number, or the player could not leave
  // the view.
  await game.until(() => !game.find("BestMayorView/LockNode"));
});
