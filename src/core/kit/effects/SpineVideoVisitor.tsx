/*
 * Slides a banner in from one side, holds it, slides it out at the other and closes the view. The
 * view's data decides both the words and the direction, and the whole pass takes 2.5 seconds.
 */
import { Node, RichText, Skeleton, Sprite, stage, tween } from "#engine";
import type { TextKey } from "../../tables/TextKey.ts";
import { colours } from "../../utils/colours.ts";
import { BaseView } from "../../view/BaseView.ts";

/** The buff that an advert has started: the whole advert service, quicker service, or a promotion. */
export type VisitorReason = "ultimate_service" | 1 | 2;

const texts: Record<VisitorReason, TextKey> = { ultimate_service: "ui_video39", 1: "ui_video23", 2: "ui_video24" };

/**
 * Ties the view's name to the type of its data, so that `BaseView<"SpineVideoVisitor">` gives
 * `this.data` the type `VisitorReason`, which `texts` needs as its key.
 */
declare module "#core/feature.ts" {
  interface Views {
    SpineVideoVisitor: VisitorReason;
  }
}

/** Cheering people carry a banner across the screen. The game goes on behind it. */
export class SpineVideoVisitor extends BaseView<"SpineVideoVisitor"> {
  private banner!: Node;
  private words!: RichText;

  override render() {
    const people = [-170, 0, 170].map((x, index) => (
      <Skeleton src="spine/person" skin={String(index + 2)} animation="cheer" x={x} y={-10} scale={1.9} />
    ));
    return (
      <Node>
        <Node ref={(banner) => (this.banner = banner)} y={120}>
          {people}
          <Sprite src="image/kit/info" size={[600, 120]} y={-20}>
            <RichText ref={(words) => (this.words = words)} y={3} font="Title" fontSize={44} color={colours.text} />
          </Sprite>
        </Node>
      </Node>
    );
  }

  override onOpen() {
    const { banner } = this;
    const isPromotion = this.data === 2;
    this.words.text = texts[this.data];
    // Must come before the tween is built, since the exit `-banner.x` is read at that moment. With
    // a stage 750 wide, a promotion enters from 750 and leaves to -750; the others go the opposite
    // way.
    banner.x = isPromotion ? stage.width : -stage.width;
    tween(banner)
      .to(0.5, { x: 0 }, "backOut")
      .delay(1.6)
      .to(0.4, { x: -banner.x }, "backIn")
      .call(() => this.close())
      .start();
  }
}
