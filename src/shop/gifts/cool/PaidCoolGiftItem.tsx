/*
 * Draws one step of the cool gift's ladder and lets the player buy or claim it. The step comes in
 * as the item's data, while the theme and the ladder's length are read from LoginData. After a
 * step is taken, the button shrinks and the mark appears first; the event that makes the list move
 * on is sent at the end, so that new data does not cut the animation short.
 */
import type { PaidBlock } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { sparkle } from "#core/kit/flights/sparkle.tsx";
import { Ground, pointsOut, TextButton } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { handleRewardsToArray } from "#core/utils/rewards.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Node, Skeleton, Sprite, tween } from "#engine";
import { getPriceByGoodsId } from "../../model/prices.ts";
import { pay } from "../../pay/PayManager.ts";
import { RewardCells } from "../pieces.tsx";

export type CoolStep = PaidBlock["coolGift"]["list"][number];

export const rowSize: [number, number] = [560, 176];

/** The server drops taken steps until the ladder is this short. */
const shortestLadder = 3;
const snowTheme = 4;
/** By theme; any other has the first. */
const paidGrounds: Record<number, number> = { 4: 3, 5: 4, 6: 4, 7: 4, 8: 5 };
/**
 * Free steps have this ground in all themes.
 */
const freeGround = 2;
const buttonX = 190;

/** A step of the cool gift's ladder. */
export class PaidCoolGiftItem extends BaseItem<CoolStep> {
  /**
   * Undefined for a step that is already taken; both animations use this to tell that there is
   * nothing to animate.
   */
  private button?: Node;

  override render() {
    return <Node size={rowSize} components={[pointsOut()]} />;
  }

  override onData() {
    const { node } = this;
    const { costType, isGot, rewards } = this.data;
    const theme = LoginData.paid?.coolGift.theme ?? 1;
    // A paid step in theme 5 gets ground 4, and one in theme 2, which the table lacks, gets ground
    // 1.
    const ground = costType === "rmb" ? (paidGrounds[theme] ?? 1) : freeGround;
    // Up to three rewards fit in the row. Entries are copied before the flag is added, and the
    // effect is on for the first row alone.
    const entries = handleRewardsToArray(rewards)
      .slice(0, 3)
      .map((entry) => ({ ...entry, effect: this.itemID === 0 }));
    // Data can arrive repeatedly for the same item, so the old row is cleared first.
    node.removeChildren();
    node.add(<Ground src={`image/paid/coolGift/coolGift_bg${ground}`} />);
    node.add(<RewardCells entries={entries} anchor={[0, 0.5]} x={-258} y={2} scale={0.96} />);
    if (theme === snowTheme)
      for (const x of [-200, 200]) node.add(<Sprite src="image/paid/coolGift/snow" x={x} y={78} />);
    // A taken step has the mark at the button's place, at rest in its final animation.
    this.button = isGot ? undefined : node.add(this.renderButton());
    if (isGot) node.add(<Skeleton name="TipGot" src="spine/gift/taken" animation="animation2" x={buttonX} />);
  }

  private renderButton() {
    const { costType, costNum, orderId, canBuy } = this.data;
    const isPaid = costType === "rmb";
    const button = (
      <TextButton
        name="BtnTake"
        string={isPaid ? getPriceByGoodsId(orderId, costNum) : i18n.t("ui_shop102")}
        colour={canBuy ? "green" : "grey"}
        isSmall
        size={[146, 72]}
        x={buttonX}
        onClick={() => this.take()}
      />
    );
    // A child of the button, so it shrinks along with it when the step is taken.
    button.add(<Sprite name="Lock" src="image/paid/gift/lock" active={!canBuy} x={58} y={32} />);
    return button;
  }

  /** Lets the lock of a step that has just opened burst. */
  playUnlock() {
    const lock = this.button?.find("Lock");
    if (!lock) return;
    // The step is open by now, so its lock was drawn inactive and has to be shown again before it
    // can burst.
    lock.active = true;
    sparkle(lock.toWorld());
    SoundManager._ins.playEffect(SoundType.gift_unlock);
    // Grows and fades out, then goes back to inactive.
    tween(lock).to(0.2, { scale: 1.5, opacity: 0 }).set({ active: false }).start();
  }

  private take() {
    const { costType, orderId, canBuy } = this.data;
    // The grey button still takes clicks, to explain why nothing happens.
    if (!canBuy) return TipDefeat.show(i18n.t("ui_shop104"));
    // Worked out before the request, since the reply replaces the list. With five steps the taken
    // one will drop out; with three the ladder keeps its length and the step stays, marked as
    // taken.
    const willLeave = (LoginData.paid?.coolGift.list.length ?? 0) > shortestLadder;
    const options = { quiet: true, onShown: () => this.playTaken(willLeave) };
    // Payment and claim share the quiet option and the closing animation; they differ in who
    // stores the result, which for a payment is not done here.
    if (costType === "rmb") return pay(orderId, { ...options, owner: this });
    claim(
      ServerMsg.paid_cool_gift_got,
      {},
      {
        ...options,
        onReply: ({ coolGift }) => {
          // The new ladder is stored at once, but this row asks for no redraw yet; playTaken does
          // so later. A reply without the gift leaves the old one in place.
          if (LoginData.paid && coolGift) LoginData.paid.coolGift = coolGift;
          EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
        },
      },
    );
  }

  /** The rows show the old ladder until this has ended. */
  private async playTaken(willLeave: boolean) {
    // The item may have been destroyed, or redrawn as taken, by the time the rewards have been
    // shown.
    if (!this.isValid || !this.button) return;
    // Touches are blocked while the animation runs, so the step cannot be clicked a second time.
    const uncover = coverTouches(this);
    try {
      await tween(this.button).to(0.5, { scale: 0 }, "backIn").played();
      this.node.add(
        <Skeleton src="spine/gift/taken" x={buttonX} ref={(mark) => mark.play("animation1", { next: "animation2" })} />,
      );
      await this.after(0.3);
    } finally {
      // In a finally block, so that a failing animation cannot leave the touches blocked.
      uncover();
    }
    // Tells the list either to remove this row or to refresh the rows where they are.
    EventCenter.dispatchEvent(willLeave ? EventConst.CoolGiftListDel : EventConst.CoolGiftListRefresh);
  }
}
