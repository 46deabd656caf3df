/*
 * Draws one row of the milestone ladder: a pin on the column, a line to one side and a plate with
 * the threshold and the first reward.
 */
import { Fit, Name, RewardCell } from "#core/kit/index.ts";
import { rewardEntries } from "#core/utils/rewards.ts";
import { Button, Node, Sprite, use } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { pointsIcon } from "../pieces/PointsProgress.tsx";
import type { ParkingMilestone } from "../wire.ts";

interface Props {
  milestone: ParkingMilestone;
  index: number;
  onClaim: () => void;
}

/** A milestone beside the column, on the right and on the left in turn. */
export function ParkingScoreItem({ milestone: { needMoney, levelRewards, got }, index, onClaim }: Props) {
  // The server lists the main prize first.
  const [reward] = rewardEntries(levelRewards);
  // Mirrors the row by its sign: the plate of index 0 stands at x 186 and that of index 1 at -186.
  const side = index % 2 ? -1 : 1;
  const isReached = ParkingProxy.totalPoints >= needMoney;
  // Green means claimed, orange means reached but unclaimed, and the plain row means that the
  // points fall short.
  const ground = isReached ? `image/kit/row_${got ? "green" : "orange"}` : "image/kit/row";
  // A row that is not ready gets no button at all, so taps on a claimed or unreached plate never
  // call `onClaim`.
  const isReady = isReached && !got;
  return (
    <Node>
      <Sprite src="image/kit/line" size={[60, 6]} x={side * 40} />
      <Sprite src={`image/kit/milestone_pin_${isReached ? "on" : "off"}`} />
      <Sprite
        name={isReady ? "Ready" : "Milestone"}
        src={ground}
        size={[244, 128]}
        x={side * 186}
        components={isReady ? [use(Button, { onClick: onClaim, sound: null })] : []}
      >
        <Sprite src={pointsIcon} fit={[40, 40]} x={side * -56} y={22} />
        <Name
          name="Threshold"
          string={String(needMoney)}
          x={side * -56}
          y={-20}
          fontSize={26}
          components={[use(Fit, { width: 104 })]}
        />
        {reward && <RewardCell data={{ ...reward, isGot: got === 1 }} x={side * 58} scale={0.88} />}
      </Sprite>
    </Node>
  );
}
