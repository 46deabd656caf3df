import type { Button, NodeProps } from "#engine";
import type { Services } from "../../feature.ts";
import { services } from "../../plugins.ts";
import type { TextKey } from "../../tables/TextKey.ts";
import { type ButtonColour, TextButton } from "./TextButton.tsx";

interface Props extends NodeProps {
  /** The product, and its price in the catalogue. */
  orderId: string;
  price: number;
  /** What `Manager.pay` takes. */
  options?: Parameters<Services["pay"]>[1];
  colour?: ButtonColour;
  isSmall?: boolean;
  /** Called at every tap, before the purchase. */
  onPress?: () => void;
  /** False greys it: sold out, or something is still to be chosen. */
  isEnabled?: boolean;
  /** What a tap on it says then. */
  refusal?: TextKey;
}

/** Buys a product for money, and shows its price as the channel writes it. See docs/purchases.md. */
export function PayButton({ orderId, price, options, colour = "green", isEnabled = true, onPress, ...rest }: Props) {
  return (
    <TextButton
      name="payBtn"
      {...rest}
      string={services.getPriceByGoodsId?.(orderId, price)}
      colour={isEnabled ? colour : "grey"}
      ref={(button: Button) => (button.interactable = isEnabled)}
      onClick={() => {
        onPress?.();
        services.pay?.(orderId, options);
      }}
    />
  );
}
