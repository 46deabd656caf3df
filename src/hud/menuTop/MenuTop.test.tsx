/*
 * Checks the resource bar in a real `UIView` with real events and the engine's clock; single
 * methods are mocked where a test needs a certain state or must see a call. Before each test the
 * view is opened afresh with the same `LoginData` figures and kept in `bar`; afterwards the mocks,
 * the roll flag and the view are cleared away. Results that take time to appear are read only
 * after `play`.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Pill } from "#core/kit/index.ts";
import { rewardPlace } from "#core/kit/rewards/rewardPlace.ts";
import { addFeatures } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { Button, clock, isWaiting, Label, type Node } from "#engine";
import { covers, touchEnd, touchStart } from "#engine/input/touch.ts";
import { hud } from "../feature.ts";
import { MenuTop } from "./MenuTop.tsx";

addPrefabFiles({ "./MenuTop.tsx": async () => ({ MenuTop }) });
const ui = UIView._ins;
let bar: Node;

/**
 * Waits at least one timer turn, and on until the engine reports nothing pending, then moves the
 * clock in steps of 50 ms: the default 0.1 seconds makes two steps. Waiting comes first, so that
 * the steps reach what has been loaded.
 */
async function play(seconds = 0.1) {
  do await new Promise((resolve) => setTimeout(resolve));
  while (isWaiting());
  for (let left = seconds; left > 0; left -= 0.05) clock.step(50);
}

/**
 * Searches anew at each call and finds hidden nodes too; an unknown name gives undefined despite
 * the `!`.
 */
const named = (name: string) => [...bar.walk()].find((node) => node.name === name)!;
addFeatures([hud]);

const send = (event: EventConst, argument?: unknown) => EventCenter.dispatchEvent(event, argument as never);

beforeEach(async () => {
  // Gold and wood lie on either side of the limit for short figures. Prestige 50 still counts as a
  // beginner's, 51 no longer does.
  Object.assign(LoginData, { gold: 99_999, wood: 100_000, prestige: 50, avatarFrameDot: 1 });
  ui.showView(ViewType.MenuTop, LayerType.topLayer);
  await play(0.5);
  bar = ui.getView(ViewType.MenuTop)!;
});
afterEach(async () => {
  vi.restoreAllMocks();
  // The flag is global; left true by a failed test, it would block the head's tap in later ones.
  Global.diceRuning = false;
  ui.destroyView(ViewType.MenuTop);
  await play();
});

it("shows the exact gold up to 99999, and counts up to changes", async () => {
  const textOf = (icon: string) => named(icon).parent!.findComponent(Label)!.string;
  expect([textOf("goldIcon"), textOf("woodIcon")]).toEqual(["99999", "10zh.tips27"]);
  LoginData.gold = 50_000;
  send(EventConst.RefreshCoins);
  // Long enough for the label to have left 99999; the further second lets it arrive at 50000.
  await play(0.2);
  expect(Number(textOf("goldIcon"))).toBeLessThan(99_999);
  await play(1);
  expect(textOf("goldIcon")).toBe("50000");
});

it.each(["gold", "wood", "diamond", "prestige"])("is where %s flies to", (type) => {
  expect(rewardPlace(type).node?.name).toBe(`${type}Icon`);
});

it("lets a reward fly to its pill although no feature names a place for it", () => {
  bar.add(<Pill type="horn" />);
  expect(rewardPlace("horn").node?.name).toBe("hornIcon");
});

it("reappears only when no panel is open, unless forced", async () => {
  const isOpen = vi.spyOn(ui, "isOpenList").mockReturnValue(true);
  const shown: boolean[] = [];
  // The order matters: the first event hides the bar, the second has no effect while a panel is
  // open, and the third is the forced one.
  for (const [event, isActive] of [
    [EventConst.MenuTopActive, false],
    [EventConst.MenuTopActive, true],
    [EventConst.MenuTopActive2, true],
  ] as const) {
    send(event, isActive);
    await play();
    shown.push(bar.active);
  }
  expect(shown).toEqual([false, false, true]);
  isOpen.mockReturnValue(false);
  send(EventConst.MenuTopActive, false);
  send(EventConst.MenuTopActive, true);
  await play();
  expect(bar.active).toBe(true);
});

it("comes back when the view that kept it hidden has closed", async () => {
  const isOpen = vi.spyOn(ui, "isOpenList").mockReturnValue(true);
  send(EventConst.MenuTopActive2, false);
  send(EventConst.MenuTopActive, true);
  await play(0.5);
  expect(bar.active).toBe(false);
  isOpen.mockReturnValue(false);
  // No further event is sent: the earlier request to show the bar takes effect once no panel is
  // open.
  await play(0.5);
  expect(bar.active).toBe(true);
});

it("hides the head for panels with a title", () => {
  send(EventConst.menuTopTitle, 1);
  expect([named("headNode").active, named("speedNode").active, named("goldIcon").activeInTree]).toEqual([
    false,
    false,
    true,
  ]);
  send(EventConst.menuTopTitle, 2);
  expect(named("headNode").active).toBe(true);
});

it("says in the first guide that the building comes first", () => {
  vi.spyOn(DataProxy, "isGuide").mockReturnValue(true);
  const told = vi.spyOn(TipDefeat, "show").mockImplementation(() => {});
  const show = vi.spyOn(ui, "showView").mockImplementation(() => {});
  const place = named("headNode").toWorld();
  // A touch at the node's place, unlike `click`, also checks that the head can be hit there.
  touchStart(1, place);
  touchEnd(1, place);
  expect([told.mock.calls, show.mock.calls]).toEqual([[["zh.tips2"]], []]);
});

it.each([true, false])("keeps taps on the sky from the town behind it, by day: %s", (isDay) => {
  vi.spyOn(DataProxy, "isDay").mockReturnValue(isDay);
  const told = vi.spyOn(TipDefeat, "show").mockImplementation(() => {});
  send(EventConst.DayAndNight, 1);
  const place = named("weatherIcon").toWorld();
  touchStart(1, place);
  touchEnd(1, place);
  // The bar covers the spot by day and by night, but the tip comes only at night.
  expect([covers(bar, place), told.mock.calls.length]).toEqual([true, isDay ? 0 : 1]);
});

it("a tap on the head opens the settings, except during a roll; beginners see no dot", () => {
  const show = vi.spyOn(ui, "showView").mockImplementation(() => {});
  const head = named("headNode");
  Global.diceRuning = true;
  head.getComponent(Button)!.click();
  expect(show).not.toHaveBeenCalled();
  Global.diceRuning = false;
  head.getComponent(Button)!.click();
  expect(show.mock.calls[0]?.[0]).toBe(ViewType.SettingView);

  // `avatarFrameDot` is 1 from the start, so it is prestige that keeps the dot dark at 50 and lets
  // it show at 51.
  const dot = named("Dot").children[0]!;
  expect(dot.active).toBe(false);
  LoginData.prestige = 51;
  send(EventConst.RefreshRedPoint);
  expect(dot.active).toBe(true);
});
