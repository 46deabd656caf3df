/*
 * Checks the panels for building, upgrading and repairing a shop against a running server, with
 * special care for quick taps and for requests that are refused or lost. A typical test opens a
 * panel, taps, closes it, and then compares the client's levels and gold with the server's. The
 * tests share one town that grows from rubble to several shops, so levels, money and sometimes an
 * open view pass from one test to the next. The requests sent are forgotten before each test, so
 * counts of them belong to that test alone.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { clock, HoleMask, Sprite, stage } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { front } from "#platform/front.ts";
import { FirstStep } from "#town/builds/guide.ts";
import { gotoIsland } from "#town/map/travel.ts";
import { getBuildById, getNowBuild, islandData } from "#town/model/IslandProxy.ts";
import { getNowTrash } from "#town/trouble/trash.ts";
import type { SpeedWay } from "#town/wire.ts";
import { allTownspeople } from "../../server/core/directory.ts";
import { unlocks as features } from "../../server/hud/unlock/tables.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { spoil } from "../../server/town/trouble.ts";
import { middleOf } from "../driver/screen.ts";
import { Game } from "../driver.ts";

const game = new Game();

/**
 * The gold is a number as of this call, while the shop is the server's own object and changes with
 * it. Call it again after each step to get current gold.
 */
const server = () =>
  game.server.game.visit(1001, ({ player: { bag, town } }) => ({ gold: bag.gold, shop: town.islands[0]!.shops[0]! }));
const upgrades = () => game.sent("/island/upgrade-build");

beforeAll(async () => {
  game.server.game.admit(1001);
  game.server.game.visit(1001, ({ player: { bag, unlocks } }) => {
    Object.assign(bag, { gold: 1_000_000, wood: 10_000 });
    // Announcements would stand before a shop that is to be tapped.
    unlocks.opened.push(...features.map(({ system }) => system));
  });
  await game.start("1001");
  await game.seeTown();
});
afterAll(() => game.stop());
beforeEach(() => {
  // Empties the array in place, so that the network goes on filling the same one.
  game.network.requests.length = 0;
});

const step = "BuildCreateView/cotent/offlie_btn";
const reward = "BuildCreateView/GetRewardBtn";

/** Buys what the panel offers first, and watches until that is done and the panel is back. */
async function decorate() {
  await game.tap(step);
  // Being found is not enough, because the panel can be out of sight below the screen. A missing
  // button counts as 0 as well. After the last step the reward button stands where the step button
  // was, hence the second choice.
  await game.until(() => ((game.find(step) ?? game.find(reward))?.worldBox.y ?? 0) > 0);
}

it("keeps a guided player in the panel until the shop is open, unless they cannot go on", async () => {
  // The guide counts as unfinished at one step alone, the one that keeps the player in the panel.
  services.isGuideEnd = (_, guideStep) => guideStep !== FirstStep.openClick;
  await game.tap("MainButton/menu_btn_build");
  await game.tap("BuildCreateView/BtnClose");
  await game.tap("BuildCreateView/Tab");
  await game.play(1);
  // Neither the closing tap nor the tap on the tab had any effect.
  expect([Boolean(game.find(step)), game.find("FacilityList")]).toEqual([true, null]);
  // A refused request leaves the player unable to go on, so the same closing tap must now work.
  game.failNext("/island/choose-decorate", "refused");
  await game.tap(step);
  await game.tap("BuildCreateView/BtnClose");
  await game.until(() => !game.find("BuildCreateView"));

  // Nothing earns gold before the first shop.
  const { gold, systemUnlock } = LoginData;
  // A second way to be stuck: no gold and nothing unlocked. The step cannot be paid for, and the
  // panel has to let the player out.
  Object.assign(LoginData, { gold: 0, systemUnlock: { ...systemUnlock, unlocked: [] } });
  await game.tap("MainButton/menu_btn_build");
  await game.tap(step);
  await game.tap("BuildCreateView/BtnClose");
  await game.until(() => !game.find("BuildCreateView"));
  // Puts back what was taken, and removes the guide's answer below, since later tests expect an
  // ordinary player.
  Object.assign(LoginData, { gold, systemUnlock });
  delete services.isGuideEnd;
});

