/*
 * Draws one row of the prestige track and claims its rewards on a tap. onData rebuilds the row
 * from its step together with the player's prestige and the purchase state, both read anew. A
 * claim writes the server's version of the step into the same data object and calls onData again,
 * so the list needs no refill.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { Caption } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { firstReward } from "#core/utils/rewards.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Node, Sprite, use } from "#engine";
import { isCanPay, PaidGiftType } from "../model/PaidProxy.ts";
import { PaidRewardItem } from "../store/PaidRewardItem.tsx";
import type { PrestigeGiftStep } from "./wire.ts";

export interface StepRow extends PrestigeGiftStep {
  /** The threshold of the step below, if there is one. */
  next?: number;
}

/**
 * The cells stand 128 apart from x 86, so at 86 and 214. The luxury claim area, 260 wide around
 * 150, spans 20 to 280 and covers both; another cell would need a wider one.
 */
const luxuryCells = 2;

/** A step of the prestige gift. A tap on a column claims it. */
export class PaidPrestigeGiftItem extends BaseItem<StepRow> {
  override render() {
    return <Node size={[620, 150]} />;
  }

  override onData() {
    const { prestige, next, rewards, exRewards, got, gotEx } = this.data;
    const own = LoginData.prestige;
    const isReached = prestige <= own;
    const isLocked = isCanPay(PaidGiftType.Prestige);
    const { type, cnt } = firstReward(rewards);
    // Sorting by type keeps each reward in the same cell whatever the order of the keys.
    const luxury = Object.entries(exRewards)
      .sort(([a], [b]) => a.localeCompare(b))
      .slice(0, luxuryCells);
    const marks = { isPaid: isLocked, isGot: Boolean(gotEx), canGot: isReached && !gotEx && !isLocked };
    // Half of the line between two steps: 38 reaches up and -38 down. The first row leaves out the
    // upper half and the last row the lower one.
    const connector = (y: number, isFilled: boolean) => (
      <Sprite src={`image/kit/track${isFilled ? "_fill" : ""}`} size={[18, 76]} x={-240} y={y} />
    );
    // Lies over the reward cells and exists only while its column is reached and unclaimed. The
    // luxury one is there for a locked gift too, so that a tap can be answered.
    const claimArea = (name: string, x: number, width: number, isLuxury: boolean) => (
      <Node
        name={name}
        size={[width, 130]}
        x={x}
        components={[use(Button, { onClick: () => this.onClickBtnGot(isLuxury) })]}
      />
    );
    this.node.removeChildren();
    this.node.add(
      <Node>
        <Sprite src="image/kit/row" size={[480, 142]} x={66} />
        {this.itemID > 0 && connector(38, prestige < own)}
        {next !== undefined && connector(-38, next <= own)}
        <Sprite name="PrestigeNode" src={`image/paid/welfare/item_${isReached ? "cangot" : "ungot"}`} x={-240}>
          <Caption string={String(prestige)} outlineColor={isReached ? 0x8946a9 : 0xff5454} y={3} />
        </Sprite>
        <PaidRewardItem data={{ type, cnt, isGot: Boolean(got), canGot: isReached && !got }} x={-90} />
        {luxury.map(([type, cnt], index) => (
          <PaidRewardItem data={{ type, cnt, ...marks }} x={86 + 128 * index} />
        ))}
        {isLocked && <Sprite name="LockNode" src="image/paid/gift/lock" x={276} y={44} />}
        {isReached && !got && claimArea("GotBtn", -90, 130, false)}
        {isReached && !gotEx && claimArea("GotExBtn", 150, 260, true)}
      </Node>,
    );
  }

  private onClickBtnGot(gotHigh: boolean) {
    // Taken before the request, so that the reply lands on the tapped step even if the item shows
    // another row by then.
    const { data: step, itemID } = this;
    // Refuses only when the normal reward is already claimed; before that, a luxury tap is sent
    // even if the gift is not bought.
    if (gotHigh && step.got && isCanPay(PaidGiftType.Prestige)) return TipDefeat.show(i18n.t("ui_shop90"));
    const onReply = ({ list, shopPrestigeDot }: Reply<"/paid/prestige-gift/got">) => {
      LoginData.shopPrestigeDot = shopPrestigeDot;
      EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
      // Changes the step in place; next survives, since the server's steps do not have it.
      Object.assign(step, list[itemID]);
      if (this.isValid) this.onData();
    };
    // itemID counts from 0 and the server from 1, so the third row sends idx 3.
    claim(ServerMsg.paid_prestige_gift_got, { idx: itemID + 1, gotHigh }, { onReply });
  }
}
