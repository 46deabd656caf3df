/*
 * Shows a headline with five balloons that rise one after another, plays a sound, and hides after
 * a fixed time. The balloons are made once and take their x and scale from spots; each opening
 * sets them back and moves them to the y from there.
 */
import { Caption, Celebration, colours, Headline } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, Sprite, stopTweens, tween } from "#engine";
import { racePicture } from "./pictures.ts";
import type { RacePop } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    BalloonGuildStartView: RacePop;
  }
}

/**
 * Covers the whole rise: the fifth balloon starts after 4 * 0.06 = 0.24 seconds and takes 0.65, so
 * it is up at 0.89.
 */
const riseSeconds = 0.9;
const staySeconds = 1;

/** Where the balloons end up: x, y and scale. */
const spots = [
  [-250, 190, 1],
  [250, 200, 1],
  [-130, 250, 1.3],
  [135, 245, 1.3],
  [0, 290, 1.7],
] as const;

/** Announces a new race, and closes by itself. */
export class BalloonGuildStartView extends BaseView<"BalloonGuildStartView"> {
  /**
   * Picture numbers run backwards: the first spot gets balloon_5, the last balloon_1.
   */
  private balloons = spots.map(([x, , scale], index) => (
    <Sprite src={racePicture(`balloons/balloon_${spots.length - index}`)} x={x} scale={scale} />
  ));

  override render() {
    return (
      <Celebration>
        <Node y={-40}>
          <Headline text="guildMatch37" />
          {this.balloons}
          <Caption text="guildMatch36" y={-130} fontSize={34} outlineColor={colours.pillEdge} />
        </Node>
      </Celebration>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.balloon_start);
    for (const [index, node] of this.balloons.entries()) {
      stopTweens(node);
      const end = { y: spots[index]![1], opacity: 255 };
      tween(node)
        .set({ y: 60, opacity: 0 })
        .delay(index * 0.06)
        .to(0.65, end, "backOut")
        .start();
    }
    this.scheduleOnce(() => this.hide(), riseSeconds + staySeconds);
  }
}
