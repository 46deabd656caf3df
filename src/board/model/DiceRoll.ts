import { rereadIfLost } from "#core/data/intake.ts";
import { copy } from "#core/data/refreshes.ts";
import type { PlainView, ViewData } from "#core/declared.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { isWX } from "#core/utils/channel.ts";
import { getOption } from "#core/utils/start.ts";
import { endFinger } from "#core/view/hands.ts";
import type { LayerType } from "#core/view/layers.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { clock, faults, guard } from "#engine";
import { platform } from "#platform/platform.ts";
import { showSuperJackpotGiftAlert } from "#shop/offers/popUps.ts";
import type { DiceGridType, DiceRollReply } from "../wire.ts";
import { DiceProxy, QipanInfoData } from "./DiceProxy.ts";
import { showFreeEnergy } from "./freeEnergy.ts";
import { dealActivityDay3 } from "./race.ts";

/** Views that block a roll. */
const inTheWay = [ViewType.UnlockFeatureView, ViewType.AttackView, ViewType.AdView, ViewType.AutoDiceTipView];

/** Below the bet plus this much energy, "wx" players are asked to subscribe to a reminder. */
const fewEnergy = 5;

const cellCount = 62;

/** Milliseconds between two checks whether a callback has thrown. */
const faultCheck = 100;

/** A roll's stages, in order; after the last it is at rest. */
const stages = ["asking", "moving", "landing", "leaving", "opening", "collecting", "offering", "rest"] as const;
export type Stage = (typeof stages)[number];

/** What the player sees on a cell, by its kind. */
export type Landings = Partial<Record<DiceGridType, (roll: DiceRoll) => void>>;

/**
 * Rolls the dice and owns all that follows, up to the last offer. It goes from stage to stage by itself and dispatches
 * an event for each. A listener that plays something holds the roll until that is over:
 *
 *     const over = diceRoll.hold();
 *     this.walk(cells, over);
 *
 * So every roll ends exactly once, with the event `EndRollEffectEventFunc`. A callback that throws may never release
 * its hold, so any exception during a roll ends it.
 */
export class DiceRoll {
  stage: Stage = "rest";
  /** Whether this landing is resumed after a restart. */
  isResumed = false;
  private holds = new Set<object>();
  private timer: number | null = null;
  private faultTimer: number | null = null;
  private isBoardOpen = false;
  /** The witch sends the figure on from where it has landed. */
  private isSentOn = false;
  private hasFlownStars = false;
  /** Won, but not shown before the figure has arrived. */
  private winnings: DiceRollReply | null = null;

  constructor(private landings: Landings) {}

  // --- For the board ---

  enterBoard() {
    this.isBoardOpen = true;
  }

  /** Everything that held the roll was destroyed with the board. */
  leaveBoard() {
    this.isBoardOpen = false;
    Object.assign(QipanInfoData, { attackList: [], adList: [], redBagList: [] });
    // A pending reply is handled first.
    if (this.stage !== "asking") this.end();
  }

  /** Rolls with the chosen bet. Returns false when a roll runs or a view is in the way. */
  roll(): boolean {
    endFinger();
    if (!this.isBoardOpen || this.stage !== "rest" || UIView._ins.isShowList(inTheWay)) {
      EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
      return false;
    }
    const { bet, moves } = QipanInfoData;
    if (LoginData.energy < bet) {
      showSuperJackpotGiftAlert();
      TipDefeat.show(i18n.t("tips12"));
      this.giveUp();
      return true;
    }
    this.enter("asking");
    if (isWX() && !LoginData.wxSubscribe.dice && LoginData.energy < bet + fewEnergy) {
      platform.api.requestSubscribeMessage?.("dice");
    }
    const answered = this.hold();
    const success = (reply: DiceRollReply) => {
      answered();
      if (!isPlayable(reply)) return this.reject();
      // What the move itself has brought is shown later.
      DataProxy.refreshEnergy({ ...reply, energy: LoginData.energy - reply.qipanInfo.rollBet }, true);
      this.take(reply);
    };
    HttpServer._ins.postReq(ServerMsg.dice_roll, { mustIds: wishedDice(), bet, moves }, success, (code) => {
      this.abort();
      rereadIfLost(code);
    });
    return true;
  }

  /** Resumes an event that was left unfinished when the client stopped. */
  resume() {
    const pending = DiceProxy.pendingEvent();
    if (this.stage !== "rest" || !pending) return;
    QipanInfoData.stepStatus = pending;
    this.isResumed = true;
    this.play("landing");
  }

  /** Ends the roll now, with what it has won, and stops the auto-roll. */
  abort() {
    if (this.stage === "rest") return;
    this.giveUp();
    this.end();
  }

  // --- For landings and listeners ---

  /** Keeps the roll from going on until the returned function is called, or the board is left. Between rolls it does nothing. */
  hold(): () => void {
    const hold = {};
    if (this.stage !== "rest") this.holds.add(hold);
    return () => {
      this.holds.delete(hold);
      // A view may close just before it opens the next one.
      clock.cancel(this.timer);
      this.timer = clock.after(0, () => this.goOn());
    };
  }

