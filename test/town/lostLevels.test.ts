/*
 * Buys shop levels while something goes wrong around the purchase: a lost reply, a closed page or
 * a damaged record. The tests share one game and its gold, and they put records into the client
 * through refreshBuildInfo or by changing them in place. Each ends with expectSameHoldings, so a
 * level that is charged but not kept, or kept but not charged, should show there.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { unsent } from "#core/data/freshness.ts";
import type { IslandBuild } from "#core/data/wire.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { front } from "#platform/front.ts";
import { getBuildById, islandData, refreshBuildInfo } from "#town/model/IslandProxy.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "settled", ({ player }) => (player.bag.gold = 100_000)));
afterAll(() => game.stop());

it("keeps a level paid whose reply was lost, when the shop's record comes without totals", async () => {
  await game.goto("upgrade1");
  game.failNext("/island/upgrade-build", "lost");
  await game.tap("BuildLevelUpView/BtnUpgrade");
  await game.tap("BuildLevelUpView/BtnClose");
  // The upgrade must have gone out first, or the record fetched next could date from before the
  // purchase.
  await game.until(() => game.sent("/island/upgrade-build").length);
  HttpServer._ins.getReq("/island/show-build", { islandId: islandData.islandIdx, buildId: 1 }, refreshBuildInfo);
  await game.play(1);
  await game.expectSameHoldings();
});

it("keeps a level when the game is closed while other requests wait for their answers", async () => {
  await game.goto("upgrade1");
  await game.play(1);
  // Reads the shop's level on the server, not the client's idea of it.
  const output = () => game.onServer(({ player }) => player.town.islands[0]!.shops[0]!.output);
  const level = output();
  await game.tap("BuildLevelUpView/BtnUpgrade");
  HttpServer._ins.getReq("/video/get", {});
  HttpServer._ins.postReq("/player/tga-log", { event: "", params: "" });
  front.left.emit();
  // Nothing more is sent, as by a page that is closed.
  let cutOff = (_error: Error) => {};
  // This promise stays pending until cutOff rejects it, so a request made meanwhile gets neither
  // an answer nor an error.
  const silence = new Promise<Response>((_, reject) => (cutOff = reject));
  const closed = vi.spyOn(globalThis, "fetch").mockReturnValue(silence);
  try {
    await vi.waitFor(() => expect(output()).toBe(level + 1));
  } finally {
    // The real fetch comes back before the waiting requests fail, so that a repeated request can
    // reach the server.
    closed.mockRestore();
    cutOff(new TypeError("fetch failed"));
  }

  // The page lives after all: its queue goes on, and the level is paid once.
  front.returned.emit();
  await game.tap("BuildLevelUpView/BtnClose");
  await game.expectSameHoldings();
  // Both sides must stand at level + 1; a purchase sent twice would show as level + 2.
  expect([output(), getBuildById(1)!.lvls[0]]).toEqual([level + 1, level + 1]);
});

it("gives back the price of a level that cannot be put on a damaged record", async () => {
  await game.play(10);
  await game.goto("upgrade1");
  await game.play(1);
  // The copy is taken before the tap, so it still holds the old level when it comes back as the
  // damaged record.
  const record = structuredClone(getBuildById(1)!);
  await game.tap("BuildLevelUpView/BtnUpgrade");
  refreshBuildInfo(Object.assign(record, { next: null }));
  // Emptying the list with splice(0) keeps this expected fault from being counted later.
  expect(game.faults.splice(0)).toHaveLength(1);
  await game.tap("BuildLevelUpView/BtnClose");
  await game.expectSameHoldings();
});

it.each<[string, (record: IslandBuild) => unknown]>([
  ["levels", (record) => Object.assign(record, { lvls: null })],
  ["gain in income", (record) => Object.assign(record.next[0]!, { 13: "x" })],
])("sends later levels after a tap on a record with damaged %s", async (_, damage) => {
  // The callback runs with the panel already open, so the damage hits a record that the panel has
  // shown.
  const buyLevel = async (before = () => {}) => {
    await game.goto("upgrade1");
    await game.play(1);
    before();
    await game.tapInTurn("BuildLevelUpView/BtnUpgrade", "BuildLevelUpView/BtnClose");
    await game.play(1);
  };
  await buyLevel(() => void damage(getBuildById(1)!));
  game.faults.length = 0;
  // Reading the state again replaces the damaged record, so the second purchase starts from a
  // whole one.
  DataProxy.rereadState();
  await game.play(1);
  const sent = game.sent("/island/upgrade-build").length;
  await buyLevel();
  expect(game.sent("/island/upgrade-build")).toHaveLength(sent + 1);
  // Strict equality also fails on NaN or text, either of which arithmetic with the damaged "x"
  // could leave here.
  expect(unsent.speed).toBe(0);
  await game.expectSameHoldings();
});
