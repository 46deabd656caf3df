/*
 * Places the airport on the map and decides when the fruit order's introduction starts. If the
 * order can be unlocked, refresh starts an introduction that waits for a free board, moves the
 * camera to the airport and then opens the guide at step 0. After a landing the same check runs
 * again, and a player who already knows the guide goes straight to unlocking.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { Component, guard, Node } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { waitFor, whenBoardIsFree } from "../model/whenBoardIsFree.ts";
import { AirportNode } from "./AirportNode.tsx";
import { unlockFruitOrder } from "./unlockFruitOrder.ts";
import { FruitUnlockStatus } from "./wire.ts";

const guide = GuideEventType.GuideFruitOrder;
/**
 * Without a guide service the introduction counts as done.
 */
const isIntroduced = () => services.isGuideEnd?.(guide, 0) ?? true;

/** The seconds that the camera takes to the airport. */
const cameraTime = 1.2;

/**
 * Moves an unfinished guide on to its full step count, for a player who no longer needs it.
 */
function finishGuide() {
  if (services.isGuideEnd?.(guide) === false)
    services.setGuideStep?.(guide, services.getGuideDataStepCnt?.(guide) ?? 0);
}

/** The airport's place on the map. It leads the player there when the fruit order can be unlocked. */
export class AirportSite extends Component {
  private airport!: AirportNode;
  private isLeading = false;

  override render() {
    return (
      <Node>
        <AirportNode name="AirportNode" ref={(made) => (this.airport = made)} />
      </Node>
    );
  }

  /** Called when the board opens. */
  refresh() {
    const { status } = QipanInfoData.fruit;
    if (status === FruitUnlockStatus.Unlock) return finishGuide();
    const canUnlock = status === FruitUnlockStatus.CanUnlock;
    // The introduction is not awaited, so the event below goes out while it may still be waiting
    // for the board. The flag keeps a second refresh from starting another one.
    if (canUnlock && !this.isLeading) guard(() => this.introduce(), this.node);
    EventCenter.dispatchEvent(EventConst.RefreshAirportNode, canUnlock);
  }

  afterLanding() {
    this.refresh();
    if (QipanInfoData.fruit.status !== FruitUnlockStatus.CanUnlock) return;
    if (isIntroduced()) unlockFruitOrder();
    else EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
  }

  /** Leads the camera to the airport, where the guide begins. */
  private async introduce() {
    this.isLeading = true;
    try {
      await whenBoardIsFree(this);
      // Asked only after the wait, because the guide may have moved on in the meantime. Returning
      // here also skips the start of the guide below.
      if (isIntroduced()) return finishGuide();
      await this.showAirport();
    } finally {
      // Cleared even when the wait fails or the camera is interrupted, so that a later refresh can
      // try again.
      this.isLeading = false;
    }
    services.showGuide?.(guide, 0, unlockFruitOrder);
  }

  private async showAirport() {
    const uncover = coverTouches(this);
    Global.isUnlockWait = true;
    try {
      ComponentManager._ins.NewDiceView?.MapScale.lookAt(this.node, cameraTime);
      await this.after(cameraTime);
      // The camera may arrive during a flight, when the airport's open button is hidden, so the
      // guide waits until the plane stands.
      await waitFor(this, () => this.airport.isStill());
    } finally {
      uncover();
      Global.isUnlockWait = false;
    }
  }
}
