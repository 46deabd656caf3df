/*
 * Checks the car at the town's entrance to the car park. It overwrites the status and remaining
 * time in the client's live data, and then watches the picture and both countdowns.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { Sprite } from "#engine";
import { ParkingStatus } from "#parking/rules/codes.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "settled"));
afterAll(() => game.stop());

const picture = () => game.find("ParkingEntrance/carSpr")?.getComponent(Sprite)?.src;

it.each([
  [ParkingStatus.Closed, 3, ["image/island1/car_2", 3]],
  [ParkingStatus.Waiting, 2, ["image/island1/car_1", 0]],
])("covers the island's car, and counts down only while waiting (status %i)", async (status, atOnce, later) => {
  await game.until(() => game.sent("/park/get-time").length);
  await game.play(0.5);
  // Object.assign changes the live object itself, so the test sees the client's countdown in it.
  const park = Object.assign(LoginData.activity.park!, { beginRemain: 3, status });
  const { endRemain } = park;
  EventCenter.dispatchEvent("SPEED_UP_START");
  expect([picture(), park.beginRemain]).toEqual(["image/island1/car_2", atOnce]);
  await game.play(4);
  // From 3, a waiting park shows 2 at once and stops at 0, though four seconds pass; a closed one
  // stays at 3.
  expect([picture(), park.beginRemain]).toEqual(later);
  expect(endRemain - park.endRemain).toBe(4);
});
