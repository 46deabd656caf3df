/*
 * Hands three remaining times to `countDown`; the fruit's alone comes with a callback, which asks
 * for the energy display to be refreshed.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { countDown } from "#core/flows/seconds.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { QipanInfoData } from "./model/DiceProxy.ts";

export function everySecond() {
  countDown(LoginData.passBusiness, "endRemain");
  countDown(QipanInfoData.day3, "endRemain");
  countDown(QipanInfoData.fruit, "backRemain", () => EventCenter.dispatchEvent(EventConst.RefreshEnergy));
}
