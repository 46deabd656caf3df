/*
 * Hands the online record and the timed events to `countDown`, each with the name of its field for
 * remaining time.
 */
import { countDown } from "#core/flows/seconds.ts";
import { LoginData } from "#core/state/LoginData.ts";

export function everySecond() {
  countDown(LoginData.online, "remain");
  countDown(LoginData.activity.popularize, "endRemain");
  countDown(LoginData.activity.springFestival, "endRemain");
  countDown(LoginData.activity.redFlower, "endRemain");
  countDown(LoginData.exploreActivity.redFlower, "endRemain");
}
