/*
 * Draws the wish of a child in a bubble whose bar can fill. Setting `data` shows the wish and
 * empties the bar; the owner then calls `fillUp` to play the feeding, and must set `data` again to
 * empty it.
 */
import { Caption } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { type Label, ProgressBar, Sprite, stopTweens, tween } from "#engine";
import { getPetFeedIcon } from "../model/PetsProxy.ts";
import type { PetChildData } from "../wire.ts";

/** Shows what a child wants next and what that costs; it fills up when the child gets it. */
export class FeedBubble extends BaseItem<PetChildData> {
  private icon!: Sprite;
  private cost!: Label;
  private progress!: ProgressBar;

  override render() {
    return (
      <Sprite src="image/pets/home/wish" size={[112, 124]}>
        <ProgressBar
          ref={(bar) => (this.progress = bar)}
          name="FeedProgress"
          bar="image/pets/home/wish_full"
          direction="up"
          size={[92, 92]}
          y={7}
        />
        <Sprite ref={(icon) => (this.icon = icon)} name="FeedIcon" fit={[68, 68]} y={10} />
        <Caption ref={(label) => (this.cost = label)} name="FeedNeedCnt" fontSize={26} x={16} y={-24} />
      </Sprite>
    );
  }

  override onData() {
    const { action, costNum } = this.data;
    this.icon.src = getPetFeedIcon(action);
    this.cost.node.active = costNum > 0;
    this.cost.string = `x${costNum}`;
    // A fill that is still running would go on raising the bar after the reset to 0.
    stopTweens(this.progress.node);
    this.progress.progress = 0;
  }

  fillUp(seconds: number) {
    tween(this.progress, this.progress.node).to(seconds, { progress: 1 }).start();
  }
}

/**
 * In seconds. The bed also waits this long, so its feeding ends together with the bar.
 */
export const fillSeconds = 0.5;
