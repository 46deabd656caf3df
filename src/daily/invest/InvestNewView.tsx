/*
 * Offers the first investment reward in two sizes, plain or larger after a video. Both buttons
 * lead to `claimReward`, which sends the same request with a different reward type. A good reply
 * updates the shared `investment` record, moves the guide on and closes the view. The close button
 * stays hidden until a claim fails, so the player normally leaves by choosing.
 */
import { EarnedReward, VideoRewardType } from "#core/data/earned.ts";
import type { Rewards } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { Dialog, Field, Line, Name, pointsOut, Rays, TextButton, VideoButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { Const } from "#core/state/Const.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType, GuideFirstStep } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { formatNum, formatNumExp } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, Node, Skeleton, Sprite } from "#engine";
import { endInvestStep, investment, showBuildStep } from "./investment.ts";
import type { Investment } from "./wire.ts";

/** It outlives the view. */
const watched = new EarnedReward(() => LoginData.invest.got1);

/** The start-up funds as a choice: the plain reward, or a larger one for watching a video. */
export class InvestNewView extends BaseView {
  /**
   * Null until `onOpen`, and still null if the dialog has no such node; both uses allow for that.
   */
  private closeButton: Node | null = null;

  override render() {
    // Read from the login record, since this view is opened without data of its own.
    const { rewards1, superRewards } = LoginData.invest.config;
    const size: [number, number] = [236, 88];
    return (
      <Dialog title="ui_invest6" width={660} spacing={20} onClose={() => this.close()}>
        <Node size={[560, 200]}>
          <Rays side={330} />
          <Skeleton src="spine/invest/bank" animation="idle" />
        </Node>
        <Name text="ui_invest14" />
        <Layout type="row" spacing={16} align="center">
          <Field width={290} components={[pointsOut()]}>
            {amounts(rewards1)}
            <Node size={[230, 56]} />
            <TextButton
              name="BtnNormal"
              text="ui_invest9"
              size={size}
              onClick={() => this.claimReward(VideoRewardType.NONE)}
            />
          </Field>
          <Field width={290} components={[pointsOut()]}>
            {amounts(superRewards)}
            {amount("diamond", formatNum(superRewards.diamond))}
            <VideoButton
              name="BtnVideo"
              text="ui_invest9"
              size={size}
              tag={ServerMsg.invest_got_gold1}
              unit={Const.adUnitId15}
              earned={watched}
              onReward={(earnedBy) => this.claimReward(earnedBy)}
            />
          </Field>
        </Layout>
        <Line text="ui_invest_once" />
      </Dialog>
    );
  }

  override onOpen() {
    // Looked up by its path in the rendered dialog, so renaming the node there would leave the
    // button visible from the start.
    this.closeButton = this.node.find("View/BtnClose");
    if (this.closeButton) this.closeButton.active = false;
  }

  override draw() {
    // Leaves as after a normal claim, but without sending the request again.
    if (watched.isReplyLost) this.leave();
  }

  override onClose() {
    // Runs however the view is closed: others are told to refresh the investment before the next
    // building step is shown.
    EventCenter.dispatchEvent(EventConst.RefreshInvest);
    showBuildStep();
  }

  /**
   * Takes `NONE` from the plain button, or the type reported by the video button.
   */
  private claimReward(rewardType: VideoRewardType) {
    // After a failure the player gets a way out. The button is tested first because the view may
    // have gone while the request was under way.
    const onFail = () => {
      if (this.closeButton?.isValid) this.closeButton.active = true;
    };
    const onReply = (invest: Investment) => {
      // The watched video is settled and the new record stored before `leave`, because closing
      // sends the refresh event.
      watched.done();
      investment.take(invest);
      this.leave();
    };
    claim(ServerMsg.invest_got_gold1, { rewardType }, { style: ComRewardType.comReward3, onReply, onFail });
  }

  /**
   * Shared by a paid claim and a lost reply, so both end the guide step in the same way before
   * closing.
   */
  private leave() {
    const { GuideFirst } = GuideEventType;
    const { Invest_Click } = GuideFirstStep;
    // Never backwards: the guide may be over by now.
    if (!services.isGuideEnd?.(GuideFirst, Invest_Click)) services.setGuideStep?.(GuideFirst, Invest_Click);
    endInvestStep();
    this.close();
  }
}

/**
 * A reward without gold or wood shows 0, which keeps both rows in place on the two cards.
 */
const amounts = ({ gold = 0, wood = 0 }: Rewards) => [
  amount("gold", formatNumExp(gold)),
  amount("wood", formatNumExp(wood)),
];

/**
 * The number is anchored at its left edge, so it starts at the same x whatever its length.
 */
const amount = (type: string, count: string) => (
  <Node name={type} size={[230, 56]}>
    <Sprite src={getRewardObj(type).icon} fit={[56, 56]} x={-76} />
    <Name string={count} x={-34} anchor={[0, 0.5]} />
  </Node>
);
