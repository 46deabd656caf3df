/*
 * Drives the guide machine through a running game and checks which step is shown, how far progress
 * gets and what the server is told. One game serves all the tests, so stored progress outlives a
 * test, and each test first sets the progress it relies on. `begin` is the usual way in: it stores
 * a step, shows it and plays a second. After each test the guide is hidden and the views are
 * destroyed, so that nothing covers the next test's screen.
 */
import { afterAll, afterEach, beforeAll, expect, it, vi } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { GuideEventType, guideKey } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { host, stage } from "#engine";
import { hideGuide, nextGuide, showGuide, shownStep } from "#guide/machine/machine.ts";
import { getGuideStep, isGuideEnd, setGuideStep } from "#guide/machine/progress.ts";
import { leadOn } from "#hud/unlock/unlocks.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const {
  GuideFirst,
  GuideAdEvent,
  GuideInvite,
  GuideNewGoal,
  GuideVisitorBuild,
  GuideDayTask,
  GuideUnlockGuild,
  JoinDiscord,
} = GuideEventType;

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterEach(async () => {
  hideGuide();
  UIView._ins.destroyAllView();
  await game.play(1);
});
afterAll(() => game.stop());

async function begin(guide: GuideEventType, step: number, done?: () => void) {
  // The step has to be stored before it is shown, since a request for a step other than the stored
  // one is dropped.
  setGuideStep(guide, step);
  showGuide(guide, step, done);
  await game.play(1);
}

it.each([
  { device: 2, server: 1, sent: 1 },
  { device: 1, server: 2, sent: 0 },
])("reads the larger of device $device and server $server", async ({ device, server, sent }) => {
  // Messages add up over the whole game, so only the difference to the count taken before the
  // reads matters.
  const saves = () => game.sent(ServerMsg.player_set_client_data).length;
  const before = saves();
  host.storage.setItem(`LocalGuideData_${guideKey(JoinDiscord)}`, String(device));
  LoginData.clientData[guideKey(JoinDiscord)] = server;
  // With 2 on the device and 1 on the server, the first read gives 2 and brings the server up to
  // date. The second read must give 2 again without a second save. With 1 and 2 the server is
  // already ahead, so nothing is sent.
  expect([getGuideStep(JoinDiscord), getGuideStep(JoinDiscord)]).toEqual([2, 2]);
  await game.play(0.2);
  expect(saves() - before).toBe(sent);
});

it("stores nothing for a guide without a table", () => {
  setGuideStep(GuideNewGoal, 1);
  // Such a guide stays at step 0 and still counts as ended, so nothing waits for it.
  expect([getGuideStep(GuideNewGoal), isGuideEnd(GuideNewGoal)]).toEqual([0, true]);
});

it("shows only the current step, and only one at a time", async () => {
  const dropped = vi.fn();
  setGuideStep(GuideAdEvent, 0);
  showGuide(GuideAdEvent, 2, dropped);
  expect(shownStep()).toBeNull();
  await begin(GuideInvite, 0);
  // Step 0 is the stored one here, so this request is turned down only because another guide is
  // showing. It is not queued either: once that guide is over, no guide node is left and the
  // callback has not run.
  showGuide(GuideAdEvent, 0, dropped);
  await followGuide(game, GuideInvite);
  expect([game.find("NewGuideNode"), dropped.mock.calls]).toEqual([null, []]);
  expect(game.onServer(({ player }) => player.guide.data[guideKey(GuideInvite)])).toBe(1);
});

it("lets a tap through to the target and nowhere else", async () => {
  setGuideStep(GuideVisitorBuild, 0);
  await game.goto("visitor");
  await game.play(1);
  // The guide's layer lies over the close button, so the driver refuses the tap. The bare tap at
  // the centre that follows must neither end the guide nor bring up the finger at once.
  await expect(game.tap("BuildVisitorView/BtnClose")).rejects.toThrow("takes the finger");
  await game.tapAt(stage.centre);
  expect([isGuideEnd(GuideVisitorBuild), game.find("GuideFinger")]).toEqual([false, null]);
  // Who hesitates is shown the place.
  await game.until(() => game.find("GuideFinger"));
  await followGuide(game, GuideVisitorBuild);
  // This counts from the start of the game, so no earlier test may upgrade here.
  expect(game.sent(ServerMsg.island_visitor_upgrade)).toHaveLength(1);
});

