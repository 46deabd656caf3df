/*
 * Shows the race's ranking of guilds one grade at a time, with a tab for each grade and the own
 * guild's standing at the foot. The view's data hold the list of a single grade; a tap on a tab
 * fetches another reply, and turnTo hands it to the view. The reply's grade is kept apart from it
 * in a field, so the two have to change together.
 */
import { Caption, colours, Dialog, Ground, Line, Name } from "#core/kit/index.ts";
import { Ranking } from "#core/kit/ranks/Ranking.tsx";
import { RankRow } from "#core/kit/ranks/RankRow.tsx";
import { LoginData } from "#core/state/LoginData.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Button, Layout, Node, Sprite, use } from "#engine";
import { GuildProxy } from "../../guild.ts";
import { balloon } from "../BalloonGuildProxy.ts";
import { gradeEmblem, scoreIcon } from "../pictures.ts";
import type { RaceGradeConfig, RaceRankReply, RaceRankRow } from "../wire.ts";
import { listWidth } from "./pieces.tsx";

declare module "#core/feature.ts" {
  interface Views {
    BalloonGuildRankView: RaceRankReply;
  }
}

const BalloonGuildRankItem = ({ rank, icon, name, id, score }: RaceRankRow) => (
  <RankRow
    score={String(score)}
    rank={rank}
    scoreIcon={scoreIcon}
    title={name}
    width={listWidth}
    isOwn={id === LoginData.guild.gid}
    tile={<Sprite src={GuildProxy.getGuildIcon(icon)} fit={[86, 86]} />}
  >
    <Line string={`ID:${id}`} fontSize={22} />
  </RankRow>
);

/**
 * A rank of -1 is not printed: the text ui_rank2 takes its place, while a rank of 12 is shown as
 * the number. The score comes from balloon.Data and not from the ranking's reply.
 */
const OwnStanding = ({ rank }: { rank: number }) => (
  <Node name="Own">
    <Line text="guildMatch41" fontSize={28} color={colours.text} anchor={[0, 0.5]} x={-280} />
    <Name name="Rank" {...(rank === -1 ? { text: "ui_rank2" } : { string: String(rank) })} anchor={[0, 0.5]} x={-130} />
    <Sprite src={scoreIcon} fit={[48, 48]} x={156} />
    <Name string={String(balloon.Data.score)} anchor={[0, 0.5]} x={188} />
  </Node>
);

/** The best guilds of each grade. */
export class BalloonGuildRankView extends BaseView<"BalloonGuildRankView"> {
  private tabs = <Layout type="row" align="center" height={136} />;
  private foot = <Node y={2} />;
  private ranking!: Ranking<RaceRankRow>;
  /**
   * The grade that the current data belong to, which is also the tab drawn as chosen.
   */
  private grade = 0;

  override render() {
    return (
      <Dialog title="guildMatch9" width={680} spacing={10} onClose={() => this.close()}>
        {this.tabs}
        <Line text="guildMatch42" fontSize={24} />
        <Ranking<RaceRankRow>
          ref={(ranking) => (this.ranking = ranking)}
          size={[listWidth, 590]}
          row={BalloonGuildRankItem}
          empty="guildMatch43"
        />
        <Node size={[listWidth, 88]}>
          <Ground src="image/kit/row_orange" />
          {this.foot}
        </Node>
      </Dialog>
    );
  }

  override onOpen() {
    // The view starts on the own guild's grade for the ranking, so the reply it is opened with has
    // to be the one for that grade.
    this.grade = balloon.Data.gradeForRank;
  }

  override draw() {
    const { list, myRank } = this.data;
    const { gradeConfigs, gradeForRank } = balloon.Data;
    const { tabs, foot, grade } = this;
    tabs.removeChildren();
    for (const config of gradeConfigs) tabs.add(this.renderTab(config, config.id === grade));
    this.ranking.show(list, { of: grade });
    foot.removeChildren();
    // myRank is shown only on the tab of the own guild's ranking grade. On another tab a plain
    // line takes its place, since the rank does not belong to that list.
    foot.add(
      grade === gradeForRank ? (
        <OwnStanding rank={myRank} />
      ) : (
        <Line name="Elsewhere" text="guildMatch44" fontSize={28} />
      ),
    );
  }

  /**
   * The grade changes only once the reply is there, right before turnTo. Set earlier, a redraw
   * during the wait would show the old list under the new tab; and if the request throws, the old
   * grade and the old list stay together.
   */
  private async showGrade(grade: number) {
    const reply = await this.until(balloon.DataProxy.showRank(grade));
    this.grade = grade;
    this.turnTo(reply);
  }

  private renderTab({ id, rankName }: RaceGradeConfig, isOn: boolean) {
    // The chosen tab can be tapped as well, which fetches its list again.
    const onClick = () => this.showGrade(id);
    // This is spread last onto the caption, so it overrides the props before it: the chosen tab
    // keeps the outline of 3 in orange, and the others drop it to 0 and change the text colour
    // instead.
    const look = isOn ? { outlineColor: colours.orangeEdge } : { color: colours.tab, outlineWidth: 0 };
    return (
      <Node name={`Tab${id}`} size={[106, 136]} components={[use(Button, { onClick })]}>
        {isOn && <Sprite src="image/guild/tab_on" size={[116, 144]} y={-2} />}
        <Sprite src={gradeEmblem(id)} size={[72, 72]} scale={isOn ? 1.15 : 1} y={20} />
        <Caption text={rankName} fontSize={22} outlineWidth={3} y={-38} {...look} />
      </Node>
    );
  }
}