it("leads from the rubble to an open shop, over refused and lost requests", async () => {
  await game.tap("MainButton/menu_btn_build");
  // The fates are used up in turn, one for each request.
  game.failNext("/island/choose-decorate", "refused", "lost");
  for (const [fate, done, paid] of [
    ["refused", 0, 0],
    ["lost", 1, 540],
  ] as const) {
    await game.tap(step);
    await game.until(() => game.find("Tip"));
    // A refused step changes nothing. A lost one was carried out by the server though no reply
    // came, so the client must find out by itself: one step done and 999,460 gold left.
    expect([fate, getBuildById(1)!.decorate.length, LoginData.gold]).toEqual([fate, done, 1_000_000 - paid]);
  }

  // The reply that would have led on to the animation is lost, so the next step takes the place of the one paid for.
  await game.play(1);
  game.failNext("/island/choose-decorate", "rubbish");
  await game.tapTwice(step);
  await game.play(1);
  // The double tap bought one step, from one to two, and not a third.
  expect(getBuildById(1)!.decorate).toHaveLength(2);

  while (getNowBuild()!.nextDecorate.length) await decorate();
  await game.tap(reward);
  await game.tap("ComReward2/eBtn");
  await game.until(() => !game.find("BuildCreateView") && game.find("bottomGroup"));
  // The client's gold has to equal the server's after all the failures on the way, or something
  // was paid twice or not at all.
  expect([getBuildById(1)!.finish, islandData.nextBuilds[0]!.id, LoginData.gold]).toEqual([true, 2, server().gold]);
  expect(game.faults).toEqual([]);
});

async function openShop() {
  await game.play(0.5);
  // The island takes the touch, and finds the building under it.
  const place = game.find("Island/mainBuild1")!.toWorld();
  touchStart(1, place);
  // Thirty milliseconds between touch and release make it a short tap.
  clock.step(30);
  touchEnd(1, place);
  await game.until(() => game.find("BuildLevelUpView/BtnUpgrade"));
}

async function closeShop() {
  await game.tap("BuildLevelUpView/BtnClose");
  await game.until(() => !game.find("BuildLevelUpView"));
  // Closing sends the collected levels, and the extra second gives the answer time to arrive
  // before accounts are compared.
  await game.play(1);
}

/** Levels and gold as the player sees them, and as they are. */
const accounts = () => [getBuildById(1)!.lvls[0], LoginData.gold, server().shop.output, server().gold];

it("raises a shop at once with each tap, and sends the levels in one batch", async () => {
  await openShop();
  for (let level = 2; level <= 4; level++) {
    await game.tap("BuildLevelUpView/BtnUpgrade");
    expect(getBuildById(1)!.lvls[0]).toBe(level);
  }
  // Nothing is sent while the panel is open.
  expect(upgrades()).toEqual([]);
  await closeShop();
  // Going from level 1 to 4 is sent as a start of 1 and three levels to add, both as text.
  expect(upgrades()).toEqual([expect.objectContaining({ fromLvl: "1", upgradeLvl: "3" })]);
  const [level, gold] = accounts();
  // The order is the client's level, its gold, the server's level and its gold, so the two halves
  // must agree.
  expect(accounts()).toEqual([4, gold, level, gold]);
});

it.each([
  ["answers are lost", ["lost", "lost"], 2],
  ["the server refuses", ["refused"], 0],
] as const)("keeps to the truth when %s", async (_, fate, gained) => {
  await openShop();
  const [level = 0] = accounts();
  // With two lost answers the first repetition fails too. The server did raise the levels, so both
  // count: 4 becomes 6. After a refusal the client must take its two levels and their price back,
  // and stays at 6.
  game.failNext("/island/upgrade-build", ...fate);
  await game.tap("BuildLevelUpView/BtnUpgrade");
  await game.tap("BuildLevelUpView/BtnUpgrade");
  await closeShop();
  // Leaves time for the request to be repeated before the two sides are compared.
  await game.play(20);
  const [, gold] = accounts();
  expect(accounts()).toEqual([level + gained, gold, level + gained, gold]);
  expect(game.faults).toEqual([]);
});

it("sends new levels before it hires staff for them, who earn what was promised", async () => {
  await openShop();
  // Starts from level 6, where the previous tests left the shop.
  for (let level = 7; level <= 12; level++) await game.tap("BuildLevelUpView/BtnUpgrade");
  const { buildSpeed, addSpeeds } = getBuildById(1)!;
  await game.tap("BuildLevelUpView/BtnServer");
  const { output, capacity } = server().shop;
  // The server has level 12 together with the new staff, although the panel was not closed: the
  // six waiting levels went out before the hiring.
  expect([output, capacity, getBuildById(1)!.lvls]).toEqual([12, 2, [12, 2, 0]]);
  const roundedAway = getBuildById(1)!.buildSpeed - buildSpeed - addSpeeds[1]!;
  // The promised gain is rounded for display, so a difference of less than 3 is accepted.
  expect(Math.abs(roundedAway)).toBeLessThan(3);
  await closeShop();
});

