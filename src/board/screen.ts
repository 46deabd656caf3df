/*
 * Holds two tables: how the board's views behave, and where each kind of reward flies to. The
 * places are functions, so a view or menu that has opened or closed since is taken into account at
 * each call.
 */
import type { Feature } from "#core/feature.ts";
import { isOnBoard } from "#core/flows/navigation/ways.ts";
import { exitButton, exploreButton, findInView } from "#core/kit/rewards/rewardPlace.ts";
import { Global } from "#core/state/Global.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";

export const views: Feature["views"] = {
  [ViewType.NewDiceView]: { isPermanent: true, isBoard: true, exit: "eCloseBtn" },
  [ViewType.UnlockDoubleEnergyView]: { isExclusive: true },
  [ViewType.AttackRankView]: { hidesTitle: true },
  [ViewType.FruitOrderView]: { exit: "BtnClose" },
};

export const rewardPlaces: Feature["rewardPlaces"] = {
  energy: () => {
    // This test has to come before the one for the board: with the menu hidden, energy goes to the
    // exit button even while the player is on the board.
    if (UIView._ins.isShow(ViewType.FruitOrderView) || Global.isMenuHide) return exitButton();
    if (isOnBoard()) return findInView(ViewType.NewDiceView, "eDiceNode");
    return Global.islandActive ? findInView(ViewType.MainButton, "diceBtn") : exitButton();
  },
  "fruit*": () => findInView(ViewType.NewDiceView, "FruitDepot"),
  "doubleGoldCard*": () => (isOnBoard() ? findInView(ViewType.NewDiceView, "diceBuffItem") : exploreButton()),
  "redBag*": () =>
    !Global.isMenuHide && Global.islandActive ? findInView(ViewType.MainButton, "main_btn_menu") : exitButton(),
};
