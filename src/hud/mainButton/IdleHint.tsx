/*
 * Counts the seconds without a touch and points at one button when they reach the player's
 * patience. A node that is hit everywhere sets the count back at a touch and sends the event that
 * ends the pointing. `pass` runs once a second and counts only outside the guide, before the town
 * is open and while the screen is free.
 */
import { QipanInfoData } from "#board/model/DiceProxy.ts";
import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { pointAt } from "#core/view/hands.ts";
import { isOnBoard } from "#core/view/ways.ts";
import { Component, Node } from "#engine";
import { islandData } from "#town/model/IslandProxy.ts";
import { isScreenFree } from "../isScreenFree.ts";
import { nextTask } from "./BuildButton.tsx";
import { isBoardLocked } from "./DiceButton.tsx";
import { isTownOpen } from "./shownEntries.ts";

/** Who has not built anything yet is shown the way after so many seconds. */
const firstPatience = 2;

/** Shows a new player who hesitates what to tap next. */
export class IdleHint extends Component {
  private idle = 0;

  override render() {
    return <Node touch={{ watch: true, hit: () => true, start: () => this.touched() }} />;
  }

  override onLoad() {
    this.schedule(() => this.pass(), 1);
  }

  private touched() {
    this.idle = 0;
    EventCenter.dispatchEvent(EventConst.EndGotoAimFinger);
  }

  private pass() {
    // Equality gives one hint per pause: the count runs on past the limit until something resets
    // it.
    if (DataProxy.isGuide() || isTownOpen() || !isScreenFree()) this.idle = 0;
    else if (++this.idle === patience()) hint();
  }
}

const patience = () => (islandData.islandBuilds.length ? LoginData.newGoal.handCoolSecond || 10 : firstPatience);

function hint() {
  const { MainButton, NewDiceView } = ViewType;
  // With energy 3 and a bet of 5 no roll is possible, so the hint goes to the board's close button
  // or to the build button.
  const canRoll = LoginData.energy >= QipanInfoData.bet && !isBoardLocked();
  if (isOnBoard()) point(NewDiceView, canRoll ? "BtnRoll" : "eCloseBtn");
  else point(MainButton, canRoll && !nextTask().isReady ? "diceBtn" : "menu_btn_build");
}

const point = (view: ViewType, button: string) => pointAt(view, button, { parent: button });
