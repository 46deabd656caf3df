/*
 * Follows the car park's guide from its first step to the end, as a player who has never parked.
 * The server's state is prepared before the client starts, and is compared again once the guide is
 * over.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { setGuideStep } from "../../server/guide/progress.ts";
import { newPlayer } from "../../server/parking/state.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const { GuideParking } = GuideEventType;

const game = new Game();
beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    const lots = visit.records("carPark");
    // The hosts are copied into an array before the first lot is deleted, so the deletions can't
    // disturb the walk.
    for (const { host } of [...lots.values()]) lots.delete(host);
    visit.player.park = newPlayer();
    setGuideStep(visit, GuideParking, 0);
  }),
);
afterAll(() => game.stop());

it("leads a newcomer from the waiting car over milestone and garage to a parked car", async () => {
  await game.goto("Parking");
  await game.see("SlingshotStartView");
  await game.play(2);
  expect(game.find("SlingshotStartView")).toBeNull();
  // The guide is followed in two parts, because the score view in between is closed by a tap of
  // the test's own.
  await followGuide(game, GuideParking, { until: 6 });
  await game.tap("ParkingScoreView/BtnClose");
  await followGuide(game, GuideParking);
  expect(services.isGuideEnd!(GuideParking)).toBe(true);
  expect(game.text("site1/nameLab")).toContain("保护中");
  // Host 1001 is the player, so car 1 is parked at home; host 0 marks a car that is parked
  // nowhere.
  expect(game.onServer(({ player }) => player.park)).toMatchObject({
    claimed: 1,
    cars: [
      { lvl: 2, host: 1001 },
      { lvl: 1, host: 0 },
    ],
  });
});
