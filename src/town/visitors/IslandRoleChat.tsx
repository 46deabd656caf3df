/*
 * Draws a speech bubble that keeps itself above a Walker. Its inner node rests at scale 0, so
 * nothing shows until showChat fills the label and plays the pop, while update moves the outer
 * node independently. speaker must be set before the first update.
 */
import { Ground } from "#core/kit/panels/Ground.tsx";
import { colours } from "#core/utils/colours.ts";
import { Component, Label, Layout, Node, Sprite, stopTweens, tween } from "#engine";
import type { Walker } from "./Walker.tsx";

/** What a visitor says, in a bubble that follows it. It belongs over the buildings, behind which visitors may go. */
export class IslandRoleChat extends Component {
  speaker!: Walker;
  private ChatLabel!: Label;
  private ChatItem!: Node;

  override render() {
    return (
      <Node name="IslandRoleChat">
        <Node ref={(item) => (this.ChatItem = item)} scale={0}>
          <Layout anchor={[0.5, 0]} y={14} align="center" padding={16}>
            <Ground src="image/kit/info" />
            <Label ref={(label) => (this.ChatLabel = label)} fontSize={22} color={colours.text} />
          </Layout>
          <Sprite src="image/kit/info_tail" anchor={[0.5, 0]} scale={0.7} />
        </Node>
      </Node>
    );
  }

  override update() {
    // Read from the walker itself, since its node stops following while inactive.
    const { x, y } = this.speaker;
    this.node.position = { x, y: y + 68 };
  }

  showChat(text: string) {
    this.ChatLabel.string = text;
    // Otherwise the tween of an earlier text would shrink the new one too soon.
    stopTweens(this.ChatItem);
    tween(this.ChatItem).to(0.2, { scale: 1 }, "backOut").delay(2).to(0.2, { scale: 0 }, "sineOut").start();
  }
}
