/*
 * Draws one order of the merge game as a customer with up to two rewards and up to two needed
 * items, and lets the player claim it. Setting the data redraws the whole row from the order and
 * the shared mergeData, which tells what on the board can serve it. A claim is checked again at
 * the tap, then announced as an event with the board keys and the places to fly to, while the row
 * plays its own farewell. The rows are reused, so onData must undo whatever an earlier claim left
 * behind.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Fit, pointsOut, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum, formatNumKeep } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { Button, type Label, Node, Skeleton, Sprite, tween, use, type Vec2 } from "#engine";
import { itemPicture } from "../model/MergeProxy.ts";
import { mergeData } from "../model/mergeData.ts";
import { needsOf, servingKeys } from "../rules/items.ts";
import type { MergeOrder } from "../rules/types.ts";
import { rest } from "./motions.ts";

/** `posWorld` are the places of the order's need pictures, in the order of the cells in `posList`. */
export interface OrderClaim {
  id: number;
  posList: string[];
  posWorld: Vec2[];
}

/**
 * Adds the payload to the shared event map, so that sending and handling MergeOrderComplete are
 * both checked against OrderClaim.
 */
declare module "#core/feature.ts" {
  interface Events {
    MergeOrderComplete: OrderClaim;
  }
}

/**
 * Reward rows and need pictures are both built for these places. A place the order does not use is
 * hidden, and a third reward or need would not be drawn.
 */
const slots = [0, 1];

/** A customer with what they need and what they pay. */
export class MergeOrderItem extends BaseItem<MergeOrder> {
  /** True only shows the order: it can be neither claimed nor asked about. */
  isPreview = false;
  /** What animations scale. */
  eScaleNode!: Node;
  private ground!: Sprite;
  private role!: Sprite;
  private sparkles!: Skeleton;
  private getBtn!: Button;
  /** From the claim on, so that a second tap does not ask about the goods behind the button. */
  private isLeaving = false;
  private discount!: Sprite;
  private eRate!: Label;
  private readonly rewardIcons: Sprite[] = [];
  private readonly rewardCounts: Label[] = [];
  private readonly needs: Sprite[] = [];
  private readonly needIcons: Sprite[] = [];
  private readonly ticks: Sprite[] = [];

  override render() {
    return (
      <Node name="MergeOrderItem" size={[248, 190]} components={[pointsOut()]}>
        <Node name="eScaleNode" ref={(node) => (this.eScaleNode = node)}>
          <Sprite ref={(role) => (this.role = role)} anchor={[0.5, 0]} x={-62} y={-8} />
          <Sprite ref={(ground) => (this.ground = ground)} y={-42} />
          {slots.map((slot) => (
            <Node x={58} y={72 - slot * 38}>
              <Sprite src="image/kit/pill" size={[116, 34]} />
              <Sprite ref={(icon) => (this.rewardIcons[slot] = icon)} fit={[38, 38]} x={-46} />
              <Caption
                ref={(label) => (this.rewardCounts[slot] = label)}
                x={12}
                fontSize={24}
                outlineWidth={3}
                components={[use(Fit, { width: 78 })]}
              />
            </Node>
          ))}
          {slots.map((slot) => (
            <Sprite
              name={`item${slot}`}
              ref={(need) => (this.needs[slot] = need)}
              src="image/miniGames/merge/bg6"
              size={[86, 86]}
              y={-39}
              components={[use(Button, { onClick: () => this.onClickIcon(slot) })]}
            >
              <Sprite name="icon" ref={(icon) => (this.needIcons[slot] = icon)} fit={[72, 72]} />
              <Sprite
                name="ok"
                ref={(tick) => (this.ticks[slot] = tick)}
                src="image/miniGames/merge/tick"
                x={28}
                y={-26}
              />
            </Sprite>
          ))}
          <Skeleton ref={(spine) => (this.sparkles = spine)} src="spine/merge/light" animation="order" y={-40} />
          <Sprite ref={(badge) => (this.discount = badge)} src="image/miniGames/merge/discount" x={-88} y={76}>
            <Caption
              ref={(label) => (this.eRate = label)}
              fontSize={22}
              y={2}
              outlineColor={colours.redEdge}
              outlineWidth={2}
            />
          </Sprite>
          <Node y={-74} scale={0.8}>
            <TextButton
              name="getBtn"
              ref={(button) => (this.getBtn = button)}
              text="mail14"
              isSmall
              size={[136, 64]}
              onClick={() => this.onClickGetBtn()}
            />
          </Node>
        </Node>
      </Node>
    );
  }