it("opens no offer for a quick tap after the last affordable level", async () => {
  await openShop();
  const [level = 0, gold = 0] = accounts();
  const price = getBuildById(1)!.costNum[0]!;
  // Exactly enough for one level. The second of the two taps finds no gold left, and it must not
  // lead to an offer.
  LoginData.gold = price;
  await game.tapTwice("BuildLevelUpView/BtnUpgrade");
  expect(accounts().slice(0, 2)).toEqual([level + 1, 0]);
  // The client alone was made poor. This gives it back the old sum less the one price it paid, in
  // line with the server again.
  LoginData.gold = gold - price;
  await closeShop();
});

it("shows sharper pictures only during a close-up, with the light on the shop", async () => {
  const plot = () => game.find("Island/fields1")!.getComponent(Sprite)!.src;
  await openShop();
  await game.play(2);
  const light = game.find("BuildLevelUpView")!.findComponent(HoleMask)!;
  const [lit, shop] = [light.node.toWorld(light.hole), game.find("Island/mainBuild1")!.toWorld()];
  // The hole in the dark cover must lie within 100 units of the shop, both measured in world
  // coordinates.
  expect(Math.hypot(lit.x - shop.x, lit.y - shop.y)).toBeLessThan(100);
  expect(plot()).toMatch(/_near$/);
  await closeShop();
  expect(plot()).not.toMatch(/_near$/);
});

it("names what a facility really brings, also after the shops have grown, and raises it by one level for quick taps", async () => {
  await game.goto("buildPublic1_101_hand");
  await game.until(() => game.find("BuildCreateView/BtnBuild"));
  await game.play(1);
  const { speed } = LoginData;
  // Read before building, because the record may name another gain afterwards.
  const promised = islandData.publics[0]!.addSpeed;
  await game.tap("BuildCreateView/BtnBuild");
  expect(LoginData.speed - speed).toBe(promised);
  await game.until(() => (game.find("BuildCreateView/FacilityList")?.worldBox.y ?? 0) > 0);
  await game.play(1);
  // Every level costs three times as much as the last.
  const place = middleOf(game.find("BuildCreateView/BtnUpgrade")!)!;
  for (let taps = 0; taps < 3; taps++) await game.tapAt(place);
  expect(islandData.publics[0]!.upgrade.lvl).toBe(1);
  await game.tap("BuildCreateView/BtnClose");
  await game.until(() => !game.find("BuildCreateView"));
});

it("removes the pointing finger at a tap on the panel or on a facility's row", async () => {
  for (const [code, view, place] of [
    ["buildPublic1_101_hand", "BuildCreateView", "FacilityList"],
    ["bLvl1_1_hand", "BuildLevelUpView", "Income"],
  ] as const) {
    await game.goto(code);
    await game.until(() => game.find("FingerItem"));
    await game.play(1);
    await game.tapAt(game.find(`${view}/${place}`)!.toWorld());
    // The view's name is compared with itself, so that a failure shows which of the two cases it
    // was.
    expect([view, game.find("FingerItem")]).toEqual([view, null]);
    await game.tap(`${view}/BtnClose`);
    await game.until(() => !game.find(view));
  }
});

it("shows a rank that comes as a text unchanged", async () => {
  openView(ViewType.BuildSpeedUpView, { speed: 1, rank: "999+", list: [] });
  await game.until(() => game.find("BuildSpeedUpView/Rank"));
  // The rank may also be a number, as in the next test, so a text must pass through without being
  // formatted as one.
  expect(game.text("BuildSpeedUpView/Rank")).toBe("999+");
  await game.tap("BuildSpeedUpView/BtnClose");
});

