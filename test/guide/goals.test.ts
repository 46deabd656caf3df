/*
 * Walks one town through the chain of goals: the card names a goal, its guide points the way, the
 * deeds are counted on the server and a tap on the card claims the reward. The tests form a single
 * playthrough, each starting with the goal that the one before it reached, up to the last reward.
 * Between the plain walks they try what players do otherwise, such as dragging, closing, idling
 * and upgrading too far, and claims that are refused or whose reply is lost. The two tests near
 * the end move the goal on the server by hand to get to late goals quickly.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { rereadState } from "#core/data/intake.ts";
import { findWay, services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { openView } from "#core/view/openView.ts";
import { shownStep } from "#guide/machine/machine.ts";
import { getBuildById } from "#town/model/IslandProxy.ts";
import { goalRecord } from "../../server/guide/goals/feature.ts";
import { goals } from "../../server/guide/goals/tables.ts";
import { finishGuides, setGuideStep } from "../../server/guide/progress.ts";
import { joining } from "../../server/guild/joining/tables.ts";
import { unlocks } from "../../server/hud/unlock/tables.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { islandPlans } from "../../server/town/tables/shops.ts";
import { followGuide } from "../driver/guides.ts";
import { middleOf } from "../driver/screen.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() =>
  game.start("1001", "settled", (visit) => {
    const { player } = visit;
    // Finishes every guide first and then reopens those that the goals need. The other way round,
    // the reopened ones would be finished again.
    finishGuides(visit);
    for (const { guide } of goals) if (guide) setGuideStep(visit, guide, 0);
    setGuideStep(visit, GuideEventType.GuideVisitorBuild, 0);
    // The goals themselves stay locked, because the first test follows the guide that introduces
    // them.
    player.unlocks.opened = unlocks.map(({ system }) => system).filter((system) => system !== "newGoal");
    setGuideStep(visit, GuideEventType.GuideUnlockNewGoal, 0);
    // No guild is recommended over the board.
    player.today.guildRecommend = joining.recommendationsPerDay;
    // Only the goals' own rewards pay for the way.
    Object.assign(player.bag, { gold: 0, wood: 0 });
    Object.assign(player.town.islands[0]!, { dispatch: 1, berths: 1 });
    player.town.islands[0]!.shops[0]!.output = 5;
  }),
);
afterAll(() => game.stop());

const card = "newGoalNode/Info";

/** Follows the current goal's guide up to the next goal; `work` is what the player does unguided after its first step. */
async function walkGoal(work?: () => Promise<unknown>) {
  // Taken before anything is done, as the claim replaces the goal; the wait at the end needs the
  // old id to see that exactly one goal has passed.
  const { id, guide } = LoginData.newGoal;
  if (work) {
    await followGuide(game, guide, { until: 1, twice: true });
    await work();
  }
  await followGuide(game, guide, { twice: true });
  await game.until(() => LoginData.newGoal.id === id + 1);
}

/**
 * Leaves the view before the shop is open and returns by the card, so the guide has to find its
 * way back in the middle of the work.
 */
async function buildShop() {
  const [step, reward] = ["BuildCreateView/offlie_btn", "BuildCreateView/GetRewardBtn"];
  await game.tap("BuildCreateView/BtnBuildShop");
  await game.tap("BuildCreateView/BtnClose");
  await game.tap(card);
  await showWay();
  // The number of steps is not fixed: the loop taps the same button until the reward button takes
  // its place.
  while (!game.find(reward)) {
    await game.tap(step);
    // Waits until one of the two buttons has come up into the screen. While both are missing the
    // height counts as 0, so the wait goes on.
    await game.until(() => ((game.find(step) ?? game.find(reward))?.worldBox.y ?? 0) > 0);
  }
  await showWay();
  await game.tap(reward);
  await game.tap("ComReward2/eBtn");
}

/** A tap on the card above its open panel shows how to go on, also from the facilities. */
async function showWay() {
  await game.tap(game.findAll("BuildCreateView/Tab")[1]!);
  await game.tap(card);
  await game.see("BuildCreateView/FingerItem");
}

it("announces the goals, and pays for the first shop", async () => {
  await followGuide(game, GuideEventType.GuideUnlockNewGoal);
  // Goal 1, the first shop, is already built in this town, so following the introduction is enough
  // to be paid for it.
  expect(LoginData.newGoal.id).toBe(2);
});

