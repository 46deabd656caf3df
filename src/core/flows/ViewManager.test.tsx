/*
 * Runs the reward pop-ups, alerts, cloud and flights of ViewManager with real views on a real
 * stage. A test asks for something, lets time pass so that the view loads, looks at the nodes on
 * the stage and then closes the view, which lets the waiting callback run. Callbacks leave their
 * names in one list, so its order shows what waited for what. The stage, the reward queue and the
 * open views are shared, so each test has to close or empty what it leaves behind.
 */
import { beforeAll, beforeEach, expect, it, vi } from "vitest";
import { Node, RichText, stage } from "#engine";
import { pass } from "../../../test/time.ts";
import type { PaidBlock } from "../data/wire.ts";
import { flyReward } from "../kit/flights/flyReward.tsx";
import { bringHome, takeOut } from "../kit/flights/offerIcon.ts";
import { isCovered } from "../kit/locks/coverTouches.tsx";
import { services } from "../plugins.ts";
import { Global } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import { ViewType } from "../tables/ViewType.ts";
import { i18n } from "../text/i18n.ts";
import * as rewards from "../utils/rewards.ts";
import type { BaseView } from "../view/BaseView.ts";
import { LayerType } from "../view/layers.ts";
import { addPrefabFiles } from "../view/prefabs.ts";
import { UIView } from "../view/UIView.tsx";
import type { ComRewardData } from "./rewards/ComReward.tsx";
import type { RewardReply } from "./rewards/petRewards.ts";
import { ComRewardType, ViewManager } from "./ViewManager.ts";

// The glob yields loaders, not loaded modules, so a view's file is read when it is first needed.
// The second pattern leaves out the tests, this one included.
addPrefabFiles(import.meta.glob<Record<string, unknown>>(["../**/*.tsx", "!../**/*.test.tsx"]));
const { comReward1, comReward2, comReward3 } = ComRewardType;

const ui = UIView._ins;
let calls: string[] = [];

/**
 * The callback looks up `calls` when it runs, so one that comes late lands in the list of the test
 * then running.
 */
const give = (name: string, reply: RewardReply, style?: ComRewardType) =>
  ViewManager._ins.showGotReward(reply, () => calls.push(name), style);

/** How many rewards a pop-up shows. */
const cellsOf = (view: ViewType) =>
  [...(ui.getView(view)?.walk() ?? [])].filter((node) => node.name === "icon" && node.activeInTree).length;

beforeAll(() => i18n.init("zh"));
beforeEach(async () => {
  calls = [];
  await pass();
});

it("calls back at once for a reply that grants nothing", () => {
  give("empty", { rewards: {}, rewardsList: [] });
  // Checked without letting time pass: with no entries the callback runs inside the call, and no
  // pop-up is opened.
  expect(calls).toEqual(["empty"]);
});

it("uses the reward list when there is no map, and calls back after the pop-up", async () => {
  // The map is there but has no keys, so the list is used. Without a style the rewards go to the
  // ComReward2 grid.
  give("list", {
    rewards: {},
    rewardsList: [
      { type: "gold", val: 5 },
      { type: "wood", val: 2, double: 1 },
    ],
  });
  await pass();
  expect(cellsOf(ViewType.ComReward2)).toBe(2);
  // The callback belongs to the closing of the pop-up, not to its opening.
  expect(calls).toEqual([]);
  ui.destroyView(ViewType.ComReward2);
  await pass();
  expect(calls).toEqual(["list"]);
});

it.each([comReward1, comReward2, comReward3])(
  "lets an open grid fly together with a batch in style %i",
  async (style) => {
    give("first", { rewards: { gold: 5 } });
    await pass();
    // Whatever the style, openPopUp first destroys an open ComReward2. The grid then takes the
    // wood, already queued, along with its own gold, so the queue is empty, no second pop-up opens
    // and both callbacks run.
    give("second", { rewards: { wood: 5 } }, style);
    await pass();
    expect(calls).toEqual(["first", "second"]);
    expect(ui.isShow(ViewType.ComReward2)).toBe(false);
  },
);

it("shows each batch in its own pop-up", async () => {
  give("first", { rewards: { gold: 5 } }, comReward1);
  await pass();
  give("second", { rewards: { wood: 5, diamond: 1 } }, comReward1);
  await pass();
  // Asking for the second batch closes the first pop-up, which calls back before the new one is
  // shown.
  expect(calls).toEqual(["first"]);
  // Wood and diamond only; a third cell would mean that the gold had been carried over.
  expect(cellsOf(ViewType.ComReward)).toBe(2);
  ui.destroyView(ViewType.ComReward);
  await pass();
  expect(calls).toEqual(["first", "second"]);
});

