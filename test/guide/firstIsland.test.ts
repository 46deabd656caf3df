/*
 * Lets a simulated newcomer play the whole first island, then finishes the lessons still open and
 * checks that no guide is left over. The tests hand one player on from each to the next, so their
 * order matters.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import type { GuideEventType } from "#core/tables/GuideEventType.ts";
import { Game } from "../driver.ts";
import { Newcomer } from "./newcomer/Newcomer.ts";
import { finishCells, finishLesson, playWhile } from "./newcomer/playWhile.ts";

/**
 * Replaced by the result of each stretch of play, because a restart brings a new game; the final
 * stop reads the variable late and so reaches the latest one.
 */
let player = new Newcomer(new Game());
beforeAll(() => {
  player.game.frame = 0.1;
  return player.game.start("1001", "new");
});
afterAll(() => player.game.stop());

it("leads a new player to island 2 by guides and goals, whatever they tap and however often they restart", async () => {
  player = await playWhile(player, ({ island }) => island === 1);
  expect([...player.findings]).toEqual([]);
  expect(player.days).toBeLessThan(7);
}, 600_000);

// Each row names a guide and the taps that lead back to its view.
it.each<[guide: keyof typeof GuideEventType, ...way: string[]]>([
  ["GuidePet", "pet"],
  ["GuideUnlockShop", "shop"],
  ["GuideUnlockMap", "map"],
  ["GuideUnlockHall", "home", "main_btn_menu", "m_hall"],
])(
  "goes on with %s in its view",
  async (guide, ...way) => {
    player = await finishLesson(player, guide, way);
  },
  120_000,
);

it("leaves no guide unfinished", async () => {
  player = await finishCells(player);
  expect(player.unfinishedGuides).toEqual([]);
}, 240_000);
