/*
 * Checks what the island draws and which views it asks for when events, taps and time act on it.
 * The tests send events straight to the island or tap the screen, let time pass, and then count
 * nodes by name or read the record in told. Opening a view and showing a tip are replaced by
 * entries in that record, so no panel covers the island. The tests share one game and one island,
 * and some leave damage or hidden nodes behind that later ones rely on or put right, so their
 * order matters.
 */
import { afterAll, beforeAll, beforeEach, expect, it, vi } from "vitest";
import type { Head } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { LayerType } from "#core/view/layers.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { Node, stage } from "#engine";
import type { BaseIsland } from "#town/island/BaseIsland.ts";
import { fixBuildTimes, getBuildById, getPublicById, islandData, refreshBuildInfo } from "#town/model/IslandProxy.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { newIsland, newShop } from "../../server/town/state.ts";
import { Game } from "../driver.ts";

const game = new Game();
let island: BaseIsland;
/** The events that the island dispatches, and the views that it opens. */
let told: string[] = [];
/**
 * Looks told up at every call, so the listeners set up once in beforeAll write to the fresh array
 * that beforeEach assigns. The void drops the length that push returns.
 */
const tell = (what: string) => void told.push(what);
/**
 * The cast lets one helper send any event, at the price that the compiler no longer checks the
 * argument against it.
 */
const send = (event: EventConst, argument?: unknown) => EventCenter.dispatchEvent(event, argument as never);

const culprit: Head = { uid: 7, name: "", headImg: "1", gender: 0, nowAvatarFrame: 1, prestige: 1, isVip: 0 };
/**
 * A heap carries the fields of the one who left it, and adverts are made from the same shape.
 */
const heap = (id: number) => ({ ...culprit, id, fixGold: 1 });

beforeAll(async () => {
  game.server.game.admit(1001);
  // The town is laid out before the client starts, so that its first reading already has it: an
  // open shop, a second one still to be built, three facilities at level 0, and a finished second
  // island to travel to.
  game.server.game.visit(1001, ({ player }) => {
    const open = { ...newShop(1), steps: [1, 2, 3, 4, 5, 6, 7], isOpen: true };
    const facilities = [101, 102, 105].map((id) => ({ id, level: 0, harm: null }));
    player.town.islands = [{ ...newIsland(1, 0), shops: [open, newShop(2)], facilities }, finishedIsland(2)];
  });
  await game.start("1001");
  island = await game.until(() => ComponentManager._ins.IslandComponent);
  // A built island is not enough: clouds or the opening view of the day could still cover it and
  // take the taps.
  await game.until(() => island.isBuilt && !game.find("Cloud") && !game.find("DayOpenView"));
  EventCenter.offEvent(EventConst.IslandOpenBuilds);
  // An event without a target is recorded as "open {}", one with a target as its JSON text.
  EventCenter.onEvent(EventConst.IslandOpenBuilds, (target) => tell(`open ${JSON.stringify(target ?? {})}`), game);
  // No view opens from here on. Calls for layers other than uiLayer are not recorded in told, but
  // the mock still keeps them, and the nightfall test reads them there.
  vi.spyOn(UIView._ins, "showView").mockImplementation((view, layer) => {
    if (layer === LayerType.uiLayer) tell(view);
  });
  vi.spyOn(TipDefeat, "show").mockImplementation(tell);
});
afterAll(() => game.stop());
beforeEach(() => {
  told = [];
});

const count = (name: string) => [...island.node.walk()].filter((node) => node.name === name).length;
/**
 * Gives one digit per name, in this order. "10021" reads as one fire, no leak, no repair sign, two
 * heaps and one advert. The digits stay readable only while each count is below ten.
 */
const marks = () => ["SpineOnfire", "SpineLeak", "BuildFixTip", "BuildRubbish", "BuildAd"].map(count).join("");

