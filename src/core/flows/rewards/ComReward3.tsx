import { hopRewards } from "../../kit/flights/hopRewards.tsx";
import { BaseView } from "../../view/BaseView.ts";
import { rewardsShown, takeRewards } from "./rewardQueue.ts";

/** Lets new rewards hop to their counters without a pop-up. The view closes before they land. */
export class ComReward3 extends BaseView {
  override onOpen() {
    hopRewards(takeRewards());
    this.close();
  }

  override onClose() {
    rewardsShown();
  }
}
