/*
 * Feeds the client damaged, lost or refused replies and callbacks that throw, and checks that it
 * keeps its good values and stays usable. Most tests swap game.network.changeReply for a moment
 * and put the plain version back before they look at the result. Errors that scripts throw are
 * gathered in game.faults; a test that expects some takes them out, so that they do not count in
 * the next one.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { claim, submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import type { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { gotoIsland } from "#town/map/travel.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

const path = "/player/sync-energy";
/**
 * Adds gold on the server without telling the client. The two totals differ from then on, so
 * expectSameHoldings can only succeed if the client has read them again.
 */
const earnUnseen = () => game.onServer(({ player }) => (player.bag.gold = (player.bag.gold ?? 0) + 5));

it.each([{ gold: "x" }, { energy: {} }, { petProp: [1, null] }, { petTag: 7 }])(
  "keeps its totals when a reply brings %j, and reads them again",
  async (data) => {
    // Takes the client's values by the names of the damaged fields, so one test body serves every
    // row.
    const before = Object.keys(data).map((key) => Reflect.get(LoginData, key));
    earnUnseen();
    // Replaces the answer of this one path and lets all others through unchanged.
    game.network.changeReply = (text, from) => (from === path ? JSON.stringify({ errcode: 0, data }) : text);
    submit(path, {});
    await game.play(0.1);
    // Restored before the last check, as the new reading of the totals needs an undamaged reply.
    game.network.changeReply = (text) => text;
    expect(Object.keys(data).map((key) => Reflect.get(LoginData, key))).toEqual(before);
    await game.expectSameHoldings();
  },
);

it("keeps the player's identity and features after a damaged re-entry", async () => {
  const { uid, token, systemUnlock } = LoginData;
  // Here every reply is damaged, whatever its path, since the re-entry is what has to cope with
  // it.
  game.network.changeReply = () => JSON.stringify({ errcode: 0, data: { uid: null, token: 7, systemUnlock: {} } });
  DataProxy.rereadState();
  await game.settle();
  game.network.changeReply = (text) => text;
  expect([LoginData.uid, LoginData.token, LoginData.systemUnlock]).toEqual([uid, token, systemUnlock]);
  await game.play(11);
});

it.each([{ clientData: null }, { itemConfigs: {} }, { envConf: "x" }, { island: 7 }])(
  "keeps the lists and sub-records that it has when a re-entry brings %j",
  async (data) => {
    // Used before and after the re-entry, so that the same fields are compared in the same order.
    const read = () => Object.keys(data).map((key) => Reflect.get(LoginData, key));
    const before = read();
    game.network.changeReply = () => JSON.stringify({ errcode: 0, data });
    DataProxy.rereadState();
    await game.settle();
    game.network.changeReply = (text) => text;
    expect(read()).toEqual(before);
    await game.play(11);
  },
);

it("reads the totals again when the callback of a reply throws", async () => {
  earnUnseen();
  HttpServer._ins.getReq(path, {}, () => {
    throw new Error("broken callback");
  });
  await game.expectSameHoldings();
  // splice(0) hands over the faults and empties the list in one step. Exactly one is expected, the
  // error of the callback.
  expect(game.faults.splice(0)).toHaveLength(1);
});

it("takes prestige that was held for a reveal that never came, once the screen is free", async () => {
  const before = LoginData.prestige;
  // The assignment inside gives back the new total, five above the client's, which is also put
  // into the reply.
  const prestige = game.onServer(({ player }) => (player.bag.prestige = before + 5));
  openView(ViewType.SettingView);
  game.network.changeReply = () => JSON.stringify({ errcode: 0, data: { prestige, rollPets: 7 } });
  // holdPrestige keeps the new prestige back for a reveal. As rollPets is a number and not a list,
  // no reveal comes to release it.
  claim(path, {}, { holdPrestige: true });
  await game.settle();
  game.network.changeReply = (text) => text;
  await game.play(5);
  // While the settings cover the screen the old total stays, even after five seconds. Closing them
  // is what lets the new one in.
  expect(LoginData.prestige).toBe(before);
  await game.tapAndWait("SettingView/BtnClose", 5);
  expect(LoginData.prestige).toBe(prestige);
});

