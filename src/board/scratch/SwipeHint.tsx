/*
 * Loops a hint in which a finger glides over a target from its left edge to its right, until
 * `stop` or the next `swipe` ends it.
 */
import { Component, Node, Sprite, stopTweens, tween } from "#engine";

/** In units per second. */
const speed = 400;

/** A finger that swipes across a node again and again, and leaves a trail. */
export class SwipeHint extends Component {
  private finger!: Node;
  private trail!: Node;

  override render() {
    return (
      <Node name="FingerNode">
        <Sprite
          name="LineNode"
          ref={({ node }) => (this.trail = node)}
          src="image/dice/scratch/trail"
          size={[32, 32]}
          anchor={[0, 0.5]}
          opacity={0}
        />
        <Sprite
          name="Finger"
          ref={({ node }) => (this.finger = node)}
          src="image/dice/scratch/finger"
          anchor={[0.4, 0.95]}
          opacity={0}
        />
      </Node>
    );
  }

  /**
   * The pace is fixed, so a wider target takes longer: a width of 200 gives a swipe of 0.5 s, and
   * the trail then fades for 0.25 s.
   */
  swipe(target: Node) {
    this.stop();
    const { finger, trail } = this;
    const { width } = target;
    const left = this.node.toLocal(target.toWorld({ x: -width / 2, y: 0 }));
    const seconds = width / speed;
    trail.position = left;
    tween<Node>(finger)
      .set(left)
      .to(0.3, { opacity: 255 })
      .to(seconds, { x: left.x + width }, "linear", (share) => {
        trail.opacity = 255;
        // The trail is never narrower than it is high. At a width of 200 it stays 32 wide until
        // the share passes 0.16.
        trail.width = Math.max(trail.height, share * width);
      })
      .to(seconds / 2, {}, "linear", (share) => (trail.opacity = 255 * (1 - share)))
      .to(0.3, { opacity: 0 })
      .delay(2)
      .repeat()
      .start();
  }

  stop() {
    // The trail has no tween of its own: the finger's tween drives it through callbacks, so
    // stopping that one halts both.
    stopTweens(this.finger);
    this.finger.opacity = 0;
    this.trail.opacity = 0;
  }
}
