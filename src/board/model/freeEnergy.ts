import { EventCenter } from "#core/EventCenter.ts";
import { showOffer } from "#core/flows/offers.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { showSuperJackpotGiftAlert } from "#shop/offers/popUps.ts";
import { QipanInfoData } from "./DiceProxy.ts";
import type { DiceRoll } from "./DiceRoll.ts";

/** Offers energy when it runs low, or brings the trader. The roll waits until that is over. */
export function showFreeEnergy(roll: DiceRoll) {
  const { lastRollData } = Global;
  const { energy } = LoginData;
  const { bet } = QipanInfoData;
  if (lastRollData?.triggerPassBusiness) {
    lastRollData.triggerPassBusiness = 0;
    bringTrader(roll);
  } else if (energy < bet) {
    const over = roll.hold();
    showOffer("energy").then(over);
  } else if (Math.random() < 1 - energy / bet / 10) showSuperJackpotGiftAlert(roll.hold());
}

function bringTrader(roll: DiceRoll) {
  const over = roll.hold();
  const greet = ({ passBusiness }: Pick<typeof LoginData, "passBusiness">) => {
    LoginData.passBusiness = passBusiness;
    EventCenter.dispatchEvent(EventConst.initBusinessGate);
    EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
    roll.show(ViewType.EventsBusiness);
    over();
  };
  HttpServer._ins.getReq(ServerMsg.business_show, {}, greet, over);
}
