import { Component, type Node, stopTweens, tween } from "#engine";
import type { RewardGrid } from "../../kit/rewards/rewardGrid.ts";
import { ComRewardItem } from "./ComRewardItem.tsx";

/** The jolts of the grid as its cells appear. */
const jumps = [
  { x: 0, y: 5 },
  { x: 5, y: 0 },
  { x: 0, y: -5 },
  { x: -5, y: 0 },
];
/** The time between two cells and between the first and the last, in seconds. */
const longestPause = 0.07;
const longest = 1.2;

/** Cells that pop up one after another. */
export class RewardBoard extends Component {
  private scale = 1;
  isAppearing = false;

  fill(cells: Node[], { places, scale = 1, pause: wanted }: Pick<RewardGrid, "places" | "scale" | "pause">) {
    this.scale = scale;
    this.isAppearing = true;
    this.node.removeChildren();
    const pause = wanted ?? Math.min(longestPause, longest / cells.length);
    const jumping = tween(this.node).delay(0.35);
    for (const [index, cell] of cells.entries()) {
      const delay = 0.15 + pause * index;
      cell.position = places[index]!;
      cell.scale = 0;
      this.node.add(cell);
      tween(cell).delay(delay).to(0.28, { scale }, "backOut").start();
      cell.getComponent(ComRewardItem)?.aniItem(delay, cells.length < 10);
      jumping
        .set(jumps[index % 4]!)
        .delay(pause / 2)
        .set({ x: 0, y: 0 })
        .delay(pause / 2);
    }
    jumping
      .call(() => {
        this.isAppearing = false;
      })
      .start();
  }

  /** Shows at once what has not appeared yet. */
  finish() {
    this.isAppearing = false;
    stopTweens(this.node);
    this.node.position = { x: 0, y: 0 };
    for (const cell of this.node.children) {
      stopTweens(cell);
      cell.scale = this.scale;
      cell.getComponent(ComRewardItem)?.stopAction();
    }
  }
}
