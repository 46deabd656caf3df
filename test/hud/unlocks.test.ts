/*
 * Tests when an unlocked feature is announced, what opening it leads to, and what happens if the
 * server refuses. Most tests call `offer` to lock features again and have them pushed, and then
 * `open` to accept the announcement. Client and server each keep a list of open features, and both
 * must be changed together. The player is shared, so tests close the view that an opened feature
 * leads to before the next one begins.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isOnBoard } from "#core/flows/navigation/ways.ts";
import { hopRewards } from "#core/kit/flights/hopRewards.tsx";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Component } from "#engine";
import { setGuideStep } from "../../server/guide/progress.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const game = new Game();
// The first test follows this guide, so a veteran's progress in it is set back before the client
// starts.
beforeAll(() => game.start("1001", "veteran", (visit) => setGuideStep(visit, GuideEventType.GuideUnlockDice, 0)));
afterAll(() => game.stop());

/**
 * Reads the system from the open view's data, and is undefined while nothing is announced.
 */
const announced = () =>
  UIView._ins.getViewComponent<Component & { data: { System: string } }>(ViewType.UnlockFeatureView)?.data.System;

/** Locks features again on both sides, and has the server push them. */
function offer(...systems: string[]) {
  // Removes only the named systems, so whatever else is open stays open.
  const without = (list: string[]) => list.filter((system) => !systems.includes(system));
  LoginData.systemUnlock.unlocked = without(LoginData.systemUnlock.unlocked);
  game.onServer((visit) => {
    visit.player.unlocks.opened = without(visit.player.unlocks.opened);
    // One push for each argument, repeats included: "goOut" becomes "goOut_ui_unlock18".
    for (const system of systems) visit.push("systemUnlock", `${system}_ui_unlock18`);
  });
}

async function open() {
  await game.tap("UnlockFeatureView/BtnOpen");
  // The view may vanish before the unlocking is over, so the wait flag has to fall as well.
  await game.until(() => !game.find("UnlockFeatureView") && !Global.isUnlockWait);
}

it("waits for a free screen, passes over a feature of the board, and leads on with the feature's guide", async () => {
  await game.goto("visitor");
  // "betx3" is pushed first but belongs to the dice board, so "goOut" must be announced before it.
  // "goOut" comes twice and may lead to only one unlock request.
  offer("betx3", "goOut", "goOut");
  // Long enough for an announcement to appear, if the visitor's screen did not hold it back.
  await game.play(3);
  expect(game.find("UnlockFeatureView")).toBeNull();
  UIView._ins.closeAllView();
  await game.see("UnlockFeatureView");
  expect([announced(), game.text("UnlockFeatureView/NameLabel")]).toEqual(["goOut", "外出"]);
  await followGuide(game, GuideEventType.GuideUnlockDice);

  await game.see("NewDiceView");
  await game.see("UnlockFeatureView");
  // Now that the board is open, the feature passed over before gets its turn.
  expect(announced()).toBe("betx3");
  await open();
  // Two requests for three pushes, in the order of the announcements.
  expect(game.sent("/system-unlock/unlock")).toMatchObject([{ system: "goOut" }, { system: "betx3" }]);
  await game.tap("NewDiceView/eCloseBtn");
  await game.until(() => !game.find("NewDiceView") && !game.find("Cloud"));
});

it("leaves a player on the dice board who has gone there before it was announced", async () => {
  await game.goto("dice");
  await game.until(() => isOnBoard() && !game.find("Cloud"));
  // Makes the guide unfinished again, now that the player is already where it leads.
  services.setGuideStep?.(GuideEventType.GuideUnlockDice, 0);
  offer("goOut");
  await open();
  await game.play(3);
  // The guide counts as finished although nobody has followed it, and the player has not been
  // moved.
  expect([isOnBoard(), services.isGuideEnd?.(GuideEventType.GuideUnlockDice)]).toEqual([true, true]);
  await game.tap("NewDiceView/eCloseBtn");
  await game.until(() => !game.find("NewDiceView") && !game.find("Cloud"));
});

it("lets the player go after a refusal, and offers the feature again with the server's next state", async () => {
  offer("cargoShip");
  game.failNext("/system-unlock/unlock", "refused");
  await open();
  await game.play(3);
  // The view closes in spite of the refusal, and the feature stays locked.
  expect([game.find("UnlockFeatureView"), DataProxy.isUnlockFeature(FeatureType.CargoShip)]).toEqual([null, false]);
  // Entering again brings the server's state, in which the feature is still waiting.
  DataProxy.player_reEnter();
  await open();
  expect(DataProxy.isUnlockFeature(FeatureType.CargoShip)).toBe(true);
  await game.tap("FreighterView/BtnClose");
});

it("lets rewards land before it announces a feature", async () => {
  offer("cargoShip");
  // The rewards start 0.9 s after the offer, before the announcement has come up.
  await game.play(0.9);
  hopRewards([{ type: "diamond", cnt: 4 }]);
  await game.play(1.5);
  // 2.4 s after the offer the announcement is still held back. That `open` then succeeds shows
  // that it was delayed, not dropped.
  expect(game.find("UnlockFeatureView")).toBeNull();
  await open();
  await game.tap("FreighterView/BtnClose");
});

it("opens a feature by a tap beside the button, once that has come", async () => {
  offer("cargoShip");
  await game.see("UnlockFeatureView");
  const beside = { x: 60, y: 300 };
  // The view is there but its button is not yet, so this tap must do nothing. The same tap a
  // second later opens the feature.
  await game.tapAt(beside);
  expect(DataProxy.isUnlockFeature(FeatureType.CargoShip)).toBe(false);
  await game.play(1);
  await game.tapAt(beside);
  await game.until(() => !game.find("UnlockFeatureView") && !Global.isUnlockWait);
  expect(DataProxy.isUnlockFeature(FeatureType.CargoShip)).toBe(true);
  await game.tap("FreighterView/BtnClose");
});

it("lists the next locked features beside the town, and explains one on a tap", async () => {
  game.onServer(({ player }) => {
    player.bag.prestige = 70;
    // Three systems are locked, but only two labels are expected below.
    const later = ["cargoShip", "guild", "map"];
    player.unlocks.opened = player.unlocks.opened.filter((system) => !later.includes(system));
  });
  DataProxy.player_reEnter();
  await game.play(1);
  const labels = () => game.findAll("rightBtns/TagCountLabel").map((label) => game.text(label));
  // Sorted, because the order on the screen is not what is tested.
  expect(labels().sort()).toEqual(["320解锁", "500解锁"]);
  await game.tap("rightBtns/BtnTip");
  await game.see("TipNode");
  await game.play(3.6);
  expect(game.find("TipNode")).toBeNull();
  // It may have to wait long for its announcement.
  for (const row of LoginData.systemUnlock.running) row.canUnlock = 1;
  // No time passes before the labels are read, so the event has to redraw them at once.
  EventCenter.dispatchEvent(EventConst.RefreshUnlockFeatureItem);
  expect(labels()).toEqual(["可解锁", "可解锁"]);
});
