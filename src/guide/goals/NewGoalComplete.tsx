/*
 * Lets a banner rise into the upper part of the screen while it fades in, then pops a picture onto
 * it. `render` keeps both nodes, and `onOpen` puts them back to their starting state before it
 * animates them.
 */
import { Name } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { fill, Node, Sprite, stage, stopTweens, tween } from "#engine";

/** A banner that tells of a reached goal. */
export class NewGoalComplete extends BaseView {
  private content!: Node;
  private picture!: Node;

  override render() {
    return (
      <Node margins={fill}>
        <Sprite src="image/goal/band" ref={({ node }) => (this.content = node)}>
          <Name text="novice_done" x={26} y={3} align="center" />
          <Sprite src="image/goal/done" ref={({ node }) => (this.picture = node)} x={-130} y={3} />
        </Sprite>
      </Node>
    );
  }

  override onOpen() {
    const { content, picture } = this;
    // Measured from the middle of the screen: a stage 1280 high gives 640 - 170 = 470, or 380
    // below a notch.
    const y = stage.height / 2 - (Global.isNotchMobile ? 260 : 170);
    for (const node of [content, picture]) stopTweens(node);
    Object.assign(content, { y: y - 200, opacity: 0 });
    picture.scale = 0;
    tween(content).to(0.6, { y, opacity: 255 }, "sineIn").start();
    // The delay equals the banner's 0.6 seconds, so the picture pops once the banner has arrived.
    tween(picture).delay(0.6).to(0.4, { scale: 1 }, "backOut").start();
  }
}
