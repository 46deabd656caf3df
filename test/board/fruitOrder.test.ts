/*
 * Plays the fruit order through the client's own views, while onServer changes the server's state
 * where a test needs a certain start. One game runs through all the tests, so they need their
 * order: the first unlocks the feature and leaves an order on show, the second sends the plane off
 * and buys it back, and the third collects the rewards, packs again and ends with another plane
 * waiting to be opened. The last begins with that plane. Some replies are lost or refused on
 * purpose, to see that the client still ends up in step with the server.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { FruitBoxStatus, FruitUnlockStatus } from "#board/fruit/wire.ts";
import { QipanInfoData } from "#board/model/DiceProxy.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { helpByTownsperson } from "../../server/board/fruit/help.ts";
import { noOrder } from "../../server/board/fruit/order.ts";
import { setGuideStep } from "../../server/guide/progress.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";
import { lookAtAirport, openOrder } from "./airport.ts";

const game = new Game();

beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    const { player } = visit;
    setGuideStep(visit, GuideEventType.GuideFruitOrder, 0);
    // The unlock is taken back along with the order and the guide, so that the first test can
    // watch the status turn to Unlock again.
    player.unlocks.opened = player.unlocks.opened.filter((system) => system !== "fruit");
    player.fruit = noOrder();
    Object.assign(player.bag, { fruit1: 0, fruit2: 0, fruit3: 0, fruit4: 0 });
  }),
);
afterAll(() => game.stop());

it("guides the player from the unlock to the rewards of the first order", async () => {
  const { diamond } = LoginData;
  await game.goto("dice");
  await followGuide(game, GuideEventType.GuideFruitOrder);
  await game.closeRewards();
  await game.play(1.5);
  expect([QipanInfoData.fruit.status, DataProxy.isUnlockFeature(FeatureType.FruitOrder)]).toEqual([
    FruitUnlockStatus.Unlock,
    true,
  ]);
  // The diamonds were read before the guide began, so 10 is the gain over the whole of it. A
  // reward paid twice would show as 20.
  expect([LoginData.diamond, Global.isUnlockWait]).toEqual([diamond + 10, false]);
  expect(game.findAll("FruitOrderView/NeedLabel")).toHaveLength(6);
});

it("asks the guild, thanks the helper, packs the rest and buys the plane back", async () => {
  // A tap on the box itself points at its button.
  await game.tap("FruitOrderView/FruitBoxItem");
  expect(game.find("FruitOrderView/Btn")!.squeeze).toBeGreaterThan(1);
  await game.tap("FruitOrderView/Btn");
  await game.tap("CommonConfirmView/BtnConfirm");
  await game.see("GuildMainView");
  await game.play(1);
  UIView._ins.destroyView(ViewType.GuildMainView);
  game.onServer((visit) => {
    helpByTownsperson(visit);
    Object.assign(visit.player.bag, { fruit1: 20, fruit2: 20, fruit3: 20, fruit4: 20 });
  });
  await game.until(() => QipanInfoData.fruit.boxes.some(({ status }) => status === FruitBoxStatus.CanThanks));
  // What announces the news leads there too.
  await lookAtAirport(game);
  await game.tap("AirportNode/TipBubble");
  await game.see("TipGuildHead");
  await game.play(1.2);
  // The list is taken once, before the first tap, so buttons that go away as boxes fill do not
  // change which ones get tapped.
  for (const button of game.findAll("FruitOrderView/Btn")) {
    await game.tap(button);
    await game.play(0.3);
  }
  await game.play(3);
  // Read after the thanks and the packing, so that the 120 below is the price of the speed-up
  // alone.
  const { diamond } = LoginData;
  await game.tap("BtnAddSpeed");
  await game.tap("CommonConfirmView/BtnConfirm");
  await game.see("AirportNode/BtnOpen");
  expect(LoginData.diamond).toBe(diamond - 120);
  await openOrder(game);
  expect(game.findAll("FruitOrderView/RewardLabel")).toHaveLength(6);
});

it("shows what the server has done when its replies are lost", async () => {
  const { diamond } = LoginData;
  game.failNext("/fruit/got-all-rewards", "lost");
  await game.tap("FruitOrderView/BtnGotReward");
  await game.until(() => game.findAll("FruitOrderView/NeedLabel").length === 6, 30);
  expect([LoginData.diamond, game.find("FruitOrderView/BtnGotReward")]).toEqual([diamond + 10, null]);

  game.onServer(({ player: { fruit, bag } }) => {
    // Leaves the first box as the one still to fill, which is why a single button is awaited below
    // and one tap sends the plane off.
    for (const box of fruit.boxes.slice(1)) box.status = FruitBoxStatus.Filled;
    Object.assign(bag, { fruit1: 20, fruit2: 20, fruit3: 20, fruit4: 20 });
  });
  DataProxy.rereadState();
  await game.until(() => game.findAll("FruitOrderView/Btn").length === 1);
  game.failNext("/fruit/fill", "lost");
  await game.tap("FruitOrderView/Btn");
  await game.see("AirportNode/BtnAddSpeed");
  expect(game.find("FruitOrderView")).toBeNull();

  game.failNext("/fruit/speed-up", "lost");
  await game.tap("BtnAddSpeed");
  await game.tap("CommonConfirmView/BtnConfirm");
  await game.until(() => game.find("AirportNode/BtnOpen"), 30);
  // Counts from the start of the test: 500 diamonds would become 510 with the rewards and 390
  // after the speed-up. A request that was repeated and paid or charged twice would miss this sum.
  expect(LoginData.diamond).toBe(diamond + 10 - 120);
});

it("lets announcements come again when the guide's packing fails and the player leaves", async () => {
  await openOrder(game);
  await game.tap("FruitOrderView/BtnGotReward");
  await game.closeRewards();
  await game.play(2);
  // The first test has already finished this guide, so it is put back to step 3 to have the
  // packing guided once more.
  services.setGuideStep?.(GuideEventType.GuideFruitOrder, 3);
  await game.tap(game.findAll("FruitOrderView/Btn")[0]!);
  game.failNext("/fruit/fill", "refused");
  await followGuide(game, GuideEventType.GuideFruitOrder, { until: 4 });
  await game.play(3);
  // The refused packing leaves the guide halfway, and announcements stay held back until the view
  // is closed.
  expect(Global.isUnlockWait).toBe(true);
  await game.tap("FruitOrderView/BtnClose");
  expect(Global.isUnlockWait).toBe(false);
});
