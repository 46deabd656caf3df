import { Global } from "#core/data/Global.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { ComRewardType, ViewManager } from "#core/view/ViewManager.ts";
import type { DiceRoll, Landings } from "./model/DiceRoll.ts";

const showCoins = () => EventCenter.dispatchEvent(EventConst.RefreshCoins, true);

/** The board shows the coins when they have flown to their counter. */
const pay = (currency: "gold" | "wood") => () => {
  SoundManager._ins.playEffect(SoundType.gold);
  ComponentManager._ins.NewDiceView?.pay(currency);
};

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
  gold: pay("gold"),
  bagGold1: pay("gold"),
  bagGold2: pay("gold"),
  bagGold3: pay("gold"),
  wood: pay("wood"),
  boundWood1: pay("wood"),
  boundWood2: pay("wood"),
  boundWood3: pay("wood"),
  bagGold: showFind,
  boundWood: showFind,
  petFood: showFind,
  petToy: showFind,
  petMedicine: showFind,
};
