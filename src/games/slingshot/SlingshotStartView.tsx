/*
 * Plays a short celebration over the screen. Opening starts the sound and the "open" animation,
 * which passes into "idle" if the window stays that long. The closing timer of one second starts
 * only when the window's own opening effect is complete, so that effect is never cut short.
 */
import { Celebration, Confetti, Rays, Ribbon } from "#core/kit/panels/Celebration.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, Skeleton } from "#engine";

/** Announces a new round of the slingshot, the jigsaw or the parking game, and closes by itself. */
export class SlingshotStartView extends BaseView {
  private crowd!: Skeleton;

  override render() {
    return (
      <Celebration>
        <Node y={-20}>
          <Rays side={900} y={90} />
          <Confetti y={-20} />
          <Skeleton ref={(crowd) => (this.crowd = crowd)} src="spine/slingshot/opening" />
          <Ribbon text="ui _currency1" />
        </Node>
      </Celebration>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.balloon_start);
    this.crowd.play("open", { next: "idle" });
  }

  override onEffectComplete() {
    this.scheduleOnce(() => this.close(), 1);
  }
}
