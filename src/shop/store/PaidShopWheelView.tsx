/*
 * Runs the lucky wheel from its entrance to the prize. `draw` fills the slots and `showControls`
 * puts up the button that fits the moment: spin, count-down, or video and share. They lead to
 * `getReward`, which sends the request; the reply updates the shop's data, and `land` turns the
 * wheel to the server's slot before the prize is shown. An earned spin is kept in `spin`, outside
 * the view, until its request is settled. `hasTried` and `isGot` decide what closing the view sets
 * off.
 */
import { EarnedReward, VideoRewardType } from "#core/data/earned.ts";
import { mayHaveActed } from "#core/data/intake.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { PrizeSlot } from "#core/kit/draws/PrizeSlot.tsx";
import { PrizeWheel } from "#core/kit/draws/PrizeWheel.tsx";
import { Caption, Ground, Headline, IconButton, press, TextButton, TimeLabel, VideoButton } from "#core/kit/index.ts";
import { ProbaShow } from "#core/kit/info/ProbaShow.tsx";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import type { Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { Const } from "#core/state/Const.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { advertPauseLeft, beginAdvertPause } from "#core/utils/advertPause.ts";
import { formatClock } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { fill, Node, Sprite, stage, stopTweens, tween } from "#engine";
import { catalogue, shopData, takeShopData } from "./catalogue.ts";
import { hasFreeSpin } from "./recharge.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** "alert" when it is offered to a player who is short of something. */
    PaidShopWheelView: "alert" | undefined;
  }
}

const wheelY = 40;
/**
 * Shared by the three forms of the button and by their holder, so that one replaces another in the
 * same place under the same name.
 */
const button = { name: "rollBt", size: [300, 104] as [number, number] };

const prizes = () =>
  shopData().payShopLuckRollRewards.map(({ rewardType, rewardVal, pro }) => ({
    type: rewardType,
    cnt: rewardVal,
    pro,
  }));

/**
 * A limit of 5 with 2 watched leaves 3. Read anew at each call, since a spin's reply changes the
 * count.
 */
const videosLeft = () => shopData().payShopLuckRoll.videoLimit - shopData().payShopLuckRoll.videoCnt;

/** It outlives the view. */
const spin = new EarnedReward(() => shopData().payShopLuckRoll.videoCnt);

const pauseLeft = () => advertPauseLeft(Const.shopWheelAdTime);

/** The guide waits for the prize, whose pop-up would cover what it points at next. */
const continueGuide = () => services.showGuide?.(GuideEventType.GuideUnlockShop, 4);

/** The shop's lucky wheel: free spins first, then some for a video or a share. The server picks the prize. */
export class PaidShopWheelView extends BaseView<"PaidShopWheelView"> {
  override readonly record = catalogue;
  private wheel!: PrizeWheel;
  private title!: Node;
  private controls!: Node;
  /**
   * Set by a touch on the button's area, by the hub and by each request; closing without any of
   * them counts as a refused advert.
   */
  private hasTried = false;
  /**
   * Set by a successful reply, so that closing an alert afterwards does not count as leaving
   * without a prize.
   */
  private isGot = false;

  override render() {
    this.title = <Headline text="ui_shop161" y={480} />;
    return (
      <Node margins={fill} touch={{}}>
        <Ground src="image/kit/deep_mask" />
        {this.title}
        <PrizeWheel ref={(wheel) => (this.wheel = wheel)} onHub={() => this.pressButton()} />
        <Node
          ref={(node) => (this.controls = node)}
          size={button.size}
          y={-440}
          touch={{ end: () => (this.hasTried = true) }}
        />
        <Hosted item="PaidVipTipDouble" x={250} y={-440} />
        <Hosted item="PaidVipTipBuy" y={-600} />
        <ProbaShow chances={prizes} x={-310} y={490} />
        <IconButton kind="close" name="btnClose" x={310} y={490} onClick={() => this.onClickBtnClose()} />
      </Node>
    );
  }

  override onOpen() {
    const { wheel, title, controls } = this;
    this.hasTried = false;
    this.isGot = false;
    // The view can be opened again while an earlier entrance is still running, and its tweens
    // would pull against the new ones.
    for (const node of [wheel.node, title, controls]) stopTweens(node);
    // Starts just above the screen: a stage of 1280 and a wheel of 600 give 640 + 300 = 940, from
    // where it drops to `wheelY`.
    wheel.node.y = stage.height / 2 + wheel.node.height / 2;
    title.scale = controls.scale = 0;
    tween(wheel.node).to(0.6, { y: wheelY }, "bounceOut").start();
    tween(title).delay(0.8).to(0.3, { scale: 1 }, "backOut").start();
    tween(controls)
      .delay(0.6)
      .to(0.3, { scale: 1 }, "backOut")
      .call(() => services.showGuide?.(GuideEventType.GuideUnlockShop, 3))
      .start();
  }

