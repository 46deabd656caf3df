import { Caption, colours, Fit, Line, RewardRow, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { Sprite, tween, use } from "#engine";
import { getPaidId, getPriceByGoodsId, isCanPay, PaidGiftType } from "../../model/PaidProxy.ts";
import { popIn } from "../effects.ts";
import type { CardRewards } from "../wire.ts";

interface Props {
  kind: "month" | "allLife";
  rewards: CardRewards;
  onBuy: () => void;
}

const cards = {
  month: { name: "MonthBtn", span: "ui_shop125", type: PaidGiftType.Vip, edge: colours.blueEdge, y: 280, height: 480 },
  allLife: {
    name: "AllLifeBtn",
    span: "ui_shop126",
    type: PaidGiftType.VipAllLife,
    edge: colours.purpleEdge,
    y: -246,
    height: 548,
  },
} as const;

/** A VIP card on sale, with what it brings at once. The life card shows its discount for a VIP. */
export function VipCardBox({ kind, rewards, onBuy }: Props) {
  const { name, span, type, edge, y, height } = cards[kind];
  const { monthPrice, lifePrice, lifeOriginalPrice, lifeOriginalOrderId } = LoginData.paid!.vipLogin;
  const isOnSale = isCanPay(type);
  const isCheaper = kind === "allLife" && isOnSale && lifePrice !== lifeOriginalPrice;
  const top = height / 2;
  const button = (
    <TextButton
      name={name}
      string={getPriceByGoodsId(getPaidId(type), kind === "month" ? monthPrice : lifePrice)}
      colour={isOnSale ? "green" : "grey"}
      size={[230, 88]}
      y={68 - top}
      ref={(made) => (made.enabled = isCanPay(PaidGiftType.VipAllLife))}
      onClick={onBuy}
    />
  );
  if (isCheaper) {
    const rocking = tween(button).delay(0.3);
    for (const angle of [-4, 0, 4, 0]) rocking.to(0.1, { angle });
    rocking.start();
  }
  return (
    <Sprite src={`image/paid/privilege/card_${kind}`} x={206} y={y}>
      <Caption
        string={i18n.t("ui_shop113") + i18n.t(span)}
        outlineColor={edge}
        y={top - 40}
        components={[use(Fit, { width: 270 })]}
      />
      <Line text="ui_shop127" fontSize={24} y={top - 212} />
      <RewardRow rewards={rewards} scale={0.95} y={top - 292} />
      {isCheaper && (
        <Line
          name="AllLifePriceOrigin"
          string={getPriceByGoodsId(lifeOriginalOrderId, lifeOriginalPrice)}
          y={178 - top}
        >
          <Sprite src="image/paid/gift/strike" />
        </Line>
      )}
      {button}
      {isCheaper &&
        popIn(
          <Caption name="AllLifeBtnTip" text="ui_shop128" fontSize={26} outlineColor={colours.redEdge} y={136 - top} />,
          0.5,
          0,
        )}
    </Sprite>
  );
}