it("shows a shop's damage until it is repaired", async () => {
  const shop = getBuildById(1)!;
  Object.assign(shop, { status: 1, attackPlayer: culprit, rubbishes: [heap(1), heap(2)] });
  islandData.beAd = [{ ...heap(1) }];
  send(EventConst.RefreshBuildingStatus, shop);
  // The same event a second time must replace the marks, not add to them: still one fire and two
  // heaps.
  send(EventConst.RefreshBuildingStatus, shop);
  expect(marks()).toBe("10021");

  shop.rubbishes = [heap(2)];
  islandData.beAd = [];
  // As after a return to the game.
  send(EventConst.initDayAndNight);
  expect(marks()).toBe("10010");

  // The repair begins: the tools are seen first, and the player goes on building once.
  shop.repairTime = 30;
  send(EventConst.RefreshBuildingStatus, { ...shop, isFix: true, isNeedAct: true });
  await game.play(3);
  // The fire and the remaining heap stay while the repair runs, and the sign for it has joined
  // them. The single entry shows that the request to go on building came once.
  expect([marks(), ...told]).toEqual(["10110", "open {}"]);
  // A reply replaces the record; a later redraw must not set the count-down back.
  const replaced = { ...shop };
  refreshBuildInfo(replaced);
  await game.play(10);
  send(EventConst.RefreshBuildingStatus, replaced);
  // The repair takes 30 seconds and 13 have been played, so some 17,000 milliseconds would be
  // left. A count-down that was started afresh would stand near 30,000.
  expect(fixBuildTimes.get(1)).toBeLessThan(21_000);

  // The heap is taken from the copy, because that is the shop's record since refreshBuildInfo.
  // With it gone, the marks can reach zero once the remaining time has run out.
  replaced.rubbishes = [];
  await game.play(25);
  expect([marks(), getBuildById(1)!.status]).toEqual(["00000", 0]);
});

it("keeps a leak on screen while it is being repaired", () => {
  const toilet = getPublicById(102)!;
  // Sends a copy, so the toilet's own record stays undamaged, and sending that record at the end
  // clears the marks again.
  send(EventConst.RefreshBuildingStatus, { ...toilet, status: 2, repairTime: 30 });
  expect(marks()).toBe("01100");
  send(EventConst.RefreshBuildingStatus, toilet);
});

it("removes the speed-up button as soon as a repair is finished", async () => {
  const toilet = getPublicById(102)!;
  send(EventConst.RefreshBuildingStatus, { ...toilet, status: 2, repairTime: 30 });
  send(EventConst.RefreshBuildingStatus, { ...toilet, isFix: true });
  // Checked before any time passes: the button must go at once, while the other marks have three
  // more seconds to disappear.
  expect(count("BuildFixTip")).toBe(0);
  await game.play(3);
  expect([marks(), toilet.repairTime]).toEqual(["00000", 0]);
});

const decorate = (id: number, type: number) =>
  send(EventConst.IslandBuildZS, { jz: { id: 2 }, zs: { id, type }, callback: () => tell("back") });

/**
 * Starts one piece of work per entry, and each is expected to report its end exactly once, be it
 * by the callback, an event or a view. The keys also serve as the names of the test cases. Entries
 * for things that do not exist are included because a missing report would leave the player
 * waiting.
 */
const works: Record<string, () => void> = {
  "a shop": () => decorate(1, 2),
  "an ornament": () => decorate(2, 3),
  "a thing without a picture": () => decorate(99, 3),
  "a facility": () => send(EventConst.IslandBuildPublic, { id: 103 }),
  "street lights": () => send(EventConst.IslandBuildPublic, { id: 106 }),
  "an unknown facility": () => send(EventConst.IslandBuildPublic, { id: 199 }),
  "a heap": () => {
    // The heap has to be drawn before it can be cleared. The next entry asks for heap 2, which
    // this list does not have.
    getBuildById(1)!.rubbishes = [heap(1)];
    send(EventConst.RefreshBuildingStatus, getBuildById(1));
    send(EventConst.IslandClearTrash, { buildId: 1, id: 1 });
  },
  "a heap that is not there": () => send(EventConst.IslandClearTrash, { buildId: 1, id: 2 }),
  "an advert": () => {
    islandData.beAd = [heap(1)];
    send(EventConst.IslandRefreshAd);
    // The advert is drawn first and then taken from the data, so the clearing works on a picture
    // whose record has already gone.
    islandData.beAd = [];
    send(EventConst.IslandClearAd, { id: 1 });
  },
};

