/*
 * Waits for a pause in the player's touches and then brings up a finger that shows what to do
 * next. Any touch start restarts the wait through `stopFingerMainGuide`, and usually takes the
 * finger away too. When the wait is over, `showFingerRemain` looks at the current state and picks
 * the goal card, the roll button or nothing.
 */
import { isOnBoard } from "#core/flows/navigation/ways.ts";
import { FingerItem } from "#core/kit/guide/FingerItem.tsx";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { endFinger, pointAt } from "#core/view/hands.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component } from "#engine";
import { isGoalsTurn } from "./TaskGuide.ts";

const defaultPeriod = 10;

/** These views place the finger themselves, and a touch leaves it there. */
const keepFinger: ViewType[] = [ViewType.NewGuideNode, ViewType.GetResourceView, ViewType.GetGoldView];

/** Points at the goal card, or on the board at the roll button, when the player has not touched anything for a while. */
export class IdleFinger extends Component {
  private stopWatching = () => {};

  override onLoad() {
    // Keeps the function that ends the watch, so that `onDestroy` can call it; otherwise touches
    // would go on reaching a destroyed component.
    this.stopWatching = UIView._ins.watchTouches({ start: () => this.stopFingerMainGuide() });
  }

  override onDestroy() {
    this.stopWatching();
  }

  startFingerMainGuide() {
    const { handCoolSecond } = LoginData.newGoal;
    // A goal may set its own wait, but one below 0.1 counts as unset: 0 gives 10 seconds, 0.5
    // gives half a second.
    this.schedule(this.showFingerRemain, handCoolSecond >= 0.1 ? handCoolSecond : defaultPeriod);
  }

  stopFingerMainGuide() {
    const { _ins: ui } = UIView;
    this.startFingerMainGuide();
    // The wait has started over by now even if the finger stays. The merge view keeps its finger
    // too, unless the welfare view is shown as well.
    if (ui.isShowList(keepFinger) || (ui.isShow(ViewType.MergeView) && !ui.isShow(ViewType.MergeWelfareView))) return;
    endFinger();
  }

  /**
   * An arrow function in a field, since the scheduler gets it without its object. It does nothing
   * while the main button's finger is already shown or a view is open.
   */
  private showFingerRemain = () => {
    if (ComponentManager._ins.MainButton?.getComponent(FingerItem)?.isShow || !UIView._ins.isHideAllView(true)) return;
    if (!isGoalsTurn()) return;
    if (!isOnBoard()) return pointAt(ViewType.MainButton, this.node, { parent: "newGoalNode" });
    // A finger at the roll button would be no help while the dice roll, in automatic play, or
    // without energy to roll.
    if (Global.diceRuning || Global.diceAuto || !LoginData.energy) return;
    pointAt(ViewType.NewDiceView, "BtnRoll", { parent: "BtnRoll" });
  };
}
