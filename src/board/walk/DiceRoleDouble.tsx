/*
 * Plays a single animation on demand, with the skeleton visible just while it runs. Rendering
 * leaves the skeleton inactive, and the end of the animation makes it so again.
 */
import { Caption, colours } from "#core/kit/index.ts";
import { Component, Node, Skeleton } from "#engine";

/** The mark over the figure when a card has doubled the gold. */
export class DiceRoleDouble extends Component {
  private spine!: Skeleton;

  override render() {
    return (
      <Node name="DiceRoleDouble">
        <Skeleton name="DoubleSpine" ref={(spine) => (this.spine = spine)} src="spine/dice/double" active={false} />
      </Node>
    );
  }

  override onLoad() {
    // The caption is hung on a point of the skeleton once, at loading, so later plays reuse it.
    this.spine
      .point("images/ziti")
      .add(<Caption text="ui_shop111" fontSize={44} outlineColor={colours.orangeEdge} outlineWidth={7} />);
  }

  animationDoubleGold() {
    const { node } = this.spine;
    node.active = true;
    this.spine.play("animation", {
      onEnd: () => {
        node.active = false;
      },
    });
  }
}
