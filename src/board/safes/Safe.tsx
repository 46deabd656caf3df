/*
 * Draws one safe as a skeleton with a button and plays its opening when the owner calls `open`. A
 * tap only reports the safe through `onClick`; the owner decides on the amount.
 */
import { Caption, colours } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { Button, Component, Node, Skeleton, Sprite, use } from "#engine";

/** One safe of a robbery. */
export class Safe extends Component {
  onClick: (safe: Safe) => void = () => {};
  isOpen = false;
  private spine!: Skeleton;
  private button = use(Button, { onClick: () => this.onClick(this) });

  override render() {
    return (
      <Node size={[290, 290]} components={[this.button]}>
        <Skeleton ref={(spine) => (this.spine = spine)} src="spine/dice/safe" scale={1.3} />
      </Node>
    );
  }

  override onLoad() {
    this.spine.play("box_close");
  }

  wiggle() {
    this.spine.play("box_idle");
  }

  /**
   * Chains three stages by their `onEnd` calls: the "box_open04" clip, the clip chosen by the
   * contents, then the amount. `isOpen` and the button change at once, so a second tap during the
   * clips reports nothing.
   */
  open(gold: number, isRichest: boolean) {
    const { spine } = this;
    this.isOpen = true;
    this.button.enabled = false;
    // Emptiness is tested first: a gold of 0 gives "box_open02" even when it is the maximum of a
    // list of zeros.
    const contents = gold <= 0 ? "box_open02" : isRichest ? "box_open01" : "box_open03";
    const swingOpen = () => {
      SoundManager._ins.playEffect(SoundType.steal_box_open);
      spine.play(contents, { onEnd: () => this.showAmount(gold) });
    };
    SoundManager._ins.playEffect(SoundType.steal_box_wait);
    spine.play("box_open04", { onEnd: swingOpen });
  }

  private showAmount(gold: number) {
    if (gold > 0) SoundManager._ins.playEffect(SoundType.gold);
    this.node.add(
      <Sprite src="image/kit/pill" size={[200, 52]} y={-126}>
        <Caption name="boxLabel" string={formatNum(gold)} fontSize={34} outlineColor={colours.pillEdge} />
      </Sprite>,
    );
  }
}