  override onData() {
    const { icon = 1, discount } = this.data;
    // Holds, for each need, the board key of an item that serves it, or undefined where there is
    // none.
    const served = servingKeys(mergeData, this.data);
    // With one of two needs served the list is [key, undefined]: the order is not ready, yet the
    // first picture still gets its tick.
    const isReady = !this.isPreview && served.every(Boolean);
    this.isLeaving = false;
    // A claim leaves eScaleNode shrunk to 0 and may still be moving the customer. The same row
    // then shows another order, so both are put to rest first.
    rest(this.eScaleNode);
    rest(this.role.node);
    this.role.src = `image/miniGames/merge/role${icon}`;
    // Being ready outranks a discount: a discounted order that can be claimed gets the ready
    // background, and keeps its badge.
    this.ground.src = `image/miniGames/merge/merge_${isReady ? "can_receive" : discount > 0 ? "preferential" : "no_receive"}_bg`;
    this.discount.node.active = discount > 0;
    // This is the discount times ten, rounded to five decimals on the way so that floating-point
    // residue does not reach the text: 0.15 becomes 150000, then 1.5.
    this.eRate.string = i18n.t("get_resource02", { 1: formatNumKeep(Math.round(discount * 1e6) / 1e5, 1) });
    for (const slot of slots) {
      this.showReward(slot, isReady);
      this.showNeed(slot, Boolean(served[slot]));
    }
    const button = this.getBtn.node;
    this.sparkles.node.active = button.active = isReady;
    rest(button);
    if (isReady) tween(button).to(0.5, { scale: 1.05 }, "sineIn").to(0.5, { scale: 1 }, "sineOut").repeat().start();
  }

  private showReward(slot: number, isReady: boolean) {
    const reward = this.data.rewardsList[slot];
    const count = this.rewardCounts[slot]!;
    // The parent is the row with the pill, so a missing reward hides its background and icon too.
    count.node.parent!.active = reward !== undefined;
    if (!reward) return;
    this.rewardIcons[slot]!.src = getRewardObj(reward.type).icon;
    count.string = formatNum(reward.val);
    count.outlineColor = isReady ? colours.greenEdge : colours.text;
  }

  private showNeed(slot: number, isServed: boolean) {
    const needs = needsOf(this.data);
    const need = needs[slot];
    const { node } = this.needs[slot]!;
    node.active = need !== undefined;
    if (!need) return;
    // Centres the pictures 100 apart: a single need stands at 0, two stand at -50 and 50.
    node.x = (slot - (needs.length - 1) / 2) * 100;
    this.needIcons[slot]!.src = itemPicture(need);
    this.ticks[slot]!.node.active = isServed;
  }

  private onClickIcon(slot: number) {
    if (!this.isPreview && !this.isLeaving) openView(ViewType.MergeGoodsInfo, this.data.need[slot]!);
  }

  private onClickGetBtn() {
    // The board may have changed since the button was drawn, so the items are looked up afresh. If
    // a need is no longer served, the row is redrawn and nothing is claimed.
    const posList = servingKeys(mergeData, this.data).filter((key) => key !== undefined);
    if (posList.length < needsOf(this.data).length) return this.onData();
    // At this point no need was filtered out, so an index in posList is also the slot of the
    // picture. That keeps the two lists of the claim in step.
    const posWorld = posList.map((_, slot) => this.needIcons[slot]!.node.toWorld());
    // Hiding the button prevents a second claim of the same order while the customer leaves.
    this.getBtn.node.active = false;
    this.isLeaving = true;
    EventCenter.dispatchEvent(EventConst.MergeOrderComplete, { id: this.data.id, posList, posWorld });
    // The customer swells and settles until 0.9 seconds, when the whole row begins to shrink for
    // 0.4. Together that makes the 1.3 seconds of claimSeconds in MergeView, so change them
    // together.
    tween(this.role.node).delay(0.3).to(0.4, { scale: 1.2 }, "sineOut").to(0.2, { scale: 1 }, "sineIn").start();
    tween(this.eScaleNode).delay(0.9).to(0.4, { scale: 0 }, "sineIn").start();
  }
}
