import { EventCenter } from "#core/EventCenter.ts";
import { showOffer } from "#core/flows/offers.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { isRunning } from "#shop/model/PaidProxy.ts";
import { showSuperJackpotGiftAlert } from "#shop/offers/popUps.ts";
import { QipanInfoData } from "./DiceProxy.ts";

/** Brings the trader, or offers energy when it runs low. */
export function showFreeEnergy(): Promise<unknown> | null {
  const { lastRollData } = Global;
  const rolls = LoginData.energy / QipanInfoData.bet;
  if (lastRollData?.triggerPassBusiness) {
    lastRollData.triggerPassBusiness = 0;
    // The player may have left the board before he was announced, and come back after his stay.
    if (isRunning(LoginData.passBusiness)) return bringTrader();
  }
  if (rolls < 1) return showOffer("energy");
  return Math.random() < 1 - rolls / 10 ? showSuperJackpotGiftAlert() : null;
}

function bringTrader() {
  EventCenter.dispatchEvent(EventConst.initBusinessGate);
  return openView(ViewType.EventsBusiness).closed;
}
