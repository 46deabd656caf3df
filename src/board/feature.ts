/*
 * Connects the dice board to the rest of the program through one declarative record. The dice
 * route and the greeting both enter through viewToDice, and the greeting then also resumes the
 * unfinished event. Reward places are functions, so the target is chosen from what is open at the
 * time of the call.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { isLocked, isOnBoard } from "#core/flows/navigation/ways.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { exitButton, exploreButton, findInView } from "#core/kit/rewards/rewardPlace.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { UIView } from "#core/view/UIView.tsx";
import { dots, setDailyEnergyDot } from "./gates/dots.ts";
import { DiceProxy } from "./model/DiceProxy.ts";
import { diceRoll } from "./model/DiceRoll.ts";

/** Opens the board, and plays the event that was left unfinished there. */
async function takeUp() {
  // The board has to be open before the roll resumes, because the event plays on it.
  await ViewManager._ins.viewToDice();
  await diceRoll.resume();
}

/** Leaves the board, and closes the exploration hub too. */
function diceToTown(done?: () => void) {
  const views = UIView._ins;
  views.destroyView(ViewType.NewDiceView);
  views.destroyView(ViewType.SelectWayView);
  EventCenter.dispatchEvent(EventConst.IslandShowMenu);
  EventCenter.dispatchEvent(EventConst.RefreshUnlockFeatureItem);
  done?.();
}

export const board: Feature = {
  name: "board",
  takes: { qipanInfo: DiceProxy.takeBoard },
  goto: {
    // A locked feature returns without calling done. On an open board done runs at once, and
    // otherwise viewToDice receives it.
    dice: ({ done }) => {
      if (isLocked(FeatureType.GoOut, i18n.t("tips3"))) return;
      if (isOnBoard()) return done?.();
      ViewManager._ins.viewToDice(done);
    },
  },
  greetings: [{ order: 50, show: () => DiceProxy.pendingEvent() !== undefined && takeUp() }],
  dots,
  pushes: { "dailyEnergy:dot": () => setDailyEnergyDot(1) },
  services: { diceToTown },
  views: {
    [ViewType.NewDiceView]: { isPermanent: true, isBoard: true, exit: "eCloseBtn" },
    [ViewType.UnlockDoubleEnergyView]: { isExclusive: true },
    [ViewType.TipDrupItemView]: { leavesScreenFree: true },
  },
  rewardPlaces: {
    // The order of the checks matters: the order view or a hidden menu wins even on the board,
    // then comes the board's dice node, and only then the main button.
    energy: () => {
      if (UIView._ins.isShow(ViewType.FruitOrderView) || Global.isMenuHide) return exitButton();
      if (isOnBoard()) return findInView(ViewType.NewDiceView, "eDiceNode");
      return Global.islandActive ? findInView(ViewType.MainButton, "diceBtn") : exitButton();
    },
    "doubleGoldCard*": () => (isOnBoard() ? findInView(ViewType.NewDiceView, "diceBuffItem") : exploreButton()),
  },
};
