/*
 * Shows a short greeting with a headline, a swimming duck and the prestige to reach, and plays a
 * sound on opening. It closes by itself, which ComparisonView waits for before it shows its guide.
 */
import { Caption, Celebration, Headline } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Skeleton } from "#engine";

/** Greets the player on the track for a second. */
export class ComparisonStartView extends BaseView {
  override render() {
    return (
      <Celebration>
        <Headline text="ui_selectionNew25" y={160} />
        <Skeleton src="spine/comparison/duck_1" animation="swim" y={-90} scale={1.8} />
        <Caption
          text="ui_selectionNew26"
          values={{ 1: LoginData.selectionNew?.needPrestige ?? 0 }}
          fontSize={36}
          y={-170}
        />
      </Celebration>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.balloon_start);
  }

  override onEffectComplete() {
    // Counted from the end of the opening effect, so the effect takes nothing from that second.
    this.scheduleOnce(() => this.close(), 1);
  }
}
