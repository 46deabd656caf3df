import type { PlainView } from "#core/declared.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { showRewards } from "#core/flows/rewards/showRewards.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { handOver } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { LayerType } from "#core/view/layers.ts";
import { openView } from "#core/view/openView.ts";
import type { DiceRoll } from "./model/DiceRoll.ts";
import type { DiceGridType } from "./wire.ts";

interface CellKind {
  skin: "space" | "gold" | "green" | "yellow" | "purple";
  /** What stands on the cell, by the end of its picture's name. */
  icon?: string;
  /** The texts of the bubble that explains the cell. */
  explanation?: [name: TextKey, des: TextKey];
  /** What lies on the cell: the end of its picture's name, and the text that announces it when it drops. */
  drop?: [icon: string, des: TextKey | ""];
  /** The figure leaps onto the cell at the end of its way. */
  isLeapt?: boolean;
  /** What the player sees when the figure has landed. The roll goes on when it is over. */
  land: (roll: DiceRoll) => unknown;
}

// --- Landings ---

const showCoins = () => EventCenter.dispatchEvent(EventConst.RefreshCoins, true);

/** The board shows the coins when they have flown to their counter. */
function pay(currency: "gold" | "wood") {
  SoundManager._ins.playEffect(SoundType.gold);
  ComponentManager._ins.NewDiceView?.pay(currency);
}

const payWood = () => pay("wood");

/** After this many refused windfalls in a row, no more are offered. */
const mostRefusals = 2;

function payGold() {
  pay("gold");
  const { windfall = 0, windfallGold = 0 } = Global.lastRollData?.qipanInfo ?? {};
  if (windfall <= 0 || DataProxy.isGuide() || Global.windFallCloseCnt >= mostRefusals) return;
  return openView(ViewType.WindfallView, { bet: windfall, gold: windfallGold }).closed;
}

async function showFind() {
  const reply = Global.lastRollData ?? {};
  SoundManager._ins.playEffect(SoundType.dice_jigsaw);
  handOver(reply, ["jigsaws"]);
  ComponentManager._ins.NewDiceView?.DiceMap.updateGrid();
  await showRewards(reply, ComRewardType.comReward3);
  showCoins();
}

const open = (view: PlainView) => () => openView(view).closed;

/** The event's splash, which opens the event's view. */
const announce =
  (splash: PlainView, sound: string, layer?: LayerType) =>
  ({ isResumed }: DiceRoll) => {
    // A resumed event has had its sound.
    if (!isResumed) SoundManager._ins.playEffect(sound);
    return openView(splash, undefined, { layer }).closed;
  };

// --- The kinds ---

/** Something that drops onto an empty cell. */
const found = (icon: string, des: TextKey): CellKind => ({ skin: "space", drop: [icon, des], land: showFind });
const gold = (icon: string): CellKind => ({ ...found(icon, "ui_dice5"), land: payGold });
const wood = (icon: string): CellKind => ({ ...found(icon, "ui_dice2"), land: payWood });

/** How each kind of cell looks, and what happens on it. The server's own table decides the rewards. */
const cellKinds: Record<DiceGridType, CellKind> = {
  space: { skin: "space", land: showCoins },
  gold: { skin: "gold", icon: "gold", land: payGold },
  wood: { skin: "space", icon: "tree", land: payWood },
  witch: {
    skin: "space",
    icon: "witch",
    explanation: ["ui_dice58", "ui_dice63"],
    land: open(ViewType.WitchView),
  },
  woodFactory: {
    skin: "green",
    icon: "woodFactory",
    explanation: ["ui_dice109", "ui_dice110"],
    // The picture of its wood; it never lies on the board.
    drop: ["wood2", ""],
    isLeapt: true,
    land: open(ViewType.WoodFactoryView),
  },
  lottery: {
    skin: "green",
    icon: "lottery",
    explanation: ["ui_dice111", "ui_dice112"],
    isLeapt: true,
    land: open(ViewType.ScratchCardView),
  },
  attack: {
    skin: "green",
    icon: "attack",
    explanation: ["ui_dice54", "ui_dice59"],
    isLeapt: true,
    land: announce(ViewType.EventsAttack, SoundType.steal_ht),
  },
  ad: {
    skin: "green",
    icon: "ad",
    explanation: ["ui_dice55", "ui_dice60"],
    isLeapt: true,
    land: announce(ViewType.EventsAd, SoundType.steal_ht),
  },
  steal: {
    skin: "yellow",
    icon: "steal",
    explanation: ["ui_dice56", "ui_dice61"],
    isLeapt: true,
    land: announce(ViewType.EventsSteal, SoundType.steal_ht, LayerType.topLayer),
  },
  redBag: {
    skin: "green",
    icon: "redBag",
    explanation: ["ui_dice57", "ui_dice62"],
    isLeapt: true,
    land: (roll) =>
      announce(ViewType.EventsRedbag, SoundType.redbag_ht, roll.isResumed ? LayerType.topLayer : undefined)(roll),
  },
  petFood: { skin: "purple", icon: "petFood", land: showFind },
  // What drops onto empty cells. A number after a kind is its size.
  jigsaw: found("jigsaw", "ui_dice1"),
  boundWood: found("wood", "ui_dice2"),
  boundWood1: wood("wood1"),
  boundWood2: wood("wood2"),
  boundWood3: wood("wood3"),
  parkGas: found("parkGas", "ui_dice3"),
  slingshotStone: found("slingshotStone", "ui_dice4"),
  bagGold: found("gold", "ui_dice5"),
  bagGold1: gold("gold1"),
  bagGold2: gold("gold2"),
  bagGold3: gold("gold3"),
  fruit: found("fruit", "fruit21"),
  fruit1: found("fruit1", "fruit21"),
  fruit2: found("fruit2", "fruit21"),
  fruit3: found("fruit3", "fruit21"),
  fruit4: found("fruit4", "fruit21"),
  christmasBox: found("christmasBox", "ui_dice129"),
  springFestivalWord: found("springFestivalWord", "ui_dice130"),
  petTicket: found("petTicket", "ui_dice131"),
  petMedicine: found("petMedicine", "ui_dice135"),
  petToy: found("petToy", "ui_dice136"),
};

/** A kind that this version does not know yet counts as an empty cell. */
export const cellKindOf = (kind: DiceGridType | undefined): CellKind => cellKinds[kind!] ?? cellKinds.space;
