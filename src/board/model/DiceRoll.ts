import { rereadState } from "#core/data/intake.ts";
import { copy } from "#core/data/refreshes.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { ask } from "#core/net/ask.ts";
import { HttpErrorType, RequestFailed } from "#core/net/failures.ts";
import type { Params } from "#core/net/wire.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { isWX } from "#core/utils/channel.ts";
import { getOption } from "#core/utils/start.ts";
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
import { dealActivityDay3 } from "./race.ts";

export type Stage = "rest" | "asking" | "moving" | "landing" | "leaving" | "opening" | "collecting" | "offering";

/** The player cannot leave the board in these. */
const busy: Stage[] = ["asking", "moving", "opening"];

/** Views that block a roll. */
const inTheWay = [ViewType.UnlockFeatureView, ViewType.AttackView, ViewType.AdView, ViewType.AutoDiceTipView];

/** Below the bet plus this much energy, "wx" players are asked to subscribe to a reminder. */
const fewEnergy = 5;

const cellCount = 62;

/**
 * Rolls the dice and owns all that follows; `play` tells it in order. In most stages it sends an event. A listener that
 * plays something hands over its promise, and the next stage waits for it:
 *
 *     diceRoll.waitUntil(openView(ViewType.AttackView).closed);
 */
export class DiceRoll {
  stage: Stage = "rest";
  /** Whether this landing is that of an earlier roll, which was left unfinished. */
  isResumed = false;
  private board: Component | null = null;
  /** What the present stage waits for. */
  private works: Promise<unknown>[] = [];
  private isSentOn = false;
  /** Won, but not shown before the figure has arrived. */
  private winnings: DiceRollReply | null = null;

  /** A roll ends when its board is destroyed. */
  enterBoard(board: Component) {
    this.board = board;
  }

  private get isReady() {
    return Boolean(this.board?.isValid) && this.stage === "rest";
  }

  /** Rolls with the chosen bet. Returns false when a roll runs or a view is in the way. */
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

  /** Plays an event that was paid for but left unfinished, if there is one. */
  async resume() {
    const pending = DiceProxy.pendingEvent();
    if (!this.isReady || !pending || DataProxy.isGuide()) return;
    QipanInfoData.stepStatus = pending;
    Global.lastRollData = null;
    SoundManager._ins.playEffect(SoundType.steal_ht);
    await this.play(true);
  }

  /** One roll, from the request to the last offer. A resumed one begins with the landing. */
  private async play(isResumed = false) {
    this.isResumed = isResumed;
    try {
      if (!isResumed) {
        const { bet, moves } = QipanInfoData;
        const data = await this.ask(ServerMsg.dice_roll, { mustIds: wishedDice(), bet, moves });
        await this.run("moving", () => EventCenter.dispatchEvent(EventConst.DiceRollClick, { data }));
      }
      await this.run("landing", () => this.land());
      while (this.isSentOn) {
        const { qipanInfo } = await this.ask(ServerMsg.dice_go, { moves: QipanInfoData.moves });
        await this.run("moving", () => EventCenter.dispatchEvent(EventConst.Role_go, qipanInfo.idx + qipanInfo.idx2));
        await this.run("landing", () => this.land());
      }
      await this.run("leaving", () => EventCenter.dispatchEvent(EventConst.EndRoleEventFunc));
      if (DataProxy.isGuide()) return;

      if (Global.day3Open) await this.run("opening", () => EventCenter.dispatchEvent(EventConst.DiceDay3Action));
      const hasStars = Global.day3GetStar;
      if (hasStars) await this.run("collecting", () => EventCenter.dispatchEvent(EventConst.Day3SingleReward));
      await this.run("offering", () => showFreeEnergy(hasStars));
    } finally {
      this.end();
    }
  }

  // --- For landings and listeners ---

  /** Keeps the present stage from ending before this has. Between rolls it does nothing. */
  waitUntil(work: Promise<unknown>) {
    guard(() => work);
    if (this.stage !== "rest") this.works.push(work);
  }

  /** The witch's card moves the figure on when it has closed. That landing belongs to the same roll. */
  sendOn() {
    this.isSentOn = this.stage === "landing";
  }

  // --- Stages ---

