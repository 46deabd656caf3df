/*
 * Shows the goal in `LoginData.newGoal` as a card and keeps the card in step with that shared
 * record. New counts come as an event, sent by a push or by `readCount`; a replaced record is
 * noticed in `update`, which compares it with the one last drawn. Both ways end in `updateItem`,
 * which redraws the card and starts the idle finger and the goal's guide, or destroys the card
 * once the chain is finished. A tap on an open goal hands over to `GoalWay`; on a reached one it
 * sends the claim, whose reply brings the next goal.
 */
import { isGuide } from "#core/data/queries.ts";
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { isOnBoard } from "#core/flows/navigation/ways.ts";
import { ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import { Caption, Fit, Name } from "#core/kit/index.ts";
import { ask } from "#core/net/ask.ts";
import { unasked } from "#core/net/unasked.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { isShowSurveyView } from "#core/utils/channel.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardIconImage } from "#core/utils/ResourceUrl.ts";
import { endFinger } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { Button, Component, type Label, Mask, Node, Skeleton, Sprite, stage, stopTweens, tween, use } from "#engine";
import { buildViews, isPanelInUse } from "#town/builds/panels.ts";
import { islandData } from "#town/model/IslandProxy.ts";
import { GoalWay } from "./GoalWay.ts";
import { IdleFinger } from "./IdleFinger.ts";
import { isReached, TaskGuide } from "./TaskGuide.ts";
import type { NewGoal } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** The goal's new count. */
    RefreshNewGoalItem: number;
  }
}

/**
 * The full size of the mask around the band; `turnBand` opens it to this width again.
 */
const band = { width: 390, height: 88 };
const ink = { open: 0x4b2424, reached: 0x31810d };
/** Where the card waits while a build panel fills the lower screen, from the upper edge. */
const belowBar = { short: 182, tall: 330 };
/** The first goals are re-read every `seconds`, until the island has `shops` shops. */
const sync = { seconds: 5, shops: 3 };

/** The new player's current goal: a tap leads to where it is worked on, or collects its reward. */
export class NewGoalMainItem extends Component {
  private way = new GoalWay();
  /**
   * Created here and attached to the node in `render`, so that this class can call them directly.
   */
  private idle = use(IdleFinger);
  private taskGuide = use(TaskGuide);
  /**
   * The record last drawn. It is compared by identity in `update` and by id in `updateItem`.
   */
  private shown: NewGoal | null = null;
  /**
   * A claim is under way; taps are ignored until it ends.
   */
  private isAction = false;
  /**
   * The current goal has had its celebration, so further counts do not repeat it.
   */
  private isComplete = false;
  /**
   * The goal was reached after the finger had led into a build panel, which is to be closed as
   * soon as it is free.
   */
  private isPanelDone = false;
  private card!: Node;
  private tag!: Node;
  private title!: Label;
  private progress!: Label;
  private icon!: Sprite;
  private amount!: Label;
  private badge!: Node;
  private sparkle!: Node;

  override render() {
    return (
      <Node size={[450, 108]} components={[this.idle, this.taskGuide]}>
        <Node
          name="Info"
          ref={(card) => (this.card = card)}
          size={[450, 108]}
          components={[use(Button, { onClick: () => this.onClickBtnTip(), pressedScale: 0.96 })]}
        >
          <Node
            name="TagNode"
            ref={(tag) => (this.tag = tag)}
            x={-165}
            anchor={[0, 0.5]}
            size={[band.width, band.height]}
            components={[use(Mask)]}
          >
            <Sprite src="image/goal/band" anchor={[0, 0.5]} />
            <Name
              name="TitleLabel"
              ref={(label) => (this.title = label)}
              x={58}
              y={20}
              anchor={[0, 0.5]}
              fontSize={28}
              components={[use(Fit, { width: 280 })]}
            />
            <Name
              name="ProgressRateLabel"
              ref={(label) => (this.progress = label)}
              x={58}
              y={-14}
              anchor={[0, 0.5]}
              fontSize={26}
            />
          </Node>
          <Sprite
            name="Reward"
            src="image/goal/disc"
            x={-171}
            components={[use(Button, { onClick: () => this.onClickBtnReward() })]}
          >
            <Sprite name="RewardIcon" ref={(icon) => (this.icon = icon)} y={10} fit={[62, 62]} />
            <Caption name="RewardLabel" ref={(label) => (this.amount = label)} y={-28} fontSize={24} />
          </Sprite>
          <Skeleton
            name="SpineNode"
            ref={({ node }) => (this.sparkle = node)}
            src="spine/guide/goalDone"
            animation="animation"
          />
          <Sprite name="TipComplete" ref={({ node }) => (this.badge = node)} src="image/goal/done" x={205} y={34} />
        </Node>
      </Node>
    );
  }

