/*
 * Runs an automatic sequence of merges from one button. Each step finds a pair in mergeData, flies
 * the first item to the second and lets the board's drop carry out the merge, then schedules the
 * next step. mAuto says whether the run goes on and isMoving whether an item is in the air;
 * together they decide if the board takes touches. While the feature is locked,
 * LoginData.mergeOneBond holds the remaining trials, and a run long enough to use one reports it
 * to the server.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, TextButton } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Component, distance, type Label, Node, Skeleton, Sprite, tween } from "#engine";
import { mergeGuideStep } from "../model/announcements.ts";
import { mergeData } from "../model/mergeData.ts";
import { sendMergeAction } from "../model/moveQueue.ts";
import { findPair } from "../rules/items.ts";
import { dropMove } from "../rules/moves.ts";
import { MergeStep } from "./boardGuide.ts";
import { cellPlace } from "./geometry.ts";
import type { MergeBoard } from "./MergeBoard.tsx";

const unitsPerSecond = 3000;

const entry = () => DataProxy.getSystemData(FeatureType.AutoMerge);

/** Prestige unlocks it, and so does any purchase. Without an entry it is open. */
const isLocked = () => entry()?.canUnlock === 0 && !LoginData.totalPaid;

/** The button that merges pair after pair until none is left. */
export class AutoMerge extends Component {
  board!: MergeBoard;
  private eAutoLock!: Sprite;
  private eTryLabel!: Label;
  private running!: Skeleton;
  private mAuto = false;
  /**
   * Outlives stop(), because an item in the air has to land before touches or another step are
   * allowed.
   */
  private isMoving = false;
  /** Merges since the button was pressed. */
  private mTryNum = 0;
  private isRefusing = false;

  override render() {
    return (
      <Node>
        <TextButton
          name="eAutoBtn"
          text="mergeDes153"
          colour="orange"
          isSmall
          size={[190, 80]}
          onClick={() => this.onClickAutoBtn()}
        />
        <Skeleton
          ref={(spine) => (this.running = spine)}
          src="spine/merge/light"
          animation="order"
          scale={0.8}
          active={false}
        />
        <Sprite
          name="eAutoLock"
          ref={(lock) => (this.eAutoLock = lock)}
          src="image/common/com_lock"
          fit={[40, 40]}
          x={84}
          y={28}
        />
        <Caption name="eTryLabel" ref={(label) => (this.eTryLabel = label)} fontSize={22} y={-40} />
      </Node>
    );
  }

  /**
   * Shows one of three states: the trial count while locked with trials left, the lock when they
   * are used up, or neither once unlocked.
   */
  initTry() {
    const { remainTrial } = LoginData.mergeOneBond;
    this.eTryLabel.string = i18n.t("mergeDes159", { 1: remainTrial });
    this.eTryLabel.node.active = isLocked() && remainTrial > 0;
    this.eAutoLock.node.active = isLocked() && remainTrial <= 0;
    if (!isLocked() && mergeGuideStep() >= MergeStep.farewell)
      services.showGuide?.(GuideEventType.GuildMergeViewAuto, 0);
  }

  /** A merge that is under way still lands. */
  stop() {
    this.setRunning(false);
  }

  private setRunning(isOn: boolean) {
    this.mAuto = this.running.node.active = isOn;
    // Stopping in mid-flight keeps touches off; land() gives them back.
    this.board.ignoresTouches = isOn || this.isMoving;
  }

  private onClickAutoBtn() {
    if (this.mAuto) return this.stop();
    // Checked only when a run starts, so a run that uses up the last trial still goes on to its
    // end.
    if (isLocked() && LoginData.mergeOneBond.remainTrial <= 0) return this.refuse();
    if (!findPair(mergeData)) return TipDefeat.show(i18n.t("mergeDes160"));
    this.mTryNum = 0;
    this.setRunning(true);
    this.step();
  }

  private refuse() {
    // Further taps during the 0.3 seconds would otherwise queue the jump several times.
    if (this.isRefusing) return;
    this.isRefusing = true;
    TipDefeat.show(i18n.t("mergeDes158", { 1: entry()?.desParams[0] ?? 0 }));
    this.scheduleOnce(() => {
      DataProxy.gotoAimNew("mergeEnergy");
      this.isRefusing = false;
    }, 0.3);
  }

  private step = () => {
    if (!this.mAuto || this.isMoving) return;
    const pair = findPair(mergeData);
    if (!pair) return this.stop();
    // Nothing has been picked up yet, so the step can simply be tried again later.
    if (sendMergeAction()) return this.scheduleOnce(this.step);
    const { remainTrial, useCnt } = LoginData.mergeOneBond;
    // With a useCnt of 5, a run of five merges costs no trial and the sixth sends the request.
    if (++this.mTryNum === useCnt + 1 && isLocked() && remainTrial > 0) this.sendTry();
    const { from, to } = pair;
    this.isMoving = true;
    // Flight time grows with distance: 300 units take 0.1 seconds.
    tween(this.board.pickUp(from))
      .to(distance(cellPlace(from), cellPlace(to)) / unitsPerSecond, cellPlace(to))
      .call(() => this.land(from, to))
      .start();
  };

  private land(from: string, to: string) {
    const { board } = this;
    this.isMoving = false;
    board.ignoresTouches = this.mAuto;
    // The node belongs to its cell and not to the item, so it goes home before drop() changes what
    // the cells hold.
    board.putBack(from);
    // A reply may have changed the cells during the flight.
    if (dropMove(mergeData, from, to)?.type === "merge") board.drop(from, to);
    board.onChange();
    this.scheduleOnce(this.step, 0.15);
  }

  private sendTry() {
    HttpServer._ins.postReq(ServerMsg.merge_merge_use_one_bond, {}, ({ mergeOneBond }) => {
      LoginData.mergeOneBond = mergeOneBond;
      // The reply may come after the button is gone; the new count is kept, but there are no
      // labels to update.
      if (this.isValid) this.initTry();
    });
  }
}