it("counts a tap on the target that also closes a tooltip", async () => {
  setGuideStep(GuideVisitorBuild, 0);
  await game.goto("visitor");
  await game.play(1);
  const button = game.find("BuildVisitorView/BtnUpgrade")!;
  openView(ViewType.ComIconBubble, { node: button, obj: { name: "金币", desc: "" } });
  await game.see("ComIconBubble");
  await game.play(0.5);
  // One tap has to do both: close the tooltip and reach the button under the guide, which ends the
  // step.
  await game.tap(button);
  await game.play(0.5);
  expect([isGuideEnd(GuideVisitorBuild), game.find("ComIconBubble")]).toEqual([true, null]);
});

it("leaves no tooltip under a dimmed screen", async () => {
  openView(ViewType.ComIconBubble, { node: game.find("MenuTop")!, obj: { name: "木材", desc: "" } });
  await game.see("ComIconBubble");
  await begin(GuideAdEvent, 1);
  expect([game.find("NewGuideNode") !== null, game.find("ComIconBubble")]).toEqual([true, null]);
});

it("ends a step without its target on a tap anywhere", async () => {
  await begin(GuideAdEvent, 1);
  await game.tapAt(stage.centre);
  expect([getGuideStep(GuideAdEvent), game.find("NewGuideNode")]).toEqual([2, null]);
});

it("keeps a request for the next step that comes while the talker leaves", async () => {
  await begin(GuideEventType.GuideWoodFactory, 0);
  await game.tapAt(stage.centre);
  // No time is played between the tap and this request, so step 0 is still on its way out. The
  // request must be held until then, not dropped as it is while another guide shows.
  showGuide(GuideEventType.GuideWoodFactory, 1);
  await game.play(1);
  expect(shownStep()?.step).toBe(1);
});

it("leaves the shown step alone when another guide moves on", async () => {
  const [done, passed] = [vi.fn(), vi.fn()];
  await begin(GuideInvite, 0, done);
  setGuideStep(GuideDayTask, 3);
  nextGuide(GuideDayTask, 3, passed);
  await game.play(1);
  expect([shownStep()?.guide, getGuideStep(GuideDayTask)]).toEqual([GuideInvite, 4]);
  // Progress of the other guide goes from 3 to 4 and its own callback runs once, while the
  // callback of the shown step stays untouched.
  expect([done.mock.calls.length, passed.mock.calls.length]).toEqual([0, 1]);
});

it("lets a player go who gets nowhere with a manual step", async () => {
  const guide = GuideEventType.GuideTask_BBQUpgrade2;
  await game.goto("upgrade_1");
  await begin(guide, 1);
  await game.tap("BuildLevelUpView/BtnUpgrade");
  // The tap on the button does not complete the step. After four more taps the guide lets go, but
  // progress stays at 1, so the step is not counted as done.
  for (let tap = 0; tap < 4; tap++) await game.tapAt(stage.centre);
  expect([game.find("NewGuideNode"), getGuideStep(guide)]).toEqual([null, 1]);
});

it("announces the end of the first guide once", async () => {
  const over = vi.fn();
  EventCenter.onEvent(EventConst.GuideFirstOver, over, game);
  await begin(GuideFirst, 17);
  await game.tapAt(stage.centre);
  // The extra second gives a repeated announcement time to arrive and be counted.
  await game.play(1);
  expect(over).toHaveBeenCalledOnce();
});

it.each([
  { goesAlone: false, does: "leads to a feature later" },
  { goesAlone: true, does: "leaves a player alone who has found a feature" },
])("$does when another view has come up at its unlocking", async ({ goesAlone }) => {
  setGuideStep(GuideUnlockGuild, 0);
  openView(ViewType.SettingView);
  await game.see("SettingView/BtnClose");
  leadOn(FeatureType.Guild);
  await game.play(1);
  expect(shownStep()).toBeNull();
  // Guides wait for the dice.
  Global.diceRuning = goesAlone;
  await game.tap("SettingView/BtnClose");
  // While the flag is set no guide can begin as the settings close, so the player gets to the
  // guild button first.
  if (goesAlone) await game.tap("MainButton/menu_btn_guild");
  else await followGuide(game, GuideUnlockGuild);
  // Global state outlives the test, and a flag left on would hold back the guides of later tests.
  Global.diceRuning = false;
  await game.see("GuildMainView");
  expect(isGuideEnd(GuideUnlockGuild)).toBe(true);
});
