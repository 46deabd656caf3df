import { clamp, Node, type NodeProps, ProgressBar } from "#engine";

/** How much of the way from one step's threshold to the next the coins have covered. */
export const linkShare = (coins: number, from: number, to: number) =>
  coins >= to ? 1 : clamp((coins - from) / (to - from), 0, 1);

interface Props extends NodeProps {
  coins: number;
  need: number;
  /** What the neighbours need; the first and the last step have only one. */
  before?: number;
  after?: number;
  height: number;
}

/** A row's stretch of the line that joins the steps: down to its own in the middle, and on. It fills downwards. */
export function Track({ coins, need, before, after, height, ...place }: Props) {
  const half = (progress: number, y: number) => (
    <ProgressBar
      name="Link"
      track="image/activity/flower/line"
      bar="image/activity/flower/line_fill"
      size={[16, height / 2]}
      y={y}
      direction="down"
      progress={clamp(progress, 0, 1)}
    />
  );
  return (
    <Node {...place}>
      {before !== undefined && half(linkShare(coins, before, need) * 2 - 1, height / 4)}
      {after !== undefined && half(linkShare(coins, need, after) * 2, -height / 4)}
    </Node>
  );
}
