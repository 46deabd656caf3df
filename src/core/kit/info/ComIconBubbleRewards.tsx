import { Layout, Node } from "#engine";
import type { Rewards } from "../../data/wire.ts";
import { BaseView } from "../../view/BaseView.ts";
import { Bubble } from "../Bubble.tsx";
import { Name } from "../labels.tsx";
import { RewardCell } from "../RewardCell.tsx";

export interface RewardsBubbleData {
  /** What the bubble points at. */
  node: Node;
  title?: string;
  rewards: Rewards;
}

const fill = { left: 0, right: 0, top: 0, bottom: 0 };

/** Shows what is in a box before it is opened; the next touch ends it. */
export class ComIconBubbleRewards extends BaseView<RewardsBubbleData> {
  private bubble!: Bubble;

  override render() {
    return (
      <Node margins={fill} touch={{ end: () => this.hide(), swallow: false }}>
        <Bubble ref={(bubble) => (this.bubble = bubble)} />
      </Node>
    );
  }

  override onOpen() {
    const { node, title, rewards } = this.data;
    const cells = Object.entries(rewards).map(([type, cnt]) => <RewardCell data={{ type, cnt }} />);
    const grid = (
      <Layout type="grid" columns={Math.min(cells.length, 4)} spacing={12}>
        {cells}
      </Layout>
    );
    grid.getComponent(Layout)!.refresh();
    this.bubble.show(node, [title && <Name string={title} fontSize={30} />, grid]);
  }
}