  private readonly handlers: Handlers = {
    [EventConst.RefreshNewGoalItem]: this.updateGoal,
    [EventConst.UpdateNewGoalItem]: this.redraw,
    [EventConst.IslandIsOpened]: this.redraw,
    [EventConst.IslandHideMenu]: this.stopFingerMainGuide,
  };

  override onLoad() {
    EventCenter.onEvents(this.handlers, this);
    this.updateItem();
    unasked(readCount);
    this.schedule(() => {
      // Stops asking on later islands, or once the first one has three shops; the timer itself
      // runs on.
      if (islandData.islandIdx === 1 && islandData.islandBuilds.length < sync.shops) unasked(readCount);
    }, sync.seconds);
  }

  override onDestroy() {
    EventCenter.offEvents(this.handlers, this);
    // `GoalWay` waits on the global clock, which does not end with this component.
    this.way.stop();
  }

  override update(seconds: number) {
    // A re-entry replaces the record, perhaps by another goal.
    if (this.shown !== LoginData.newGoal) return this.updateItem();
    this.leavePanel();
    const { card, node } = this;
    const top = stage.height - (Global.isNotchMobile ? belowBar.tall : belowBar.short);
    // The card's y is relative to its node, so the node's own height is taken off. On a stage 1280
    // high without a notch, `top` is 1098; a node at 300 gives 798. With the menu back, the card
    // returns to 0.
    const y = Global.isMenuHide && UIView._ins.isShowList(buildViews) ? top - node.toWorld().y : 0;
    // Covers a share of the remaining way that grows with the frame time: about 27% at 60 frames a
    // second. The cap at 1 keeps a slow frame from overshooting, and the last unit is jumped so
    // that the movement ends.
    if (card.y !== y) card.y = Math.abs(y - card.y) < 1 ? y : card.y + (y - card.y) * Math.min(1, seconds * 16);
  }

  /** Replaces the goal's navigation code; null restores it. */
  setGotoType(code: string | null) {
    this.way.gotoType = code;
  }

  stopFingerMainGuide() {
    this.idle.stopFingerMainGuide();
  }

  private updateGoal(count: number) {
    LoginData.newGoal.cnt = count;
    this.updateItem(true);
  }

  /**
   * Takes no argument, so that nothing an event carries can end up as `hasSound`.
   */
  private redraw() {
    this.updateItem();
  }

  /**
   * Draws the record anew; `hasSound` is true just for a count that came in by event, so a goal
   * that is already reached at loading stays quiet.
   */
  updateItem(hasSound = false) {
    const { finish, taskDescribe, taskValue, cnt, rewards, id } = LoginData.newGoal;
    // Must come before `shown` is replaced, or a new goal would look like the old one and miss its
    // celebration.
    if (id !== this.shown?.id) this.isComplete = false;
    // Without this, `update` would find a difference in each frame and redraw without end.
    this.shown = LoginData.newGoal;
    if (finish) {
      endFinger();
      return this.node.destroy();
    }
    const { title, progress } = this;
    const reached = isReached();
    this.idle.startFingerMainGuide();
    title.values = { 1: taskValue };
    title.text = taskDescribe;
    progress.values = { 1: `${formatNum(cnt)}/${formatNum(taskValue)}` };
    progress.text = reached ? "novice43" : "ui_main61";
    title.color = progress.color = reached ? ink.reached : ink.open;
    // `isNewGoalGuide` is set when `GoalWay` points at a button in a build panel. Panels that the
    // player opened unaided are left alone.
    if (reached && Global.isNewGoalGuide && !isGuide()) this.isPanelDone = true;
    this.badge.active = this.sparkle.active = reached;
    if (reached && !this.isComplete) this.celebrate(hasSound);
    // Just the first reward has room on the card. An amount of 0 is still formatted; a goal
    // without rewards has no amount.
    const [amount] = Object.values(rewards);
    this.icon.src = getRewardIconImage(rewards)[0] ?? "";
    this.amount.string = amount === undefined ? "" : formatNum(amount);
    // Runs at every redraw, but `TaskGuide` starts a guide once for each goal id.
    this.taskGuide.startTaskGuideSchedule();
  }

