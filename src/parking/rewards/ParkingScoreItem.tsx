import { Fit, Name, RewardCell } from "#core/kit/index.ts";
import { rewardEntries } from "#core/utils/rewards.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node, Sprite, use } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { pointsIcon } from "../pieces/PointsProgress.tsx";
import type { ParkingMilestone } from "../wire.ts";
import { CELL_HEIGHT } from "./ladder.ts";

/** A milestone beside the column, on the right and on the left in turn. */
export class ParkingScoreItem extends BaseItem<ParkingMilestone> {
  override render() {
    return <Node size={[620, CELL_HEIGHT]} />;
  }

  override onData() {
    const { needMoney, levelRewards, got } = this.data;
    // The server lists the main prize first.
    const [reward] = rewardEntries(levelRewards);
    const side = this.itemID % 2 ? -1 : 1;
    const isReached = ParkingProxy.totalPoints >= needMoney;
    const ground = isReached ? `image/kit/row_${got ? "green" : "orange"}` : "image/kit/row";
    this.node.removeChildren();
    this.node.add(
      <Node>
        <Sprite src="image/kit/line" size={[60, 6]} x={side * 40} />
        <Sprite src={`image/kit/milestone_pin_${isReached ? "on" : "off"}`} />
        <Sprite src={ground} size={[244, 128]} x={side * 186}>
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
      </Node>,
    );
  }
}
