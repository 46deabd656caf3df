/*
 * Runs a prize wheel whose spins are either free or paid. A tap leads to a payment or a free
 * claim, and both replies go to `spin`, which stores the next jackpot in `LoginData`, lands the
 * wheel, shows the rewards and then offers the next spin or closes. `jackpot` stays on the old
 * spin until the wheel has landed, because the prize is looked up in its list. `rolling` guards
 * that time against taps, redraws and the end of the offer.
 */
import type { PaidBlock } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { showRewards } from "#core/flows/rewards/showRewards.ts";
import { PrizeSlot } from "#core/kit/draws/PrizeSlot.tsx";
import { PrizeWheel } from "#core/kit/draws/PrizeWheel.tsx";
import { Celebration, Headline, IconButton, press, TextButton, TimeCaption } from "#core/kit/index.ts";
import { ProbaShow } from "#core/kit/info/ProbaShow.tsx";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTimeLeft } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node, tween, use } from "#engine";
import { getPriceByGoodsId } from "../model/PaidProxy.ts";
import { GateLift } from "../offers/GateLift.ts";
import { Manager } from "../pay/PayManager.ts";
import { popIn } from "../privileges/effects.ts";
import type { JackpotSpinReply } from "./wire.ts";

type Jackpot = NonNullable<PaidBlock["superJackpot"]>;

/**
 * The number of prizes on the wheel, which also times the entrance of new cells.
 */
const cells = 8;
const wheelY = 20;
/**
 * Undefined without a record, which `closeIfOver` treats as no time left.
 */
const remain = () => LoginData.paid?.superJackpot?.endRemain;

/** The dice board's wheel. The server picks each prize; the wheel only shows it. */
export class PaidSuperJackpotView extends BaseView {
  /** The spin that shows; the paid record may be one ahead. */
  private jackpot!: Jackpot;
  /** True from a spin until the cells show the next one. The view neither spins nor closes meanwhile. */
  private rolling = false;
  private wheel!: PrizeWheel;
  private buttonLabel!: Label;
  private title = (
    <Node name="title">
      <Headline text="ui_shop161" y={436} />
    </Node>
  );
  /**
   * Kept in a field because the hub presses it and the animations scale it.
   */
  private btnBuy = (
    <TextButton
      name="btnBuy"
      y={-470}
      labelRef={(label) => (this.buttonLabel = label)}
      onClick={() => this.onWheelBtnClick()}
    />
  );

  override render() {
    return (
      <Celebration>
        {this.title}
        <PrizeWheel
          ref={(wheel) => (this.wheel = wheel)}
          onHub={() => press(this.btnBuy)}
          y={wheelY}
          components={[use(GateLift, { gate: "eSuperJackpotGate" })]}
        />
        {this.btnBuy}
        <TimeCaption name="TimerLabel" format={formatTimeLeft} remain={remain} fontSize={28} y={-556} />
        <ProbaShow chances={() => this.jackpot.rewardsPre.slice(0, cells)} x={-310} y={430} />
        <IconButton kind="close" name="BtnClose" x={310} y={430} onClick={() => this.rolling || this.close()} />
      </Celebration>
    );
  }

  override onOpen() {
    this.rolling = false;
    // The offer can run out while the view is open, so the time is checked repeatedly. `onClose`
    // stops the check.
    this.schedule(() => this.closeIfOver(), 1);
    tween(this.wheel.node).set({ y: 1100 }).to(0.6, { y: wheelY }, "elasticOut").start();
    popIn(this.btnBuy, 0.6, 0);
    popIn(this.title, 0.8, 0);
  }

  override draw() {
    this.closeIfOver();
    // A redraw in mid-spin would swap the cells under the turning wheel, so it waits for
    // `offerNext`.
    if (this.rolling || !LoginData.paid?.superJackpot) return;
    this.jackpot = LoginData.paid.superJackpot;
    this.fillWheel();
  }