  /** Opens a view that belongs to the roll, which goes on when it has closed, or was not shown after all. */
  show(name: PlainView, layer?: LayerType): void;
  show<View extends ViewType>(name: View, layer: LayerType | undefined, data: ViewData<View>): void;
  show(name: ViewType, layer?: LayerType, data?: never) {
    const over = this.hold();
    UIView._ins.showView(name, layer, { data: data as never, closeCall: over, failCall: over });
  }

  /** Starts the witch's move after her card has closed. Its landing belongs to the same roll. */
  sendOn() {
    const over = this.hold();
    const sent = (reply: DiceRollReply) => {
      over();
      if (!isPlayable(reply)) return this.reject();
      reply.extraRewards ??= Global.lastRollData?.extraRewards;
      reply.triggerPassBusiness ??= Global.lastRollData?.triggerPassBusiness;
      this.take(reply);
      this.isSentOn = this.stage === "landing";
      // The player has left the board meanwhile.
      if (!this.isSentOn) this.collect();
    };
    HttpServer._ins.postReq(ServerMsg.dice_go, { moves: QipanInfoData.moves }, sent, (code) => {
      over();
      rereadIfLost(code);
    });
  }

  // --- Stages ---

  private plays: Partial<Record<Stage, () => void>> = {
    moving: () => {
      const { idx, idx2 } = QipanInfoData;
      if (this.isSentOn) EventCenter.dispatchEvent(EventConst.Role_go, idx + idx2);
      else EventCenter.dispatchEvent(EventConst.DiceRollClick, { data: Global.lastRollData as DiceRollReply });
      this.isSentOn = false;
    },
    landing: () => {
      this.collect();
      (this.landings[QipanInfoData.stepStatus] ?? this.landings.space)?.(this);
    },
    leaving: () => EventCenter.dispatchEvent(EventConst.EndRoleEventFunc),
    opening: () => {
      if (!Global.day3Open) return;
      Global.day3Open = false;
      Global.diceRuning = true;
      EventCenter.dispatchEvent(EventConst.DiceDay3Action);
    },
    collecting: () => {
      this.hasFlownStars = Global.day3GetStar;
      if (!this.hasFlownStars) return;
      Global.day3GetStar = false;
      EventCenter.dispatchEvent(EventConst.Day3SingleReward);
    },
    offering: () => {
      showFreeEnergy(this);
      // An offer holds the roll; one that follows the stars also stops the auto-roll.
      if (this.hasFlownStars && this.holds.size) EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
    },
  };

  private goOn() {
    if (this.holds.size || this.stage === "rest") return;
    // No race effects or offers during the first guide.
    const isOver = !this.isBoardOpen || (this.stage === "leaving" && DataProxy.isGuide());
    if (isOver) this.end();
    else if (this.isSentOn) this.play("moving");
    else this.play(stages[stages.indexOf(this.stage) + 1]!);
  }

  private play(stage: Stage) {
    if (stage === "rest") return this.end();
    this.enter(stage);
    guard(() => this.plays[stage]?.());
    this.goOn();
  }

  private enter(stage: Stage) {
    clock.cancel(this.timer);
    this.stage = stage;
    // Nothing can break while the request is pending, and its reply must not find the roll ended.
    if (stage === "rest") this.stopWatching();
    else if (stage !== "asking") this.watchForFaults();
    Global.diceRuning = stage === "asking" || stage === "moving";
    // Unlocked features are announced between two rolls.
    Global.isUnlockWait = stage !== "rest";
  }

  private watchForFaults() {
    const before = faults.thrown;
    this.faultTimer ??= clock.every(faultCheck, () => {
      if (faults.thrown > before) this.abort();
    });
  }

  private stopWatching() {
    clock.cancel(this.faultTimer);
    this.faultTimer = null;
  }

  private end() {
    if (this.stage === "rest") return;
    guard(() => this.collect());
    this.holds.clear();
    this.isResumed = false;
    this.isSentOn = false;
    this.enter("rest");
    EventCenter.dispatchEvent(EventConst.EndRollEffectEventFunc);
    showExtraRewards();
  }

  /** Stops the auto-roll, and drops what the last reply still had to show. */
  private giveUp() {
    EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
    if (Global.lastRollData) Object.assign(Global.lastRollData, { triggerPassBusiness: 0, isDoubleGold: false });
  }

  // --- Replies ---

  /** The server has moved, but its reply cannot be played. */
  private reject() {
    TipDefeat.show(i18n.t("ui_main56"));
    this.abort();
    DataProxy.rereadState();
  }

  private take(reply: DiceRollReply) {
    const { qipanInfo, doubleGoldCard } = reply;
    Global.lastRollData = { ...reply, isDoubleGold: doubleGoldCard < LoginData.doubleGoldCard };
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
