/*
 * Shows how far the dice task has come and what it pays, and sends the request to exchange it.
 * `draw` takes the task from the player's data in `ParkingProxy` to fill the bar and the reward
 * row. The reply's new task and supplies go into the model first, then the reward is shown and an
 * event dispatched.
 */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Bar, colours, Dialog, Field, RewardRow, TextButton } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { getCostIcon } from "#core/utils/ResourceUrl.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, RichText, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { takeReply } from "../model/requests.ts";
import type { ParkingPartsTask } from "../wire.ts";

/**
 * Renames the task's two amounts to the reward keys that both `RewardRow` and `showReward` are
 * given here.
 */
const rewardsOf = ({ rewardParts, rewardGas }: ParkingPartsTask) => ({ parkParts: rewardParts, parkGas: rewardGas });

/** The task that pays parts and gas for dice spent on the board. */
export class ParkingPartsView extends BaseView {
  override readonly hasBanner = true;
  /**
   * When this event comes, the bar and the rewards are drawn again from the model's current task.
   */
  override readonly handlers: Handlers = { UPDATE_PARK_DOT: this.draw };
  private bar!: Bar;
  private rewards!: Node;

  override render() {
    return (
      <Dialog title="park8" onClose={() => this.close()}>
        <Field spacing={20}>
          <RichText text="park115" values={{ 1: "50" }} fontSize={32} color={colours.text} isOnLight />
          <Node size={[500, 150]} ref={(node) => (this.rewards = node)} />
          <Node size={[500, 70]}>
            <Bar
              name="Dice"
              size={[420, 40]}
              x={24}
              format={(value, max) => `${value}/${max}`}
              ref={(bar) => (this.bar = bar)}
            />
            <Sprite src={getCostIcon("energy")} fit={[68, 68]} x={-200} />
          </Node>
        </Field>
        <TextButton name="BtnOpen" text="park114" onClick={() => this.claim()} />
      </Dialog>
    );
  }

  override draw() {
    const task = ParkingProxy.mineData?.partsGift;
    // Before the player's data have arrived there is no task, and the bar and reward row are left
    // untouched.
    if (!task) return;
    this.bar.max = task.need;
    this.bar.value = task.useDice;
    this.rewards.removeChildren();
    this.rewards.add(<RewardRow rewards={rewardsOf(task)} scale={1.25} />);
  }

  private claim() {
    const onReply = (reply: Reply<"/park/exchange-parts">) => {
      const { partsGift } = reply;
      // `ParkingReply` does not declare `partsGift`, so the task is stored here, apart from what
      // is handed to `takeReply`. It is skipped when the player's data are not loaded.
      if (ParkingProxy.mineData) ParkingProxy.mineData.partsGift = partsGift;
      takeReply(reply);
      ViewManager._ins.showReward(rewardsOf(partsGift));
      EventCenter.dispatchEvent("UPDATE_PARKS_DOT");
    };
    submit(ServerMsg.park_exchange_parts, {}, { onReply });
  }
}
