import { Fit, Name, RewardCell } from "#core/kit/index.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { type Label, Node, use } from "#engine";

export interface MaterialCellData {
  /** A reward key. */
  type: string;
  needNum: number;
  haveNum: number;
  /** Of the picture; the count keeps its size. */
  scale: number;
}

/** A material of a training, with what the player has and needs of it. */
export class PetTrainRewardCell extends BaseItem<MaterialCellData> {
  private cell!: RewardCell;
  private count!: Label;

  override render() {
    return (
      <Node name="Material" size={[150, 140]}>
        <RewardCell ref={(cell) => (this.cell = cell)} y={20} />
        <Name
          ref={(label) => (this.count = label)}
          name="Count"
          y={-50}
          fontSize={26}
          components={[use(Fit, { width: 144 })]}
        />
      </Node>
    );
  }

  override onData() {
    const { type, needNum, haveNum, scale } = this.data;
    this.cell.data = { type, cnt: 0 };
    this.cell.node.scale = scale;
    this.count.string = `${formatNum(haveNum)}/${formatNum(needNum)}`;
    this.count.color = needNum > haveNum ? 0xfe3f24 : 0x59a927;
  }
}
