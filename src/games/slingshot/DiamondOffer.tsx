/*
 * Draws one shop item as a row with its price, and buys it on a tap. The bought counts go from the
 * reply into the slingshot's record, and then the parent is told to redraw.
 */
import type { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ItemRow, Line, Name, PriceButton, Tile } from "#core/kit/index.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { Node } from "#engine";
import { SlingshotProxy } from "./SlingshotProxy.ts";

interface Props {
  id: shopDiamondItemConfigs;
  /** Called when the record has the new counts. */
  onBought: () => void;
}

/** A row that sells birds or telescopes for diamonds. */
export function DiamondOffer({ id, onBought }: Props) {
  const item = DataProxy.getShopDiamondItem(id);
  // An id without a shop item gives an empty node, so the parent needs no check of its own.
  if (!item) return <Node />;
  const buy = () =>
    DataProxy.buyUseDiamond(id, ({ slingshotItem }) => {
      // Must come before `onBought`, which may draw from the record. A reply without
      // `slingshotItem` leaves the record alone, but `onBought` still runs.
      if (slingshotItem) SlingshotProxy.takeItems(slingshotItem);
      onBought();
    });
  return (
    <ItemRow
      tile={<Tile src={getRewardObj(item.type).icon} colour="blue" />}
      action={<PriceButton name="BtnBuy" data={{ type: "diamond", val: item.money }} onClick={buy} />}
    >
      <Name text={item.name} />
      <Line string={`x${item.num}`} fontSize={30} />
    </ItemRow>
  );
}
