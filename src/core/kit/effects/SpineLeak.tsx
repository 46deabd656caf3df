/*
 * Shows a puddle with a jet of drops over it, which streams from the first render until `closeAni`
 * destroys the node, and a head above that is hidden until then filled through `initComHead`.
 */
import { Component, Node, Particles, Sprite, use } from "#engine";
import { ComHead, type PlayerHeadInfo } from "../values/ComHead.tsx";

/** Water gushing from a damaged facility, with the attacker's head. */
export class SpineLeak extends Component {
  private head!: ComHead;

  override render() {
    // The angles spread 28 degrees to either side of straight up. The fastest drop rises about 64
    // units and is back at its starting height after some 0.76 seconds, within the range of
    // `life`.
    const water = use(Particles, {
      pictures: ["image/kit/drop"],
      rate: 34,
      life: [0.7, 0.9],
      speed: [220, 340],
      angle: [62, 118],
      gravity: -900,
      size: [0.5, 1],
    });
    water.stream();
    return (
      <Node name="SpineLeak">
        <Sprite src="image/kit/puddle" y={-8} />
        <Node components={[water]} />
        <ComHead ref={(head) => (this.head = head)} y={120} scale={0.7} active={false} />
      </Node>
    );
  }

  initComHead(player?: PlayerHeadInfo | null) {
    this.head.initItem(player);
  }

  closeAni() {
    this.node.destroy();
  }
}