async function travel(islandId: number) {
  HttpServer._ins.getReq(ServerMsg.island_show, { islandId }, (reply) => send(EventConst.IslandChange, reply));
  // Waits for both, since the new id alone does not tell that the buildings of that island stand.
  await game.until(() => island.islandId === islandId && island.isBuilt);
}

it.each(Object.keys(works))("reports the end of the work on %s once, also when the player leaves", async (name) => {
  works[name]!();
  await game.play(4);
  expect(told).toHaveLength(1);
  works[name]!();
  await game.play(0.2);
  await travel(2);
  await travel(1);
  expect([told.length, Global.isBuildingPublic]).toEqual([2, false]);
  expect(game.faults).toEqual([]);
});

it("works faster for a player who taps meanwhile", async () => {
  for (const isHurried of [false, true]) {
    told = [];
    decorate(2, 3);
    await game.play(0.3);
    if (isHurried) await game.tapAt(stage.root.toWorld());
    await game.play(1.2);
    // After 1.5 seconds in all, the hurried work is done and the other is not. The two seconds
    // that follow let the slower one end before the next round.
    expect(told.includes("back")).toBe(isHurried);
    await game.play(2);
  }
});

// A row gives the name, the node to tap, the expected record and perhaps a change to make first.
// Changes are not undone: the shop still burns when the next row sets its repair time, and the
// last row leaves the coin machine hidden.
it.each<[string, string, string[], (() => void)?]>([
  ["an open shop", "mainBuild1", ["builds/BuildLevelUpView"]],
  ["a shop under construction", "mainBuild2", ['open {"id":2,"type":"build"}']],
  ["one whose turn has not come", "mainBuild4", ["请继续建设吧"]],
  ["the harbour", "visitor", ["visitor/BuildVisitorView"]],
  ["a lamp", "p_light_1", ['open {"id":106,"type":"public","publicStr":"p_light_1"}']],
  ["a burning shop", "mainBuild1", ["builds/BuildTrashView"], () => (getBuildById(1)!.status = 1)],
  ["one that is being repaired", "mainBuild1", ["builds/BuildFixView"], () => (getBuildById(1)!.repairTime = 9)],
  ["a leaking toilet", "public_102", ["builds/BuildTrashView"], () => (getPublicById(102)!.status = 2)],
  [
    "the coin machine without coins",
    "public_105",
    ["金币还在路上，晚点再来收取吧"],
    () => (islandData.publicRewards = []),
  ],
  ["a hidden thing", "public_105", [], () => (island.nodeMaps.get("public_105")!.active = false)],
])("a tap on %s opens its view", (_, name, expected, change) => {
  change?.();
  send(EventConst.clickMapEnd, middleOf(name));
  expect(told).toEqual(expected);
});

it("opens a renovated shop at its new top too, right below the coins", () => {
  const shop = getBuildById(1)!;
  // Keeps what the tap table left on the shop. It is put back before the expect, so a failure here
  // does not alter the shop for later tests.
  const { status, repairTime, lvls } = shop;
  Object.assign(shop, { status: 0, repairTime: 0, lvls: [1, 1, 1] });
  const { x, y } = island.pointOf("buildProgress1");
  // Aims 12 units below the point of the coins, where a renovated shop has its top.
  send(EventConst.clickMapEnd, island.node.toWorld({ x, y: y - 12 }));
  Object.assign(shop, { status, repairTime, lvls });
  expect(told).toEqual(["builds/BuildLevelUpView"]);
});

