import { Global } from "#core/data/Global.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ComRewardType, ViewManager } from "#core/view/ViewManager.ts";
import type { DiceRoll, Landings } from "./model/DiceRoll.ts";

const showCoins = () => EventCenter.dispatchEvent(EventConst.RefreshCoins, true);

function payCoins() {
  SoundManager._ins.playEffect(SoundType.gold);
  showCoins();
}

function showFind(roll: DiceRoll) {
  const over = roll.hold();
  SoundManager._ins.playEffect(SoundType.dice_jigsaw);
  const shown = () => {
    showCoins();
    over();
  };
  ViewManager._ins.showGotReward(Global.lastRollData ?? {}, shown, ComRewardType.comReward3);
}

/**
 * What the player meets on each kind of cell. The server has a table of its own for what that brings, and sends only
 * kinds that are open there.
 */
export const landings: Landings = {
  space: showCoins,
  gold: payCoins,
  bagGold1: payCoins,
  bagGold2: payCoins,
  bagGold3: payCoins,
  wood: payCoins,
  boundWood1: payCoins,
  boundWood2: payCoins,
  boundWood3: payCoins,
  bagGold: showFind,
  boundWood: showFind,
  petFood: showFind,
  petToy: showFind,
  petMedicine: showFind,
};
