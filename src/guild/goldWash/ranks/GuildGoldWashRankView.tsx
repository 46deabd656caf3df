/*
 * Shows one arena's ranking at a time under a scrolling strip of arena tabs, with the own guild's
 * place below. The first lit tab is the arena of the player's guild. Choosing another runs
 * showArena, which fetches that arena's rows, moves the shown index and hands the reply to the
 * view; draw fills the list and the own row from the view's data. The tabs and the lookup of an
 * arena's id share one array, so their indexes match.
 */
import { Dialog, Field, Ground, Name, Tabs } from "#core/kit/index.ts";
import { Ranking } from "#core/kit/ranks/Ranking.tsx";
import { RankRow, RankScore } from "#core/kit/ranks/RankRow.tsx";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, ScrollView, Sprite, type ToggleGroup } from "#engine";
import { askAsMember, GuildProxy } from "../../guild.ts";
import { goldWashImages } from "../pictures.ts";
import { shownRecords } from "../shownRecords.ts";
import type { GoldWashRankReply, GoldWashRankRow } from "../wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashRankView: GoldWashRankReply;
  }
}

const tabWidth = 160;
/** The strip ends in half a tab, which shows that it scrolls. */
const tabsInSight = 3.4;
const gold = `${goldWashImages}goldWashGold2`;

const GuildGoldWashRankItem = ({ rank, icon, name, score }: GoldWashRankRow) => (
  <RankRow
    rank={rank}
    score={score}
    title={name}
    tile={<Sprite src={GuildProxy.getGuildIcon(icon)} fit={[88, 88]} />}
    scoreIcon={gold}
  />
);

/** The guilds of each arena by their points of the week. */
export class GuildGoldWashRankView extends BaseView<"GuildGoldWashRankView"> {
  /**
   * Must stand before shown, whose initial value searches it.
   */
  private arenas = shownRecords().gradeConfig.list;
  /** The index of the arena whose rows show. */
  private shown = this.arenas.findIndex(({ id }) => id === shownRecords().washGrade.id);
  private strip!: ScrollView;
  private tabs!: ToggleGroup;
  private ranking!: Ranking<GoldWashRankRow>;
  private own = <Node name="Own" size={[620, 90]} />;

  override render() {
    return (
      <Dialog title="guildGoldWash04" width={680} spacing={14} onClose={() => this.close()}>
        <Sprite src="image/kit/tab_track" size={[620, 84]}>
          <ScrollView
            ref={(strip) => (this.strip = strip)}
            horizontal
            vertical={false}
            size={[tabsInSight * tabWidth, 84]}
          >
            <Tabs
              ref={(tabs) => (this.tabs = tabs)}
              strings={this.arenas.map(({ name }) => name)}
              selected={this.shown}
              width={this.arenas.length * tabWidth}
              onSelect={(index) => this.showArena(index)}
            />
          </ScrollView>
        </Sprite>
        <Field width={620}>
          <Ranking<GoldWashRankRow>
            ref={(ranking) => (this.ranking = ranking)}
            size={[580, 590]}
            row={GuildGoldWashRankItem}
            empty="goldWash_noGuilds"
          />
        </Field>
        {this.own}
      </Dialog>
    );
  }

  override onOpen() {
    // For the index 2 the offset is 2 * 160 - 75 = 245, so the tab begins 75 from the strip's left
    // edge and part of the one before it stays in sight.
    this.strip.scrollToOffset({ x: this.shown * tabWidth - 75 });
  }

  override draw() {
    const { list, myRank, myScore } = this.data;
    // A rank of -1 means no place in this arena, so words stand in for the number.
    const place = myRank === -1 ? i18n.t("ui_rank2") : myRank;
    this.ranking.show(list, { of: this.shown });
    this.own.removeChildren();
    this.own.add(<Ground src="image/comRank/row_own" />);
    this.own.add(<Name name="Place" string={i18n.t("guildGoldWash78") + place} anchor={[0, 0.5]} x={-280} y={2} />);
    this.own.add(<RankScore score={myScore ?? 0} icon={gold} x={194} />);
  }

  private async showArena(index: number) {
    try {
      const gradeConfigId = this.arenas[index]!.id;
      // If the request fails, the two steps after it are skipped: shown still names the old rows,
      // and the finally block turns the tab back to them.
      const reply = await this.until(askAsMember("/guild-gold-wash/rank", { gradeConfigId }));
      // Set before the new data is handed over, because draw passes it to the ranking along with
      // the list.
      this.shown = index;
      this.turnTo(reply);
    } finally {
      // The lit tab names the rows that show.
      if (this.isValid) this.tabs.selected = this.shown;
    }
  }
}
