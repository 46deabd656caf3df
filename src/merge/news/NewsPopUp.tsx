/*
 * Base of the news pop-ups: a dark backdrop with a headline, and a subject that grows in and later
 * flies off. A subclass returns `frame` from `render`, which sets `subject` and `decoration`, and
 * then fills both. Any touch leads through `goOn` to the subclass's `leave`, which has to end in
 * `flyTo` or `close`.
 */
import type { Views } from "#core/feature.ts";
import { Caption, Ground, Headline } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { fill, Node, stopTweens, tween, type Vec2 } from "#engine";

/** Announces something new on the board, which flies to its place when the player goes on. */
export abstract class NewsPopUp<Name extends keyof Views> extends BaseView<Name> {
  /** What flies. */
  protected subject!: Node;
  /** What vanishes before the flight. */
  protected decoration!: Node;
  /**
   * Never reset: a view leaves once, however often it is touched.
   */
  private isLeaving = false;

  /** Starts the flight with `flyTo`, or closes. */
  protected abstract leave(): void;

  protected frame(headline: TextKey) {
    return (
      <Node margins={fill} touch={{ end: () => this.goOn() }}>
        <Node name="Decoration" ref={(node) => (this.decoration = node)} margins={fill}>
          <Ground src="image/kit/deep_mask" />
          <Headline text={headline} y={380} />
          <Caption text="guildGoldWash120" y={-480} fontSize={26} />
        </Node>
        <Node name="Subject" ref={(node) => (this.subject = node)} y={90} />
      </Node>
    );
  }

  override onInitComplelte() {
    SoundManager._ins.playEffect(SoundType.build_change_pic);
    // Whatever scale the subclass has set is the target, so 2.4 grows from 0 back to 2.4.
    const { scale } = this.subject;
    this.subject.scale = 0;
    tween(this.subject).to(0.35, { scale }, "backOut").start();
  }

  protected goOn() {
    if (this.isLeaving) return;
    this.isLeaving = true;
    SoundManager._ins.playEffect(SoundType.normal_close_btn);
    this.decoration.active = false;
    this.leave();
  }

  /** `place` is on the stage. */
  protected flyTo(place: Vec2, scale: number, landed?: () => void) {
    const { x, y } = this.node.toLocal(place);
    // A quick touch can come during the 0.35 s opening tween, which would go on changing the scale
    // against the flight.
    stopTweens(this.subject);
    tween(this.subject)
      .to(0.3, { x, y, scale }, "sineIn")
      .call(() => {
        // Runs before `close`, while this view still exists.
        landed?.();
        this.close();
      })
      .start();
  }
}
