/*
 * Turns a progress, clamped to 0 to 1, into the water's y from the node's height and anchor.
 */
import { Component, type Node, tween } from "#engine";

/** Shows a progress as the level of water in its node. */
export class PetsProgressWater extends Component {
  Water!: Node;
  private rise?: { stop(): void };
  private fraction = 0;

  get Progress() {
    return this.fraction;
  }
  set Progress(value: number) {
    this.fraction = Math.min(Math.max(value, 0), 1);
    this.Water.y = this.node.height * (this.fraction - this.node.anchorY);
  }

  actZeroToFull(seconds: number, done: () => void) {
    // Ends a rise still under way, so that two tweens never drive the level together.
    this.rise?.stop();
    this.Progress = 0;
    this.rise = tween<PetsProgressWater>(this, this).to(seconds, { Progress: 1 }).call(done).start();
  }
}
