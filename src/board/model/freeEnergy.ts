import { EventCenter } from "#core/EventCenter.ts";
import { ask } from "#core/net/ask.ts";
import { showOffer } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { showSuperJackpotGiftAlert } from "#shop/offers/popUps.ts";
import { QipanInfoData } from "./DiceProxy.ts";

/** Brings the trader, or offers energy when it runs low. `stopsAuto`: an offer also stops the auto-roll. */
export async function showFreeEnergy(stopsAuto = false) {
  const offer = bringTrader() ?? offerEnergy();
  if (offer && stopsAuto) EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
  await offer;
}

function bringTrader() {
  const { lastRollData } = Global;
  if (!lastRollData?.triggerPassBusiness) return null;
  lastRollData.triggerPassBusiness = 0;
  return showTrader();
}

async function showTrader() {
  const { passBusiness } = await ask(ServerMsg.business_show, {});
  LoginData.passBusiness = passBusiness;
  EventCenter.dispatchEvent(EventConst.initBusinessGate);
  EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
  await openView(ViewType.EventsBusiness).closed;
}

function offerEnergy() {
  const rolls = LoginData.energy / QipanInfoData.bet;
  if (rolls >= 1) return Math.random() < 1 - rolls / 10 ? new Promise<void>(showSuperJackpotGiftAlert) : null;
  let isShown = false;
  const over = new Promise<void>((resolve) => {
    isShown = showOffer("energy", resolve);
  });
  return isShown ? over : null;
}
