/*
 * Shows the diamonds of a scratched card, multiplies them on screen by the bet and sends the
 * claim. The claim button appears only after that count. A reply refreshes the record and closes
 * both this view and the card view; after a failure the view stays and gets a close button.
 */
import { submit } from "#core/flows/claim.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { AutoPress, Caption, Celebration, colours, Headline, IconButton, TextButton } from "#core/kit/index.ts";
import { rewardPlace } from "#core/kit/rewards/rewardPlace.ts";
import { Const } from "#core/state/Const.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { type Label, Sprite, use } from "#engine";
import { BetEnergyNode } from "../bet/BetEnergyNode.tsx";
import { DiceProxy, QipanInfoData } from "../model/DiceProxy.ts";
import { growIn } from "./growIn.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** The diamonds won, before the bet. */
    ScratchCardRewardView: number;
  }
}

const flyingDiamonds = 15;
/** In seconds. */
const readingTime = 0.7;

/** Shows what a scratch card has won, and claims it. */
export class ScratchCardRewardView extends BaseView<"ScratchCardRewardView"> {
  private amount!: Label;
  private betNode!: BetEnergyNode;
  private diamond = <Sprite name="DiamondNode" src="image/dice/scratch/diamonds" y={70} />;
  private claimButton = (
    <TextButton
      name="BtnGot"
      text="ui_dice28"
      y={-280}
      active={false}
      onClick={() => this.onClickBtnGot()}
      components={[use(AutoPress)]}
    />
  );
  /** The way out after a failed claim. */
  private closeButton = (
    <IconButton kind="close" name="BtnClose" x={300} y={400} active={false} onClick={() => this.leave()} />
  );

  override render() {
    return (
      <Celebration button={this.claimButton}>
        <Headline text="lottery4" y={310} />
        {this.diamond}
        <Caption
          name="RewardLabel"
          ref={(label) => (this.amount = label)}
          y={-130}
          fontSize={96}
          color={0xffe65c}
          outlineColor={colours.orangeEdge}
          outlineWidth={8}
        />
        <BetEnergyNode ref={(badge) => (this.betNode = badge)} x={190} y={-70} />
        {this.claimButton}
        {this.closeButton}
      </Celebration>
    );
  }

  override onOpen() {
    this.amount.string = String(this.data);
    this.betNode.updateNode();
  }

  /** A claim that seemed to have failed may have been paid. */
  override draw() {
    // The close button is active only after a failure, so a redraw before that never closes the
    // view.
    if (this.closeButton.active && QipanInfoData.stepStatus !== "lottery") this.leave();
  }

  override async onEffectComplete() {
    const { rollBet } = QipanInfoData;
    const { amount: label, data: from } = this;
    if (rollBet > 1) {
      // The rows on the card have named the plain amount: the player reads it beside the badge first.
      await this.after(readingTime);
      // 20 diamonds with a bet of 3 count up to 60. Only the display is multiplied here; the claim
      // itself sends no amount.
      await this.betNode.playFlyAction({ label, from, to: from * rollBet });
    }
    // Comes last with or without a bet, so the player cannot claim while the count is still
    // running.
    growIn(this.claimButton);
  }

  private onClickBtnGot() {
    // Taken at the press, so the diamonds fly from where the picture stood then, whenever the
    // reply arrives.
    const from = this.diamond.toWorld();
    submit(
      ServerMsg.lottery_scrape,
      {},
      {
        onReply: (reply) => {
          DiceProxy.refreshData(reply);
          // A prize of 0 sends no diamonds flying, but the view still closes.
          if (this.data)
            ViewManager._ins.showFlyEffect(Const.urlSpineDiamond, flyingDiamonds, from, rewardPlace("diamond"));
          this.leave();
        },
        onFail: () => (this.closeButton.active = true),
      },
    );
  }

  /**
   * The card view opens this one without closing itself, so it is removed here as well.
   */
  private leave() {
    this.close();
    UIView._ins.destroyView(ViewType.ScratchCardView);
  }
}
