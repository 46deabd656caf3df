/*
 * Travels between islands by guide target, map and direct call, and compares the island on the
 * client with the one on the server. The tests share one game and depend on their order: the first
 * ends on island 6, the second on 5, where the next two stay, and the last two go on to 4 and 1.
 * Failed requests are arranged just before the journey they should hit.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { gotoIsland } from "#town/map/travel.ts";
import { islandData } from "#town/model/IslandProxy.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() =>
  game.start("1001", "veteran", ({ player: { town } }) =>
    Object.assign(town, { islands: [finishedIsland(1)], islandId: 1 }),
  ),
);
afterAll(() => game.stop());

/**
 * The index alone is not enough: the map or the clouds may still cover the island and catch the
 * next tap.
 */
const arriveOn = (island: number) =>
  game.until(() => islandData.islandIdx === island && !game.find("MapView") && !game.find("Cloud"), 20);

it("opens each finished island's successor, and flies there", async () => {
  for (let next = 2; next <= 6; next++) {
    await game.goto("passIsland");
    await arriveOn(next);
    // Finishing the island just reached is what allows the next round; for next = 2 it fills index
    // 1 of the list.
    game.onServer(({ player: { town } }) => (town.islands[next - 1] = finishedIsland(next)));
  }
  expect(game.onServer(({ player }) => player.town.islandId)).toBe(6);
});

it("travels back, also after a failed request, and not at the end of a drag", async () => {
  await game.tap("m_map");
  const from = (await game.see("MapView/Island6")).toWorld();
  // The drag ends away from where it began on Island6, and must not count as a tap on the map.
  await game.drag(from, { x: from.x + 150, y: from.y + 100 });
  game.failNext("/island/show", "status");
  await game.tap("MapView/Island5");
  await game.play(1);
  expect(islandData.islandIdx).toBe(6);
  await game.tap("MapView/Island5");
  await arriveOn(5);
});

it("brings the player back to the island on the screen when the reply to a journey is lost", async () => {
  const whereabouts = () => game.onServer(({ player }) => player.town.islandId);
  // The server is put on island 3 by hand, as if it had carried out the journey whose request then
  // fails. The client still shows 5, so the server has to be brought back from 3 to 5.
  game.onServer(({ player: { town } }) => (town.islandId = 3));
  game.failNext("/island/show", "status");
  gotoIsland(3);
  await game.until(() => whereabouts() === 5, 20);
  expect(islandData.islandIdx).toBe(5);
});

it("does not travel during a pinch", async () => {
  await game.tap("m_map");
  await game.play(1);
  const place = (await game.see("MapView/Island4")).toWorld();
  const sea = { x: place.x - 400, y: place.y };
  // The count is compared twice: after the pinch, and after a tap on the current island, which
  // closes the map without a request.
  const requests = game.sent("/island/show").length;
  touchStart(1, place);
  touchStart(2, sea);
  touchEnd(2, sea);
  touchEnd(1, place);
  await game.play(1);
  expect(game.sent("/island/show")).toHaveLength(requests);
  await game.tap("MapView/Island5");
  await arriveOn(5);
  expect(game.sent("/island/show")).toHaveLength(requests);
});

it("leaves a shop's panel behind with its island", async () => {
  openView(ViewType.BuildLevelUpView, 1);
  await game.see("BuildLevelUpView/BtnClose");
  gotoIsland(4);
  await arriveOn(4);
  expect(game.find("BuildLevelUpView")).toBeNull();
});

it("is introduced by its guide", async () => {
  services.setGuideStep?.(GuideEventType.GuideUnlockMap, 1);
  gotoIsland(1);
  await arriveOn(1);
  services.showGuide?.(GuideEventType.GuideUnlockMap, 1);
  await followGuide(game, GuideEventType.GuideUnlockMap);
});
