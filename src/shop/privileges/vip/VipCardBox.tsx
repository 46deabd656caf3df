/*
 * Draws one of the two VIP cards with its rewards and a price button, and leaves the purchase to
 * onBuy. Prices come from the VIP record in LoginData, which must be loaded. When the life card is
 * on sale below its original price, the rewards shrink to make room for the old price and the
 * button rocks once.
 */
import { Caption, colours, Fit, Line, Name, pointsOut, RewardRow, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { Sprite, tween, use } from "#engine";
import { getPaidId, getPriceByGoodsId, isCanPay, PaidGiftType } from "../../model/PaidProxy.ts";
import { popIn } from "../effects.ts";
import type { CardRewards } from "../wire.ts";
import { OldPrice } from "./OldPrice.tsx";

interface Props {
  kind: "month" | "allLife";
  rewards: CardRewards;
  onBuy: () => void;
}

const cards = {
  month: { name: "MonthBtn", span: "ui_shop125", type: PaidGiftType.Vip, edge: colours.blueEdge, x: -183 },
  allLife: { name: "AllLifeBtn", span: "ui_shop126", type: PaidGiftType.VipAllLife, edge: colours.purpleEdge, x: 183 },
} as const;

/** Its height is that of its picture. */
const top = 240;
/**
 * At -108, just above the button, whose centre is at 62 - 240 = -178. The old price and the
 * discount's tip share this line.
 */
const priceLine = 132 - top;

/** A VIP card on sale, with what it brings at once. The life card shows its discount for a VIP. */
export function VipCardBox({ kind, rewards, onBuy }: Props) {
  const { name, span, type, edge, x } = cards[kind];
  const { monthPrice, lifePrice, lifeOriginalPrice, lifeOriginalOrderId } = LoginData.paid!.vipLogin;
  const isOnSale = isCanPay(type);
  // Any difference between the two prices counts, and only while the card can still be bought.
  const isCheaper = kind === "allLife" && isOnSale && lifePrice !== lifeOriginalPrice;
  // The colour follows the card's own state, but both buttons are enabled by the life card's. So a
  // month card that can't be bought is grey and still answers a tap, to which PaidVipNode replies
  // with a toast.
  const button = (
    <TextButton
      name={name}
      string={getPriceByGoodsId(getPaidId(type), kind === "month" ? monthPrice : lifePrice)}
      colour={isOnSale ? "green" : "grey"}
      size={[260, isCheaper ? 80 : 88]}
      y={62 - top}
      ref={(made) => (made.enabled = isCanPay(PaidGiftType.VipAllLife))}
      onClick={onBuy}
    />
  );
  if (isCheaper) {
    // Four steps of 0.1 after a wait of 0.3, so it ends at 0.7, upright again.
    const rocking = tween(button).delay(0.3);
    for (const angle of [-4, 0, 4, 0]) rocking.to(0.1, { angle });
    rocking.start();
  }
  return (
    <Sprite src={`image/paid/privilege/card_${kind}`} x={x} y={282} components={[pointsOut()]}>
      <Caption
        string={i18n.t("ui_shop113") + i18n.t(span)}
        outlineColor={edge}
        y={top - 38}
        components={[use(Fit, { width: 310 })]}
      />
      <Line text="ui_shop127" fontSize={24} y={top - 208} />
      <RewardRow rewards={rewards} scale={isCheaper ? 0.8 : 0.95} y={top - (isCheaper ? 270 : 286)} />
      {isCheaper && (
        <OldPrice
          name="AllLifePriceOrigin"
          string={getPriceByGoodsId(lifeOriginalOrderId, lifeOriginalPrice)}
          x={-108}
          y={priceLine}
        />
      )}
      {button}
      {isCheaper &&
        popIn(
          <Name name="AllLifeBtnTip" text="ui_shop128" fontSize={26} color={colours.redEdge} x={36} y={priceLine} />,
          0.5,
          0,
        )}
    </Sprite>
  );
}
