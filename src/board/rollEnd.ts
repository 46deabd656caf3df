import { DataProxy } from "#core/data/DataProxy.ts";
import { Global } from "#core/data/Global.ts";
import { LoginData } from "#core/data/LoginData.ts";
import type { Day3 } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { showOffer } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { ViewManager } from "#core/view/ViewManager.ts";
import { showSuperJackpotGiftAlert } from "#shop/timedGifts.ts";

/*
 * A roll ends once, with the event `EndRollEffectEventFunc`, which frees the roll button. Offers that are shown before
 * do not send it: they tell that they have gone, or could not be shown, and it is sent here.
 */

const endRoll = () => EventCenter.dispatchEvent(EventConst.EndRollEffectEventFunc);

/** Takes the three-day race out of a reply, and remembers what the end of the roll has to show of it. */
export function dealActivityDay3(day3: Day3 | null | undefined) {
  const board = LoginData.qipanInfo;
  if (!day3 || !board) return;
  Global.day3GetStar = board.day3.star !== day3.star;
  if (board.day3.endRemain < 1 && day3.endRemain > 0) {
    Global.day3Open = true;
    // The race button opens without the first stars: they are still to fly there.
    board.day3 = { ...day3, star: 0 };
    EventCenter.dispatchEvent(EventConst.ActivityDay3Refresh);
  }
  board.day3 = day3;
}

/** After a landing, and again after the opening of the race: shows what the roll has led to, or ends it. */
export function checkDiceOnceOver() {
  if (DataProxy.isGuide()) return endRoll();
  if (Global.day3Open) {
    Global.day3Open = false;
    EventCenter.dispatchEvent(EventConst.DiceDay3Action);
  } else if (Global.day3GetStar) EventCenter.dispatchEvent(EventConst.Day3SingleReward);
  else if (!showFreeEnergy(endRoll)) endRoll();
  showExtraRewards();
}

function showExtraRewards() {
  const roll = Global.lastRollData;
  if (!roll?.extraRewards) return;
  const rewardsList = roll.extraRewards;
  roll.extraRewards = undefined;
  ViewManager._ins.showGotReward({ rewardsList });
}

/**
 * Offers energy to who runs out of it, or brings the trader. Answers whether it shows something; then `over` is called
 * once, when that has gone or could not be shown after all.
 */
export function showFreeEnergy(over: () => void): boolean {
  const roll = Global.lastRollData;
  if (roll?.triggerPassBusiness) {
    roll.triggerPassBusiness = 0;
    bringTrader(over);
    return true;
  }
  const { energy, qipanInfo } = LoginData;
  const bet = qipanInfo?.bet ?? 0;
  if (energy < bet) return showOffer("energy", over);
  const rolls = energy / bet;
  if (bet <= 0 || rolls >= 10 || Math.random() >= 1 - rolls / 10) return false;
  showSuperJackpotGiftAlert(over);
  return true;
}

function bringTrader(over: () => void) {
  const greet = ({ passBusiness }: Pick<typeof LoginData, "passBusiness">) => {
    LoginData.passBusiness = passBusiness;
    EventCenter.dispatchEvent(EventConst.initBusinessGate);
    // The trader's entrance hands `over` on to his shop.
    UIView._ins.showView(ViewType.EventsBusiness, LayerType.uiLayer, { data: { over }, failCall: over });
  };
  HttpServer._ins.getReq(ServerMsg.business_show, {}, greet, over);
}