it.each([comReward1, comReward2, comReward3])("shows what a callback grants in turn, in style %i", async (style) => {
  // Style 3 has no view to close here, because its rewards hop to their counters without waiting
  // for the player.
  const view = { [comReward1]: ViewType.ComReward, [comReward2]: ViewType.ComReward2, [comReward3]: null }[style];
  ViewManager._ins.showGotReward({ rewards: { gold: 5 } }, () => give("inner", { rewards: { wood: 1 } }, style), style);
  await pass();
  // The outer callback runs during this closing and asks for the same view again. That request
  // must open a new pop-up rather than be lost with the old one.
  if (view) ui.destroyView(view);
  await pass();
  if (view) {
    expect(cellsOf(view)).toBe(1);
    ui.destroyView(view);
    await pass();
  }
  expect(calls).toEqual(["inner"]);
});

it("reveals every pet before the rest of the reply", async () => {
  const seen: (() => void)[] = [];
  // Each presentation stays open until the test calls its resolver from `seen`, so the test
  // decides when a pet has been looked at.
  services.presentPet = (pet) => {
    calls.push(`pet ${Reflect.get(pet, "uuid")}`);
    return new Promise<void>((resolve) => seen.push(resolve));
  };
  const pet = (uuid: number) => ({ addAdult: { uuid }, firstProp: [], secondProp: [], delAdult: null, rewards: {} });
  const paid = { switch: 1 } as PaidBlock;
  give("end", { rollPets: [pet(1), pet(2)], rewards: { gold: 5 }, rewardsList: [{ type: "wood", val: 1 }], paid });
  // The paid block is stored within the call, before the first pet is presented.
  expect(LoginData.paid).toBe(paid);
  await pass();
  // The second pet must wait for the first one's promise.
  expect(calls).toEqual(["pet 1"]);
  seen[0]!();
  await pass();
  seen[1]!();
  await pass();
  // Both a map and a list are given, and the map wins: one cell for gold, none for the listed
  // wood.
  expect(cellsOf(ViewType.ComReward2)).toBe(1);
  ui.destroyView(ViewType.ComReward2);
  await pass();
  expect(calls).toEqual(["pet 1", "pet 2", "end"]);
});

it("shows alerts one after another, without duplicates", async () => {
  for (const desc of ["one", "one", "two", "two"]) ViewManager._ins.showAlert({ desc });
  const shown: (string | undefined)[] = [];
  // One round more than there are alerts, to show that nothing follows the second.
  for (const _ of [1, 2, 3]) {
    await pass();
    if (ui.isShow(ViewType.ComAlert)) shown.push(ui.getView(ViewType.ComAlert)?.findComponent(RichText)?.string);
    ui.hideView(ViewType.ComAlert);
  }
  expect(shown).toEqual(["one", "two"]);
});

it("brings an alert to the front when something above it asks for another", async () => {
  // The last child of a layer is drawn on top of the others.
  const isInFront = () => ui.layerMap.uiLayer.children.at(-1) === ui.getView(ViewType.ComAlert);
  ViewManager._ins.showAlert({ desc: "first" });
  await pass();
  // Placed in uiLayer, the layer of the alert, because only there can the two change places.
  ui.showView(ViewType.ComReward, LayerType.uiLayer, { data: { list: [{ type: "gold", cnt: 1 }] } });
  await pass();
  expect(isInFront()).toBe(false);
  ViewManager._ins.showAlert({ desc: "second" });
  // No time passes before this check: the open alert moves up at the request, while the second
  // text waits its turn.
  expect(isInFront()).toBe(true);
  ui.destroyView(ViewType.ComReward);
  // Two rounds, as the second alert only appears once the first is hidden; one round would leave
  // it open for the next test.
  for (const _ of [1, 2]) {
    ui.hideView(ViewType.ComAlert);
    await pass();
  }
});

const named = (name: string) => [...stage.root.walk()].filter((node) => node.name === name && node.activeInTree);

it("shows a given list or pets, and leaves the queued rewards alone", async () => {
  // A queued reward acts as bait: a pop-up that is given its own data must not take it.
  Global.rewardList.push({ type: "gold", cnt: 1 });
  const open = async (data: ComRewardData) => {
    ui.showView(ViewType.ComReward, LayerType.topLayer, { data });
    await pass();
    const shown = [cellsOf(ViewType.ComReward), named("ComRewardPetItem").length];
    ui.destroyView(ViewType.ComReward);
    await pass();
    return shown;
  };
  expect(await open({ list: ["wood", "diamond"].map((type) => ({ type, cnt: 2 })) })).toEqual([2, 0]);
  expect(await open({ type: "pet", list: [{ uuid: 10010, quality: "S", score: 90 }] })).toEqual([0, 1]);
  // An empty list counts as given too, so the pop-up stays empty instead of turning to the queue.
  expect(await open({ type: "pet", list: [] })).toEqual([0, 0]);
  // Counts the queue and empties it in one go, so that the gold does not reach a later pop-up.
  expect(Global.rewardList.splice(0)).toHaveLength(1);
});

