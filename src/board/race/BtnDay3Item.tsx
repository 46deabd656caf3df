/*
 * Draws the race on the board from `QipanInfoData.day3` and redraws on `ActivityDay3Refresh`, the
 * event that `takeRace` sends after storing a race. The same redraw sets the countdown to the
 * race's end and may open the rank reward. `Day3FlyAction` borrows the button during a flight: it
 * sets `isLifted`, drives the public bar and reward methods itself, then clears the flag and sends
 * the event so that the button catches up with the stored race.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Fit } from "#core/kit/index.ts";
import { tgaLog } from "#core/net/logs.ts";
import { fetching } from "#core/net/Retry.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, Component, clamp, type Label, Node, ProgressBar, Sprite, use } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { isRaceRunning, isRankRewardWaiting, openRace, takeRace, trophyIcon } from "./Day3Proxy.ts";

/** The rank reward does not open by itself over these. */
const undisturbed = [
  ViewType.ShopView,
  ViewType.PaidShopView,
  ViewType.CardView,
  ViewType.SlingshotView,
  ViewType.ParkingView,
  ViewType.BestMayorView,
  ViewType.GuildMainView,
];

/** The race's button on the board: the player's rank, and the progress to the next reward. */
export class BtnDay3Item extends Component {
  /**
   * Public because `Day3FlyAction` aims its trophies at this node.
   */
  Trophy!: Node;
  Progress!: ProgressBar;
  ProgressCnt!: Label;
  /** While the trophies fly, their overlay draws the bar. */
  isLifted = false;
  /** The client's seconds may run out before the server's: it asks until the race is over there too. */
  private raceEnd = new Deadline({
    owner: this,
    // The ranking shows a running race, so an open one is removed when the countdown ends.
    onEnd: () => UIView._ins.destroyView(ViewType.Day3View),
    reread: fetching(ServerMsg.activity_day3_show, {}, ({ day3 }) => takeRace(day3)),
  });
  private rankNumber!: Label;
  /**
   * Shares its place with the progress bar at y -28, so one of the two has to be inactive.
   */
  private unopenNode!: Node;
  private rewardIcon!: Sprite;
  private rewardCnt!: Label;

  override render() {
    this.Trophy = <Sprite name="Trophy" src={trophyIcon} size={[72, 72]} y={34} />;
    this.unopenNode = (
      <Caption name="UnopenNode" text="ui_dice6" y={-28} fontSize={26} components={[use(Fit, { width: 120 })]} />
    );
    return (
      <Node name="BtnRace" size={[120, 164]} components={[use(Button, { onClick: () => this.onClickBtnRank() })]}>
        <Sprite src="image/kit/hud_round" y={30} />
        {this.Trophy}
        <Caption
          name="RankNumber"
          ref={(label) => (this.rankNumber = label)}
          y={46}
          fontSize={26}
          outlineColor={colours.orangeEdge}
        />
        {this.unopenNode}
        <ProgressBar
          name="Progress"
          ref={(bar) => (this.Progress = bar)}
          track="image/kit/progress_track"
          bar="image/kit/progress_orange"
          size={[120, 34]}
          y={-28}
        >
          <Caption
            name="ProgressCnt"
            ref={(label) => (this.ProgressCnt = label)}
            fontSize={22}
            components={[use(Fit, { width: 104 })]}
          />
        </ProgressBar>
        {/* The map passes beneath it. */}
        <Sprite name="RewardNode" src="image/kit/pill" size={[124, 38]} y={-64}>
          <Sprite name="RewardIcon" ref={(icon) => (this.rewardIcon = icon)} fit={[36, 36]} x={-36} />
          <Caption
            name="RewardCnt"
            ref={(label) => (this.rewardCnt = label)}
            x={20}
            fontSize={24}
            components={[use(Fit, { width: 72 })]}
          />
        </Sprite>
      </Node>
    );
  }

  /**
   * Redraws once right after subscribing, because refresh events sent while the button was
   * disabled have not reached it.
   */
  override onEnable() {
    EventCenter.onEvent(EventConst.ActivityDay3Refresh, this.initDay3Reward, this);
    this.initDay3Reward();
  }

  override onDisable() {
    EventCenter.offEvent(EventConst.ActivityDay3Refresh, this.initDay3Reward, this);
  }

  /**
   * Brings the whole button in line with the stored race.
   */
  private initDay3Reward() {
    // A refresh in mid-flight would jump the bar to its final value. What is skipped here, the
    // countdown included, is made up by the event that `Day3FlyAction` sends at its end.
    if (this.isLifted) return;
    const { rank, star, needStar, endRemain } = QipanInfoData.day3;
    const isRunning = isRaceRunning();
    this.raceEnd.set(endRemain);
    // Must come before the `active` flags below: it turns the bar on and the placeholder off
    // whether or not a race runs, and the next lines correct that.
    this.showReward();
    this.rankNumber.node.active = this.Progress.node.active = isRunning;
    this.unopenNode.active = !isRunning;
    this.rankNumber.string = String(rank);
    this.updateProgress(star, needStar);
    // When one of the listed views is shown nothing opens, and the reward stays waiting for a
    // later refresh or a tap on the button.
    if (isRankRewardWaiting() && !UIView._ins.isShowList(undisturbed)) openView(ViewType.Day3RewardView);
  }

  /**
   * Sets bar and caption together. With 30 stars of 40 the bar stands at 0.75 and reads "30/40";
   * with 50 of 40 it stops at 1 while the caption still reads "50/40". No stars give 0 without
   * dividing, which keeps 0/0 from yielding NaN. `Day3FlyAction` passes fractions while it
   * animates, hence the rounding down.
   */
  updateProgress(star = 0, needStar = 0) {
    this.Progress.progress = star ? clamp(star / needStar, 0, 1) : 0;
    this.ProgressCnt.string = `${Math.floor(star)}/${Math.floor(needStar)}`;
  }

  /**
   * Shows the bar and the first entry of the tier's rewards; further entries are not displayed.
   * Without rewards the previous icon and count stay. `Day3FlyAction` calls this directly, since
   * `isLifted` blocks the normal redraw.
   */
  showReward() {
    this.unopenNode.active = false;
    this.Progress.node.active = true;
    const [reward] = Object.entries(QipanInfoData.day3.rewards ?? {});
    if (!reward) return;
    this.rewardIcon.src = getRewardObj(reward[0]).icon;
    this.rewardCnt.string = formatNum(reward[1]);
  }

  private onClickBtnRank() {
    tgaLog("townRace", { townRace_click: 1 });
    return openRace();
  }
}
