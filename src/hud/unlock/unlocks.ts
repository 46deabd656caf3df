import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { inTown, isOnBoard } from "#core/flows/navigation/ways.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { entryNode } from "#core/view/entries.ts";
import { nodeIn } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { showLostItem } from "#town/lostItem/quest.ts";

type Screen = "town" | "board" | "both";

export interface Unlock {
  /** Of its side entry and of its announcement, in `image/unlockFeature`. */
  picture: string;
  /** The name of its button, on the board for a feature of the board alone; null without one. */
  button: string | null;
  /** The side lists in which it stands while it is locked, if any. On the board, that is until enough energy is spent. */
  listed: Screen | null;
  /** Where its announcement may pop up. */
  announced: Screen;
  /**
   * What the announcement's button leads to: a guide, whose step 0 points at that button and step 1 at the feature's
   * own; or an action; or nothing, if the player has it from then on.
   */
  next: GuideEventType | (() => unknown) | null;
}

const Guide = GuideEventType;
const goto = (code: string) => () => DataProxy.gotoAimNew(code);

async function showShip() {
  await DataProxy.syncCargo();
  DataProxy.gotoAimNew("cargoShip");
}

const showQuest = () =>
  showLostItem(() => {
    EventCenter.dispatchEvent(EventConst.EventsLookingGateRefresh);
    openView(ViewType.EventsLooking);
  });

/** The first race may still be waiting for some prestige. */
function showRace() {
  if (LoginData.selectionNew?.hasGuide) services.showGuide?.(Guide.GuideComparison, 0);
  else openView(ViewType.ComparisonOpenView);
}

/** Everything that can be unlocked; null for what is never listed or announced. */
const unlocks: Record<FeatureType, Unlock | null> = {
  [FeatureType.NewGoal]: {
    picture: "NewGoal",
    button: "newGoalNode",
    listed: null,
    announced: "both",
    next: Guide.GuideUnlockNewGoal,
  },
  [FeatureType.GoOut]: {
    picture: "GoOut",
    button: "diceBtn",
    listed: "town",
    announced: "both",
    next: Guide.GuideUnlockDice,
  },
  [FeatureType.BetEnergy2]: {
    picture: "Bet_2",
    button: "BtnBet",
    listed: "board",
    announced: "board",
    next: Guide.GuideUnlockBetEnergy,
  },
  [FeatureType.BetEnergy3]: {
    picture: "Bet_3",
    button: "BtnBet",
    listed: "board",
    announced: "board",
    next: null,
  },
  [FeatureType.BetEnergy5]: {
    picture: "Bet_5",
    button: "BtnBet",
    listed: "board",
    announced: "board",
    next: null,
  },
  [FeatureType.AutoDice]: {
    picture: "AutoDice",
    button: "_btnUnlock",
    listed: "board",
    announced: "board",
    next: () => openView(ViewType.AutoDiceTipView),
  },
  [FeatureType.Pet]: {
    picture: "BigPet",
    button: "menu_btn_pet",
    listed: "town",
    announced: "both",
    next: Guide.GuidePet,
  },
  [FeatureType.Sign]: {
    picture: "Sign",
    button: "main_btn_daily",
    listed: "both",
    announced: "both",
    next: goto("sign"),
  },
  [FeatureType.Task]: {
    picture: "Task",
    button: "main_btn_daily",
    listed: "both",
    announced: "both",
    next: Guide.GuideDayTask,
  },
  [FeatureType.DailyEnergy]: {
    picture: "DailyEnergy",
    button: "main_btn_daily",
    listed: "board",
    announced: "both",
    next: Guide.GuideUnlockDailyEnergy,
  },
  [FeatureType.Shop]: {
    picture: "Shop",
    button: "PaidShop",
    listed: "town",
    announced: "both",
    next: Guide.GuideUnlockShop,
  },
  [FeatureType.Hall]: {
    picture: "Hall",
    button: "m_hall",
    listed: "town",
    announced: "both",
    next: Guide.GuideUnlockHall,
  },
  [FeatureType.Map]: {
    picture: "Map",
    button: "m_map",
    listed: "town",
    announced: "both",
    next: Guide.GuideUnlockMap,
  },
  [FeatureType.Guild]: {
    picture: "BigGuild",
    button: "menu_btn_guild",
    listed: "town",
    announced: "both",
    next: Guide.GuideUnlockGuild,
  },
  [FeatureType.CargoShip]: {
    picture: "CargoShip",
    button: null,
    listed: "town",
    announced: "town",
    next: showShip,
  },
  [FeatureType.Jigsaw]: {
    picture: "Jigsaw",
    button: "menu_btn_explore",
    listed: null,
    announced: "both",
    next: Guide.GuideJigsawGet,
  },
  [FeatureType.Slingshot]: {
    picture: "Slingshot",
    button: "menu_btn_explore",
    listed: "town",
    announced: "both",
    next: Guide.GuideUnlockSlingshot,
  },
  [FeatureType.merge]: {
    picture: "BigMerge",
    button: "menu_btn_merge",
    listed: "town",
    announced: "both",
    next: Guide.GuideMerge,
  },
  [FeatureType.Comparison]: {
    picture: "Comparison",
    button: "comparisonItem",
    listed: "town",
    announced: "town",
    next: showRace,
  },
  [FeatureType.GrabParking]: {
    picture: "GrabParking",
    button: "menu_btn_explore",
    listed: null,
    announced: "both",
    next: Guide.GuideUnlockPark,
  },
  [FeatureType.BattlePass]: {
    picture: "BattlePass",
    button: "menu_btn_explore",
    listed: "town",
    announced: "both",
    next: Guide.GuideUnlockBestMayor,
  },
  [FeatureType.LostItem]: {
    picture: "LostItem",
    button: "eventsLookingGate",
    listed: "town",
    announced: "town",
    next: showQuest,
  },
  [FeatureType.Satisfaction]: {
    picture: "Satisfaction",
    button: "satisfaction",
    listed: "town",
    announced: "town",
    next: () => openView(ViewType.SatisfactionView),
  },
  [FeatureType.Selection]: {
    picture: "Selection",
    button: "selectionRightNode",
    listed: "town",
    announced: "town",
    next: Guide.GuideUnlockSelection,
  },
  // The board's airport and the merge game introduce theirs themselves.
  [FeatureType.FruitOrder]: null,
  [FeatureType.AutoMerge]: null,
  // Nothing stands behind these keys.
  [FeatureType.DoubleSpeed]: null,
  [FeatureType.SevenDay]: null,
  [FeatureType.Event]: null,
  [FeatureType.NewYear]: null,
};

