/*
 * Holds a bubble and a catcher that fills the view, both inactive until `show` places content at a
 * target. A touch on the catcher runs `hide`.
 */
import { Bubble } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { Component, fill, Node, stopTweens, tween } from "#engine";

/** A bubble over a view that any touch beside it closes; the touch still reaches what lies below. */
export class TouchAwayTip extends Component {
  closeSound?: string;
  private bubble!: Bubble;
  private catcher = <Node margins={fill} active={false} touch={{ start: () => this.hide(), swallow: false }} />;

  override render() {
    return (
      <Node name="Tip" margins={fill}>
        {this.catcher}
        <Bubble ref={(bubble) => (this.bubble = bubble)} active={false} />
      </Node>
    );
  }

  override onDisable() {
    this.catcher.active = this.bubble.node.active = false;
  }

  show(target: Node, content: Node) {
    const { node } = this.bubble;
    this.catcher.active = node.active = true;
    // A closing tween that was still running would end by deactivating the bubble just shown.
    stopTweens(node);
    this.bubble.show(target, [content]);
    tween(node).set({ scale: 0 }).to(0.2, { scale: 1 }, "backOut").start();
  }

  private hide() {
    const { node } = this.bubble;
    // Goes off at once, before the bubble has shrunk, so a second touch does not start the closing
    // again.
    this.catcher.active = false;
    if (this.closeSound) SoundManager._ins.playEffect(this.closeSound);
    stopTweens(node);
    tween(node).to(0.2, { scale: 0 }, "backIn").set({ active: false }).start();
  }
}
