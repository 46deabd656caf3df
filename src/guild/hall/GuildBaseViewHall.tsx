/*
 * Builds the hall tab by stacking three cards at the bottom of the screen and giving the header
 * the height that remains. The cards share one explanation tip, which they reach through the
 * onExplain callback.
 */
import { colours, Line } from "#core/kit/index.ts";
import { fill, Layout, Node, stage } from "#engine";
import { GuildBaseView } from "../GuildBaseView.ts";
import { GuildProxy } from "../guild.ts";
import { TouchAwayTip } from "../TouchAwayTip.tsx";
import { ActivityCard } from "./ActivityCard.tsx";
import { HallHeader } from "./HallHeader.tsx";
import { SignCard } from "./SignCard.tsx";
import { StarsCard } from "./StarsCard.tsx";

/** The first tab of the guild: its header, activity, sign-in and stars. */
export class GuildBaseViewHall extends GuildBaseView {
  private tip!: TouchAwayTip;

  override render() {
    // A taller screen shows more sky, and the cards move apart.
    const spacing = 12 + Math.max(0, stage.height - 1334) * 0.1;
    // The cards are 236, 236 and 216 high, 688 together, with a space below, two between and one
    // above. At a stage height of 1534 the spacing is 32 and the sum 816. Changing a card's height
    // means changing 688 too.
    const cardsHeight = 688 + 4 * spacing;
    // The tip is looked up when a card calls this, as its ref is not yet set here.
    const onExplain = (target: Node, text: string) =>
      this.tip.show(target, <Line string={text} color={colours.text} />);
    return (
      <Node name="Hall" margins={fill}>
        <HallHeader margins={{ ...fill, bottom: cardsHeight }} />
        <Layout type="column" align="center" spacing={spacing} width={750} margins={{ centerX: 0, bottom: spacing }}>
          <ActivityCard />
          <SignCard onExplain={onExplain} />
          <StarsCard onExplain={onExplain} />
        </Layout>
        <TouchAwayTip name="Explanation" ref={(tip) => (this.tip = tip)} closeSound="normal_close_btn" />
      </Node>
    );
  }

  protected override read() {
    return GuildProxy.getGuildData();
  }
}
