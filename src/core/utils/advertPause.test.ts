/*
 * Follows one stored pause through a changing clock.
 */
import { expect, it } from "vitest";
import { clock } from "#engine";
import { Global } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import { advertPauseLeft, beginAdvertPause } from "./advertPause.ts";

it("pauses for half a minute, but not for the day by which the device's date was wrong", () => {
  Global.channel = "tw";
  LoginData.vipRemain = 0;
  beginAdvertPause("advert");
  expect(advertPauseLeft("advert")).toBe(30);
  clock.now += 10_000;
  expect(advertPauseLeft("advert")).toBe(20);
  // The stored end now lies a day and 20 seconds ahead, beyond the limit of twice the pause, so it
  // counts as none.
  clock.now -= 86_400_000;
  expect(advertPauseLeft("advert")).toBe(0);
});
