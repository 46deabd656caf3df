/*
 * Shows the gold and its multiplier, and lets the player earn the multiple or decline it. Opening
 * fills in the labels and hands the offer to the advert button, which calls `gotReward` once the
 * reward is earned. That sends the claim to the server and makes the dice roll wait for it.
 * `reward` is shared by the offer and the claim, and a lost reply noted in it closes the view.
 */
import { EarnedReward, type VideoRewardType } from "#core/data/earned.ts";
import { claim } from "#core/flows/claim.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { AdvertOffer } from "#core/kit/buttons/AdvertOffer.tsx";
import { Caption, colours, Dialog, Rays, TextButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { Const } from "#core/state/Const.ts";
import { Global } from "#core/state/Global.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node, Sprite, tween } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { diceRoll } from "../model/DiceRoll.ts";

declare module "#core/feature.ts" {
  interface Views {
    WindfallView: { bet: number; gold: number };
  }
}

/** Offers a multiple of a coin cell's gold for an advert or a share. */
export class WindfallView extends BaseView<"WindfallView"> {
  private multiplier!: Label;
  private gold!: Label;
  private tip!: Node;
  private advert!: AdvertOffer;
  /**
   * The function reads the board's data afresh at each call: it gives 0 while a windfall such as 5
   * is on offer, and 1 once the field is back to 0.
   */
  private reward = new EarnedReward(() => Number(!QipanInfoData.windfall));

  override render() {
    return (
      <Dialog title="ui_windfall1" spacing={22}>
        <Node size={[480, 400]}>
          <Rays side={440} y={40} />
          <Sprite src="image/dice/windfall" y={50} />
          <Sprite src="image/dice/bet_badge" x={170} y={130} angle={-12} scale={1.2}>
            <Caption
              name="betLabel"
              ref={(label) => (this.multiplier = label)}
              y={4}
              fontSize={44}
              outlineColor={colours.pinkEdge}
            />
          </Sprite>
          <Sprite
            name="tipNode"
            ref={({ node }) => (this.tip = node)}
            src="image/kit/pill"
            size={[360, 80]}
            y={-146}
            scale={0}
          >
            <Sprite src="image/comIcon/comIcon_gold" fit={[68, 68]} x={-130} />
            <Caption
              name="tipGoldLabel"
              ref={(label) => (this.gold = label)}
              x={30}
              fontSize={52}
              color={0xffe65c}
              outlineColor={colours.pillEdge}
            />
          </Sprite>
        </Node>
        <AdvertOffer ref={(advert) => (this.advert = advert)} />
        <TextButton
          name="BtnClose"
          text="ui_windfall2"
          colour="blue"
          isSmall
          size={[200, 72]}
          onClick={() => this.closeBtnClick()}
        />
      </Dialog>
    );
  }

  override onOpen() {
    this.multiplier.string = `x${this.data.bet}`;
    this.gold.string = formatNum(this.data.gold);
    // The tip is rendered at scale 0, so the amount stays unseen until this tween has waited 0.3
    // s.
    tween(this.tip).delay(0.3).to(0.4, { scale: 1 }, "backOut").start();
    this.advert.offer({
      text: "ui_dice106",
      unit: Const.adUnitId30,
      share: "WindfallShare",
      tag: ServerMsg.player_got_windfall,
      earned: this.reward,
      onReward: (earnedBy) => this.gotReward(earnedBy),
    });
  }

  override draw() {
    if (this.reward.isReplyLost) this.close();
  }

  /**
   * Each refusal adds one to a global count, which goes back to 0 only when a claim gets its
   * reply: two refusals in a row give 2.
   */
  private closeBtnClick() {
    Global.windFallCloseCnt++;
    this.close();
    this.advert.decline();
  }

  /**
   * Claims the multiple, telling the server how it was earned. The view closes on the reply; a
   * failure is passed to `reward` and does not close it here.
   */
  private gotReward(earnedBy: VideoRewardType) {
    const onReply = () => {
      this.reward.done();
      Global.windFallCloseCnt = 0;
      this.close();
    };
    const onShown = () => services.showInvite?.(earnedBy);
    const onFail = (code: number) => this.reward.failed(code);
    const claimIt = (over: () => void) => {
      const options = { style: ComRewardType.comReward3, onReply, onShown, onFail, onEnd: over };
      // When `claim` returns false, `over` is called at once, because the promise below would
      // otherwise stay pending and hold up the roll.
      if (!claim(ServerMsg.player_got_windfall, { rewardType: earnedBy }, options)) over();
    };
    // The promise's own resolve function serves as `over`, so the wait lasts until the claim
    // reports its end.
    diceRoll.waitUntil(new Promise<void>(claimIt));
  }
}