  override onClose() {
    this.unscheduleAll();
  }

  private get isShown() {
    return this.isValid && this.node.active;
  }

  private fillWheel() {
    const { rewardsPre, orderId, price } = this.jackpot;
    this.wheel.slots = rewardsPre.slice(0, cells).map(PrizeSlot);
    // A price of 0 means a free spin, with a fixed text in place of the price.
    this.buttonLabel.string = price ? getPriceByGoodsId(orderId, price) : i18n.t("ui_shop203");
  }

  private closeIfOver() {
    // If the time runs out during a spin, the view stays until a later check finds `rolling`
    // false.
    if ((remain() ?? 0) <= 0 && !this.rolling) this.close();
  }

  private onWheelBtnClick() {
    if (this.rolling) return;
    const { orderId, price } = this.jackpot;
    // The paid way sets `rolling` in `spin`, after the payment's reply.
    if (price)
      return Manager.pay(orderId, { owner: this, style: "none", quiet: true, onReply: (reply) => this.spin(reply) });
    const onReply = (reply: Reply<"/paid/limit-gift/got-free-super-jackpot">) => {
      if (reply.exploreDice) {
        LoginData.exploreActivity.dice = reply.exploreDice;
        EventCenter.dispatchEvent(EventConst.RefreshSelectWayItemRedPoint);
      }
      EventCenter.dispatchEvent(EventConst.RefreshSuperJackDot, reply.superJackDot);
      return this.spin(reply);
    };
    const onFail = () => {
      this.rolling = false;
    };
    // A true result from `submit` blocks further taps while the request is out, and `onFail` lifts
    // the block.
    this.rolling = submit(ServerMsg.paid_limit_gift_got_free_super_jackpot, {}, { quiet: true, onReply, onFail });
  }

  private async spin(reply: JackpotSpinReply) {
    // Null when no further spin is offered; the view then closes after the prize.
    const next = reply.superJackpot ?? null;
    if (LoginData.paid) LoginData.paid.superJackpot = next;
    EventCenter.dispatchEvent(EventConst.RefreshShopWheelTip);
    this.rolling = true;
    // Whatever fails or returns early below, `rolling` is cleared, or the view could no longer be
    // closed by its button.
    try {
      await this.land(reply);
      if (!this.isShown) return;
      if (next) await this.offerNext(next);
      else this.close();
    } finally {
      this.rolling = false;
    }
  }

  /** A navigation may close the view in the middle of a spin. The prize is the player's all the same. */
  private async land(reply: JackpotSpinReply) {
    try {
      // The server names the prize by id and the wheel needs its position. With ids 11, 12, 13 and
      // `rollId` 13, it lands on cell 2.
      await this.until(this.wheel.landOn(this.jackpot.rewardsPre.findIndex(({ id }) => id === reply.rollId)));
    } finally {
      // In `finally`, so the rewards are shown even if the wait for the wheel is rejected.
      EventCenter.dispatchEvent(EventConst.RefreshMainButtonBtns);
      await showRewards(reply);
    }
  }

  private async offerNext(next: Jackpot) {
    for (const node of [this.btnBuy, ...this.wheel.slots]) tween(node).to(0.2, { scale: 0 }, "sineOut").start();
    // Longer than the 0.2 of the shrinking, so the old cells are gone before they are replaced.
    await this.after(0.3);
    const step = 0.1;
    // Must come before `fillWheel`, which reads the prizes and price from it.
    this.jackpot = next;
    this.wheel.stop();
    this.fillWheel();
    // The cells follow each other by 0.1, from 0 for the first to 0.7 for the eighth, and the
    // button comes at 0.8. The last wait is also 0.8, which keeps `rolling` set until then.
    for (const [index, slot] of this.wheel.slots.entries()) popIn(slot, step * index, 0);
    popIn(this.btnBuy, step * cells, 0);
    await this.after(step * cells);
  }
}
