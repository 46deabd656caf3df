import { type NodeProps, Sprite } from "#engine";
import type { Attributes } from "#engine/jsx-runtime.ts";
import { colours } from "../../utils/colours.ts";
import { TimeCaption, TimeLabel } from "./labels.tsx";

interface Props extends NodeProps {
  size: [width: number, height: number];
  /** What the label counts, and how it is written. */
  time: Attributes<TimeLabel>;
  hasClock?: boolean;
  /** Running text in place of outlined words, and a smaller clock. */
  isPlain?: boolean;
}

const clocks = {
  plain: { side: 42, inset: 14, shift: 14 },
  outlined: { side: 52, inset: 28, shift: 18 },
};

/** A count-down on a dark pill. */
export function TimePill({ time, hasClock, isPlain, ...place }: Props) {
  const { side, inset, shift } = isPlain ? clocks.plain : clocks.outlined;
  const x = hasClock ? shift : 0;
  return (
    <Sprite src="image/kit/pill" {...place}>
      {hasClock && <Sprite src="image/comIcon/comIcon_clock" fit={[side, side]} x={inset - place.size[0] / 2} />}
      {isPlain ? (
        <TimeLabel x={x} color={colours.white} {...time} />
      ) : (
        <TimeCaption x={x} outlineColor={colours.pillEdge} {...time} />
      )}
    </Sprite>
  );
}
