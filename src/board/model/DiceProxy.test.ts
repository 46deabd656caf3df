/*
 * Checks how the board's record takes in replies, and what is derived from it and from the table
 * of cell kinds. The tests share the one `QipanInfoData` and never reset it, so each sets the
 * fields that it relies on.
 */
import { expect, it } from "vitest";
import { FruitBoxStatus } from "../fruit/wire.ts";
import type { DiceGridType } from "../wire.ts";
import { DiceProxy, FruitOrderStatus, QipanInfoData } from "./DiceProxy.ts";

it("stores a reply's board without unknown fields, and replaces the race and the robbery whole", () => {
  const day3 = { endRemain: 5, star: 1 };
  DiceProxy.refreshData({ qipanInfo: { step: 7, fruit: { status: 2, colour: 1 }, unknown: 1, day3 } });
  expect(QipanInfoData).toMatchObject({ step: 7, fruit: { status: 2, backRemain: 0 } });
  expect(["unknown" in QipanInfoData, "colour" in QipanInfoData.fruit]).toEqual([false, false]);
  expect(QipanInfoData.day3).toEqual(day3);
  const stealInfo = { configList: [1, 2, 3, 4], success: true, headImg: "2" };
  // Without a `qipanInfo` key the object itself counts as the board.
  DiceProxy.refreshData({ step: 8, stealInfo });
  expect(QipanInfoData).toMatchObject({ step: 8, stealInfo });
  // Null differs from a missing field here: only `undefined` leaves the last robbery in place.
  DiceProxy.refreshData({ stealInfo: null });
  expect(QipanInfoData.stealInfo).toBeNull();
});

it.each<[DiceGridType, string, string]>([
  ["boundWood2", "wood2", "ui_dice2"],
  ["bagGold", "gold", "ui_dice5"],
  ["fruit4", "fruit4", "fruit21"],
  ["petToy", "petToy", "ui_dice136"],
  ["woodFactory", "wood2", ""],
  ["petFood", "", ""],
  ["gold", "", ""],
])("shows %s as a dropped item", (kind, icon, des) => {
  // An empty icon must stay empty, and not become the bare path prefix.
  expect(DiceProxy.getDropItemObj(kind)).toEqual({ icon: icon && DiceProxy.ComIconHead + icon, des });
});

it("derives the fruit order's status", () => {
  const { CanFill, CanThanks, CanGotReward, CanAsk, Filled } = FruitBoxStatus;
  const tell = (boxes: FruitBoxStatus[], backRemain = 0) => {
    Object.assign(QipanInfoData.fruit, { boxes: boxes.map((status) => ({ status })), backRemain });
    // Looking the number up in the enum gives its name, which makes a failure readable.
    return FruitOrderStatus[DiceProxy.getFruitOrderStatus()];
  };
  // The order of precedence: a running `backRemain` hides everything, thanks come before filling,
  // and filling before a reward. One `CanGotReward` is enough for the reward, but `Filled` counts
  // only when all boxes have it.
  expect([
    tell([Filled, CanThanks], 1),
    tell([CanFill, CanThanks]),
    tell([CanGotReward, CanFill]),
    tell([CanAsk, CanGotReward]),
    tell([Filled, Filled]),
    tell([Filled, CanAsk]),
  ]).toEqual(["None", "CanThanks", "CanFill", "CanGotReward", "CanGotReward", "None"]);
});
