/*
 * Shows the waiting rewards in a grid at once and hands them out on closing. `onOpen` only reads
 * the shared `Global.rewardList`; the rewards are taken in `onCloseBefore`, which is how those
 * that arrive while the view is open come along. Mask and button both lead to `maskTouch`, which
 * closes. The host's buttons are hidden on opening and come back in `onClose`.
 */
import { Label, Node, stage, type Vec2 } from "#engine";
import { Global } from "../data/Global.ts";
import { services } from "../plugins.ts";
import { BaseView } from "../view/BaseView.ts";
import { rewardsShown, takeRewards } from "../view/rewardQueue.ts";
import { Celebration, Headline } from "./Celebration.tsx";
import { ComRewardItem } from "./ComRewardItem.tsx";
import { hopRewards } from "./hopRewards.tsx";
import { RewardBoard } from "./RewardBoard.ts";
import { rewardGrid } from "./rewardGrid.ts";
import { TextButton } from "./TextButton.tsx";

/** All new rewards in a grid. A tap lets them hop and fly to their counters, with those that have come meanwhile. */
export class ComReward2 extends BaseView {
  private body!: Node;
  private board: RewardBoard | null = null;

  override render() {
    return (
      <Celebration onTap={() => this.maskTouch()}>
        <Node ref={(node) => (this.body = node)} />
      </Celebration>
    );
  }

  override onOpen() {
    const { rewardList } = Global;
    services.showHostButtons?.(false);
    // The host's buttons are already hidden here, so even this early way out relies on `onClose`
    // to bring them back.
    if (!rewardList.length) return this.close();
    const grid = rewardGrid(rewardList.length);
    const { height } = grid;
    this.body.removeChildren();
    // Keeps 520 units of the stage's height free, as there is a button below the grid besides the
    // hint; small grids are not enlarged.
    this.body.add(
      <Node y={rewardList.length <= 6 ? 60 : 0} scale={Math.min(1, (stage.height - 520) / height)}>
        <Headline text="lottery4" y={height / 2 + 150} />
        <RewardBoard ref={(board) => (this.board = board)} />
        <TextButton name="eBtn" text="ui_main9" y={-height / 2 - 120} onClick={() => this.maskTouch()} />
        <Label text="ui_main6" y={-height / 2 - 205} fontSize={26} opacity={170} />
      </Node>,
    );
    const cells = rewardList.map((entry) => <ComRewardItem data={entry} />);
    this.board!.fill(cells, grid);
    if (cells.length < 5) services.showBanner?.();
  }

  maskTouch() {
    this.close();
  }

  override onCloseBefore() {
    const from: Vec2[] = [];
    // The places are noted before the rewards are taken, in the order of the cells, since
    // `hopRewards` gets entries and places as two lists.
    for (const cell of this.board?.node.children ?? []) {
      from.push(cell.toWorld());
      cell.active = false;
    }
    const entries = takeRewards();
    // Entries without a cell start from the middle of the stage: with 4 cells and 6 entries, two
    // places are added.
    while (from.length < entries.length) from.push(stage.centre);
    hopRewards(entries, from);
  }

  override onClose() {
    rewardsShown();
    services.destroyBanner?.();
    services.showHostButtons?.(true);
  }
}
