import type { PlainView } from "#core/declared.ts";
import { uninvited } from "#core/flows/uninvited.ts";
import { Caption, Celebration, colours, Rays } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseView } from "#core/view/BaseView.ts";
import type { LayerType } from "#core/view/layers.ts";
import { openView } from "#core/view/openView.ts";
import { PrefabMannager } from "#core/view/PrefabMannager.ts";
import { preloadPictures, Skeleton } from "#engine";
import { diceRoll } from "./model/DiceRoll.ts";

export interface SplashPlan {
  /** The name of both the skeleton and its animation. */
  animation: string;
  title: TextKey;
  sound?: string;
  opens: PlainView;
  layer?: LayerType;
  /** Pictures of that view whose sheets the board has not loaded. */
  pictures?: string[];
}

/** Announces an event of the board with one animation, then opens the event's view. */
export abstract class Splash extends BaseView {
  protected abstract get plan(): SplashPlan;
  private spine!: Skeleton;

  override render() {
    const { animation, title } = this.plan;
    const screen = (
      <Celebration>
        <Rays side={1000} y={60} />
        <Skeleton name="spine" ref={(spine) => (this.spine = spine)} src={`spine/dice/${animation}`} />
      </Celebration>
    );
    this.spine
      .point("chuji01")
      .add(<Caption name="title" text={title} fontSize={88} outlineColor={colours.orangeEdge} outlineWidth={9} />);
    return screen;
  }

  override onOpen() {
    const { animation, sound, opens, pictures = [] } = this.plan;
    // Loaded during the animation, so that the view follows it without a gap.
    void PrefabMannager.preload([opens]);
    void preloadPictures(pictures);
    if (sound) SoundManager._ins.playEffect(sound);
    this.spine.play(animation, { onEnd: () => this.closeAni() });
  }

  private closeAni() {
    const { opens, layer } = this.plan;
    diceRoll.waitUntil(uninvited(openView(opens, undefined, { layer })).closed);
    this.leave();
  }

  /** Kept for the next landing; the board destroys it when it closes. */
  protected leave() {
    this.hide();
  }
}
