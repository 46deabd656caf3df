/*
 * Runs three remaining times through `countDown` per call; `closeTime` too is a remainder, not a
 * date.
 */
import { LoginData } from "#core/data/LoginData.ts";
import { countDown } from "#core/data/seconds.ts";

export function everySecond() {
  countDown(LoginData.activity.slingshot, "endRemain");
  countDown(LoginData.jigsaws, "closeTime");
  countDown(LoginData.jigsaws, "askJigsawRemain");
}