it("leads from a shop's panel over the ways to more income back to that shop", async () => {
  await openShop();
  const texts = { title: "", des: "", unitName: "", btnName: "" };
  // The way leads to the very shop whose panel is already open underneath.
  const list: SpeedWay[] = [{ goto: "bLvl1_1_hand", vals: [0, 1], icon: "main/income", ...texts }];
  openView(ViewType.BuildSpeedUpView, { speed: 1, rank: 1, list });
  await game.tap("BuildSpeedUpView/BtnGo");
  await game.play(2);
  // Checked after two seconds, so that a panel which opened and was then closed by the change of
  // place would be noticed.
  expect(game.find("BuildLevelUpView")).not.toBeNull();
  await game.tap("BuildLevelUpView/BtnClose");
  await game.until(() => !game.find("BuildLevelUpView"));
});

it("shows the gift that a renovation brings", async () => {
  await openShop();
  await game.play(1);
  const place = middleOf(game.find("BuildLevelUpView/BtnUpgrade")!)!;
  // Taps the same place until the shop can be renovated, which needs enough gold for all the
  // levels up to there.
  while (!getBuildById(1)!.canExtend) await game.tapAt(place);
  // Quick taps were for levels only.
  for (let more = 0; more < 3; more++) await game.tapAt(place);
  expect(game.find("BuildExtendTipView")).toBeNull();
  const { diamond } = LoginData;
  await game.tap("BuildLevelUpView/BtnUpgrade");
  await game.tap("BuildExtendTipView/BtnConfirm");
  await game.tap("ComReward2/eBtn");
  // The renovation counts in the third entry of lvls, and its gift is five diamonds.
  expect([getBuildById(1)!.lvls[2], LoginData.diamond]).toEqual([1, diamond + 5]);
  await closeShop();
});

it("keeps unsent levels and their price when the state is re-read", async () => {
  await openShop();
  const [level = 0] = accounts();
  await game.tap("BuildLevelUpView/BtnUpgrade");
  const before = accounts();
  // The level has been paid for in the client but has not been sent, so the server is still one
  // behind.
  expect([before[0], before[2]]).toEqual([level + 1, level]);
  DataProxy.rereadState();
  await game.play(1);
  // The state just read holds the old level and the old gold. The waiting level and its price must
  // be laid over it again, or the player would see the upgrade undone.
  expect(accounts()).toEqual(before);
  await game.tap("BuildLevelUpView/BtnUpgrade");
  expect(accounts()[0]).toBe(level + 2);
  await closeShop();
  const [, gold] = accounts();
  expect(accounts()).toEqual([level + 2, gold, level + 2, gold]);
});

it("keeps the levels of a player who leaves the game while the shop is open", async () => {
  await openShop();
  const [level = 0] = accounts();
  await game.tap("BuildLevelUpView/BtnUpgrade");
  // Leaving the game has to send the waiting levels, even though the panel is not closed.
  front.left.emit();
  await game.play(1);
  const [, gold] = accounts();
  expect(accounts()).toEqual([level + 1, gold, level + 1, gold]);
  // The game must have returned before the shop is closed for the next test.
  front.returned.emit();
  await closeShop();
});

it("leads whoever wants to upgrade a burning shop to the damage, and speeds the repair up", async () => {
  game.server.game.visit(1001, (visit) => {
    for (const kind of ["fire", "rubbish"] as const) spoil(visit, allTownspeople(visit)[0]!, kind);
  });
  // The damage was done on the server, so this waits until the client has heard of both the fire
  // and the rubbish.
  await game.until(() => getBuildById(1)!.status && getBuildById(1)!.rubbishes.length);
  await game.goto("upgrade1_1");
  const [, gold = 0] = accounts();
  await game.play(1);
  // The next row comes to where the player has just tapped.
  const place = middleOf(game.findAll("BuildTrashView/clearTrash")[0]!)!;
  // Both rows are cleared from one fixed place, since the second moves up to where the first one
  // was.
  for (const left of [1, 0]) {
    await game.tapAt(place);
    await game.until(() => getNowTrash().length === left);
    await game.play(3);
    if (!left) continue;
    // The fire is out; its repair can be hurried while the list still shows, clear of the resource bar.
    const { y, height } = game.find("BuildFixTip")!.worldBox;
    // World coordinates grow upwards: the upper edge of the sign has to stay below the lower edge
    // of the bar.
    expect(y + height).toBeLessThan(game.find("MenuTop/speedNode")!.worldBox.y);
    await game.tapInTurn("BuildFixTip", "BuildFixView/BtnClose");
    expect(game.find("BuildTrashView")).not.toBeNull();
  }
  // Clearing has cost gold, and the same amount on both sides.
  expect([LoginData.gold < gold, LoginData.gold]).toEqual([true, server().gold]);
  // Nothing is left to be cleared: the player goes on building.
  await game.tap("BuildCreateView/BtnClose");
  await game.until(() => !game.find("BuildCreateView"));

  const { diamond } = LoginData;
  await game.play(1);
  await game.tap("BuildFixTip");
  expect(game.text("BuildFixView")).toContain("火已经灭了");
  await game.tap("BuildFixView/fixPay");
  await game.tap("ComAlert/BtnConfirm");
  await game.until(() => !game.find("BuildFixView") && !game.find("BuildFixTip"));
  // Paying ends the repair at once, for the client and in the server's record, and costs diamonds.
  expect([getBuildById(1)!.status, LoginData.diamond < diamond, server().shop.harm]).toEqual([0, true, null]);
  expect(game.faults).toEqual([]);
});