it("takes the cloud away when a script throws behind it", async () => {
  ViewManager._ins.showCloud(1, () => {
    throw new Error("broken journey");
  });
  await game.see("Cloud");
  // The script behind the cloud has thrown, yet the cloud has to leave, or it would cover the game
  // for good.
  await game.until(() => !game.find("Cloud"));
  expect(game.faults.splice(0)).toHaveLength(1);
});

it("lets a tap close a celebration whose button never came after a script error", async () => {
  const tapBackdrop = async () => {
    await game.tapAt({ x: 10, y: 300 });
    await game.play(0.5);
  };
  // specialVisitors is a number where a list belongs, which breaks the celebration's script before
  // its button appears.
  const damaged = { playerInfo: { name: "" }, info: { success: true, specialVisitors: 7 } };
  openView(ViewType.AdActionView, damaged as never);
  await game.see("AdActionView");
  await game.play(0.4);
  await tapBackdrop();
  // The first tap comes too early: no error has happened yet, so the celebration must stay open.
  expect([game.find("AdActionView")?.active, game.faults]).toEqual([true, []]);
  // Waits for the error and removes it at once: the length is 0, and so the wait goes on, until a
  // fault is there.
  await game.until(() => game.faults.splice(0).length);
  await tapBackdrop();
  expect(game.find("AdActionView")).toBeNull();
});

it.each([{ rewards: null }, { rewardsList: 7 }, { rewardsList: [null] }])("calls back for the rewards %j", (reply) => {
  const callback = vi.fn();
  ViewManager._ins.showGotReward(reply as never, callback);
  // No frame is played before this check, so the callback has to be made within showGotReward
  // itself.
  expect(callback).toHaveBeenCalledOnce();
  // Clears whatever the broken rewards reported, without demanding a certain number of errors.
  game.faults.length = 0;
});

it("closes a view at the third tap on a close button whose callback throws", async () => {
  openView(ViewType.SettingView);
  await game.see("SettingView");
  // Overrides close on this one view object, so other views still close normally.
  UIView._ins.getViewComponent<BaseView>(ViewType.SettingView)!.close = () => {
    throw new Error("broken button");
  };
  for (let taps = 0; taps < 3; taps++) await game.tap("SettingView/BtnClose");
  await game.play(1);
  // Each tap throws once, so three errors go with three taps, and the view is gone all the same.
  expect(game.faults.splice(0)).toHaveLength(3);
  expect(game.find("SettingView")).toBeNull();
});

it("ends a reveal that has broken off, so that later pets are not held up", async () => {
  const callback = vi.fn();
  const pet = {
    // A getter that throws makes the reveal fail at the moment it reads the pet, not before it
    // starts.
    get addAdult() {
      throw new Error("broken pet");
    },
  };
  ViewManager._ins.showGotReward({ rollPets: [pet as never] }, callback);
  // The reveal needs some frames to reach the pet. The callback must still come, because whatever
  // waits for it would hang otherwise.
  await game.until(() => callback.mock.calls.length);
  expect(String(game.faults.splice(0))).toContain("broken pet");
});

it("stays on its island when the reply names no other", async () => {
  // Turns the island's number into text, so the reply no longer says where the player has arrived.
  game.network.changeReply = (text) => text.replace(/"islandIdx":\d+/, '"islandIdx":"x"');
  gotoIsland(1);
  await game.play(2);
  game.network.changeReply = (text) => text;
  // The player asked for island 1 but must still be on island 2, with no cloud left over the
  // screen.
  expect([game.find("Cloud"), LoginData.island?.islandIdx]).toEqual([null, 2]);
});

it("reads the totals again when the reply of a roll is lost", async () => {
  await game.goto("dice");
  await game.play(3);
  // The request goes out but its answer does not arrive, so the client cannot know what the roll
  // has changed and has to ask for its totals.
  game.failNext("/dice/roll", "lost");
  await game.tap("BtnRoll");
  expect(game.sent("/dice/roll")).toHaveLength(1);
  await game.expectSameHoldings();
});
