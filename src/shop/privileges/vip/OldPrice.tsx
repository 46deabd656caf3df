import { colours, Line } from "#core/kit/index.ts";
import type { LabelProps } from "#core/kit/values/labels.tsx";
import { Sprite } from "#engine";

/** A price before the discount, struck through and still legible. */
export const OldPrice = (props: LabelProps) => (
  <Line fontSize={28} color={colours.text} align="center" {...props}>
    <Sprite src="image/paid/gift/strike" size={[84, 8]} />
  </Line>
);
