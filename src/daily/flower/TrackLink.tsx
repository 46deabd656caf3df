import { clamp, type NodeProps, ProgressBar } from "#engine";

/** How much of the way from one step's threshold to the next the coins have covered. */
export const linkShare = (coins: number, from: number, to: number) =>
  coins >= to ? 1 : clamp((coins - from) / (to - from), 0, 1);

/** The piece of the track between two steps; it fills downwards. */
export const TrackLink = ({ share, ...place }: NodeProps & { share: number }) => (
  <ProgressBar
    name="Link"
    track="image/kit/progress_track"
    bar="image/kit/progress_orange"
    size={[60, 36]}
    angle={-90}
    progress={share}
    {...place}
  />
);
