/*
 * Plays a gift animation and a sound under a headline; a tap closes it early.
 */
import { Celebration, Headline } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Skeleton } from "#engine";

/** Announces that special rewards have been unlocked, and closes by itself. */
export class BestMayorUnlockView extends BaseView {
  override render() {
    return (
      <Celebration onTap={() => this.close()}>
        <Headline text="ui_battle_pass37" y={170} />
        <Skeleton src="spine/bestMayor/gift" ref={(gift) => gift.play("unlock")} y={-70} scale={1.4} />
      </Celebration>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.balloon_start);
  }

  override onEffectComplete() {
    // The second counts from the end of the opening effect and not from onOpen, so the effect's
    // length does not shorten the time the gift is seen.
    this.scheduleOnce(() => this.close(), 1);
  }
}
