/*
 * Plays through the garage and the dialogs around it: unlocking, upgrading, taking back, gas,
 * milestones, parts, messages and the end of the event. All tests share one game and build on each
 * other, since views stay open and parts, points and parked cars carry over. Taps go through the
 * client, and the results are read from the screen, the client's data or the requests sent.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, type Node } from "#engine";
import { ParkingProxy } from "#parking/model/ParkingProxy.ts";
import { sendMail } from "../../server/core/mail.ts";
import { Game } from "../driver.ts";
import { allKindsOfMessages, crowdAway, waitForOpening } from "./situations.ts";

const game = new Game();
beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    crowdAway(visit);
    allKindsOfMessages(visit);
  }),
);
afterAll(() => game.stop());

/**
 * Two seconds pass after each tap, so that answers and animations are over before the next target
 * is looked up. A path is resolved at its turn, but a node passed in was found before the first
 * tap, and must still exist when its turn comes.
 */
async function tapEach(...targets: (string | Node)[]) {
  for (const target of targets) {
    await game.tap(target);
    await game.play(2);
  }
}

/**
 * Rows count from 0: row 0 holds car 1, as the upgrade request below shows.
 */
const garageRow = (index: number, name: string) => game.row("ParkingCarsView", index, name);
/**
 * A missing node gives undefined rather than false, so a check for false also proves that the
 * button exists.
 */
const isEnabled = (node: Node | null) => node?.getComponent(Button)?.interactable;

it("unlocks a car, and scrolls to the next one, which needs more points", async () => {
  await game.goto("Parking");
  await game.play(2);
  await tapEach("carsNode");
  expect(game.text("ParkingCarsView/Count")).toBe("车辆：4/7");
  await tapEach(await garageRow(4, "unlockBtn"));
  expect(game.text("ParkingCarsView/Count")).toBe("车辆：5/7");
  expect(game.text("ParkingCarsView/Missing")).toContain("89500");
  expect(isEnabled(game.find("unlockBtn"))).toBe(false);
});

it("upgrades a parked car, and sends nothing without the parts", async () => {
  await game.tap(await garageRow(0, "lvUpBtn"));
  await game.see("ParkingCarsView/Upgrade");
  await game.play(2);
  expect([game.text("ParkingCarsView/Parts"), game.find("ParkingCarsView/Upgrade")]).toEqual(["40", null]);
  // The level is read from the site, not the garage, so the parked car must have changed along
  // with its row.
  expect(ParkingProxy.mineData!.site[0]!.lvl).toBe(7);
  await tapEach(await garageRow(0, "lvUpBtn"));
  // The first upgrade left 40 parts, too few for another. One request in the list means that the
  // second tap sent none.
  expect(game.sent("/park/upgrade")).toMatchObject([{ uid: "1001", carId: "1" }]);
});

it("takes a car back after asking, and keeps asking when that fails", async () => {
  // The failure hits one request. The first tap on the sure button is refused and leaves the
  // dialog open, so the second finds the button again and succeeds.
  game.failNext("/park/recall", "refused");
  await tapEach(await garageRow(0, "recycleBtn"), "ParkingRecycleView/BtnSure", "ParkingRecycleView/BtnSure");
  expect(game.find("ParkingRecycleView")).toBeNull();
  expect(game.text(await garageRow(0, "Earnings"))).toContain("/小时");
  expect(game.find("site1/car")).toBeNull();
});

it("buys gas and claims a milestone, which the garage shows", async () => {
  await tapEach("Fuel/BtnPlus", "BtnBuy", "DiamondConfirmView/BtnSure", "ComReward2/eBtn");
  expect([game.find("ParkingAddOilView"), game.text("Barrels")]).toEqual([null, "15/5"]);
  // Copies the number before the claim, as the 25 below is a difference.
  const { energy } = LoginData;
  await tapEach("ParkingCarsView/giftBtn");
  expect(game.text("ParkingScoreView/Marker")).toBe("129380");
  await tapEach("btnGot");
  expect([LoginData.energy - energy, isEnabled(game.find("btnGot"))]).toEqual([25, false]);
  await tapEach("ParkingScoreView/BtnClose");
  expect(game.text("ParkingCarsView/Percent")).toBe("65%");
  await tapEach("ParkingCarsView/BtnClose");
});

