import { clamp, Node, type NodeProps, ProgressBar } from "#engine";

/** How much of the way from one step to the next is done. */
export const linkShare = (value: number, from: number, to: number) =>
  value >= to ? 1 : clamp((value - from) / (to - from), 0, 1);

interface Props extends NodeProps {
  /** How much the player has. */
  value: number;
  need: number;
  /** What the neighbours need; the first and the last step have only one. */
  before?: number;
  after?: number;
  height: number;
}

/**
 * A line beside a list that joins its steps, one in the middle of each row. This is a row's own stretch of it, which
 * fills downwards.
 */
export function Track({ value, need, before, after, height, ...place }: Props) {
  const half = (progress: number, y: number) => (
    <ProgressBar
      name="Link"
      track="image/kit/track"
      bar="image/kit/track_fill"
      size={[16, height / 2]}
      y={y}
      direction="down"
      progress={progress}
    />
  );
  return (
    <Node {...place}>
      {before !== undefined && half(linkShare(value, before, need) * 2 - 1, height / 4)}
      {after !== undefined && half(linkShare(value, need, after) * 2, -height / 4)}
    </Node>
  );
}