it("lets the town be dragged, answers a tap beside the card but stops none, and comes back at a quiet moment", async () => {
  const { guide } = LoginData.newGoal;
  await game.until(() => shownStep()?.guide === guide);
  await game.play(0.5);
  const [target, menu] = [await game.see(card), middleOf(await game.see("menu_btn_build"))!];
  const town = ComponentManager._ins.IslandComponent!.node;
  const { x } = town.toWorld();
  await game.drag({ x: 400, y: 800 }, { x: 250, y: 800 });
  // The finger moves 150 to the left; more than 100 is asked of the town, which leaves room for a
  // drag that starts late. The guide must survive the drag.
  expect([town.toWorld().x < x - 100, shownStep()?.guide]).toEqual([true, guide]);
  await game.tapAt({ x: 250, y: 800 });
  // The tap fell beside the card, yet the card reacts to it, which shows in its scale.
  expect(target.squeeze).not.toBe(1);
  await game.tapAt(menu);
  await game.tap("BuildCreateView/BtnClose");
  await game.play(2);
  // Going into another view puts the guide away. Nothing is tapped from here on, so the guide must
  // come back by itself.
  expect(shownStep()).toBeNull();
  await game.until(() => shownStep()?.guide === guide);
});

it("leads to the fruit shop, also a player who has left before it is open", async () => {
  expect(game.text(card)).toContain("建造水果店 0/1");
  await walkGoal(buildShop);
});

it("stops no tap under a later goal's finger, which the player knows", async () => {
  const { guide } = LoginData.newGoal;
  await game.until(() => shownStep()?.guide === guide);
  await game.play(0.5);
  // The finger is pointing elsewhere, and still this tap has to reach the menu at once.
  await game.tap("menu_btn_build");
  await game.tap("BuildCreateView/BtnClose");
  await game.until(() => shownStep()?.guide === guide);
});

it("points at the upgrade button until the level is reached", async () => {
  // Stops after the panel has opened, to make one upgrade by hand: the goal then stands at 2/5,
  // and the remaining levels are left to the guide.
  await followGuide(game, LoginData.newGoal.guide, { until: 1 });
  await game.play(1);
  expect(game.find("NewGuideNode/GuideFinger")).not.toBeNull();
  await game.tap("BuildLevelUpView/BtnUpgrade");
  expect(game.text(card)).toContain("2/5");
  await game.tap("BuildLevelUpView/BtnClose");
  await game.tap(card);
  await walkGoal();
});

it("leads to more staff and to the bench", async () => {
  await walkGoal();
  await walkGoal();
});

it("shows an idle player the card, and on the board the roll button", async () => {
  // No tap comes before this, so the finger on the card is owed to the waiting alone.
  await game.see("newGoalNode/FingerItem");
  await game.tap(card);
  await game.see("BtnRoll/FingerItem");
  expect(game.find("newGoalNode/FingerItem")).toBeNull();
});

it("counts deeds, pays only a reached goal, and lets a failed claim be tried again", async () => {
  // A fresh player has reached nothing, so the server must refuse the claim even though it is sent
  // without the interface. A second account keeps the goal of this town out of it.
  await expect(game.addPlayer(1002, "new").send("/new-goal/got-reward", {})).rejects.toThrow("refused");
  // Reports the spent energy on the server instead of rolling the dice for it.
  game.onServer((visit) => visit.did("spend:energy", 7));
  // The card is under the board.
  await game.until(() => game.findAll("Tip").some((tip) => game.text(tip) === "目标完成！"));
  await game.tap("NewDiceView/eCloseBtn");
  await game.until(() => !game.find("NewDiceView") && !game.find("Cloud"));
  const { id } = LoginData.newGoal;
  // A refused claim must leave the goal where it is and the card usable, so that the next tap is
  // paid.
  game.failNext(ServerMsg.new_goal_got_reward, "refused");
  await game.tap(card);
  expect(LoginData.newGoal.id).toBe(id);
  await game.tap("newGoalNode/Reward");
  expect(LoginData.newGoal.id).toBe(id + 1);
});

it("leads through the harbour", async () => {
  // This goal brings a guide of its own, which serves here as the work between the first step and
  // the claim.
  await walkGoal(() => followGuide(game, GuideEventType.GuideVisitorBuild));
  await walkGoal();
});

it("pays at once above the panel of a shop that the player has opened by themselves", async () => {
  const { id, taskValue } = LoginData.newGoal;
  await game.goto("upgrade_1");
  // The client's count decides when to stop, so the goal is reached without the guide or the card.
  while (LoginData.newGoal.cnt < taskValue) await game.tap("BuildLevelUpView/BtnUpgrade");
  await game.tap(card);
  // The claim moves to the next goal but leaves the open panel on its shop. Only the second tap,
  // which already belongs to the new goal, changes it to the fruit shop.
  expect([LoginData.newGoal.id, game.text("BuildLevelUpView")]).toEqual([id + 1, expect.stringContaining("烧烤店")]);
  await game.tap(card);
  expect(game.text("BuildLevelUpView")).toContain("水果店");
  await game.tap("BuildLevelUpView/BtnClose");
});

