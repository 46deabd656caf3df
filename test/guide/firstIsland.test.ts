import { afterAll, beforeAll, expect, it } from "vitest";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { clock } from "#engine";
import { islandData } from "#town/model/IslandProxy.ts";
import { dayLength } from "../../server/core/clock.ts";
import { startTime } from "../driver/startTime.ts";
import { Game } from "../driver.ts";
import { Newcomer } from "./newcomer/Newcomer.ts";

const game = new Game();
game.frame = 0.1;
beforeAll(() => game.start("1001", "new"));
afterAll(() => game.stop());

const unfinishedGuides = () =>
  Object.values(GuideEventType)
    .filter((guide) => typeof guide === "number")
    .filter((guide) => services.getGuideStep!(guide) > 0 && !services.isGuideEnd!(guide))
    .map((guide) => GuideEventType[guide]);

it("leads a new player to island 2 by guides and goals, with nothing but taps and passing time", async () => {
  const player = new Newcomer(game);
  while (LoginData.unlockIsland === 1) await player.reachGoal();

  expect(islandData.islandIdx).toBe(2);
  expect([...player.findings]).toEqual([]);
  expect(unfinishedGuides()).toEqual([]);
  expect((clock.now - startTime) / dayLength).toBeLessThan(7);
}, 600_000);
