/*
 * Lists a guild's trophies under its card, one row for each grade. The rows follow
 * balloon.Data.gradeConfigs and the counts come from the guild passed in, so a grade without
 * trophies still gets its row. Each draw empties the column and builds it again.
 */
import { Dialog, Ground, Name } from "#core/kit/index.ts";
import { RankBadge } from "#core/kit/ranks/RankRow.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, Node, Sprite } from "#engine";
import { balloon } from "../BalloonGuildProxy.ts";
import { gradeEmblem } from "../pictures.ts";
import type { RaceGradeConfig, RaceGuildInfo } from "../wire.ts";
import { GuildCard, listWidth } from "./pieces.tsx";

declare module "#core/feature.ts" {
  interface Views {
    BalloonGuildMatchView: RaceGuildInfo;
  }
}

/**
 * trophyCnt is keyed by grade id and place joined together: grade 2 reads the keys 21, 22 and 23.
 * A missing key, or no trophyCnt at all, shows as 0. The three places stand at x -10, 104 and 218.
 */
const BalloonGuildMatchItem = ({ id, rankName }: RaceGradeConfig, trophies: RaceGuildInfo["trophyCnt"]) => (
  <Node name={`Grade${id}`} size={[listWidth, 108]}>
    <Ground src="image/comRank/row_plain" />
    <Sprite src={gradeEmblem(id)} fit={[88, 88]} x={-250} y={2} />
    <Name text={rankName} fontSize={30} anchor={[0, 0.5]} x={-196} y={2} />
    {[1, 2, 3].map((place) => (
      <Node x={place * 114 - 124} y={2}>
        <RankBadge rank={place} scale={0.7} />
        <Name name={`Count${place}`} string={String(trophies?.[`${id}${place}`] ?? 0)} anchor={[0, 0.5]} x={34} />
      </Node>
    ))}
  </Node>
);

/** How many first, second and third places a guild has won in each grade. */
export class BalloonGuildMatchView extends BaseView<"BalloonGuildMatchView"> {
  private rows = <Layout type="column" align="center" spacing={8} width={listWidth} />;

  override render() {
    return (
      <Dialog title="guildMatch32" width={680} onClose={() => this.hide()}>
        {this.rows}
      </Dialog>
    );
  }

  override draw() {
    const { data, rows } = this;
    rows.removeChildren();
    rows.add(<GuildCard guild={data} />);
    for (const grade of balloon.Data.gradeConfigs) rows.add(BalloonGuildMatchItem(grade, data.trophyCnt));
  }
}
