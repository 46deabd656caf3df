import type { PlainView } from "#core/declared.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import { handOver } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { LayerType } from "#core/view/layers.ts";
import { QipanInfoData } from "./model/DiceProxy.ts";
import type { DiceRoll, Landings } from "./model/DiceRoll.ts";

const showCoins = () => EventCenter.dispatchEvent(EventConst.RefreshCoins, true);

/** The board shows the coins when they have flown to their counter. */
const pay = (currency: "gold" | "wood") => () => {
  SoundManager._ins.playEffect(SoundType.gold);
  ComponentManager._ins.NewDiceView?.pay(currency);
};

/** After this many refused windfalls in a row, no more are offered. */
const mostRefusals = 2;

function payCoins(roll: DiceRoll) {
  pay("gold")();
  const { windfall, windfallGold } = QipanInfoData;
  if (windfall <= 0 || DataProxy.isGuide() || Global.windFallCloseCnt >= mostRefusals) return;
  roll.show(ViewType.WindfallView, LayerType.uiLayer, { bet: windfall, gold: windfallGold });
}

function showFind(roll: DiceRoll) {
  const over = roll.hold();
  SoundManager._ins.playEffect(SoundType.dice_jigsaw);
  handOver(Global.lastRollData ?? {}, ["jigsaws"]);
  ComponentManager._ins.NewDiceView?.DiceMap.updateGrid();
  const shown = () => {
    showCoins();
    over();
  };
  ViewManager._ins.showGotReward(Global.lastRollData ?? {}, shown, ComRewardType.comReward3);
}

const splash = (view: PlainView, sound: string, layer?: LayerType) => (roll: DiceRoll) => {
  // The restart has played a sound of its own.
  if (!roll.isResumed) SoundManager._ins.playEffect(sound);
  roll.show(view, layer);
};

function rob(roll: DiceRoll) {
  // Replaced whole: merged, it would keep fields of the previous victim.
  QipanInfoData.stealInfo = Global.lastRollData?.qipanInfo?.stealInfo ?? null;
  splash(ViewType.EventsSteal, SoundType.steal_ht, LayerType.topLayer)(roll);
}

function giveRedBag(roll: DiceRoll) {
  splash(ViewType.EventsRedbag, SoundType.redbag_ht, roll.isResumed ? LayerType.topLayer : LayerType.uiLayer)(roll);
}

/**
 * What the player sees on each kind of cell. The server's own table decides the rewards, and sends only unlocked kinds.
 */
export const landings: Landings = {
  space: showCoins,
  gold: payCoins,
  bagGold1: payCoins,
  bagGold2: payCoins,
  bagGold3: payCoins,
  wood: pay("wood"),
  boundWood1: pay("wood"),
  boundWood2: pay("wood"),
  boundWood3: pay("wood"),
  bagGold: showFind,
  boundWood: showFind,
  petFood: showFind,
  petToy: showFind,
  petMedicine: showFind,
  petTicket: showFind,
  jigsaw: showFind,
  slingshotStone: showFind,
  parkGas: showFind,
  christmasBox: showFind,
  springFestivalWord: showFind,
  fruit: showFind,
  fruit1: showFind,
  fruit2: showFind,
  fruit3: showFind,
  fruit4: showFind,
  witch: (roll) => roll.show(ViewType.WitchView),
  woodFactory: (roll) => roll.show(ViewType.WoodFactoryView),
  lottery: (roll) => roll.show(ViewType.ScratchCardView),
  attack: splash(ViewType.EventsAttack, SoundType.steal_ht),
  ad: splash(ViewType.EventsAd, SoundType.steal_ht),
  steal: rob,
  redBag: giveRedBag,
};
