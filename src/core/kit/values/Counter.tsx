import { type NodeProps, Sprite, use } from "#engine";
import { colours } from "../../utils/colours.ts";
import { Fit } from "../panels/Fit.ts";
import { CountLabel } from "./labels.tsx";

interface Props extends NodeProps {
  icon?: string;
  /** Rewards fly to an icon by its name. */
  iconName?: string;
  iconRef?: (icon: Sprite) => void;
  labelName?: string;
  /** Setting the label's `value` counts up or down; its `string` shows at once. */
  labelRef: (label: CountLabel) => void;
  format?: (value: number) => string;
  /** Leaves room at the right end for a plus button among the children. */
  hasPlus?: boolean;
}

/** An icon and an amount on a dark pill. For one of the player's totals, `Pill` keeps it up to date. */
export function Counter({
  icon = "",
  iconName = "Icon",
  iconRef,
  labelName = "Amount",
  labelRef,
  format,
  hasPlus,
  width = 190,
  children,
  ...place
}: Props) {
  return (
    <Sprite src="image/kit/pill" size={[width, 50]} {...place}>
      <Sprite name={iconName} ref={iconRef} src={icon} x={17 - width / 2} y={1} fit={[54, 54]} />
      <CountLabel
        name={labelName}
        ref={labelRef}
        {...(format && { format })}
        x={hasPlus ? 4 : 16}
        font="Title"
        fontSize={28}
        outlineColor={colours.pillEdge}
        outlineWidth={3}
        components={[use(Fit, { width: width - (hasPlus ? 90 : 60) })]}
      />
      {children}
    </Sprite>
  );
}
