/*
 * Draws the diamond and the energy tab from one row layout. Each tab names its row class, its
 * refresh event and its part of the catalogue, and ShopListTab does the rest. A small wrapper for
 * each kind of pack turns its numbers into the amount and bonus for `PackRow`, whose pay button
 * calls `onBought` on the reply. That sends the event the tab follows, and the list reads its rows
 * again.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { Twinkle } from "#core/kit/effects/Glow.tsx";
import { Caption, colours, Fit, Ground, Name, PayButton, pointsOut } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Layout, Node, Sprite, use } from "#engine";
import { shopData } from "./catalogue.ts";
import { ShopListTab } from "./ShopListTab.tsx";
import type { DiamondPack, EnergyPack } from "./wire.ts";

const rowSize: [number, number] = [700, 160];

interface RowProps {
  pack: DiamondPack | EnergyPack;
  currency: "diamond" | "energy";
  amount: string | number;
  /**
   * Left out when there is nothing extra, and then the row has no tag.
   */
  bonus?: { text: TextKey; value: number };
  onBought: () => void;
}

/**
 * The icon number picks the picture and also staggers the twinkle, so that rows with different
 * icons need not flash together: icon 3 waits 0.75 and icon 5 waits 0.25.
 */
const PackRow = ({ pack, currency, amount, bonus, onBought }: RowProps) => (
  <Node size={rowSize} components={[pointsOut()]}>
    <Ground src="image/kit/row" />
    <Sprite src={`image/kit/tile_${currency === "diamond" ? "blue" : "orange"}`} size={[170, 130]} x={-250} y={2}>
      <Sprite name="icon" src={`image/paid/shop/shop_icon_${currency}${pack.icon}`} />
      <Twinkle x={54} y={36} delay={(pack.icon % 4) / 4} />
    </Sprite>
    <Layout type="column" align="start" spacing={10} useScale x={-145} y={2} anchor={[0, 0.5]} width={290}>
      <Name
        name="descLabel"
        text={pack.name}
        values={{ 1: amount }}
        fontSize={38}
        components={[use(Fit, { width: 290 })]}
      />
      {bonus && (
        <Sprite name="extraNode" src="image/paid/shop/tag" size={[260, 44]}>
          <Caption
            name="extraLabel"
            text={bonus.text}
            values={{ 1: bonus.value }}
            fontSize={26}
            y={1}
            outlineColor={colours.redEdge}
            outlineWidth={3}
            components={[use(Fit, { width: 230 })]}
          />
        </Sprite>
      )}
    </Layout>
    <PayButton
      orderId={pack.orderId}
      price={pack.price}
      size={[176, 88]}
      x={244}
      options={{ style: ComRewardType.comReward1, onReply: onBought }}
    />
  </Node>
);

/**
 * A pack with `cnt` 60 and `extra` 6 puts 60+6 into its name and 6 on the tag; `isFirst` changes
 * only the tag's words.
 */
const PaidDiamondItem = listRow(rowSize, (pack: DiamondPack) => (
  <PackRow
    pack={pack}
    currency="diamond"
    amount={`${pack.cnt}+${pack.extra}`}
    bonus={pack.extra > 0 ? { text: pack.isFirst === 1 ? "ui_shop33" : "ui_shop34", value: pack.extra } : undefined}
    onBought={() => {
      // Has to be the event in `refreshOn` of PaidDiamondNode, or the list would not read its rows
      // again after a purchase.
      EventCenter.dispatchEvent(EventConst.RefreshPaidDiamondNode);
      EventCenter.dispatchEvent(EventConst.RefreshDiamond);
    }}
  />
));

/**
 * `more` is a fraction, so 0.25 becomes 25 on the tag. Rounding hides floating-point remainders,
 * as with 0.29, where the product is 28.999999999999996.
 */
const PaidEnergyItem = listRow(rowSize, (pack: EnergyPack) => (
  <PackRow
    pack={pack}
    currency="energy"
    amount={pack.cnt}
    bonus={pack.more > 0 ? { text: "ui_shop31", value: Math.round(100 * pack.more) } : undefined}
    onBought={() => EventCenter.dispatchEvent(EventConst.RefreshPaidEnergyNode)}
  />
));

export class PaidDiamondNode extends ShopListTab<DiamondPack> {
  protected readonly item = PaidDiamondItem;
  protected readonly refreshOn = EventConst.RefreshPaidDiamondNode;

  protected rows() {
    return shopData().payShopDiamond;
  }
}

export class PaidEnergyNode extends ShopListTab<EnergyPack> {
  protected readonly item = PaidEnergyItem;
  protected readonly refreshOn = EventConst.RefreshPaidEnergyNode;

  protected rows() {
    return shopData().payShopEnergy;
  }
}
