import { EventCenter } from "#core/EventCenter.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Const } from "#core/state/Const.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { Node } from "#engine";
import { showPiggyBankGiftAlert } from "#shop/offers/popUps.ts";
import { diceRoll } from "../model/DiceRoll.ts";

const flyingDice = 5;

/** Opens the piggy bank's offer if a push has announced it. */
export function offerPiggyBank() {
  if (!Global.PaidGiftShow.PiggyBank) return;
  Global.PaidGiftShow.PiggyBank = false;
  SoundManager._ins.playEffect(SoundType.paid_piggy_show);
  diceRoll.waitUntil(showPiggyBankGiftAlert());
  EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
}

/** Takes the piggy bank of the last move; what it has gained flies from the figure to its gate. */
export function feedPiggyBank(figure: Node, gate: Node | undefined) {
  const { paid } = LoginData;
  const piggyBank = Global.lastRollData?.piggyBank;
  if (!piggyBank || !paid) return;
  const hasGrown = paid.piggyBank && piggyBank.now > paid.piggyBank.now;
  paid.piggyBank = piggyBank;
  const showTip = () => EventCenter.dispatchEvent(EventConst.RefreshPaidPiggyGateTip);
  if (hasGrown && gate)
    ViewManager._ins.showFlyEffect(Const.urlSpineEnergy, flyingDice, figure.toWorld(), gate.toWorld(), showTip);
  else showTip();
}
