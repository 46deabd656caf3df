/*
 * Shows the queued rewards without taking them from the queue, which is emptied only when the view
 * closes. Rewards that arrive in between have no cell, but they still fly with the rest.
 */
import { stage, use, type Vec2 } from "#engine";
import { AutoPress } from "../../kit/buttons/AutoPress.ts";
import { TextButton } from "../../kit/buttons/TextButton.tsx";
import { hopRewards } from "../../kit/flights/hopRewards.tsx";
import { Global } from "../../state/Global.ts";
import { RewardPopUp } from "./RewardPopUp.tsx";
import { takeRewards } from "./rewardQueue.ts";

/** All new rewards in a grid. A tap flies them to their counters, along with any that arrived meanwhile. */
export class ComReward2 extends RewardPopUp {
  override onOpen() {
    const { rewardList } = Global;
    if (!rewardList.length) return this.close();
    const button = (
      <TextButton name="eBtn" text="ui_main9" onClick={() => this.maskTouch()} components={[use(AutoPress)]} />
    );
    this.celebrateRewards(rewardList, button);
  }

  maskTouch() {
    this.close();
  }

  override onCloseBefore() {
    const from: Vec2[] = [];
    // The board is null if no rewards were ever shown.
    for (const cell of this.board?.node.children ?? []) {
      from.push(cell.toWorld());
      cell.active = false;
    }
    const entries = takeRewards();
    // Positions and entries are paired by index. With 3 cells and 5 entries, the last two start
    // from the centre of the screen.
    while (from.length < entries.length) from.push(stage.centre);
    hopRewards(entries, from);
  }
}
