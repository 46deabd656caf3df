import { countDown } from "#core/flows/seconds.ts";
import { LoginData } from "#core/state/LoginData.ts";

export function everySecond() {
  countDown(LoginData.activity.park, "endRemain");
}
