import { instantiate, type Node, Sprite, stage, tween } from "#engine";
import type { RewardEntry } from "../../data/Global.ts";
import type { BaseItem } from "../../view/BaseItem.ts";
import { takeRewards } from "../../view/rewardQueue.ts";
import { flyReward } from "../flights/flyReward.tsx";
import { RewardPopUp } from "./RewardPopUp.tsx";
import { cellGrid } from "./rewardGrid.ts";

/** What to show instead of the waiting rewards, such as new pets, with the row class that draws it. */
export interface OtherThings<T = unknown> {
  list: T[];
  cell: new () => BaseItem<T>;
}

const largeCells = { columns: 3, width: 180, height: 208, gap: 50, rowGap: 14 };

declare module "#core/feature.ts" {
  interface Views {
    ComReward: OtherThings | undefined;
  }
}

/** Rewards that appear one after another. A tap shows them all, the next lets them fly to their counters. */
export class ComReward extends RewardPopUp<"ComReward"> {
  private rewards: RewardEntry[] = [];

  override onOpen() {
    const { data } = this;
    this.rewards = data ? [] : takeRewards();
    const count = data ? data.list.length : this.rewards.length;
    if (!count) return this.close();
    if (data) {
      const cells = data.list.map((thing) => make(data.cell, thing));
      this.celebrate(cells, cellGrid(count, largeCells));
    } else this.celebrateRewards(this.rewards);
    this.node.add(sweep());
  }

  maskTouch() {
    if (this.board?.isAppearing) this.board.finish();
    else this.close();
  }

  override onCloseBefore() {
    const cells = this.board?.node.children ?? [];
    for (const [index, entry] of this.rewards.splice(0).entries()) {
      const cell = cells[index]!;
      flyReward(entry, cell.toWorld());
      cell.active = false;
    }
  }
}

function make<T>(type: new () => BaseItem<T>, data: T): Node {
  const item = instantiate(type);
  item.data = data;
  return item.node;
}

/** Light that runs across the screen. */
function sweep() {
  const light = <Sprite src="image/common/com_light" size={[700, 1100]} opacity={150} x={-stage.width} angle={12} />;
  tween(light)
    .to(0.4, { x: stage.width })
    .call(() => light.destroy())
    .start();
  return light;
}