  override draw() {
    this.wheel.slots = prizes().map(PrizeSlot);
    this.showControls();
  }

  private showControls() {
    const { controls } = this;
    controls.removeChildren();
    // Added before the caption, because `pressButton` presses the first child.
    controls.add(this.renderButton());
    // A free spin costs no video, so the number of videos left is not shown beside it.
    if (hasFreeSpin()) return;
    controls.add(<Caption name="remainLabel" text="ui_shop201" values={{ 1: videosLeft() }} y={-86} fontSize={28} />);
  }

  private renderButton() {
    // An earned but unsettled spin goes first, then a free one. NONE stands for a free spin and
    // null for no spin at all, hence the comparison with null below.
    const earnedBy = spin.by ?? (hasFreeSpin() ? VideoRewardType.NONE : null);
    if (earnedBy !== null) return <TextButton {...button} text="ui_shop203" onClick={() => this.getReward(earnedBy)} />;
    // While the pause between adverts lasts, a count-down takes the button's place; at its end the
    // controls are built anew.
    if (pauseLeft() > 0) {
      return (
        <Sprite {...button} src="image/kit/btn_grey">
          <TimeLabel
            name="eAdTime"
            format={formatClock}
            left={pauseLeft()}
            onEnd={() => this.showControls()}
            font="Title"
            fontSize={38}
            y={5}
          />
        </Sprite>
      );
    }
    return (
      <VideoButton
        {...button}
        text="ui_shop203"
        share="ShopWheelShare"
        tag={ServerMsg.pay_shop_luck_roll}
        mayWatch={() => {
          // Tells the player why no video starts; the return value is what stops it.
          if (videosLeft() <= 0) TipDefeat.show(i18n.t("ui_shop50"));
          return videosLeft() > 0;
        }}
        onReward={(by) => {
          // Only a video starts the pause, a share does not.
          if (by === VideoRewardType.VIDEO) beginAdvertPause(Const.shopWheelAdTime);
          this.getReward(by);
        }}
      />
    );
  }

  /**
   * Lets the wheel's hub do whatever the current button does, so the order of free, earned and
   * video spins is decided in one place.
   */
  private pressButton() {
    this.hasTried = true;
    press(this.controls.children[0]!);
  }

  private getReward(rewardType: VideoRewardType) {
    this.hasTried = true;
    // Noted before the request goes out, so that the reward is not lost if the answer fails to
    // arrive. A free spin has nothing to note.
    if (rewardType) spin.earn(rewardType);
    submit(
      ServerMsg.pay_shop_luck_roll,
      { rewardType },
      {
        onReply: (reply) => {
          spin.done();
          this.isGot = true;
          Global.freeGoldAndWood = 0;
          services.showInvite?.(rewardType);
          // Taken over before the event, so that its listeners read the new counts.
          takeShopData(reply);
          EventCenter.dispatchEvent(EventConst.RefreshShopWheelTip);
          return this.land(reply);
        },
        onFail: (code) => {
          // If the server may have carried out the request, the earned spin stays noted and the
          // button can send it again without another video; on any other failure it is settled.
          // The guide goes on in both cases, as no prize pop-up will come to continue it.
          if (!mayHaveActed(code)) spin.done();
          continueGuide();
        },
        // The player may have closed the view before the request ended.
        onEnd: () => this.isValid && this.showControls(),
      },
    );
  }

  private async land(reply: Reply<"/pay-shop/luck-roll">) {
    // Keeps taps off the view while the wheel turns.
    const uncover = coverTouches(this);
    try {
      await this.until(this.wheel.landOn(reply.index ?? 0));
    } finally {
      uncover();
      // In `finally`, so that a turn which is cut short still shows the prize, which the server
      // has already given. The guide continues from here.
      ViewManager._ins.showGotReward(reply, continueGuide);
    }
  }

  private onClickBtnClose() {
    // Counts the alerts closed without a prize; a won spin sets the count back to 0.
    if (this.data === "alert" && !this.isGot) Global.freeGoldAndWood++;
    this.close();
    if (!this.hasTried) services.vipCloseAdCallback?.();
  }
}
