/*
 * Checks which layout nodes stand on an island and which picture each one gets. Both tables look
 * names up in the same made-up island, so a change to its shops or facilities can shift several
 * expectations at once. Only the picture cases vary the island number.
 */
import { describe, expect, it } from "vitest";
import type { IslandBlock, IslandBuild, IslandPublic } from "#core/data/wire.ts";
import { bareIsland } from "../model/bareIsland.ts";
import type { LayoutNode } from "./files.ts";
import { getPicture, isStanding } from "./islandPictures.ts";

/**
 * `stage` is the third level, which the cases treat as the number of renovations. In `done`, type
 * 2 marks the shop itself.
 */
const shop = (id: number, stage: number, ...done: [id: number, type: number][]) =>
  ({ id, lvls: [1, 1, stage], decorate: done.map(([id, type]) => ({ id, type })) }) as IslandBuild;
const facility = (id: number, unlock: number, lvl = 0) =>
  ({ id, unlock: { unlock }, upgrade: { lvl } }) as IslandPublic;

/**
 * Shop 4 is cleared but not built, since its only decoration has type 1. Shop 5 and facility 107
 * have no record at all.
 */
const island = (islandIdx = 1): IslandBlock => ({
  ...bareIsland,
  islandIdx,
  islandBuilds: [shop(1, 0, [1, 1], [3, 2]), shop(2, 1, [1, 2]), shop(3, 2, [1, 2]), shop(4, 0, [1, 1])],
  publics: [facility(101, 2, 3), facility(102, 2), facility(103, 1), facility(106, 2, 1)],
});

describe("what stands on the island", () => {
  // `mainBuild5` stands because the search for `build` is case-sensitive; `level_img2_2` does
  // because 2 - 1 equals shop 2's single renovation.
  it.each([
    ["a clearing that is still to be done", "build_1_2_1", true],
    ["one that is done", "build_1_1_1", false],
    ["the ruin of a shop that is built", "build_1_3_1", false],
    ["a shop that is built", "build_1_3_2", true],
    ["an ornament that is still to come", "build_1_4_3", false],
    ["a part of a shop that was renovated", "build_2_1_2", false],
    ["a shop after its first renovation", "level_img2_2", true],
    ["a shop after its second", "level_img2_3", false],
    ["a shop that was renovated twice", "level_img3_3", true],
    ["the ruin of a shop whose turn has not come", "build_5_1_1", true],
    ["a shop whose turn has not come", "build_5_1_2", false],
    ["a renovation of such a shop", "level_img5_2", false],
    ["a facility that is built", "public_101", true],
    ["one that could be", "public_103", false],
    ["one that the record does not know", "public_107", false],
    ["a lamp of the street lights", "public_106_4", true],
    ["a lamp that always stood there", "p_light_1", true],
    ["a shop's place", "mainBuild5", true],
  ])("%s", (_, name, stands) => expect(isStanding(name, island())).toBe(stands));
});

it.each([
  ["a plot with its shop", 1, "fields1", "image/island1/1_1_field_2"],
  ["a plot that was only cleared", 1, "fields4", "image/island1/1_4_field_1"],
  ["a plot of another island", 2, "fields4", "image/island2/1_4_field_2"],
  ["the bench of the first island", 1, "public_101", "image/island1/public/public_101_3"],
  ["that of all others", 4, "public_101", "image/island2/public/public_101_3"],
  ["the toilet", 5, "public_102", "image/island1/public/public_102_0"],
  ["that of the last island", 6, "public_102", "image/island6/public/public_102_0"],
  ["a street light", 3, "public_106_2", "image/island3/public/public_106_1"],
  ["anything else", 1, "tree1", "image/island1/preload/palm"],
])("shows %s as it looks now", (_, index, name, picture) => {
  // Every row gets this path, but only `tree1` matches no plot or facility and falls back to it,
  // with slashes turned and `resources/` cut off.
  const record = { name, uuid: "resources\\image\\island1\\preload\\palm" } as LayoutNode;
  expect(getPicture(record, island(index))).toBe(picture);
});
