/*
 * Unfolds a banner, runs its words across from right to left, folds it and closes the view.
 * `onOpen` starts two separate tweens side by side, so a change to one's times must be matched in
 * the other.
 */
import { Caption, colours } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { fill, Node, Sprite, tween } from "#engine";
import { bossPicture } from "../items.ts";

/** The banner that announces the day's boss. It closes by itself. */
export class GuildOctopusOpenView extends BaseView {
  private banner!: Sprite;
  private words = <Caption text="guildOctopus36" fontSize={92} outlineColor={colours.redEdge} outlineWidth={8} />;

  override render() {
    return (
      <Node margins={fill} touch={{}}>
        <Sprite name="Banner" ref={(banner) => (this.banner = banner)} src={bossPicture("main/invasion")} y={310}>
          {this.words}
        </Sprite>
      </Node>
    );
  }

  override onOpen() {
    this.words.x = 700;
    // The words leave at 1.3 s and are gone at 1.6 s; the banner folds from 1.5 s and closes the
    // view at 1.7 s.
    tween(this.words).to(0.4, { x: 0 }, "backOut").delay(0.9).to(0.3, { x: -700 }, "backIn").start();
    tween(Object.assign(this.banner.node, { scaleY: 0 }))
      .to(0.2, { scaleY: 1 }, "backOut")
      .delay(1.3)
      .to(0.2, { scaleY: 0 })
      .call(() => this.close())
      .start();
  }
}
