/*
 * Keeps what two red dots depend on and announces each change. Both setters store the value before
 * they announce it, so that conditions asked in response see the new state.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";

let superJackDot = 0;

export const dots: Feature["dots"] = {
  eSuperJackRed: () => superJackDot > 0,
  eDailyEnergyRed: () => LoginData.dailyEnergyDot > 0,
};

function announce() {
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  EventCenter.dispatchEvent(EventConst.RefreshSelectWayItemRedPoint);
}

export function setSuperJackDot(count: number) {
  superJackDot = count;
  announce();
}

export function setDailyEnergyDot(count: number) {
  // Reduced to a flag: 5 is stored as 1.
  LoginData.dailyEnergyDot = count > 0 ? 1 : 0;
  announce();
}