it("opens the fight for an occupied shop", async () => {
  const next = islandData.nextBuilds[0]!;
  // Lifts the demand for income, so that the button for the next shop can be used.
  next.needSpeed = 0;
  await game.tap("MainButton/menu_btn_build");
  await game.until(() => game.find("BuildCreateView/BtnBuildShop"));
  // Changed after the button has appeared, so the tap meets a shop that is occupied by then.
  next.isBuilding = 0;
  await game.tap("BuildCreateView/BtnBuildShop");
  await game.until(() => game.find("BuildLockView") && !game.find("BuildCreateView"));
  // The prefix also covers the request to build for wood, so neither of the two may have been
  // sent.
  expect(game.network.requests.filter(({ path }) => path.startsWith("/island/choose-build"))).toEqual([]);
});

it("frees an occupied shop for wood, and builds it", async () => {
  game.server.game.visit(1001, ({ player }) => {
    // Three finished shops on the server make the fourth the next one to build.
    player.town.islands[0]!.shops = finishedIsland(1).shops.slice(0, 3);
  });
  LoginData.speed = 10_000;
  // Closes the view that the previous test left open, before the island is read again.
  await game.tap("BuildLockView/BtnClose");
  gotoIsland(1);
  await game.until(() => islandData.nextBuilds[0]?.id === 4 && !game.find("Cloud"));
  await game.tap("MainButton/menu_btn_build");
  game.failNext("/island/choose-build-by-wood", "refused", "lost");
  const { wood } = LoginData;
  for (let attempt = 0; attempt < 2; attempt++) await game.tap("BuildLockView/BtnWood");
  // Without a reply, the view goes on once the state is read again.
  await game.tap("BuildLockSuccessView/BtnBuild");
  // The first attempt was refused and the second lost, so the 200 wood must have been paid once.
  expect(wood - LoginData.wood).toBe(200);
  await game.tap("BuildCreateView/BtnBuildShop");
  expect(getNowBuild()!.id).toBe(4);
  await game.tap("BuildCreateView/BtnClose");
  expect(game.faults).toEqual([]);
});

it("keeps a panel that is sliding back, or has just done so, when quick taps fall beside it", async () => {
  await game.goto("build");
  await game.until(() => game.find("BuildCreateView/BtnClose"));
  EventCenter.dispatchEvent(EventConst.IslandHideBuildCreateView);
  await game.play(1);
  EventCenter.dispatchEvent(EventConst.IslandShowBuildCreateView);
  // A point above the panel, at 70 percent of the screen's height, where a tap normally closes it.
  const beside = { x: stage.width / 2, y: 0.7 * stage.height };
  touchStart(1, beside);
  // The first touch begins while the panel slides back and ends after it. The second follows
  // straight on, and neither may close the panel.
  await game.play(0.5);
  touchEnd(1, beside);
  touchStart(1, beside);
  touchEnd(1, beside);
  await game.play(2);
  expect(game.find("BuildCreateView/BtnClose")).not.toBeNull();
  // The same tap closes the panel once it has rested, which also proves that the point lies beside
  // it.
  touchStart(1, beside);
  touchEnd(1, beside);
  await game.until(() => !game.find("BuildCreateView"));
});

it("shows one panel at a time, wherever the next one is opened from", async () => {
  openView(ViewType.BuildLevelUpView, 1);
  await game.until(() => game.find("BuildLevelUpView/BtnClose"));
  await game.goto("build");
  // The shop's panel has to leave by itself when the building panel is opened by a code, without a
  // tap on its closing button.
  await game.until(() => !game.find("BuildLevelUpView"));
  expect(game.find("BuildCreateView/BtnClose")).not.toBeNull();
});
