import { Component, type Node, Sprite } from "#engine";
import { scoreIcon } from "../pictures.ts";

const flightSeconds = 1;

/** A score icon that flies from its parent's origin into a balloon, wherever that moves. */
export class BalloonTaskScoreItem extends Component {
  private flight?: { target: Node; height: number; done: () => void };
  private time = 0;

  override render() {
    return <Sprite src={scoreIcon} size={[110, 110]} />;
  }

  /** Flies to the point `height` above the target. */
  fly(target: Node, height: number): Promise<void> {
    this.time = 0;
    Object.assign(this.node, { x: 0, y: 0, scale: 1 });
    return new Promise((done) => (this.flight = { target, height, done }));
  }

  override update(seconds: number) {
    const { flight, node } = this;
    if (!flight) return;
    this.time += seconds;
    const share = this.time / flightSeconds;
    if (share > 1) {
      this.flight = undefined;
      return flight.done();
    }
    const goal = node.parent!.toLocal(flight.target.toWorld({ x: 0, y: flight.height }));
    node.x += (goal.x - node.x) * share;
    node.y += (goal.y - node.y) * share;
    node.scale = 1 - 0.8 * share;
  }
}
