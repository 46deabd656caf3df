import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ParkingProxy } from "#parking/model/ParkingProxy.ts";
import { auto, type GuideTables, rect, still, talk, tap, wayOut } from "./steps.ts";
import { at, type Target } from "./targets.ts";

/** On the player's own car park, not on one that they visit. */
const firstSite =
  (...part: string[]): Target =>
  () =>
    ParkingProxy.visitedUid ? null : at("ParkingView", "posArr", 0, ...part)();

/** Taking a car back, the point rewards, the garage, and parking a car. */
export const parkingGuides: GuideTables = {
  [GuideEventType.GuideParking]: [
    talk("guide_park2", auto),
    tap(firstSite("carSpr")),
    tap(at("ParkingCarInfoView", "recycleNode"), auto),
    talk("guide_park3", auto),
    tap(at("ParkingView", "giftBtn"), rect),
    tap(at("ParkingScoreView", "btnGot")),
    talk("guide_park4", auto),
    tap(at("ParkingView", "carsNode")),
    tap(at("ParkingCarsView", "unlockBtn"), auto),
    talk("guide_park5", auto),
    tap(at("ParkingCarsView", "List", 0, "lvUpBtn"), auto),
    talk("guide_park6", still, auto),
    talk("guide_park7", still, auto),
    tap(at("ParkingCarsView", "BtnClose"), wayOut, auto),
    tap(firstSite()),
    tap(at("ParkingParkView", "parkBtn"), auto),
    talk("guide_park8", auto),
    talk("guide_park9", still),
  ],
};