it("opens the coin machine at the sign above it, whatever stands behind that", () => {
  // The last row of the tap table hid the machine.
  island.nodeMaps.get("public_105")!.active = true;
  islandData.publicRewards = [];
  const sign = island.nodeMaps.get("machineGold")!;
  // Shown for this one tap and hidden again before the check.
  sign.active = true;
  send(EventConst.clickMapEnd, sign.toWorld());
  sign.active = false;
  expect(told).toEqual(["金币还在路上，晚点再来收取吧"]);
});

/**
 * Averages the corners of the node's outline and converts the result to world coordinates. Corners
 * at (0,0), (4,0), (4,2) and (0,2) give (2,1). The node must have an outline, and for a strongly
 * hollow shape the average could fall outside it.
 */
function middleOf(name: string) {
  const node = island.pointsMaps.get(name)!;
  const corners = node.outline!;
  return node.toWorld({
    x: corners.reduce((sum, { x }) => sum + x, 0) / corners.length,
    y: corners.reduce((sum, { y }) => sum + y, 0) / corners.length,
  });
}

it("finishes the bounce of a building when another one is pressed meanwhile", async () => {
  const shop = island.nodeMaps.get("mainBuild4")!;
  send(EventConst.clickMapStart, middleOf("mainBuild4"));
  await game.play(0.1);
  // The press is caught in the middle of its movement. Pressing another building must not freeze
  // the first one there, so it has to be back at exactly 1 later.
  expect(shop.squeeze).toBeLessThan(1);
  send(EventConst.clickMapStart, middleOf("visitor"));
  await game.play(0.5);
  expect(shop.squeeze).toBe(1);
});

it("shows the red bags that a re-entry brings, each once", async () => {
  const bag = { uid: 7, cnt: 1, headImg: "", name: "" };
  // The second list repeats the bag already on screen, so two heads are expected. Adding to the
  // first round's head would give three.
  for (const bags of [[bag], [bag, bag]]) {
    LoginData.receiveRedBagList = bags;
    send(EventConst.initDayAndNight);
    await game.settle();
    expect(count("RedbagHead")).toBe(bags.length);
  }
  LoginData.receiveRedBagList = [];
  // With the list empty, nothing can move up into the places that become free.
  for (const spot of [0, 1]) send(EventConst.RedbagReceive, spot);
  expect(count("RedbagHead")).toBe(0);
});

it("announces a nightfall when no talk darkens it, but not a night that had begun before the player came", async () => {
  // Filters the calls kept since beforeAll, so the count covers earlier tests as well and must
  // still be zero at the first check.
  const notices = () => vi.mocked(UIView._ins.showView).mock.calls.filter(([view]) => view.endsWith("VideoNewday"));
  const isDay = vi.spyOn(DataProxy, "isDay").mockReturnValue(false);
  send(EventConst.initDayAndNight);
  await game.play(31);
  // It is night from the start here, so the light is already changed but no announcement has been
  // made, even after 31 seconds.
  expect([island.nodeMaps.get("lightMask1")!.opacity, notices().length]).toEqual([102, 0]);
  const isDimmed = vi.spyOn(services as Required<typeof services>, "isDimmed").mockReturnValue(true);
  send(EventConst.DayAndNight, 2);
  await game.play(31);
  // The night has come, but the announcement has to wait as long as the screen is dimmed. It
  // follows within a second after that ends.
  expect(notices()).toHaveLength(0);
  isDimmed.mockReturnValue(false);
  await game.play(1);
  expect(notices()).toHaveLength(1);
  // Restores these two one by one, because the mocks of showView and TipDefeat must stay for the
  // tests that follow.
  for (const mock of [isDay, isDimmed]) mock.mockRestore();
});

