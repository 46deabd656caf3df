/*
 * Shows how the guild's race score is made up: the guild's card with the totals, and below it the
 * members with their shares. The members come from the reply the view is opened with, while the
 * totals and the number of tasks come from balloon.Data, which has to be filled by then.
 */
import { Dialog, Line } from "#core/kit/index.ts";
import { Ranking } from "#core/kit/ranks/Ranking.tsx";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node } from "#engine";
import { guild } from "../../guild.ts";
import { balloon } from "../BalloonGuildProxy.ts";
import type { RaceScoreMember } from "../wire.ts";
import { GuildCard, listWidth, MemberRow } from "./pieces.tsx";

declare module "#core/feature.ts" {
  interface Views {
    BalloonGuildScoreInfoView: Reply<"/guild/race/show-score-contribute">;
  }
}

/**
 * The second number is the same for each member: finishCnt 3 with configAcceptCnt 8 reads 3/8.
 */
const BalloonGuildScoreInfoItem = (member: RaceScoreMember, index: number) => (
  <MemberRow member={member} index={index} score={member.score}>
    <Line name="Tasks" string={`${member.finishCnt}/${balloon.Data.configAcceptCnt}`} fontSize={24} />
  </MemberRow>
);

/** What each member has added to the guild's score. */
export class BalloonGuildScoreInfoView extends BaseView<"BalloonGuildScoreInfoView"> {
  private head = <Node size={[listWidth, 180]} />;
  private members!: Ranking<RaceScoreMember>;

  override render() {
    return (
      <Dialog title="guildMatch48" width={680} spacing={16} onClose={() => this.hide()}>
        {this.head}
        <Ranking<RaceScoreMember>
          ref={(list) => (this.members = list)}
          size={[listWidth, 660]}
          row={BalloonGuildScoreInfoItem}
        />
      </Dialog>
    );
  }

  override draw() {
    // Whoever has entered from the main screen has not read the guild, whose flag the race knows too.
    const { gid: id, name } = LoginData.guild;
    // The race's own entry for the guild is asked first. The guild's data step in when there is no
    // entry or its icon is null or undefined; an icon of 0 would be kept.
    const card = { id, name, icon: balloon.DataProxy.getGuildData(id)?.icon ?? guild.guildData.icon };
    this.head.removeChildren();
    // balloon.Data is passed whole, but the card reads only score and averageScore from it.
    this.head.add(<GuildCard guild={card} scores={balloon.Data} />);
    this.members.show(this.data.members);
  }
}
