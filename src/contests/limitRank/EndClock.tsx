/*
 * Draws a caption beside a running time, for the period a contest or its rewards still last. The
 * caller owns the deadline and passes the layout's position through the remaining props.
 */
import type { Deadline } from "#core/data/Deadline.ts";
import { Caption, TimeCaption } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { Layout, type NodeProps } from "#engine";

/**
 * Zero and negative times give the fixed text, so formatTimeUnit gets only positive values.
 */
const format = (ms: number) => (ms > 0 ? formatTimeUnit(ms) : "00:00:00");

interface Props extends NodeProps {
  text: TextKey;
  deadline: Deadline;
  outlineColor: number;
}

/** The time until a contest or its reward period ends. */
export const EndClock = ({ text, deadline, outlineColor, ...place }: Props) => (
  <Layout type="row" align="center" height={40} {...place}>
    <Caption text={text} fontSize={26} outlineColor={outlineColor} />
    <TimeCaption
      name="TimeLabel"
      fontSize={26}
      color={0xfff08a}
      outlineColor={outlineColor}
      format={format}
      deadline={deadline}
    />
  </Layout>
);