  /** Starts a stage and waits until all that it plays is over. */
  private async run(stage: Stage, start: () => unknown) {
    if (!this.board?.isValid) throw new Ended("The player has left the board");
    this.enter(stage);
    this.waitUntil((async () => start())());
    // What is over may have started something else.
    while (this.works.length) await this.board.until(Promise.allSettled(this.works.splice(0)));
  }

  private enter(stage: Stage) {
    this.stage = stage;
    Global.diceRuning = busy.includes(stage);
    // Unlocked features are announced between two rolls.
    Global.isUnlockWait = stage !== "rest";
  }

  private land() {
    this.isSentOn = false;
    this.collect();
    return cellKindOf(QipanInfoData.stepStatus).land(this);
  }

  private end() {
    // The figure has not arrived.
    if (this.winnings) {
      guard(() => this.collect());
      EventCenter.dispatchEvent(EventConst.RefreshCoins, true);
    }
    this.works = [];
    this.isResumed = false;
    this.isSentOn = false;
    this.enter("rest");
    EventCenter.dispatchEvent(EventConst.EndRollEffectEventFunc);
    showExtraRewards();
  }

  // --- Replies ---

  /** Asks the server for a move, and takes all of its reply but the winnings. */
  private async ask<P extends "/dice/roll" | "/dice/go">(path: P, params: Params<P>): Promise<DiceRollReply> {
    this.enter("asking");
    try {
      const reply = (await ask(path, params, "POST")) as DiceRollReply;
      if (!isPlayable(reply)) {
        TipDefeat.show(i18n.t("ui_main56"));
        throw new RequestFailed(HttpErrorType.unreadable);
      }
      this.take(reply);
      return reply;
    } catch (failure) {
      EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
      // The server may have moved the figure; the board then takes up what it has led to.
      if (!(failure instanceof RequestFailed && failure.isRefused)) rereadState();
      throw failure;
    }
  }

  private take(reply: DiceRollReply) {
    const { qipanInfo, doubleGoldCard } = reply;
    // Gifts and the trader of the witch's cell come at the end of the roll.
    const { extraRewards, triggerPassBusiness } = Global.lastRollData ?? {};
    const isDoubleGold = doubleGoldCard < LoginData.doubleGoldCard;
    Global.lastRollData = { extraRewards, triggerPassBusiness, ...reply, isDoubleGold };
    // The counter shows the price now, and what the move has brought when that has been seen.
    if (!this.isSentOn) DataProxy.refreshEnergy({ ...reply, energy: LoginData.energy - qipanInfo.rollBet }, true);
    DataProxy.refreshEnergy(reply);
    this.winnings = reply;
    dealActivityDay3(qipanInfo.day3);
    DiceProxy.refreshData(qipanInfo);
    DataProxy.refreshSystemUnlock(reply, true);
  }

  private collect() {
    const { winnings } = this;
    if (!winnings) return;
    this.winnings = null;
    // Gold without its event: the labels show it with the next `RefreshCoins`, which a robbery keeps for its end.
    copy(winnings, "gold");
    // The energy was taken on arrival, and has been counting since.
    DataProxy.takeTotals(winnings, { except: ["gold", "energy"] });
  }
}

const isCount = (value: number | undefined) => Number.isInteger(value) && Number(value) >= 0;

/** Whether a reply has what the walk needs. */
function isPlayable({ qipanInfo, gold }: Partial<DiceRollReply>): boolean {
  if (!qipanInfo || typeof gold !== "number") return false;
  const { idx, idx2, step, rollBet, qipan = QipanInfoData.qipan } = qipanInfo;
  if (![idx, idx2, step, rollBet].every(isCount) || !Array.isArray(qipan)) return false;
  return step >= 1 && step <= cellCount && idx + idx2 <= cellCount;
}

/** The dice that a tester has chosen in the page's URL, such as `?mustIds=3,4`. */
const wishedDice = () => (Global.channel === "web" ? getOption("mustIds") : "");

function showExtraRewards() {
  const rewardsList = Global.lastRollData?.extraRewards;
  if (!rewardsList || DataProxy.isGuide()) return;
  Global.lastRollData!.extraRewards = undefined;
  ViewManager._ins.showGotReward({ rewardsList });
}
