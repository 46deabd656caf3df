/*
 * Changes the player's state on the server behind the client's back and checks that a re-read
 * brings the island on the screen into line. Most tests go through elsewhere, which makes the
 * change, re-reads and lets the game play on. They share one game and build on each other: the
 * shops finished in one test and the island reached in another are where the next begins.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { i18n } from "#core/text/i18n.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { Sprite } from "#engine";
import { islandData } from "#town/model/IslandProxy.ts";
import { allTownspeople } from "../../server/core/directory.ts";
import type { Visit } from "../../server/core/visit.ts";
import { growPets } from "../../server/pets/career.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { newIsland } from "../../server/town/state.ts";
import { spoil } from "../../server/town/trouble.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() =>
  game.start("1001", "veteran", ({ player: { town } }) => {
    // One unrenovated shop on an otherwise new island leaves plots and pictures that must visibly
    // change once the finished island replaces it.
    const shops = [{ ...finishedIsland(1).shops[0]!, renovations: 0 }];
    Object.assign(town, { islands: [{ ...newIsland(1, 0), shops }], islandId: 1 });
  }),
);
afterAll(() => game.stop());

/** Changes the state as another device would, and re-reads it. */
async function elsewhere(change: (visit: Visit) => unknown) {
  // The change bypasses the client's requests, so the client learns of it only through the re-read
  // that follows.
  game.onServer(change);
  DataProxy.rereadState();
  await game.play(1);
}

const island = () => ComponentManager._ins.IslandComponent!;
/**
 * Walks the whole tree below the island, so count finds a node at whatever depth it was added and
 * also notices one drawn twice.
 */
const names = () => [...island().node.walk()].map(({ name }) => name);
const count = (name: string) => names().filter((one) => one === name).length;
const picturesOf = (shop: number) => game.find(`Island/mainBuild${shop}`)!.children.map(({ name }) => name);

it("removes a fire that was put out on another device", async () => {
  await elsewhere((visit) => spoil(visit, allTownspeople(visit)[0]!, "fire"));
  expect(count("SpineOnfire")).toBe(1);
  await elsewhere(({ player }) => (player.town.islands[0]!.shops[0]!.harm = null));
  expect(count("SpineOnfire")).toBe(0);
});

it("draws the shops, plots and facilities that were built on another device", async () => {
  const plot = () => game.find("Island/fields2")!.getComponent(Sprite)!.src;
  expect([plot(), count("public_102"), count("GoldPetsProgress")]).toEqual(["image/island1/1_2_field_1", 0, 1]);
  await elsewhere(({ player }) => (player.town.islands = [finishedIsland(1)]));
  // Shop 2 was an empty plot before: its field picture changes from 1 to 2, and the progress nodes
  // grow from one to seven.
  expect([plot(), count("public_102"), count("GoldPetsProgress")]).toEqual(["image/island1/1_2_field_2", 1, 7]);
  expect([picturesOf(1), picturesOf(2)]).toEqual([["level_img1_3"], ["level_img2_3"]]);
});

it("stays on the island that it shows when another device has travelled", async () => {
  await elsewhere(({ player: { town } }) =>
    Object.assign(town, { islands: [finishedIsland(1), finishedIsland(2)], islandId: 2 }),
  );
  // The screen wins over the other device: the client stays on 1, and the server, just set to 2,
  // is back on 1 as well.
  expect([island().islandId, game.onServer(({ player }) => player.town.islandId)]).toEqual([1, 1]);
  await game.goto("island2");
  await game.until(() => islandData.islandIdx === 2 && island().isBuilt, 20);
});

it("arrives on the next island when the state is re-read on the way", async () => {
  DataProxy.gotoAimNew("island1");
  // The journey is not awaited, so the re-read starts while it is still under way.
  DataProxy.rereadState();
  await game.until(() => island().islandId === 1 && island().isBuilt, 20);
  await game.play(3);
  expect([island().islandId, game.onServer(({ player }) => player.town.islandId)]).toEqual([1, 1]);
  // The next test sets out from island 2 and expects to reach 3.
  await game.goto("island2");
  await game.until(() => islandData.islandIdx === 2 && island().isBuilt, 20);
});

it("asks for a higher pet score before the next island, and goes on once it is reached", async () => {
  await elsewhere(({ player }) => player.pets.adults.splice(0));
  await game.tap("MainButton/menu_btn_build");
  expect(game.text(await game.see("BuildCreateView/Hint"))).toBe(i18n.t("ui_pets528"));
  await game.tap("BuildCreateView/BtnGo");
  await game.tap("PetScoreUpView/BtnClose");
  // The log covers the whole game, so this also requires that no earlier test has unlocked an
  // island.
  expect(game.sent("/island/unlock-island")).toEqual([]);

  // With pets grown again the same button leads on: the hint changes from ui_pets528 to
  // ui_pets527, and BtnGo now opens island 3.
  await elsewhere(({ player }) => growPets(player.pets, player.uid, 0.2));
  await game.tap("MainButton/menu_btn_build");
  expect(game.text(await game.see("BuildCreateView/Hint"))).toBe(i18n.t("ui_pets527"));
  await game.tap("BuildCreateView/BtnGo");
  await game.until(() => islandData.islandIdx === 3, 20);
});
