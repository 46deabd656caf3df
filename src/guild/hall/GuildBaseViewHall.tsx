import { Bubble, colours, Line } from "#core/kit/index.ts";
import { Button, fill, Layout, Node, stage, stopTweens, tween, use } from "#engine";
import { GuildBaseView } from "../GuildBaseView.ts";
import { GuildProxy } from "../guild.ts";
import { ActivityCard } from "./ActivityCard.tsx";
import { HallHeader } from "./HallHeader.tsx";
import { SignCard } from "./SignCard.tsx";
import { StarsCard } from "./StarsCard.tsx";

/** The first tab of the guild: its header, activity, sign-in and stars. */
export class GuildBaseViewHall extends GuildBaseView {
  private bubble!: Bubble;
  private bubbleCover!: Node;

  override render() {
    // A taller screen shows more sky, and the cards move apart.
    const spacing = 12 + Math.max(0, stage.height - 1334) * 0.1;
    const cardsHeight = 688 + 4 * spacing;
    const onExplain = (target: Node, text: string) => this.explain(target, text);
    const closer = use(Button, {
      onClick: () => this.closeBubble(),
      sound: "normal_close_btn",
      pressedScale: 1,
      swallow: false,
    });
    this.bubbleCover = (
      <Node name="CloseBubble" margins={fill} active={false} components={[closer]}>
        <Bubble name="Explanation" ref={(bubble) => (this.bubble = bubble)} />
      </Node>
    );
    return (
      <Node name="Hall" margins={fill}>
        <HallHeader margins={{ ...fill, bottom: cardsHeight }} />
        <Layout type="column" align="center" spacing={spacing} width={750} margins={{ centerX: 0, bottom: spacing }}>
          <ActivityCard />
          <SignCard onExplain={onExplain} />
          <StarsCard onExplain={onExplain} />
        </Layout>
        {this.bubbleCover}
      </Node>
    );
  }

  protected override read() {
    return GuildProxy.getGuildData();
  }

  override onEnable() {
    this.bubbleCover.active = false;
  }

  private explain(target: Node, text: string) {
    const { node } = this.bubble;
    this.bubbleCover.active = true;
    stopTweens(node);
    this.bubble.show(target, [<Line string={text} color={colours.text} />]);
    tween(node).set({ scale: 0 }).to(0.2, { scale: 1 }, "backOut").start();
  }

  private closeBubble() {
    const { node } = this.bubble;
    stopTweens(node);
    tween(node)
      .to(0.2, { scale: 0 }, "backIn")
      .call(() => (this.bubbleCover.active = false))
      .start();
  }
}