it("collects a shop's coins with a tap that does not reach the shop below", async () => {
  // The tap table left this shop burning with a repair time, and the coins are to be collected
  // from a sound one.
  Object.assign(getBuildById(1)!, { status: 0, repairTime: 0 });
  game.server.game.visit(1001, ({ player }) => (player.town.islands[0]!.shops[0]!.till = 500));
  const before = LoginData.gold;
  send(EventConst.IslandFocusBuild, island.nodeMaps.get("mainBuild1")!.toWorld());
  await game.play(1);
  await game.tap("GoldPetsProgress");
  // At least 500, since the shop can earn more while the second passes.
  expect(LoginData.gold).toBeGreaterThanOrEqual(before + 500);
  // An entry here would mean that the tap on the coins had also opened the shop behind them.
  expect(told).toEqual([]);
});

it("places other features' components on the island", async () => {
  class Guest extends BaseItem {}
  const names = ["RedbagHead", "EventsLookingItem", "FreighterBoatItem"];
  // Registers one empty component under all three names, so that guests() finds whatever the
  // island creates from them. The tests of each kind therefore have to clear their own before the
  // next begins.
  addPrefabFiles(Object.fromEntries(names.map((name) => [`./${name}.tsx`, async () => ({ [name]: Guest })])));
  const guests = () => island.node.findComponents(Guest).filter(({ node }) => node.activeInTree);

  const bags = [1, 2, 3, 4, 5, 6, 7].map((uid) => ({ uid, cnt: 1, headImg: "", name: "" }));
  LoginData.receiveRedBagList = bags;
  send(EventConst.RedbagFromFriend, bags[6]);
  await game.settle();
  // Seven bags are waiting, but there are five places, numbered 0 to 4.
  expect(guests().map(({ itemID }) => itemID)).toEqual([0, 1, 2, 3, 4]);
  // The next in the list takes the place of one whose bag was opened.
  LoginData.receiveRedBagList = bags.slice(1);
  send(EventConst.RedbagReceive, 0);
  await game.settle();
  // Place 0 was emptied with six bags left in the list, so it is filled again and the number stays
  // at five.
  expect(guests()).toHaveLength(5);
  LoginData.receiveRedBagList = [];
  send(EventConst.RedbagReceive, 0);

  for (const [wishes, count] of [
    [[true, true], 1],
    [[false], 0],
    [[true, false], 0],
  ] as const) {
    // The events of a row follow each other without a pause. Two wishes to show make one item, and
    // a last wish to hide wins even if the item was still loading.
    for (const wish of wishes) send(EventConst.CreateEventsLookingItem, wish);
    await game.settle();
    expect(guests()).toHaveLength(count);
  }

  await travel(2);
  await travel(1);
  // The island is built anew on the way back, so nothing placed before may remain.
  expect(guests()).toHaveLength(0);
  LoginData.systemUnlock.unlocked.push("cargoShip");
  send(EventConst.RefreshFreighterGate, true);
  expect(guests().map(({ data }) => data)).toEqual([true]);
});

it("flies goods from the ship to their shop, which shows them until they are used up", async () => {
  const goods = { id: 1, cnt: 2, icon: 1 };
  LoginData.goods.list = [goods];
  Global.freighterNodeMaps = [{ icon: new Node("cargo"), from: stage.centre, shop: 1 }];
  send(EventConst.FreighterFlyItem);
  // The goods are in the air at first, and the shop shows them only after the flight has ended.
  expect([count("cargo"), count("BuildFreighter")]).toEqual([1, 0]);
  await game.play(2.2);
  expect([count("cargo"), count("BuildFreighter")]).toEqual([0, 1]);
  // Changes the very object that is in LoginData.goods.list, so the island reads a count of zero
  // at the next refresh.
  goods.cnt = 0;
  send(EventConst.RefreshFreighterShopItem, 1);
  expect(count("BuildFreighter")).toBe(0);
});
