/*
 * Checks the count-downs kept in the client's models by writing the same number of seconds into
 * all of them and letting time pass. Fields are named by paths such as
 * LoginData.paid.petGift.endRemain, which locate() resolves to a record and a field name.
 * running() returns the paths that counted correctly, and the tests compare that list with the
 * expected one. The later tests look at what happens when a count-down reaches its end.
 */
import { afterAll, beforeAll, expect, it, onTestFinished, vi } from "vitest";
import { QipanInfoData } from "#board/model/DiceProxy.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ParkingProxy } from "#parking/model/ParkingProxy.ts";
import { pet } from "#pets/model/PetsProxy.ts";
import { islandData } from "#town/model/IslandProxy.ts";
import { GuestStatus } from "#town/rules/statuses.ts";
import { Game } from "../driver.ts";

const game = new Game();
game.frame = 0.1;
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

/**
 * The outer object is new at each call, but it holds the live models, so a write through a path
 * reaches the game's own state.
 */
const models = () => ({ LoginData, QipanInfoData, islandData, ParkingProxy, pet });

const offers =
  "coolGift piggyBank superJackpot trainingPetGift petGift petRollerGift specialDiamond boostCompetition comeOnGift supermarket";
const packs = ["staffPack", "buildPack", "townPack", "dicePack"];
const activities = ["slingshot", "popularize", "springFestival", "petFight", "redFlower"];
/**
 * These two are kept apart because they stop while the island is covered; the ones in everywhere
 * do not.
 */
const onIsland = ["islandData.specialVisitor.remain", "islandData.visitorInfo.remainTime"];
const everywhere = [
  "QipanInfoData.day3.endRemain",
  "QipanInfoData.fruit.backRemain",
  "ParkingProxy.activityData.endRemain",
  "pet.Data.petBusiness.remain",
  "LoginData.vipRemain",
  "LoginData.energyRemainSecond",
  "LoginData.battlePassEndRemain",
  "LoginData.jigsaws.closeTime",
  "LoginData.passBusiness.endRemain",
  "LoginData.online.remain",
  "LoginData.exploreActivity.redFlower.endRemain",
  "LoginData.selectionNew.startRemain",
  "LoginData.selectionNew.endRemain",
  "LoginData.paid.specialStaff.list.0.remain",
  "LoginData.paid.vipWeek.remainSecond",
  "LoginData.paid.sevenGiftLogin.remainSecond",
  ...activities.map((activity) => `LoginData.activity.${activity}.endRemain`),
  ...offers.split(" ").map((offer) => `LoginData.paid.${offer}.endRemain`),
  ...packs.map((pack) => `LoginData.paid.limitGift.${pack}.endRemain`),
];

/** The record that holds a path's last field; one that the veteran lacks is added. */
function locate(path: string) {
  // The last name is the field and the others lead to its record. For LoginData.online.remain the
  // result is the record LoginData.online and the name remain.
  const names = path.split(".");
  const field = names.pop()!;
  let holder: object = models();
  for (const name of names) {
    // A missing record is created on the way, so a count-down can be tested even if this player
    // has never had that offer.
    if (!Reflect.get(holder, name)) Reflect.set(holder, name, {});
    holder = Reflect.get(holder, name);
  }
  return [holder, field] as const;
}

/** The count-downs that lose exactly ten seconds in ten seconds. */
async function running() {
  const all = [...onIsland, ...everywhere];
  islandData.specialVisitor.status = GuestStatus.announced;
  // All start from the same value, so one comparison fits them all.
  for (const path of all) Reflect.set(...locate(path), 100);
  await game.skip({ seconds: 9 });
  // Starting at 100, only a value of exactly 90 passes. One that stands still stays at 100, and
  // one that is counted twice falls to 80; both drop out of the list. The filter keeps the order,
  // so the result can be compared directly.
  return all.filter((path) => Reflect.get(...locate(path)) === 90);
}

it("counts every remaining time down, also the seconds that a sleeping device missed", async () => {
  expect(await running()).toEqual([...onIsland, ...everywhere]);
});

it("stops only the visitors' count-downs while the island is covered", async () => {
  EventCenter.dispatchEvent(EventConst.IslandActive, false);
  expect(await running()).toEqual(everywhere);
  // Uncovers the island again, as the tests that follow use the same game.
  EventCenter.dispatchEvent(EventConst.IslandActive, true);
});

it.each([
  ["vipRemain", "/player/sync-vip"],
  ["energyRemainSecond", "/player/sync-energy"],
] as const)("asks the server once when %s runs out", async (field, path) => {
  const before = game.sent(path).length;
  // Thirty seconds are set and ninety are skipped, so a request repeated after the end would show
  // up as a second one.
  LoginData[field] = 30;
  await game.skip({ seconds: 90 });
  expect(game.sent(path)).toHaveLength(before + 1);
});

it("announces once that the fruit plane is back", async () => {
  const dispatch = vi.spyOn(EventCenter, "dispatchEvent");
  onTestFinished(() => dispatch.mockRestore());
  // At zero, the energy count-down cannot run out during the test and add an event of its own.
  LoginData.energyRemainSecond = 0;
  QipanInfoData.fruit.backRemain = 2;
  // Plays two seconds more than the plane needs, so that a second announcement would be caught.
  await game.play(4);
  expect(dispatch.mock.calls.filter(([event]) => event === EventConst.RefreshEnergy)).toHaveLength(1);
});
