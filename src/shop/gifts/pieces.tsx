import { type ButtonColour, TextButton } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { Layout, type NodeProps } from "#engine";
import { PaidRewardItem, type PaidRewardItemData } from "../store/PaidRewardItem.tsx";

/** Rewards side by side, in the order given. */
export const RewardCells = ({ entries, ...place }: NodeProps & { entries: PaidRewardItemData[] }) => (
  <Layout name="Rewards" type="row" align="center" spacing={12} height={117} {...place}>
    {entries.map((entry) => (
      <PaidRewardItem data={entry} />
    ))}
  </Layout>
);

interface GiftButtonProps extends NodeProps {
  text: TextKey;
  isSmall?: boolean;
  colour?: ButtonColour;
  /** Without it the button is grey. */
  onClick?: () => void;
}

export const GiftButton = ({ onClick, colour = "green", ...rest }: GiftButtonProps) => (
  <TextButton
    {...rest}
    colour={onClick ? colour : "grey"}
    ref={(button) => (button.interactable = Boolean(onClick))}
    onClick={() => onClick?.()}
  />
);

/** The price in tenths of the full price; empty when there is no full price. */
export const discountText = ({ price, originalPrice }: { price: number; originalPrice: number }) =>
  originalPrice > 0 ? i18n.t("ui_shop219", { 1: Math.round((price * 10) / originalPrice) }) : "";
