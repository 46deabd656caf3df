/*
 * Checks the order and the fields of getNowTrash on an island that has a heap, an advert, a fire,
 * a leak and a shop under repair.
 */
import { expect, it } from "vitest";
import type { IslandBlock } from "#core/data/wire.ts";
import { bareIsland } from "../model/bareIsland.ts";
import { setIslandData } from "../model/IslandProxy.ts";
import { getNowTrash } from "./trash.ts";

it("lists damage before litter, and leaves out what is under repair", () => {
  const building = { status: 1, repairTime: 0, lvls: [1, 1, 4], rubbishes: [], unlock: { unlock: 2 } };
  setIslandData({
    ...bareIsland,
    islandBuilds: [
      { ...building, id: 1, status: 0, rubbishes: [{ id: 1 }] },
      { ...building, id: 2 },
      { ...building, id: 3, repairTime: 60 },
    ],
    publics: [{ ...building, id: 101, status: 2 }],
    beAd: [{ id: 3 }],
  } as unknown as IslandBlock);
  // Damage gets its status plus 2 as type, so the leak is 4 and the fire 3. Shop 3 appears only
  // through its advert.
  expect(getNowTrash()).toMatchObject([
    { type: 4, buildId: 101, lvl: 2 },
    { type: 3, buildId: 2, lvl: 4 },
    { type: 2, id: 3 },
    { type: 1, buildId: 1, id: 1 },
  ]);
});