  /** Closes the panel in which the goal was reached. */
  private leavePanel() {
    // Waits over as many frames as the panel is in use. If the next goal comes meanwhile and is
    // still open, the wait ends at once.
    if (!this.isPanelDone || (isReached() && isPanelInUse())) return;
    this.isPanelDone = false;
    if (Global.isNewGoalGuide) for (const view of buildViews) UIView._ins.hideView(view);
  }

  private celebrate(hasSound: boolean) {
    const { badge, sparkle } = this;
    this.isComplete = true;
    badge.scale = 0;
    // `updateItem` has just switched the sparkle on; it is held back until the badge has popped
    // up. By then the next goal may have come, hence the second look at `isReached`.
    sparkle.active = false;
    if (hasSound) SoundManager._ins.playEffect(SoundType.newGoal_complete);
    // The message stands in for the card where the player cannot see it.
    const isOutOfSight = isOnBoard() || !this.node.activeInTree;
    if (hasSound && isOutOfSight) TipSuccess.show(i18n.t("novice_done"));
    tween(badge)
      .to(0.4, { scale: 1 }, "backOut")
      .call(() => (sparkle.active = isReached()))
      .start();
  }

  private onClickBtnTip() {
    if (this.isAction) return;
    endFinger();
    if (!isReached()) return this.way.gotoGoalAim();
    // The replacement code was meant for the goal that is now reached; the next one starts with
    // its own.
    this.setGotoType(null);
    this.gotReward();
  }

  private onClickBtnReward() {
    if (!this.isAction && !LoginData.newGoal.finish && isReached()) this.gotReward();
  }

  private gotReward() {
    // Read before the request, because the reply replaces the record while the rewards to show are
    // those of the goal just collected.
    const { id, rewards } = LoginData.newGoal;
    this.isAction = submit(
      ServerMsg.new_goal_got_reward,
      { id },
      {
        onReply: ({ newGoal }) => {
          ViewManager._ins.showReward(rewards, null, ComRewardType.comReward3);
          if (newGoal) this.showNext(newGoal);
          else readCount();
        },
        onEnd: () => (this.isAction = false),
      },
    );
  }

  private showNext(goal: NewGoal) {
    // Must precede the event, whose handler draws from this record.
    LoginData.newGoal = goal;
    EventCenter.dispatchEvent(EventConst.UpdateNewGoalItem);
    // The event has already destroyed the finished card, so there is nothing left to animate.
    if (goal.finish) return;
    this.turnBand();
    // The configured id may be missing; `Number` then gives NaN, which equals no goal.
    if (isShowSurveyView() && goal.id === Number(LoginData.envConf.popCommentNewGoalId)) openView(ViewType.SurveyView);
  }

  private turnBand() {
    stopTweens(this.tag);
    // Closes towards the left edge, rests and opens again, 0.4 seconds each. The icon and the
    // amount pop up during the rest, from 0.4 to 0.8 seconds.
    tween(this.tag).to(0.4, { width: 0 }, "cubicIn").delay(0.4).to(0.4, { width: band.width }, "cubicOut").start();
    for (const { node } of [this.icon, this.amount]) {
      stopTweens(node);
      node.scale = 0;
      tween(node).delay(0.4).to(0.4, { scale: 1 }, "backOut").start();
    }
  }
}

/**
 * Shared by the calls from loading, the timer and the claim, so that one request runs at a time.
 */
let isReading = false;

/** Catches up on a missed push or reply. A smaller count is older than the levels that the client has not sent yet. */
async function readCount() {
  if (isReading) return;
  isReading = true;
  try {
    const { newGoalCnt, newGoal } = await ask(ServerMsg.new_goal_show, {});
    // A new record needs no event, since `update` sees the exchange. With the same goal, just a
    // larger count is passed on: 5 after 3 is, 2 after 3 is not.
    if (newGoal && newGoal.id !== LoginData.newGoal.id) LoginData.newGoal = newGoal;
    else if (newGoalCnt > LoginData.newGoal.cnt) EventCenter.dispatchEvent(EventConst.RefreshNewGoalItem, newGoalCnt);
  } finally {
    // Also reached when the request fails; otherwise no later call would get past the check above.
    isReading = false;
  }
}
