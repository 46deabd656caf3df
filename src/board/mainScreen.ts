import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewManager } from "#core/view/ViewManager.ts";
import { diceRoll } from "./diceRoll.ts";
import { DiceProxy } from "./model/DiceProxy.ts";

const { EndRollEffectEventFunc } = EventConst;

/** Leads back to the board when something there was left unfinished. */
function takeUp(next: () => void): boolean {
  if (!DiceProxy.isEventPending()) return false;
  const over = () => {
    EventCenter.offEvent(EndRollEffectEventFunc, over, next);
    next();
  };
  ViewManager._ins.viewToDice(() => {
    EventCenter.onEvent(EndRollEffectEventFunc, over, next);
    diceRoll.resume();
    if (diceRoll.stage === "rest") over();
  });
  return true;
}

export const greetings: Feature["greetings"] = [{ order: 50, show: takeUp }];
