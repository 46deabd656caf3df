import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { inTown, isOnBoard } from "#core/flows/navigation/ways.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { isUnlocked } from "./unlockConfig.ts";

/** Step 0 of each points at the announcement's button, step 1 at the feature's own. */
const guides: Partial<Record<string, GuideEventType>> = {
  [FeatureType.Task]: GuideEventType.GuideDayTask,
  [FeatureType.GrabParking]: GuideEventType.GuideUnlockPark,
  [FeatureType.Map]: GuideEventType.GuideUnlockMap,
  [FeatureType.Selection]: GuideEventType.GuideUnlockSelection,
  [FeatureType.Slingshot]: GuideEventType.GuideUnlockSlingshot,
  [FeatureType.BattlePass]: GuideEventType.GuideUnlockBestMayor,
  [FeatureType.Hall]: GuideEventType.GuideUnlockHall,
  [FeatureType.Shop]: GuideEventType.GuideUnlockShop,
  [FeatureType.Guild]: GuideEventType.GuideUnlockGuild,
  [FeatureType.NewGoal]: GuideEventType.GuideUnlockNewGoal,
  [FeatureType.Jigsaw]: GuideEventType.GuideJigsawGet,
  [FeatureType.BetEnergy2]: GuideEventType.GuideUnlockBetEnergy,
  [FeatureType.Pet]: GuideEventType.GuidePet,
  [FeatureType.merge]: GuideEventType.GuideMerge,
  [FeatureType.GoOut]: GuideEventType.GuideUnlockDice,
};

/** The guides that can go on while the dice board covers the main screen. */
const onBoardToo: string[] = [FeatureType.Jigsaw, FeatureType.BetEnergy2];

const actions: Partial<Record<string, () => void>> = {
  [FeatureType.CargoShip]: () => DataProxy.syncCargo(),
  [FeatureType.LostItem]: () => EventCenter.dispatchEvent(EventConst.EventsLookingGateRefresh),
  [FeatureType.AutoDice]: () => openView(ViewType.AutoDiceTipView),
  [FeatureType.Comparison]: () => {
    if (LoginData.selectionNew?.hasGuide) services.showGuide?.(GuideEventType.GuideComparison, 0);
  },
};

export function startGuide(system: string) {
  const guide = guides[system];
  if (guide !== undefined) services.showGuide?.(guide, 0);
}

/** Shows how to use a feature that has just been opened, unless another view has come up meanwhile. */
export function followUp(system: string) {
  if (!UIView._ins.isHideAllView(true, ViewType.UnlockFeatureView) || !isUnlocked(system)) return;
  actions[system]?.();
  const guide = guides[system];
  if (guide === undefined || services.getGuideStep?.(guide) !== 1) return;
  const show = () => services.showGuide?.(guide, 1);
  // The guides begin at the main buttons, which the exploration hub covers.
  if (!isOnBoard()) UIView._ins.destroyView(ViewType.SelectWayView);
  if (onBoardToo.includes(system)) show();
  else inTown(show);
}
