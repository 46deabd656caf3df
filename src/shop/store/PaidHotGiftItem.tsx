/*
 * Draws one row of the hot pack list: the day's free reward or a pack for money. `PaidHotGiftItem`
 * picks the row by its data, and a pack's row builds a `Slot` for each reward. A slot with options
 * opens a bubble; the choice is stored through `choose`, and an event then has the list redrawn.
 * The buy button reads the stored choices when the row is built, so it depends on that redraw.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { Glow } from "#core/kit/effects/Glow.tsx";
import { Caption, colours, Fit, Ground, Line, PayButton, pointsOut, RewardCell } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Node, Sprite, use } from "#engine";
import { shopData, takeShopData } from "./catalogue.ts";
import { canBuy, choicesOf, choose, type HotPackSlot, mostSlots, onPackBought, slotsOf } from "./hotPacks.ts";
import type { ShopGift } from "./wire.ts";

/**
 * Told apart by the presence of `isFree`, which a pack must therefore not have.
 */
export type HotRow = ShopGift | { isFree: true };

/** By a pack's `color`, from 1. */
const outlines = [0xa8641b, 0x779314, 0x9e58c6];

/**
 * Redraws the rows after a choice, since the slot's cell and the buy button are both built from
 * the stored choices.
 */
const refreshList = () => EventCenter.dispatchEvent(EventConst.RefreshPaidHotGiftList);

export class PaidHotGiftItem extends BaseItem<HotRow> {
  override render() {
    return <Node name="Row" size={[700, 236]} />;
  }

  override onData() {
    // A row may be given other data later, and a free row and a pack's row share no nodes, so
    // everything is built anew.
    this.node.removeChildren();
    this.node.add("isFree" in this.data ? <FreeRow /> : <PackRow pack={this.data} />);
  }
}

function FreeRow() {
  // Governs the whole row: the tap area, the glow, the picture and the button's state. At 0 the
  // row has no tap handler and the box is drawn open.
  const isReady = shopData().shopFreeRewards.remain > 0;
  return (
    <Node
      name="freeNode"
      size={[700, 236]}
      components={isReady ? [use(Button, { onClick: claimFree, pressedScale: 0.97 })] : []}
    >
      <Ground src="image/paid/shop/shop_item_bgFree" />
      <Caption text="ui_shop237" x={-322} y={82} anchor={[0, 0.5]} fontSize={36} outlineColor={colours.blueEdge} />
      {isReady && <Glow side={180} x={-250} y={-26} />}
      <Sprite src={`image/kit/gift_${isReady ? "closed" : "open"}`} fit={[130, 130]} x={-250} y={-26} />
      <Line text="ui_shop238" x={-150} y={-26} anchor={[0, 0.5]} fontSize={30} color={colours.text} />
      <ClaimButton
        name="freeBtn"
        state={isReady ? "ready" : "claimed"}
        size={[156, 84]}
        x={256}
        y={-26}
        onClaim={claimFree}
      />
    </Node>
  );
}

/**
 * Shared by the row and its button, so that a tap beside the button claims too.
 */
const claimFree = () => claim(ServerMsg.paid_shop_got_free_rewards, {}, { onReply: takeShopData });

/**
 * With `limit` 3 and `cnt` 1 the caption gets 2 and 3; a count above the limit shows 0 instead of
 * a negative number. A refused purchase asks for a choice while `cnt` is below the limit, and
 * otherwise says that the pack is sold out. The tag needs a price below the original one: 6
 * instead of 10 shows 40.
 */
function PackRow({ pack }: { pack: ShopGift }) {
  const { orderId, price, originalPrice, color, limit } = pack;
  // Spread into both captions, so that title and limit share a height and the pack's outline;
  // `color` 2 takes the second entry.
  const heading = { y: 82, outlineColor: outlines[color - 1] };
  return (
    <Node name="payNode" size={[700, 236]} components={[pointsOut()]}>
      <Ground src={`image/paid/shop/shop_item_bg${color}`} />
      <Caption name="titleLabel" text={pack.name} {...heading} x={-322} anchor={[0, 0.5]} fontSize={36} />
      <Caption
        name="limitLabel"
        text={pack.limitType === "week" ? "ui_shop179" : "ui_shop178"}
        values={{ 1: Math.max(0, limit - pack.cnt), 2: limit }}
        {...heading}
        x={330}
        anchor={[1, 0.5]}
        fontSize={26}
      />
      <Sprite name="box" src={`image/paid/shop/shop_item_box${pack.icon}`} x={-266} y={-26} />
      {slotsOf(pack)
        .slice(0, mostSlots)
        .map((slot, index) => (
          <Slot pack={pack} slot={slot} index={index} />
        ))}
      <PayButton
        orderId={orderId}
        price={price}
        isEnabled={canBuy(pack)}
        refusal={pack.cnt < limit ? "gift_pickFirst" : "pay_soldOut"}
        size={[156, 84]}
        x={256}
        y={-40}
        options={{ choices: choicesOf(pack), style: ComRewardType.comReward1, onReply: onPackBought }}
      />
      {price < originalPrice && (
        <Sprite name="disCount" src="image/paid/shop/tag" size={[104, 40]} x={280} y={16} angle={-6}>
          <Caption
            text="ui_shop26"
            values={{ 1: Math.round(((originalPrice - price) / originalPrice) * 100) }}
            y={1}
            fontSize={25}
            outlineColor={colours.redEdge}
            outlineWidth={3}
            components={[use(Fit, { width: 88 })]}
          />
        </Sprite>
      )}
    </Node>
  );
}

/**
 * Slots stand 119 apart, so the first three are at -130, -11 and 108. `index` also tells `choose`
 * which slot is being filled.
 */
function Slot({ pack, slot: { reward, options }, index }: { pack: ShopGift; slot: HotPackSlot; index: number }) {
  // Empty while nothing has been chosen for the slot; the plus picture then takes its place.
  const cell = reward && <RewardCell data={{ type: reward.rewardType, cnt: reward.rewardVal }} />;
  const node = (
    <Node name={`reward${index}`} size={[112, 117]} x={-130 + index * 119} y={-26}>
      {cell ?? <Sprite name="add" src="image/paid/shop/slot_empty" />}
    </Node>
  );
  // A reward without options is fixed, so it gets no button over it and its cell keeps its own
  // taps.
  if (!options) return node;

  // Runs at the tap, so the slot's place is measured then and the bubble points at it even after
  // the list has been scrolled.
  const select = () =>
    openView(ViewType.PaidSelectNode, {
      options,
      pos: node.toWorld(),
      onSelect: (option) => {
        // Stored before the refresh, as the redrawn row reads the choice back through `slotsOf`.
        choose(pack, index, option);
        refreshList();
      },
    });
  // It lies over the cell, so that a tap chooses anew instead of explaining the reward.
  node.add(
    <Node name="select" size={[112, 117]} components={[use(Button, { onClick: select })]}>
      {cell && <Sprite name="refresh" src="image/paid/shop/slot_change" x={42} y={46} />}
    </Node>,
  );
  return node;
}
