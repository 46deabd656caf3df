import { colours } from "#core/kit/colours.ts";
import { Component, Label, Layout, Node, Sprite, stopTweens, tween } from "#engine";

const fill = { left: 0, right: 0, top: 0, bottom: 0 };

/** What a visitor says, in a bubble over its head. */
export class IslandRoleChat extends Component {
  private ChatLabel!: Label;
  private ChatItem!: Node;

  override render() {
    return (
      <Node name="IslandRoleChat" ref={(item) => (this.ChatItem = item)} scale={0}>
        <Layout anchor={[0.5, 0]} padding={14}>
          <Sprite src="image/kit/info" size={[1, 1]} margins={fill} />
          <Label ref={(label) => (this.ChatLabel = label)} fontSize={22} color={colours.text} />
        </Layout>
      </Node>
    );
  }

  showChat(text: string) {
    this.ChatLabel.string = text;
    stopTweens(this.ChatItem);
    tween(this.ChatItem).to(0.2, { scale: 1 }, "backOut").delay(2).to(0.2, { scale: 0 }, "sineOut").start();
  }
}
