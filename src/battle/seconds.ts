/*
 * Hands the petFight activity's endRemain to countDown on each call.
 */
import { LoginData } from "#core/data/LoginData.ts";
import { countDown } from "#core/data/seconds.ts";

export function everySecond() {
  countDown(LoginData.activity.petFight, "endRemain");
}
