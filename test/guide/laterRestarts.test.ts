/*
 * Plays the guides of the later features with a newcomer who restarts at every step. The start
 * puts the player past the first island and past the goals, so that neither gets in the way of the
 * lessons. One player goes through all rows in turn, and at the end no guide may be left
 * unfinished.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import type { GuideEventType } from "#core/tables/GuideEventType.ts";
import { goals } from "../../server/guide/goals/tables.ts";
import { unlocks } from "../../server/hud/unlock/tables.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { Game } from "../driver.ts";
import { Newcomer } from "./newcomer/Newcomer.ts";
import { finishLesson } from "./newcomer/playWhile.ts";

let player = new Newcomer(new Game());
beforeAll(() => {
  player.game.frame = 0.1;
  return player.game.start("1001", "settled", (visit) => {
    // Everything is open at first; each row then locks the one system that it wants to see
    // introduced.
    visit.player.unlocks.opened = unlocks.map(({ system }) => system);
    visit.player.town.islands[0] = finishedIsland(1);
    visit.player.bag.prestige = 5000;
    // One past the last index, so no goal is current any more.
    visit.player.goal.index = goals.length;
    visit.did("spend:energy", 100_000);
  });
});
afterAll(() => player.game.stop());

/** The features that come after the first island, and the way back to the view in which each guide takes place. */
it.each<[system: string, guide: keyof typeof GuideEventType, ...way: string[]]>([
  ["jigsaw", "GuideJigsawGet", "selectWayView", "jigsaw/eBtnNode"],
  ["slingshot", "GuideUnlockSlingshot", "selectWayView"],
  ["merge", "GuideMerge", "merge"],
  ["battlePass", "GuideUnlockBestMayor", "selectWayView", "bestMayor/eBtnNode"],
  ["grabParking", "GuideUnlockPark", "selectWayView"],
  ["", "GuideParking", "Parking"],
  ["selection", "GuideUnlockSelection", "selection"],
])(
  "introduces %s by %s to a player who restarts the game at every step",
  async (system, guide, ...way) => {
    // Takes the system out of the opened ones again, so that it can open anew while the player
    // looks on.
    player.game.onServer(({ player: { unlocks } }) => {
      unlocks.opened = unlocks.opened.filter((one) => one !== system);
    });
    // The restart comes before the lesson because the lock was changed on the server only, and a
    // new start loads it.
    player = await finishLesson(await player.restart(), guide, way);
    expect([...player.findings]).toEqual([]);
  },
  120_000,
);

it("leaves no guide unfinished", () => expect(player.unfinishedGuides).toEqual([]));
