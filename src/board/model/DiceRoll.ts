import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { isWX } from "#core/utils/channel.ts";
import { endFinger } from "#core/view/hands.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { type Component, Ended, guard } from "#engine";
import { platform } from "#platform/platform.ts";
import { showSuperJackpotGiftAlert } from "#shop/offers/popUps.ts";
import { cellKindOf } from "../cellKinds.ts";
import type { DiceRollReply } from "../wire.ts";
import { DiceProxy, QipanInfoData } from "./DiceProxy.ts";
import { showFreeEnergy } from "./freeEnergy.ts";
import { askForRoll, askForWitchMove, takeWinnings } from "./moves.ts";

export type Stage = "rest" | "asking" | "moving" | "landing" | "updating" | "opening" | "collecting" | "offering";

/** The player cannot leave the board in these. */
const busy: Stage[] = ["asking", "moving", "opening"];

/** Views that block a roll. */
const inTheWay = [ViewType.UnlockFeatureView, ViewType.AttackView, ViewType.AdView, ViewType.AutoDiceTipView];

/** Below the bet plus this much energy, "wx" players are asked to subscribe to a reminder. */
const fewEnergy = 5;

/**
 * Rolls the dice and owns all that follows; docs/board.md lists the stages. Most of them send an event; whoever plays
 * something for it hands over a promise, and the next stage waits for that:
 *
 *     diceRoll.waitUntil(openView(ViewType.AttackView).closed);
 *
 * `DiceRollClick`, for instance, makes the board throw the dice and walk the figure. The auto-roll is the button's
 * (`DiceRollBtn`): it rolls again after `EndRollEffectEventFunc`.
 */
export class DiceRoll {
  stage: Stage = "rest";
  /** Whether the landing belongs to an earlier roll, which was left unfinished. */
  isResumed = false;
  private board: Component | null = null;
  /** What the present stage waits for. */
  private playing: Promise<unknown>[] = [];
  /** The witch's card moves the figure once more. */
  private isSentOn = false;
  /** The move whose event was taken up last. */
  private resumedMove = -1;
  /** What the move has won, until the figure has arrived. */
  private winnings: DiceRollReply | null = null;

  /** A roll ends when its board is destroyed. */
  enterBoard(board: Component) {
    this.board = board;
  }

  /**
   * Rolls with the chosen bet. Returns false when a roll runs or a view is in the way. Without the energy for it the
   * tap still counts: the button answers, and points to a remedy.
   */
  roll(): boolean {
    endFinger();
    if (!this.isReady || UIView._ins.isShowList(inTheWay)) {
      EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
      return false;
    }
    if (LoginData.energy < QipanInfoData.bet) {
      showSuperJackpotGiftAlert();
      TipDefeat.show(i18n.t("tips12"));
      EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
      return true;
    }
    if (isWX() && !LoginData.wxSubscribe.dice && LoginData.energy < QipanInfoData.bet + fewEnergy) {
      platform.api.requestSubscribeMessage?.("dice");
    }
    guard(() => this.play());
    return true;
  }

  /** Plays the event of an earlier roll that was paid for but not seen, if there is one. */
  async resume() {
    const event = DiceProxy.pendingEvent();
    if (!event || !this.isReady || DataProxy.isGuide()) return;
    // The witch's card closes by itself: it must not come back for as long as its request fails.
    if (event === "witch" && this.resumedMove === QipanInfoData.moves) return;
    this.resumedMove = QipanInfoData.moves;
    QipanInfoData.stepStatus = event;
    Global.lastRollData = null;
    SoundManager._ins.playEffect(SoundType.steal_ht);
    await this.play(true);
  }

  /** One roll, from the request to the last offer. A resumed one begins with the landing. */
  private async play(isResumed = false) {
    this.isResumed = isResumed;
    try {
      if (!isResumed) {
        const data = await this.receive(askForRoll);
        await this.run("moving", () => EventCenter.dispatchEvent(EventConst.DiceRollClick, { data }));
      }
      await this.run("landing", () => this.land());
      while (this.isSentOn) {
        const { qipanInfo } = await this.receive(askForWitchMove);
        await this.run("moving", () => EventCenter.dispatchEvent(EventConst.Role_go, qipanInfo.idx + qipanInfo.idx2));
        await this.run("landing", () => this.land());
      }
      await this.run("updating", () => EventCenter.dispatchEvent(EventConst.EndRoleEventFunc));
      // The first guide goes on at once.
      if (DataProxy.isGuide()) return;

      if (Global.day3Open) await this.run("opening", () => EventCenter.dispatchEvent(EventConst.DiceDay3Action));
      if (Global.day3GetStar)
        await this.run("collecting", () => EventCenter.dispatchEvent(EventConst.Day3SingleReward));
      await this.run("offering", showFreeEnergy);
    } finally {
      this.end();
    }
  }

  // --- For landings and listeners ---

  /** Keeps the present stage from ending before this has. Between rolls it does nothing. */
  waitUntil(work: Promise<unknown>) {
    guard(() => work);
    if (this.stage !== "rest") this.playing.push(work);
  }

  /** The witch sends the figure on when her card has closed. */
  sendOn() {
    this.isSentOn = this.stage === "landing";
  }

  // --- Stages ---

  private get isReady() {
    return Boolean(this.board?.isValid) && this.stage === "rest";
  }

  private enter(stage: Stage) {
    this.stage = stage;
    Global.diceRuning = busy.includes(stage);
    // Unlocked features are announced between two rolls.
    Global.isUnlockWait = stage !== "rest";
  }

  /** The reply is taken even if the player leaves the board meanwhile. */
  private async receive(askForMove: () => Promise<DiceRollReply>) {
    this.enter("asking");
    this.winnings = await askForMove();
    return this.winnings;
  }

  /** Starts a stage, and waits until all that it plays is over. */
  private async run(stage: Stage, start: () => unknown) {
    if (!this.board?.isValid) throw new Ended("The player has left the board");
    this.enter(stage);
    this.waitUntil((async () => start())());
    // What has ended may have started something else.
    while (this.playing.length) await this.board.until(Promise.allSettled(this.playing.splice(0)));
  }

  private land() {
    this.isSentOn = false;
    this.countWinnings();
    return cellKindOf(QipanInfoData.stepStatus).land(this);
  }

  private countWinnings() {
    const { winnings } = this;
    this.winnings = null;
    if (winnings) takeWinnings(winnings);
  }

  private end() {
    if (this.winnings) {
      // The player has left before the figure arrived.
      guard(() => this.countWinnings());
      EventCenter.dispatchEvent(EventConst.RefreshCoins, true);
    }
    this.playing = [];
    this.isResumed = this.isSentOn = false;
    this.enter("rest");
    EventCenter.dispatchEvent(EventConst.EndRollEffectEventFunc);
    showExtraRewards();
  }
}

function showExtraRewards() {
  const rewardsList = Global.lastRollData?.extraRewards;
  if (!rewardsList || DataProxy.isGuide()) return;
  Global.lastRollData!.extraRewards = undefined;
  ViewManager._ins.showGotReward({ rewardsList });
}

export const diceRoll = new DiceRoll();
