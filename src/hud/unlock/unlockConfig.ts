import { isOnBoard } from "#core/flows/navigation/ways.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { entryNode } from "#core/view/entries.ts";
import { nodeIn } from "#core/view/hands.ts";
import { UIView } from "#core/view/UIView.tsx";

/** The screens that a feature belongs to. */
enum UnlockViewType {
  IslandScene,
  DiceView,
  All,
}

export interface UnlockFeatureConfig {
  /** The name of the feature's button, on the board for a feature of the board alone; empty without one. */
  Btn: string;
  /** The picture of its side entry and of its announcement. */
  Image: string;
  /** The side list in which it stands while it is locked. */
  View: UnlockViewType;
  /** Where its announcement may pop up. */
  ViewUnlock: UnlockViewType;
  /** It opens after an amount of energy has been spent. */
  IsEnergy: boolean;
}

const { IslandScene, DiceView, All } = UnlockViewType;

const row = (Btn: string, picture: string, View: UnlockViewType, ViewUnlock: UnlockViewType): UnlockFeatureConfig => ({
  Btn,
  Image: picture && `image/unlockFeature/image_${picture}`,
  View,
  ViewUnlock,
  IsEnergy: View === DiceView,
});

const configs = new Map<string, UnlockFeatureConfig>([
  [FeatureType.DailyEnergy, row("main_btn_daily", "DailyEnergy", DiceView, All)],
  [FeatureType.Jigsaw, row("menu_btn_explore", "Jigsaw", All, All)],
  [FeatureType.NewGoal, row("newGoalNode", "NewGoal", All, All)],
  [FeatureType.Task, row("main_btn_daily", "Task", All, All)],
  [FeatureType.Shop, row("PaidShop", "Shop", IslandScene, All)],
  [FeatureType.Sign, row("main_btn_daily", "Sign", All, All)],
  [FeatureType.DoubleSpeed, row("", "DoubleSpeed", IslandScene, IslandScene)],
  [FeatureType.Selection, row("selectionRightNode", "Selection", IslandScene, IslandScene)],
  [FeatureType.SevenDay, row("", "", IslandScene, IslandScene)],
  [FeatureType.Slingshot, row("menu_btn_explore", "Slingshot", IslandScene, All)],
  [FeatureType.Hall, row("m_hall", "Hall", IslandScene, All)],
  [FeatureType.GrabParking, row("menu_btn_explore", "GrabParking", IslandScene, All)],
  [FeatureType.Event, row("", "", IslandScene, All)],
  [FeatureType.NewYear, row("menu_btn_explore", "", IslandScene, All)],
  [FeatureType.Guild, row("menu_btn_guild", "BigGuild", IslandScene, All)],
  [FeatureType.Map, row("m_map", "Map", IslandScene, All)],
  [FeatureType.BattlePass, row("menu_btn_explore", "BattlePass", IslandScene, All)],
  [FeatureType.CargoShip, row("", "CargoShip", IslandScene, IslandScene)],
  [FeatureType.Satisfaction, row("satisfaction", "Satisfaction", IslandScene, IslandScene)],
  [FeatureType.LostItem, row("eventsLookingGate", "LostItem", IslandScene, IslandScene)],
  [FeatureType.GoOut, row("diceBtn", "GoOut", IslandScene, All)],
  [FeatureType.Pet, row("menu_btn_pet", "BigPet", IslandScene, All)],
  [FeatureType.merge, row("menu_btn_merge", "BigMerge", IslandScene, All)],
  [FeatureType.BetEnergy2, row("BtnBet", "Bet_2", DiceView, DiceView)],
  [FeatureType.BetEnergy3, row("BtnBet", "Bet_3", DiceView, DiceView)],
  [FeatureType.BetEnergy5, row("BtnBet", "Bet_5", DiceView, DiceView)],
  [FeatureType.AutoDice, row("_btnUnlock", "AutoDice", DiceView, DiceView)],
  [FeatureType.Comparison, row("comparisonItem", "Comparison", IslandScene, IslandScene)],
]);

/** Nothing for a feature that is never listed or announced. */
export const getInfoBySystem = (system: string) => configs.get(system);

export const fitsScreen = (type: UnlockViewType) => type === All || type === (isOnBoard() ? DiceView : IslandScene);

/** The feature's button, shown or not. */
export function getSystemBtn(system: string) {
  const config = configs.get(system);
  if (!config?.Btn) return null;
  if (config.ViewUnlock !== DiceView) return entryNode(config.Btn);
  return nodeIn(UIView._ins.getView(ViewType.NewDiceView), config.Btn);
}

export const isUnlocked = (system: string) => LoginData.systemUnlock.unlocked.includes(system);
