import type { DiceRoleItem } from "#core/kit/figure/DiceRoleItem.tsx";
import type { SmokeNode } from "#core/kit/figure/SmokeNode.tsx";
import { type Node, stopTweens, type Vec2 } from "#engine";
import { cellKindOf } from "../cellKinds.ts";
import type { DiceMapNode } from "../map/DiceMapNode.tsx";
import { QipanInfoData } from "../model/DiceProxy.ts";

/** Leads the figure along the trail, cell by cell. */
export class Walk {
  /** The figure's cell, from 1. */
  cell = 1;

  constructor(
    private map: DiceMapNode,
    private figure: DiceRoleItem,
    private smoke: SmokeNode,
    /** Marks the destination cell. */
    private goal: Node,
  ) {
    figure.setSmokeNode(smoke);
  }

  /** The middle of a cell's upper side, on the stage. */
  topOf(cell = this.cell): Vec2 {
    const grid = this.map.getGridByNum(cell);
    return grid.toWorld({ x: 0, y: grid.height / 2 });
  }

  /** Puts the figure onto a cell, and ends its walk. */
  put(cell: number) {
    this.cell = cell;
    for (const { node } of [this.figure, this.smoke]) {
      stopTweens(node);
      node.position = this.placeOf(cell);
    }
    this.goal.active = false;
    this.figure.wait();
    this.map.sortStanding();
  }

  /** Marks the cell that `steps` lead to. */
  aim(steps: number) {
    const { x, y, height } = this.map.getGridByNum(this.next(steps));
    this.goal.position = { x, y: y + height / 2 };
    this.goal.active = true;
  }

  async go(steps: number) {
    this.aim(steps);
    for (let left = steps; left > 0; left--) {
      this.cell = this.next(1);
      await this.step(left === 1 && cellKindOf(QipanInfoData.qipan[this.cell - 1]).isLeapt);
      this.map.sortStanding();
    }
    this.goal.active = false;
    this.figure.wait();
  }

  private step(leaps = false) {
    const { cell, figure, map } = this;
    return figure.until(
      new Promise<void>((arrived) => figure.walk(this.placeOf(cell), map.getGridByNum(cell), leaps, arrived)),
    );
  }

  private next(steps: number) {
    return ((this.cell - 1 + steps) % this.map.getGridsCnt()) + 1;
  }

  /** The figure's position on a cell, slightly beside the cell's item. */
  private placeOf(cell: number): Vec2 {
    const { x, y, height } = this.map.getGridByNum(cell);
    return { x: x + 10, y: y + 0.55 * height };
  }
}
