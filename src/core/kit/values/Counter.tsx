import { Button, type Node, type NodeProps, Sprite, use } from "#engine";
import { colours } from "../../utils/colours.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { IconButton } from "../buttons/roundButtons.tsx";
import { ComIconBubbleClick } from "../info/ComIconBubbleClick.ts";
import { Fit } from "../panels/Fit.ts";
import { CountLabel } from "./labels.tsx";

interface Props extends NodeProps {
  /** The reward key of what it counts: it gives the icon, and a tap explains it. */
  type?: string;
  icon?: string;
  /** Rewards fly to an icon by its name. */
  iconName?: string;
  iconRef?: (icon: Sprite) => void;
  labelName?: string;
  /** Setting the label's `value` counts up or down; its `string` shows at once. */
  labelRef: (label: CountLabel) => void;
  format?: (value: number) => string;
  /** Leaves room at the right end for a plus button. */
  hasPlus?: boolean;
  /** Adds that button; a tap on the amount does the same. */
  onPlus?: () => void;
}

export function addPlus(counter: Node, onPlus: () => void) {
  counter.addComponent(use(Button, { onClick: onPlus, pressedScale: 0.95 }));
  // After the icon and the amount, and behind a caller's dot.
  counter.add(<IconButton kind="plus" name="BtnPlus" x={counter.width / 2 - 17} onClick={onPlus} />, 2);
}

/** An icon and an amount on a dark pill. For one of the player's totals, `Pill` keeps it up to date. */
export function Counter({
  type,
  icon = type ? getRewardObj(type).icon : "",
  iconName = "Icon",
  iconRef,
  labelName = "Amount",
  labelRef,
  format,
  onPlus,
  hasPlus = Boolean(onPlus),
  width = 190,
  children,
  ...place
}: Props) {
  const counter = (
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
  if (onPlus) addPlus(counter, onPlus);
  else if (type) counter.addComponent(use(ComIconBubbleClick, { data: type }));
  return counter;
}
