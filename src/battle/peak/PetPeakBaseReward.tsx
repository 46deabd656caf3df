/*
 * Lists the rewards by final place, on a board between a title and a note. The rows come from
 * petPeak.Data.rankRewards and are handed over each time the tab is enabled; no event is followed
 * here. The look of a row depends on two numbers: the ribbon on the entry's id, and the stripe on
 * its position in the list.
 */
import { Caption, colours, Fit, Ground, RewardCell } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { BaseList } from "#core/view/BaseList.tsx";
import { Node, Sprite, use } from "#engine";
import { PetPeakBaseNode } from "./PetPeakBaseNode.ts";
import { peakImages, petPeak } from "./PetPeakProxy.ts";
import { inks } from "./pieces.tsx";
import type { PetPeakRankReward } from "./wire.ts";

/** Half of a row at the end shows that more follow. */
const rowSize: [number, number] = [700, 142];
/**
 * For the ids 1 to 3, in this order.
 */
const ribbonEdges = [colours.orangeEdge, colours.blueEdge, colours.greenEdge];

/**
 * At most four rewards are shown, at x -76, 44, 164 and 284. More would run over the edge of the
 * 700 wide row.
 */
function PetPeakBaseRewardItem({ id, name, rewardsList }: PetPeakRankReward, index: number) {
  // An id above 3 finds nothing, and so gets no ribbon, a purple outline and a centred name. Id 1
  // takes the first edge and the picture img_33.
  const edge = ribbonEdges[id - 1];
  return (
    <Node size={rowSize}>
      {index % 2 === 1 && <Ground src={`${peakImages}stripe`} />}
      {edge !== undefined && <Sprite src={`${peakImages}img_${32 + id}`} x={-246} />}
      <Caption
        string={name}
        outlineColor={edge ?? colours.purpleEdge}
        fontSize={32}
        x={-246}
        y={edge === undefined ? 0 : 9.5}
        components={[use(Fit, { width: 150 })]}
      />
      {rewardsList.slice(0, 4).map(({ type, val }, slot) => (
        <RewardCell data={{ type, cnt: val }} x={-76 + 120 * slot} scale={0.96} />
      ))}
    </Node>
  );
}

/** The rewards tab: what each final place earns. */
export class PetPeakBaseReward extends PetPeakBaseNode {
  /**
   * Set by the ref in render, before onEnable fills it.
   */
  private list!: BaseList<PetPeakRankReward>;

  override render() {
    return (
      <Node name="PetPeakBaseReward">
        <Caption {...inks.won} text="ui_pets502" fontSize={44} y={454} />
        <Node size={[724, 810]} y={0}>
          <Ground src={`${peakImages}board`} />
          <BaseList<PetPeakRankReward>
            name="Places"
            ref={(list) => (this.list = list)}
            item={listRow(rowSize, PetPeakBaseRewardItem)}
            size={[700, 784]}
          />
        </Node>
        <Caption {...inks.onStadium} text="ui_pets492" fontSize={26} y={-436} />
      </Node>
    );
  }

  override onEnable() {
    this.list.setDataProvider(petPeak.Data.rankRewards);
  }
}
