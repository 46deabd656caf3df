/*
 * Lists a guild's members with three scores each, under a header with the guild's picture, name,
 * id and points. render builds the frame and the ranking, which makes its rows with
 * GuildGoldWashContributionItem. draw then fills the header and the list from the reply that the
 * view was opened with, so it needs the ranking that render has set.
 */
import { colours, Dialog, Field, Line, Name } from "#core/kit/index.ts";
import { Ranking } from "#core/kit/ranks/Ranking.tsx";
import { RankRow, RankScore, rankRowHeight } from "#core/kit/ranks/RankRow.tsx";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, Sprite } from "#engine";
import { PlayerInfoFrom } from "#social/card/PlayerInfoFrom.ts";
import { GuildProxy } from "../../guild.ts";
import { goldWashImages } from "../pictures.ts";
import { TableCell } from "../Table.tsx";
import type { GoldWashContributionReply, GoldWashMemberContribution } from "../wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashContributionView: GoldWashContributionReply;
  }
}

/** Rows are drawn wide and scaled down, which leaves the name room beside three numbers. */
const [rowWidth, rowScale, scoreWidth] = [750, 0.84, 116];
/**
 * 750 * 0.84 = 630, the width that a scaled row takes up.
 */
const listWidth = rowWidth * rowScale;

/**
 * These places are not scaled, while the score cells shrink with their row: 116 * 0.84 is about
 * 97, the distance between the last three headings. A change of scoreWidth or rowScale must move
 * them too.
 */
const headings = [
  { text: "guildGoldWash101", x: -270 },
  { text: "guildGoldWash102", x: -120 },
  { text: "guildGoldWash104", x: 56 },
  { text: "guildGoldWash105", x: 154 },
  { text: "guildGoldWash49", x: 251 },
] as const;

function GuildGoldWashContributionItem(member: GoldWashMemberContribution) {
  // The indexes 0, 1 and 2 land at -116, 0 and 116, so the cells are centred for exactly three
  // scores. Each is 8 narrower than its step, which keeps neighbours apart.
  const scores = (
    <Node size={[3 * scoreWidth, 60]}>
      {member.scores.map((score, index) => (
        <TableCell string={formatNum(score)} width={scoreWidth - 8} x={(index - 1) * scoreWidth} />
      ))}
    </Node>
  );
  return (
    <RankRow
      rank={member.rank}
      player={member}
      from={PlayerInfoFrom.FromRank}
      action={scores}
      width={rowWidth}
      scale={rowScale}
    />
  );
}

/** What each member of a guild has dug, taken and defended this week. */
export class GuildGoldWashContributionView extends BaseView<"GuildGoldWashContributionView"> {
  private header = <Node size={[listWidth, 110]} />;
  private ranking!: Ranking<GoldWashMemberContribution>;

  override render() {
    return (
      <Dialog title="guildGoldWash103" width={716} spacing={14} onClose={() => this.close()}>
        {this.header}
        <Field width={listWidth + 40} spacing={8}>
          <Node size={[listWidth, 34]}>
            {headings.map((heading) => (
              <Line {...heading} fontSize={22} color={colours.text} />
            ))}
          </Node>
          <Ranking<GoldWashMemberContribution>
            ref={(ranking) => (this.ranking = ranking)}
            size={[listWidth, 620]}
            rowHeight={rankRowHeight * rowScale}
            row={GuildGoldWashContributionItem}
          />
        </Field>
      </Dialog>
    );
  }

  override draw() {
    const { gid, name, icon, score, list } = this.data;
    // The header node stays and its content is replaced, so a repeated draw does not stack a
    // second guild on the first.
    this.header.removeChildren();
    this.header.add(
      <Node>
        <Sprite src={GuildProxy.getGuildIcon(icon)} fit={[104, 104]} x={-256} />
        <Name name="GuildName" string={name} anchor={[0, 0.5]} x={-188} y={22} />
        <Line string={`ID:${gid}`} anchor={[0, 0.5]} x={-188} y={-24} />
        <RankScore score={String(score)} icon={`${goldWashImages}goldWashGold2`} width={180} x={220} />
      </Node>,
    );
    this.ranking.show(list, { of: gid });
  }
}
