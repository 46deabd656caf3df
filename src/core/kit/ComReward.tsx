/*
 * Presents either the waiting rewards or a list handed over as the view's data, as cells on a
 * board that lets them appear in turn. `onOpen` picks the source, builds the cells and fills the
 * board; a tap first finishes the appearing and then closes. On closing, the rewards fly off from
 * where their cells lie, whereas handed-over things just go. `rewards` and the board's children
 * share one order, which pairs an entry with its cell.
 */
import { instantiate, Label, Node, Sprite, stage, tween } from "#engine";
import type { RewardEntry } from "../data/Global.ts";
import { services } from "../plugins.ts";
import type { BaseItem } from "../view/BaseItem.ts";
import { BaseView } from "../view/BaseView.ts";
import { rewardsShown, takeRewards } from "../view/rewardQueue.ts";
import { Celebration, Headline } from "./Celebration.tsx";
import { ComRewardItem } from "./ComRewardItem.tsx";
import { flyReward } from "./flyReward.tsx";
import { RewardBoard } from "./RewardBoard.ts";
import { cellGrid, rewardGrid } from "./rewardGrid.ts";

/** What to show instead of the waiting rewards, such as new pets, with the row class that draws it. */
export interface OtherThings<T = unknown> {
  list: T[];
  cell: new () => BaseItem<T>;
}

const largeCells = { columns: 3, width: 180, height: 208, gap: 50, rowGap: 14 };

/** Rewards that appear one after another. A tap shows them all, the next lets them fly to their counters. */
export class ComReward extends BaseView<OtherThings | undefined> {
  private body!: Node;
  private board: RewardBoard | null = null;
  private rewards: RewardEntry[] = [];

  override render() {
    return (
      <Celebration onTap={() => this.maskTouch()}>
        <Node ref={(node) => (this.body = node)} />
      </Celebration>
    );
  }

  override onOpen() {
    const { data } = this;
    // When other things are shown, the waiting rewards are not taken, and the empty list leaves
    // `onCloseBefore` nothing to let fly.
    this.rewards = data ? [] : takeRewards();
    const cells = data
      ? data.list.map((thing) => make(data.cell, thing))
      : this.rewards.map((entry) => make(ComRewardItem, entry));
    if (!cells.length) return this.close();
    const { length: count } = cells;
    const grid = data ? cellGrid(count, largeCells) : rewardGrid(count);
    const { height } = grid;
    this.body.removeChildren();
    // The scale keeps 480 units of the stage's height free for the headline and the hint and never
    // enlarges: with a stage of 1280 and a grid of 1000 it is 0.8, with a grid of 600 it stays 1.
    this.body.add(
      <Node y={count <= 6 ? 60 : 0} scale={Math.min(1, (stage.height - 480) / height)}>
        <Headline text="lottery4" y={height / 2 + 150} />
        <RewardBoard ref={(board) => (this.board = board)} />
        <Label text="ui_main6" y={-height / 2 - 90} fontSize={26} opacity={170} />
      </Node>,
    );
    this.body.add(sweep());
    // The board is known only once the nodes above are built, because its `ref` sets the field.
    this.board!.fill(cells, grid);
    if (count < 5) services.showBanner?.();
  }

  maskTouch() {
    if (this.board?.isAppearing) this.board.finish();
    else this.close();
  }

  override onCloseBefore() {
    const cells = this.board?.node.children ?? [];
    // `splice(0)` empties the list while handing out its entries, so a reward cannot fly twice.
    for (const [index, entry] of this.rewards.splice(0).entries()) {
      const cell = cells[index]!;
      flyReward(entry, cell.toWorld());
      cell.active = false;
    }
  }

  override onClose() {
    rewardsShown();
    services.destroyBanner?.();
  }
}

function make<T>(type: new () => BaseItem<T>, data: T): Node {
  const item = instantiate(type);
  item.data = data;
  return item.node;
}

/** Light that runs across the screen. */
function sweep() {
  // Starts one stage width left of the middle and ends one to the right: on a stage of 720, from
  // -720 to 720. It then removes itself.
  const light = <Sprite src="image/common/com_light" size={[700, 1100]} opacity={150} x={-stage.width} angle={12} />;
  tween(light)
    .to(0.4, { x: stage.width })
    .call(() => light.destroy())
    .start();
  return light;
}