it("lets the player go on in the panel or a window over it, and then makes room for the card", async () => {
  const { id, guide, taskValue } = LoginData.newGoal;
  await followGuide(game, guide, { until: 1 });
  await game.play(1);
  // The taps go to a fixed point from here on, so they would hit whatever came to lie over the
  // button.
  const place = middleOf(await game.see("BuildLevelUpView/BtnUpgrade"))!;
  while (LoginData.newGoal.cnt < taskValue) await game.tapAt(place);
  // Three upgrades beyond the goal must still count, so the level ends at the goal's value plus 3:
  // the reached goal may not take the panel away from a busy player.
  for (let more = 0; more < 3; more++) await game.tapAt(place);
  expect(getBuildById(2)!.lvls[0]).toBe(taskValue + 3);
  // Any window over the panel will do; its figures are free and its callback has nothing to do.
  openView(ViewType.BuildExtendTipView, {
    cnt: 250,
    costType: "wood",
    addSpeed: 1,
    addServer: 1,
    addPrestige: 1,
    callback() {},
  });
  // However long the window stays, the panel below must not close. After the window is gone the
  // panel is still there at 5 and has to leave by itself within 20 more, which frees the card.
  await game.play(30);
  await game.tap("BuildExtendTipView/BtnClose");
  await game.play(5);
  await game.see("BuildLevelUpView");
  await game.until(() => !game.find("BuildLevelUpView"), 20);
  await followGuide(game, guide);
  await game.until(() => LoginData.newGoal.id === id + 1);
});

it("leads on to the third shop", async () => {
  await walkGoal(buildShop);
  for (let goal = 0; goal < 2; goal++) await walkGoal();
  // Collects the goals whose guide is not finished, so a failure names them.
  expect(goals.filter(({ guide }) => guide && !services.isGuideEnd?.(guide))).toEqual([]);
}, 30_000);

it("shows the next goal when the reply to a claim was lost", async () => {
  const { id } = LoginData.newGoal;
  // The deed is reported on the server, which reaches the goal without a real attack.
  game.onServer((visit) => visit.did("attack"));
  await game.see("newGoalNode/TipComplete");
  // The server has paid and moved on, but the client does not hear of it. It has to learn the new
  // goal in another way, or it would go on showing the old one.
  game.failNext(ServerMsg.new_goal_got_reward, "lost");
  await game.tap(card);
  await game.until(() => LoginData.newGoal.id === id + 1);
  await game.until(() => game.text(card).includes("公共厕所"));
});

it("has a way to every goal", () => {
  // Lists the codes that lead nowhere, so a failure tells which goals are affected.
  expect(goals.map(({ goto }) => goto).filter((code) => !findWay(code))).toEqual([]);
});

it("opens the survey when the goal that the server names begins", async () => {
  services.setGuideStep!(GuideEventType.SurveyViewShow, 0);
  game.onServer((visit) => {
    const { goal, town } = visit.player;
    // Ids count from 1 and the index from 0, so two less is the goal just before the named one:
    // for id 20 it is index 18, which is goal 19. Claiming that goal begins the named one.
    goal.index = Number(LoginData.envConf.popCommentNewGoalId) - 2;
    // Raises all shops to what the goal needs, so that the deed reported next completes it.
    for (const shop of town.islands[0]!.shops) shop.output = goals[goal.index]!.need;
    visit.did("upgradeShop");
  });
  // The change was made behind the client's back, so the client has to read its state anew.
  rereadState();
  await game.see("newGoalNode/TipComplete");
  await game.tapInTurn(card, "SurveyView/BtnClose");
});

it("goes away with the last reward", async () => {
  game.onServer((visit) => {
    const { player } = visit;
    // Jumps to the last goal and gives the client the matching record, so both sides speak of the
    // same goal.
    player.goal.index = goals.length - 1;
    LoginData.newGoal = goalRecord(visit);
    // With every island finished, the last goal is met as soon as a deed makes the server look at
    // it.
    player.town.islands = islandPlans.map(({ id }) => finishedIsland(id));
  });
  game.onServer((visit) => visit.did("buildShop"));
  await game.see("newGoalNode/TipComplete");
  await game.tap(card);
  // After the last goal there is no next one: the record says finished and the card is gone.
  expect([LoginData.newGoal.finish, game.find(card)]).toEqual([1, null]);
});
