import { Glow } from "#core/kit/effects/Glow.tsx";
import { RewardCell } from "#core/kit/index.ts";
import { formatNumExp } from "#core/utils/numbers.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node, Sprite } from "#engine";

export interface PaidRewardItemData {
  type: string;
  cnt?: number | null;
  /** The count, where there is no `cnt`. */
  val?: number;
  /** Writes the count in full, with thousands separators. */
  isExp?: boolean;
  /** "locked" shows a lock, where the crown already stands for something else. */
  isPaid?: boolean | "locked";
  isGot?: boolean;
  canGot?: boolean;
  /** Lights it although it cannot be claimed. */
  effect?: boolean;
}

/** A `RewardCell` with the marks of paid views: claimable, claimed, and for payers only. */
export class PaidRewardItem extends BaseItem<PaidRewardItemData> {
  override render() {
    return <Node size={[112, 117]} />;
  }

  override onData() {
    const { node } = this;
    const { type, cnt, val, isExp, isPaid, isGot, canGot, effect } = this.data;
    const count = cnt ?? val ?? 0;
    let cell!: RewardCell;
    node.removeChildren();
    if (canGot || effect) node.add(<Glow side={190} />);
    node.add(<RewardCell ref={(made) => (cell = made)} data={{ type, cnt: count, isGot }} />);
    if (isExp || count === 0) cell.amount.string = `x${formatNumExp(count)}`;
    if (canGot) node.add(<Sprite name="TipCanGot" src="image/kit/dot" size={[30, 30]} x={46} y={50} />);
    const mark = isPaid === "locked" ? "image/kit/lock" : "image/kit/pass_crown";
    if (isPaid) node.add(<Sprite name="TipPaid" src={mark} fit={[40, 40]} x={-44} y={50} />);
  }
}