export const unlockOf = (system: string): Unlock | null => unlocks[system as FeatureType] ?? null;

export const pictureOf = (system: string) => {
  const unlock = unlockOf(system);
  return unlock ? `image/unlockFeature/image_${unlock.picture}` : "";
};

export const fitsScreen = (screen: Screen) => screen === "both" || screen === (isOnBoard() ? "board" : "town");

/** The feature's button, shown or not. */
export function buttonOf(system: string) {
  const unlock = unlockOf(system);
  if (!unlock?.button) return null;
  if (unlock.announced !== "board") return entryNode(unlock.button);
  return nodeIn(UIView._ins.getView(ViewType.NewDiceView), unlock.button);
}

export const isUnlocked = (system: string) => LoginData.systemUnlock.unlocked.includes(system);

/** Points at the announcement's button. */
export function startGuide(system: string) {
  const next = unlockOf(system)?.next;
  if (typeof next === "number") services.showGuide?.(next, 0);
}

/** Opens a feature that has just been unlocked, or leads to it. When another view has come up, only a guide follows later. */
export function leadOn(system: string) {
  const unlock = unlockOf(system);
  if (!unlock || !isUnlocked(system)) return;
  const { next, announced } = unlock;
  const isFree = UIView._ins.isHideAllView(true, ViewType.UnlockFeatureView);
  if (typeof next !== "number") return isFree ? next?.() : undefined;
  // The guide may have let the player go from the announcement's button.
  if (services.getGuideStep?.(next) === 0) services.setGuideStep?.(next, 1);
  // Whoever has found the dice alone is there already.
  if (system === FeatureType.GoOut && isOnBoard()) return services.nextGuide?.(next, 1);
  if (!isFree) return services.showGuideLater?.(next);
  const show = () => services.showGuide?.(next, 1);
  // The guides begin at the main buttons, which the exploration hub covers.
  if (!isOnBoard()) UIView._ins.destroyView(ViewType.SelectWayView);
  const goesOnThere = announced === "board" || system === FeatureType.Jigsaw;
  if (goesOnThere) show();
  else inTown(show);
}
