/*
 * Checks the island model by putting a fresh record into it before each test, feeding it replies
 * and reading the results through its getters. The tests share one module-level `islandData`, an
 * import that follows each replacement of the record, so reading it after a refresh shows the
 * current state. Some tests write to that record directly to reach a state without a reply.
 */
import { beforeEach, expect, it } from "vitest";
import type { IslandBuild, IslandPublic, NextBuild } from "#core/data/wire.ts";
import { Global } from "#core/state/Global.ts";
import { clock } from "#engine";
import { bareIsland } from "./bareIsland.ts";
import { IslandProxy, islandData } from "./IslandProxy.ts";

/**
 * The `vals` are price 2.5, 10 seconds and 3 places. Without prices `nextDecorate` is empty, so a
 * finished shop no longer counts as under construction.
 */
const shop = (id: number, finish: boolean, ...prices: number[]) =>
  ({
    id,
    finish,
    status: 0,
    vals: [2.5, 10, 3],
    nextDecorate: prices.map((costNum) => ({ costType: "gold", costNum })),
  }) as unknown as IslandBuild;

// The clone matters because refreshes write into the record in place; without it one test's
// changes would reach `bareIsland` and the next test.
beforeEach(() => {
  const island = structuredClone(bareIsland);
  island.islandBuilds = [shop(1, true), shop(2, true), shop(3, true, 1e12)];
  IslandProxy.setIslandData(island);
});

it("stores a reply's fields, and keeps the rest", () => {
  const listNew = [[[1, 1]]];
  IslandProxy.refreshIslandData({ visitorInfo: { listNew, hasTip: 1 }, cargoShip: null, errmsg: "", happy: 7 });
  expect(islandData).toMatchObject({ visitorInfo: { listNew, hasTip: 1, remainTime: 0 }, cargoShip: { status: 1 } });
  expect(islandData.happy).toBe(7);
  expect(islandData).not.toHaveProperty("errmsg");
  IslandProxy.refreshIslandData({ islandData: { happy: 8, islandBuilds: [shop(1, true)] } });
  expect([islandData.happy, islandData.islandBuilds.length]).toEqual([8, 1]);
});

// The first reply is dropped whole, facilities included, because its shops name island 2 and it
// has no `islandIdx` of its own. The second names island 2 itself, so the ids agree.
it("leaves out the buildings of the island to which another device has travelled", () => {
  const elsewhere = { ...shop(1, false), islandId: 2 };
  IslandProxy.refreshIslandData({ islandBuilds: [elsewhere], publics: [{ id: 101 }] });
  expect([islandData.islandBuilds.length, islandData.publics]).toEqual([3, []]);
  IslandProxy.refreshIslandData({ islandIdx: 2, islandBuilds: [elsewhere] });
  expect(islandData.islandBuilds).toEqual([elsewhere]);
});

// A reply without shops leaves the same array in place, which is how the model knows not to
// restart the coins.
it("counts a pet's coins from the last update of its shop", () => {
  Global.goldPetCoinGetTime = [];
  IslandProxy.refreshIslandData({ happy: 1 });
  expect(Global.goldPetCoinGetTime).toEqual([]);
  IslandProxy.refreshIslandData({ islandBuilds: [shop(2, true)] });
  expect(Global.goldPetCoinGetTime[2]).toBe(Math.floor(clock.now / 1000));
});

it("finds the shop under construction and the neighbours among the finished ones", () => {
  expect(IslandProxy.getNowBuild()?.id).toBe(3);
  // The ids are 1, 2, 3: from 3 the index (2 + 1) % 3 is 0, and an unknown 9 returns itself.
  expect([3, 1, 9].map((id) => IslandProxy.getNextBuildId(id))).toEqual([1, 2, 9]);
  // Going back from 1 gives index -1, which `at` reads as the last entry, 3.
  expect([1, 3].map((id) => IslandProxy.getNextBuildId(id, true))).toEqual([3, 2]);
  IslandProxy.refreshBuildInfo(shop(3, true));
  expect(IslandProxy.getNowBuild()).toBeNull();
});

it("says whether there is something to build", () => {
  expect(IslandProxy.isCanBuild()).toBe(false);
  IslandProxy.refreshBuildInfo(shop(3, false, 1e12, 1));
  expect(IslandProxy.isCanBuild()).toBe(true);
  IslandProxy.refreshBuildInfo(shop(3, true));
  expect(IslandProxy.isCanBuild()).toBe(false);
  islandData.nextBuilds = [{ id: 4, needHappy: 0 } as NextBuild];
  expect(IslandProxy.isCanBuild()).toBe(true);
});

it("returns the service values of a place for visitors", () => {
  islandData.publics = [{ id: 101, status: 0, unlock: { unlock: 1 } } as IslandPublic];
  // Unlock state 1 is below `Finish`, so the facility's `upgrade`, absent here, isn't read.
  expect(IslandProxy.getRoleBuildORPublic(101)).toMatchObject({ status: 999, capacity: 1 });
  expect(IslandProxy.getRoleBuildORPublic(1)).toEqual({ id: 1, status: 0, capacity: 3, serverTime: 10, price: 2.5 });
  expect(IslandProxy.getRoleBuildORPublic(7)).toBeNull();
});

it("keeps the fields of the cargo ship that a reply leaves out", () => {
  const { limit } = Object.assign(IslandProxy.islandData.cargoShip, { limit: 4 });
  IslandProxy.refreshIslandData({ cargoShip: { status: 2 } });
  expect(IslandProxy.islandData.cargoShip).toMatchObject({ status: 2, limit });
});
