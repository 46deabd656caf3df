import { afterAll, beforeAll, expect, it } from "vitest";
import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { setGuideStep } from "../../server/guide/progress.ts";
import { newPlayer } from "../../server/parking/state.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const { GuideParking } = GuideEventType;

const game = new Game();
beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    const lots = visit.records("carPark");
    for (const { host } of [...lots.values()]) lots.delete(host);
    visit.player.park = newPlayer();
    setGuideStep(visit, GuideParking, 0);
  }),
);
afterAll(() => game.stop());

it("points a newcomer at the car that waits on the first site", async () => {
  await game.goto("Parking");
  await game.play(2);
  await followGuide(game, GuideParking, { until: 2 });
  expect(services.getGuideStep!(GuideParking)).toBe(2);
});

it("leads from the free site to the parked car", async () => {
  services.setGuideStep!(GuideParking, 14);
  UIView._ins.destroyView(ViewType.ParkingCarInfoView);
  await game.tap("site1/recycleNode");
  await game.play(1);
  services.showGuide!(GuideParking, 14);
  await followGuide(game, GuideParking);
  expect(game.text("site1/nameLab")).toContain("保护中");
});
