import { LoginData } from "#core/data/LoginData.ts";
import { countDown } from "#core/data/seconds.ts";

export function everySecond() {
  countDown(LoginData.online, "remain");
  countDown(LoginData.activity.popularize, "endRemain");
  countDown(LoginData.activity.springFestival, "endRemain");
  countDown(LoginData.activity.redFlower, "endRemain");
  countDown(LoginData.exploreActivity.redFlower, "endRemain");
}
