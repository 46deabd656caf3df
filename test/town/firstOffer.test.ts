/*
 * Plays a player's first video offer through its guide, with one game for the whole file. The
 * offer is left twice, first by closing its view and then after a refused claim, before a last
 * claim lets the guide run to its end.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";
import { forgetOffers, offerVideo } from "./setups.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran", forgetOffers));
afterAll(() => game.stop());

/**
 * Checks that leaving ends the guide but not the offer: videoItem must remain, as the test taps it
 * again.
 */
async function leaveOffer() {
  await game.play(1.5);
  await game.tap("VideoView/BtnClose");
  await game.play(3);
  expect([game.find("NewGuideNode"), game.find("videoItem")?.name]).toEqual([null, "videoItem"]);
}

it("leads to the first offer once, whether the player declines it or the server refuses", async () => {
  await game.play(2);
  game.onServer(offerVideo("output"));
  await game.see("NewGuideNode");
  await followGuide(game, GuideEventType.GuideVideo, { until: 2 });
  await leaveOffer();
  game.failNext("/video/watch", "refused");
  await game.tap("videoItem");
  await game.tap("VideoView/btnVideo");
  await leaveOffer();
  await game.tap("videoItem");
  await game.tap("VideoView/btnVideo");
  await followGuide(game, GuideEventType.GuideVideo);
});
