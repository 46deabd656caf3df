import { Banner, Rays } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { DialogAction } from "#core/view/DialogAction.ts";
import { fill, Node, Sprite, use } from "#engine";

/** Announces a new round of the slingshot, the jigsaw or the parking game, and closes by itself. */
export class SlingshotStartView extends BaseView {
  override render() {
    return (
      <Node margins={fill}>
        <Node name="View" y={120} components={[use(DialogAction)]}>
          <Rays side={700} />
          <Sprite src="image/slingshot/festive" y={96} />
          <Node size={[560, 24]}>
            <Banner title="ui _currency1" width={560} />
          </Node>
        </Node>
      </Node>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.balloon_start);
  }

  override onEffectComplete() {
    this.scheduleOnce(() => this.close(), 1);
  }
}
