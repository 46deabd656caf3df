/*
 * Counts down the park activity's times, `beginRemain` only while the event is waiting to begin.
 */
import { countDown } from "#core/flows/seconds.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ParkingStatus } from "./rules/codes.ts";

export function everySecond() {
  const { park } = LoginData.activity;
  if (park?.status === ParkingStatus.Waiting) countDown(park, "beginRemain");
  countDown(park, "endRemain");
}
