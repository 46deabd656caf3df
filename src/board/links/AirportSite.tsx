/*
 * Draws the airport on the map and guides the player to it when the fruit order can be unlocked. A
 * refresh starts a wait for a free board; then the touches are covered, the camera moves over, and
 * the guide opens as soon as the airport stands still. A landing refreshes too, but unlocks
 * directly if step 0 of the guide is already done.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { hold } from "#core/kit/locks/hold.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { Component, Node } from "#engine";
import { AirportNode } from "../fruit/AirportNode.tsx";
import { unlockFruitOrder } from "../fruit/unlockFruitOrder.ts";
import { FruitUnlockStatus } from "../fruit/wire.ts";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { waitFor, whenBoardIsFree } from "./whenBoardIsFree.ts";

const guide = GuideEventType.GuideFruitOrder;
/**
 * Without a guide service the step counts as done, so a landing unlocks at once.
 */
const isIntroduced = () => services.isGuideEnd?.(guide, 0) ?? true;

/** In seconds: the camera's way to the airport, and the longest that the player is kept waiting there. */
const cameraTime = 1.2;
const longestWait = 8;

/**
 * Ends the guide by setting its step to the number of its steps. With no guide service the answer
 * is undefined, not false, and nothing is set.
 */
function finishGuide() {
  if (services.isGuideEnd?.(guide) === false)
    services.setGuideStep?.(guide, services.getGuideDataStepCnt?.(guide) ?? 0);
}

/** The airport's place on the map. It leads the player there when the fruit order can be unlocked. */
export class AirportSite extends Component {
  private airport!: AirportNode;
  /**
   * True from the start of the wait until the guide opens or proves done, so that repeated
   * refreshes start no second wait.
   */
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
    if (canUnlock && !this.isLeading) {
      this.isLeading = true;
      whenBoardIsFree(this, () => this.introduce());
    }
    EventCenter.dispatchEvent(EventConst.RefreshAirportNode, canUnlock);
  }

  afterLanding() {
    this.refresh();
    if (QipanInfoData.fruit.status !== FruitUnlockStatus.CanUnlock) return;
    if (isIntroduced()) unlockFruitOrder();
    else EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
  }

  private introduce() {
    // The step may have been completed while the wait for the board ran.
    if (isIntroduced()) {
      this.isLeading = false;
      return finishGuide();
    }
    const uncover = coverTouches(this, longestWait);
    Global.isUnlockWait = true;
    const release = hold(this, () => (Global.isUnlockWait = false));
    const isStill = () => this.airport.isStill();
    const showGuide = () => {
      this.isLeading = false;
      uncover();
      services.showGuide?.(guide, 0, unlockFruitOrder);
      release();
    };
    ComponentManager._ins.NewDiceView?.MapScale.lookAt(this.node, cameraTime);
    // The first check comes after 1.2 seconds, when the camera has arrived. Of the 8 seconds of
    // cover, that leaves 6.8 for the airport to come to rest.
    this.scheduleOnce(() => waitFor(this, isStill, showGuide), cameraTime);
  }
}
