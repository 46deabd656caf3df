/*
 * Plays the results of a wish in phases: appearing, resting, flying, landed. A timer leads from
 * each of the first two to the next, and a tap calls the same step early, so `rest` and `fly` both
 * cancel their own timer. In flight the items move by themselves and report back through an event,
 * on which the view closes. The results come from the reward queue, which is told on closing that
 * they have been shown.
 */
import type { Handlers } from "#core/EventCenter.ts";
import { rewardsShown, takeRewards } from "#core/flows/rewards/rewardQueue.ts";
import { Celebration, Headline } from "#core/kit/index.ts";
import { cellGrid } from "#core/kit/rewards/rewardGrid.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { fill, Node, stopTweens, tween } from "#engine";
import { GuildGoldWashRewardItem } from "./GuildGoldWashRewardItem.tsx";

const cells = { columns: 4, width: 138, height: 128, gap: 16, rowGap: 16 };
const [rowPause, settleSeconds, restSeconds] = [0.1, 0.5, 1.5];

/** The results of a wish. They fade in one by one, rest, and fly to the map's counters; a tap hurries them. */
export class GuildGoldWashReward extends BaseView {
  private body = <Node margins={fill} />;
  private rows: GuildGoldWashRewardItem[] = [];
  private phase: "appearing" | "resting" | "flying" | "landed" = "appearing";

  override readonly handlers: Handlers = { [EventConst.GuildGoldWashRewardItemRecover]: this.land };

  override render() {
    return <Celebration onTap={() => this.maskTouch()}>{this.body}</Celebration>;
  }

  override onOpen() {
    const results = takeRewards();
    // With no results the view closes before a timer is set.
    if (!results.length) return this.close();
    const last = results.length - 1;
    const { places, height } = cellGrid(results.length, cells);
    this.body.add(<Headline text="lottery4" y={height / 2 + 170} />);
    // The last of several results is marked as the extra one; a single result is not, and is drawn
    // larger.
    for (const [index, result] of results.entries()) {
      const row = this.body.add(
        <GuildGoldWashRewardItem
          ref={(item) => this.rows.push(item)}
          data={{ ...result, isExtra: index === last && last > 0 }}
          {...places[index]}
          scale={last > 0 ? 1.15 : 1.7}
          opacity={0}
        />,
      );
      tween(row)
        .delay(rowPause * index)
        .to(0.2, { opacity: 255 })
        .start();
    }
    // Eleven results rest after 0.1 * 10 + 0.5 = 1.5 seconds; the last fade has ended by then, at
    // 1.2.
    this.scheduleOnce(this.rest, rowPause * last + settleSeconds);
    if (results.length < 5) services.showBanner?.();
  }

  override onClose() {
    services.destroyBanner?.();
    rewardsShown();
  }

  private maskTouch() {
    if (this.phase === "appearing") this.rest();
    else if (this.phase === "resting") this.fly();
  }

  private rest = () => {
    this.phase = "resting";
    // After a tap the timer is still pending, and would set the phase back to resting in
    // mid-flight.
    this.unschedule(this.rest);
    for (const { node } of this.rows) {
      // A fade still waiting or running would otherwise overwrite the full opacity.
      stopTweens(node);
      node.opacity = 255;
    }
    this.scheduleOnce(this.fly, restSeconds);
  };

  private fly = () => {
    this.phase = "flying";
    this.unschedule(this.fly);
    for (const row of this.rows) row.fly();
    this.body.active = false;
    this.node.find("View/bgMask")!.opacity = 0;
  };

  private land() {
    // Each item sends the event, but the first one closes the view and the rest are ignored.
    if (this.phase !== "flying") return;
    this.phase = "landed";
    this.close();
  }
}
