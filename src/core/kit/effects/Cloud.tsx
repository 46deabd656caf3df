import { fill, guard, Node, Sprite, stopTweens, tween } from "#engine";
import { BaseView } from "../../view/BaseView.ts";

type Call = (() => void) | null;

/** Where the cloud waits beside the screen. */
const aside = 1000;
const usual = 0.8;
/** Enough for the tallest screen. */
const height = 2040;
/** The distance between two rows. */
const step = 130;

/** A cloud that slides over the screen while things change behind it. */
export class Cloud extends BaseView {
  private cloud!: Node;
  private callback: Call = null;
  private exit = aside;

  override render() {
    // Drawn from the bottom up, so that each row overlaps the one below.
    const rows = Array.from({ length: Math.ceil(height / step) }, (_, index) => (
      <Sprite
        src="image/common/cloud_row"
        size={[1080, 256]}
        x={((index * 57) % 140) - 70}
        y={index * step - height / 2}
        scaleX={index % 2 ? -1 : 1}
      />
    ));
    return (
      <Node margins={fill} touch={{}}>
        <Node ref={(node) => (this.cloud = node)} x={-aside}>
          <Sprite src="image/kit/white_40" size={[880, height]} />
          {rows}
        </Node>
      </Node>
    );
  }

  /** From the left, for type 2 from the right; type 3 covers at once. */
  show(type = 1, callback: Call = null, duration = usual) {
    this.settle();
    this.callback = callback;
    this.exit = type === 1 ? aside : -aside;
    this.node.active = true;
    this.cloud.x = type === 3 ? 0 : -this.exit;
    tween(this.cloud)
      .to(duration, { x: 0 }, "quadOut")
      .call(() => this.settle())
      .start();
  }

  override hide(callback: Call = null, duration = usual) {
    this.settle();
    if (!this.node.active) {
      callback?.();
      return;
    }
    this.callback = callback;
    tween(this.cloud)
      .to(duration, { x: this.exit }, "quadIn")
      .call(() => {
        this.node.active = false;
        this.settle();
      })
      .start();
  }

  override onClose() {
    this.settle();
  }

  /** What has thrown behind the cloud will not take it away. */
  private async run(callback: () => unknown) {
    try {
      await callback();
    } catch (error) {
      this.hide();
      throw error;
    }
  }

  /** Runs the pending callback, even if the cloud is still sliding. */
  private settle() {
    stopTweens(this.cloud);
    const { callback } = this;
    this.callback = null;
    if (callback) guard(() => this.run(callback));
  }
}
