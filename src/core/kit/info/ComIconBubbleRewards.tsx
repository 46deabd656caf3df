/*
 * Fills a bubble with the cells of a box's rewards, in a grid under an optional title.
 */
import { Layout, type Node } from "#engine";
import type { Rewards } from "../../data/wire.ts";
import { rewardEntries } from "../../utils/rewards.ts";
import { RewardCell } from "../rewards/RewardCell.tsx";
import { Name } from "../values/labels.tsx";
import { BubbleView } from "./BubbleView.tsx";

export interface RewardsBubbleData {
  /** What the bubble points at. */
  node: Node;
  title?: string;
  rewards: Rewards;
}

declare module "#core/feature.ts" {
  interface Views {
    ComIconBubbleRewards: RewardsBubbleData;
  }
}

/** Shows what is in a box before it is opened. */
export class ComIconBubbleRewards extends BubbleView<"ComIconBubbleRewards"> {
  override onOpen() {
    const { node, title, rewards } = this.data;
    const cells = rewardEntries(rewards).map((entry) => <RewardCell data={entry} />);
    // Up to four rewards share one row, so two make two columns; six make a row of four and a row
    // of two.
    const grid = (
      <Layout type="grid" columns={Math.min(cells.length, 4)} spacing={12}>
        {cells}
      </Layout>
    );
    // Lays the cells out now, before the bubble gets the grid.
    grid.getComponent(Layout)!.refresh();
    this.bubble.show(node, [title && <Name string={title} fontSize={30} />, grid]);
  }
}