// In these cases quality 3 glows only next to something lower: two of 3, 3, 2 glow, but none when
// all are 3. A 2 beside a 1 does not glow.
it.each([
  [[3, 3, 2], 2],
  [[3, 3], 0],
  [[2, 1], 0],
])("of the qualities %j, %i glow", async (qualities, glowing) => {
  // Fetched before the spy takes over. The spy then reads the quality from the reward's type, so
  // type "3" has quality 3.
  const plain = rewards.getRewardObj("gold");
  const spy = vi.spyOn(rewards, "getRewardObj").mockImplementation((type) => ({ ...plain, quality: Number(type) }));
  give("batch", { rewardsList: qualities.map((quality) => ({ type: String(quality), val: 1 })) }, comReward1);
  await pass();
  expect(named("Glow")).toHaveLength(glowing);
  ui.destroyView(ViewType.ComReward);
  spy.mockRestore();
});

it("flies nothing when a reward's counter is not on screen", async () => {
  await pass(2);
  const before = ui.layerMap.topLayer.children.length;
  for (const type of ["gold", "horn"]) flyReward({ type, cnt: 1 }, stage.centre);
  expect(ui.layerMap.topLayer.children).toHaveLength(before);
});

it("reuses the pieces of a flight", async () => {
  const make = vi.fn(() => new Node("piece"));
  for (const count of [3, 5]) {
    ViewManager._ins.showFlyEffectNode(make, "test", count, stage.centre, stage.centre);
    // Pieces that are fully opaque are counted, once for each launch.
    expect(named("piece").filter(({ opacity }) => opacity === 255)).toHaveLength(count);
    await pass(2);
  }
  // Eight pieces fly but only five are made: the second flight reuses the first three and adds
  // two. None is left active on the stage.
  expect([make.mock.calls.length, named("piece")]).toEqual([5, []]);
});

it("offers a plain button in every row of a goto list", async () => {
  const list = [{ type: 3 }, { type: 2, needPrestige: 9999 }];
  ui.showView(ViewType.ComGotoView, LayerType.uiLayer, { data: { title: "", list } });
  await pass();
  expect(named("BtnGo")).toHaveLength(2);
  ui.destroyView(ViewType.ComGotoView);
});

it("uncovers the screen when the dice board cannot open", async () => {
  // The board does not open, so viewToDice returns early. Its `finally` still lifts the touch
  // cover and calls back, while the adverts and invitations after it are skipped.
  ViewManager._ins.viewToDice(() => calls.push("done"));
  await pass();
  expect(calls).toEqual(["done"]);
  expect(isCovered()).toBe(false);
});

it("uncovers the screen when asked to before the cloud has loaded", async () => {
  ViewManager._ins.showCloud(1, () => calls.push("covered"));
  // The cloud is still loading, so hiding it joins the same queue as showing it and runs second.
  // Without the queue it would find no cloud to hide, and the screen would stay covered once the
  // cloud arrived.
  ViewManager._ins.hideCloud(() => calls.push("gone"));
  await pass(2);
  expect(calls).toEqual(["covered", "gone"]);
  expect(ui.isShow(ViewType.Cloud)).toBe(false);
});

it("returns the icons of several offers to their own places", () => {
  const column = ui.layerMap.uiLayer.add(new Node());
  const icons = ["a", "b", "c"].map((name) => column.add(new Node(name)));
  // Two neighbours are away at once. If each remembered only its index on leaving, b would have
  // stood at 0 after a had gone, and would come back in front of a.
  for (const icon of icons.slice(0, 2)) takeOut(icon, ui.layerMap.uiLayer);
  for (const icon of icons.slice(0, 2)) bringHome(icon, true);
  expect(column.children.map(({ name }) => name)).toEqual(["a", "b", "c"]);
});

it("shows an alert again when its own callback requests it", async () => {
  const ask = () => ViewManager._ins.showAlert({ desc: "retry", confirmBtnLabel: "ok", confirmCallback: ask });
  ask();
  await pass();
  // Confirmed while the alert is still open, so the new request has the same text as the alert on
  // screen. It must not be dropped as a duplicate, or the retry would never be offered again.
  ui.getViewComponent<BaseView<"ComAlert">>(ViewType.ComAlert)!.data.confirmCallback!();
  ui.hideView(ViewType.ComAlert);
  await pass();
  await pass();
  expect(ui.isShow(ViewType.ComAlert)).toBe(true);
});
