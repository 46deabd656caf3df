/*
 * Gives the display flags of the HUD's views, and for a reward's kind the node that stands for it
 * on screen, looked up at the time of the call.
 */
import type { Feature } from "#core/feature.ts";
import { exitButton, findInView } from "#core/kit/rewards/rewardPlace.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const views: Feature["views"] = {
  [ViewType.MainButton]: { isPermanent: true, leavesScreenFree: true },
  [ViewType.MenuTop]: { isPermanent: true, leavesScreenFree: true },
  [ViewType.UserID]: { isPermanent: true, leavesScreenFree: true },
  [ViewType.UnlockFeatureView]: { allowsBar: true, isExclusive: true },
};

export const rewardPlaces: Feature["rewardPlaces"] = {
  // The dice view's icon is looked up only when MenuTop yields null or undefined.
  gold: () => findInView(ViewType.MenuTop, "goldIcon") ?? findInView(ViewType.NewDiceView, "goldIcon"),
  // Wood and diamonds have the exit button as a last resort; gold and prestige end without one.
  wood: () => findInView(ViewType.MenuTop, "woodIcon") ?? findInView(ViewType.NewDiceView, "woodIcon") ?? exitButton(),
  diamond: () =>
    findInView(ViewType.MenuTop, "diamondIcon") ?? findInView(ViewType.NewDiceView, "diamondIcon") ?? exitButton(),
  prestige: () => findInView(ViewType.MenuTop, "prestigeIcon"),
};
