/*
 * Checks that `moveSun` announces each change between day and night once, and stands still during
 * the first guide.
 */
import { expect, it } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { moveSun } from "./dayClock.ts";

it("dispatches sunset and sunrise once each, but not during the first guide", () => {
  const told: number[] = [];
  EventCenter.onEvent(EventConst.DayAndNight, (time: number) => told.push(time), told);
  // A second moves the sun 1440 / 3600 = 0.4 minutes: 1127.5, 1127.9, then 1128.3, which is past
  // `end`.
  LoginData.dayNight = { conf: 3600, begin: 408, end: 1128, now: 1127.5 };
  const pass = (seconds: number) => {
    for (let second = 0; second < seconds; second++) moveSun();
    return told.splice(0);
  };
  services.isGuideEnd = () => false;
  expect(pass(10)).toEqual([]);
  services.isGuideEnd = () => true;
  expect([pass(1), pass(1), pass(1798), pass(5), pass(1795)]).toEqual([[], [2], [], [1], []]);
});
