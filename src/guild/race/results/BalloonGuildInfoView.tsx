/*
 * Shows one guild of a race in a dialog: its card with scores, a title with the member count, and
 * the ranked members. render sets up the frame, while draw refills the head and the list from the
 * view's data, so it can run again when the data change. The card's button opens the trophy record
 * with the same guild data.
 */
import { colours, Dialog, Name, SectionTitle, TextButton } from "#core/kit/index.ts";
import { Ranking } from "#core/kit/ranks/Ranking.tsx";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { Node } from "#engine";
import type { RaceGuildInfo, RaceMemberEntry } from "../wire.ts";
import { GuildCard, listWidth, MemberRow } from "./pieces.tsx";

declare module "#core/feature.ts" {
  interface Views {
    BalloonGuildInfoView: RaceGuildInfo;
  }
}

const nameWidth = 14;

const BalloonGuildInfoItem = (member: RaceMemberEntry, index: number) => {
  // The node keeps its 110 by 50 size for a member whose join is not 1; only the text inside is
  // left out.
  const status = (
    <Node size={[110, 50]}>{member.join === 1 && <Name text="guildMatch40" color={colours.greenEdge} />}</Node>
  );
  return <MemberRow member={member} index={index} action={status} nameWidth={nameWidth} />;
};

/** A guild of the race, with its scores and members. */
export class BalloonGuildInfoView extends BaseView<"BalloonGuildInfoView"> {
  private head = <Node size={[listWidth, 240]} />;
  private members!: Ranking<RaceMemberEntry>;

  override render() {
    return (
      <Dialog title="guildMatch19" width={680} spacing={8} onClose={() => this.hide()}>
        {this.head}
        <Ranking<RaceMemberEntry>
          ref={(list) => (this.members = list)}
          size={[listWidth, 600]}
          row={BalloonGuildInfoItem}
        />
      </Dialog>
    );
  }

  override draw() {
    const { data, head } = this;
    const showRecord = () => openView(ViewType.BalloonGuildMatchView, data);
    head.removeChildren();
    // add returns the card, so y is set on the card itself. With scores the card is 180 high, and
    // at 30 it fills the head's 240 up to the top edge, which leaves the lowest 60 for the title.
    head.add(
      <GuildCard guild={data} scores={data}>
        <TextButton name="BtnRecord" text="guildMatch32" colour="orange" isSmall x={210} onClick={showRecord} />
      </GuildCard>,
    ).y = 30;
    head.add(<SectionTitle text="guild136" values={{ 1: data.totalMember }} y={-94} />);
    this.members.show(data.members);
  }
}
