/*
 * Stacks the cards of the two competitions and a plain row below them in one centred column. The
 * tab keeps no state of its own; what the cards show and do is up to them.
 */
import { Ground, Line, Name } from "#core/kit/index.ts";
import { fill, Layout, Node, Sprite, stage } from "#engine";
import { GuildBaseView } from "../GuildBaseView.ts";
import { GoldWashCard } from "../goldWash/GoldWashCard.tsx";
import { racePicture } from "../race/pictures.ts";
import { RaceCard } from "../race/RaceCard.tsx";

/** The guild's tab that leads to the two weekly competitions. */
export class GuildBaseViewMatch extends GuildBaseView {
  override render() {
    // Spreads the column on tall screens, as both the gap and the top margin: 16 up to a stage
    // height of 1334, and 40 at 1534.
    const spacing = 16 + Math.max(0, stage.height - 1334) * 0.12;
    return (
      <Node name="Match" margins={fill}>
        <Layout type="column" align="center" spacing={spacing} width={750} margins={{ centerX: 0, top: spacing }}>
          <RaceCard />
          <GoldWashCard />
          <Node name="Coming" size={[714, 130]}>
            <Ground src="image/kit/row_grey" />
            <Sprite src={racePicture("ui/time")} x={-270} y={2} />
            <Name text="guild250" anchor={[0, 0.5]} x={-200} y={22} />
            <Line text="guild251" anchor={[0, 0.5]} x={-200} y={-22} />
          </Node>
        </Layout>
      </Node>
    );
  }
}
