/*
 * Shows the merchant with a headline and a tip, plays a sound as he slides in, and hides itself
 * one second after `onEffectComplete`.
 */
import { Caption, Celebration, Headline } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Node, Sprite, tween } from "#engine";

/** Announces the pet merchant, and goes by itself. */
export class PetsBusinessStartView extends BaseView {
  private merchant!: Node;

  override render() {
    this.merchant = <Sprite src="image/pets/scenes/merchant" y={220} />;
    return (
      <Celebration>
        <Headline text="ui_pets355" />
        {this.merchant}
        <Sprite src="image/kit/dark_40" size={[620, 84]} y={-126}>
          <Caption text="ui_petBusinessTip" fontSize={34} />
        </Sprite>
      </Celebration>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.balloon_start);
    // He has to stand at -500 before the tween starts, as the tween gives only the end, x 0.
    // "backOut" carries him slightly past it and back.
    this.merchant.x = -500;
    tween(this.merchant).to(0.45, { x: 0 }, "backOut").start();
  }

  override onEffectComplete() {
    this.scheduleOnce(() => this.hide(), 1);
  }
}
