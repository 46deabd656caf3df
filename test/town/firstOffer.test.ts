import { afterAll, beforeAll, expect, it } from "vitest";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";
import { offerVideo } from "./setups.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran", ({ player }) => (player.town.offersTaken = 0)));
afterAll(() => game.stop());

it("releases the player from the guide when the server refuses the first offer", async () => {
  await game.play(2);
  game.onServer(offerVideo("output"));
  game.failNext("/video/watch", "refused");
  await game.see("NewGuideNode");
  await followGuide(game, GuideEventType.GuideVideo);
  await game.tap("VideoView/BtnClose");
  await game.play(3);
  expect([game.find("NewGuideNode"), game.find("videoItem")?.name]).toEqual([null, "videoItem"]);
});
