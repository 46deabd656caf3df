/*
 * Plays the end of a move that earned trophies, on top of the board. It finds the race button
 * behind the `target` gate, lifts it into this overlay, sends trophies to it and fills its bar up
 * to the stored stars. While the stored race has a reached tier, it claims that tier and fills the
 * bar anew from the server's reply. Rewards of all claims gather in one object, which is shown
 * once after the button is back in place. The cleanup sits in `finally` blocks, so a failure on
 * the way cannot leave the button lifted.
 */
import type { Rewards } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import { FlyAction } from "#core/kit/flights/FlyAction.ts";
import { Ground } from "#core/kit/index.ts";
import { lift } from "#core/kit/locks/lift.tsx";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { fill, Node, Sprite, stage, tween } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { diceRoll } from "../model/DiceRoll.ts";
import { BtnDay3Item } from "./BtnDay3Item.tsx";
import { getRewards, isTierReached, trophyIcon } from "./Day3Proxy.ts";

/**
 * Adds the view to the shared `Views` map, which types `this.data` through
 * `BaseView<"Day3FlyAction">`.
 */
declare module "#core/feature.ts" {
  interface Views {
    /** `target` is the gate of the race button. */
    Day3FlyAction: { target: Node; closeMask: boolean };
  }
}

/**
 * They start 0.08 seconds apart, so the last leaves at 0.72 seconds and, flying for one second,
 * lands at about 1.72.
 */
const trophies = 10;

/**
 * Flies trophies to the race button, fills its bar, and claims each tier that is reached. Only that button takes no taps
 * meanwhile; when the player leaves the board, the rewards that have been claimed are still shown.
 */
export class Day3FlyAction extends BaseView<"Day3FlyAction"> {
  private bgMask!: Node;
  private lifted!: Node;
  private content!: Node;

  /**
   * The mask comes first, then the lifted button, then the trophies, so that they fly in front of
   * it. The last node takes touches just where the target itself would be hit.
   */
  override render() {
    this.bgMask = <Ground name="bgMask" src="image/kit/item_mask" />;
    this.lifted = <Node />;
    this.content = <Node name="content" />;
    return (
      <Node margins={fill}>
        {this.bgMask}
        {this.lifted}
        {this.content}
        <Node touch={{ hit: (place) => this.data.target.hit(place) }} />
      </Node>
    );
  }

  override onOpen() {
    this.bgMask.active = !this.data.closeMask;
    this.scheduleOnce(() => this.play(), 0.1);
  }

  /**
   * Does nothing but close again when the gate is gone or hosts something other than the race
   * button.
   */
  private async play() {
    try {
      const { target } = this.data;
      const button = target.isValid && target.getComponent(Hosted)?.component;
      if (button instanceof BtnDay3Item) await this.playWith(button);
    } finally {
      // The view may have been destroyed during the awaits, for instance by leaving the board.
      if (this.isValid) this.close();
    }
  }

  private async playWith(button: BtnDay3Item) {
    const rewards: Rewards = {};
    // Set before the first await, so that no refresh event redraws the button while this view
    // animates it.
    button.isLifted = true;
    const putBack = lift(this.data.target, this, this.lifted);
    try {
      button.showReward();
      for (let index = 0; index < trophies; index++) this.scheduleOnce(() => this.flyTrophy(button), 0.08 * index);
      // The first trophy lands after one second; the bar starts to fill then, while the others are
      // still arriving.
      await this.after(1);
      await this.fillBar(button);
      // `isTierReached` reads the stored race anew on each call, so it judges the one that
      // `getRewards` has just stored. Example: 50 stars of 40 fill the bar and are claimed; if the
      // reply says 10 of 60, the bar fills to 10 and the loop ends.
      while (button.isValid && isTierReached()) {
        // `fillBar` starts from what the bar shows, so the next tier has to begin at zero.
        button.Progress.progress = 0;
        const isClaimed = await getRewards(rewards);
        // A failed claim leaves the stored race as it was, with its tier still reached, so going
        // on would repeat the request endlessly. With no stars left there is nothing to fill.
        if (!isClaimed || !QipanInfoData.day3.star || !button.isValid) break;
        button.showReward();
        await this.fillBar(button);
      }
      await this.after(0.3);
    } finally {
      putBack();
      // Cleared before the event, which the button would otherwise ignore.
      button.isLifted = false;
      EventCenter.dispatchEvent(EventConst.ActivityDay3Refresh);
      const show = (shown: () => void) => ViewManager._ins.showGotReward({ rewards }, shown, ComRewardType.comReward3);
      // The `Promise` constructor runs `show` at once, so the reward display is requested here and
      // the promise settles when it reports back. Handing it to `diceRoll` rather than awaiting it
      // lets this view close meanwhile.
      diceRoll.waitUntil(new Promise<void>(show));
    }
  }

  /**
   * Runs from a timer, so the button may be gone by then.
   */
  private flyTrophy({ Trophy }: BtnDay3Item) {
    if (!Trophy.isValid) return;
    const from = this.content.toLocal(stage.centre);
    const to = this.content.toLocal(Trophy.toWorld());
    // A point on the arc: `share` is how far it lies from start to target horizontally, `height`
    // how far above the target. From x 0 to x 200, `above(0.4, 420)` lies at x 80.
    const above = (share: number, height: number) => ({ x: from.x + share * (to.x - from.x), y: to.y + height });
    const trophy = this.content.add(<Sprite src={trophyIcon} {...from} scale={0.6} />);
    const flight = { duration: 1, scale: 1, angle: 0, easing: "sineOut", done: () => trophy.destroy() } as const;
    FlyAction.action(trophy, [from, above(0.4, 420), above(0.7, 200), to], flight);
  }

  /**
   * Counts the bar up from its present position to the stored stars, at most to the tier's goal:
   * 50 stars of 40 stop at "40/40".
   */
  private async fillBar(button: BtnDay3Item) {
    if (!button.isValid) return;
    const { star, needStar } = QipanInfoData.day3;
    // Turns the bar's share back into stars: 0.25 of 40 starts the count at 10.
    const counter = { stars: Math.round(needStar * button.Progress.progress) };
    const show = () => {
      if (!button.isValid) return;
      button.updateProgress(counter.stars, needStar);
      // Replaces the caption that `updateProgress` has just written, rounding to the nearest star
      // instead of down.
      button.ProgressCnt.string = `${Math.round(counter.stars)}/${needStar}`;
    };
    await tween(counter, this.node)
      .to(0.6, { stars: Math.min(star, needStar) }, "linear", show)
      .played();
  }
}