it("claims the parts task once", async () => {
  await tapEach("BtnParts");
  expect(game.text("ParkingPartsView/Dice")).toBe("60/50");
  // The second tap on the open button comes with 10 dice left of 60 after paying 50, and must
  // neither pay nor give anything.
  await tapEach("ParkingPartsView/BtnOpen", "ComReward2/eBtn", "ParkingPartsView/BtnOpen");
  expect([game.text("ParkingPartsView/Dice"), ParkingProxy.parts]).toEqual(["10/50", 50]);
  await tapEach("ParkingPartsView/BtnClose");
});

it("leads from a ticket's message to the car, and takes it back there", async () => {
  await tapEach("BtnMessage");
  expect(game.findAll("BtnMove")).toHaveLength(1);
  await tapEach("BtnMove", "site1/carSpr", "ParkingCarInfoView/recycleNode");
  // A visited id of 0 stands for the player's own car park, so a positive one means that the
  // message has led to somebody else's.
  expect(ParkingProxy.visitedUid).toBeGreaterThan(0);
  expect([game.find("ParkingMessageView"), game.find("site1/car")]).toEqual([null, null]);
  expect(game.find("site2/car")).not.toBeNull();
});

it("offers the grab when a car's protection ends, and closes when another car takes its site", async () => {
  await tapEach("site3/carSpr");
  // The pattern leaves the last minute digit open, as time runs on. At most 01:29:59 is left, so
  // skipping 90 minutes is sure to end the protection.
  expect(game.text("ParkingCarInfoView/State")).toContain("保护中 01:2");
  const told = vi.spyOn(TipDefeat, "show");
  await game.tapGrey("ParkingCarInfoView/robNode");
  expect([game.find("ParkingPKSelectView"), ...told.mock.calls]).toEqual([null, ["保护中的车不能抢哦"]]);
  await game.skip({ minutes: 90 });
  await tapEach("ParkingCarInfoView/robNode", "ParkingPKSelectView/BtnClose", "site2/carSpr");
  // Index 1 is site 2, whose car the dialog shows. The event repeats that site's data with another
  // owner, so the dialog's car is no longer there.
  EventCenter.dispatchEvent("CAR_PROP_CHANGE", { ...ParkingProxy.mineData!.site[1]!, fid: 1002 });
  await game.play(1);
  expect(game.find("ParkingCarInfoView")).toBeNull();
  await tapEach("closeBtn");
});

it("claims the end rewards", async () => {
  const rewards = { gold: 5000 };
  const { gold } = LoginData;
  // The mail is put on the server first, and the view is then opened by hand with the same
  // rewards. The claim has to raise the client's gold by exactly 5000.
  game.onServer((visit) => sendMail(visit, { title: "park68", content: "park69", rewards }));
  openView(ViewType.ParkingEndView, rewards);
  await tapEach("BtnGet", "ComReward2/eBtn");
  expect([LoginData.gold - gold, game.find("ParkingEndView")]).toEqual([5000, null]);
});

it("shortens the wait by videos until the event opens", async () => {
  // The wait is set on both sides, since the client keeps a countdown of its own, in seconds. The
  // first video takes ten hours to just under four, and the second takes the rest, ending at 0 and
  // not below.
  game.onServer((visit) => waitForOpening(visit, 10));
  ParkingProxy.activityData!.beginRemain = 10 * 3600;
  openView(ViewType.ParkingUpSpeedView);
  await game.tap("ParkingUpSpeedView/BtnVideo");
  await game.until(() => game.text("ParkingUpSpeedView/Time").startsWith("03:59"), 20);
  await game.tap("ParkingUpSpeedView/BtnVideo");
  await game.until(() => !game.find("ParkingUpSpeedView"), 20);
  expect(ParkingProxy.activityData!.beginRemain).toBe(0);
});
