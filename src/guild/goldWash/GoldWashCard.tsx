/*
 * Draws the map battle's card on the competitions tab. `render` builds the frame and its buttons,
 * while `draw` refills one inner node from the shared `guild.goldWash`. Drawing follows the
 * loading of the guild, each enabling of the card and each reply of `sync`. A drawing also sets
 * `phaseEnd`, and when that deadline runs out `sync` fetches a new summary, whose drawing sets the
 * next deadline.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { show } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Follow, Line, TimeCaption } from "#core/kit/index.ts";
import { RankBadge } from "#core/kit/ranks/RankRow.tsx";
import { fetching, Retry } from "#core/net/Retry.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Component, Node, Sprite, use } from "#engine";
import { MatchCard, onPicture } from "../competitions/MatchCard.tsx";
import { guild, ownGuild } from "../guild.ts";
import { enterGoldWash, openGoldWashRanking } from "./enter.ts";
import type { GoldWashSummary } from "./wire.ts";

const shownRanks = 3;

const refreshDots = () => EventCenter.dispatchEvent(EventConst.RefreshRedPoint);

/**
 * The rank is the place in the list plus one, so the list has to come sorted. Rows go down by 47
 * from y 52, which puts the three leaders at 52, 5 and -42.
 */
const Leader = ({ name, score }: GoldWashSummary["goldWashRankList"][number], index: number) => (
  <Sprite name="Leader" src="image/kit/white_24" size={[400, 42]} x={-122} y={52 - index * 47}>
    <RankBadge rank={index + 1} scale={0.5} x={-174} />
    <Line string={name} color={colours.text} fontSize={24} size={[230, 34]} overflow="cut" x={-32} />
    <Line string={formatNum(score)} font="Title" color={colours.text} anchor={[1, 0.5]} x={184} />
  </Sprite>
);

/** The map battle on the competitions tab, with its week, the time left and the leading guilds. */
export class GoldWashCard extends Component {
  private summary = <Node />;
  private phaseEnd = new Deadline({ owner: this, onEnd: () => this.sync.start() });
  /**
   * The reply is stored and the dots refreshed even if the card has been destroyed meanwhile, as
   * other code reads `guild.goldWash` too. Only the drawing needs a living node.
   */
  private sync = new Retry(
    fetching(ServerMsg.guild_gold_wash_sync_entrance, {}, ({ goldWash }) => {
      guild.goldWash = goldWash;
      refreshDots();
      if (this.isValid) this.draw();
    }),
    this,
  );

  override render() {
    const card = (
      <MatchCard
        name="GoldWash"
        title="guildGoldWash79"
        picture="goldWash"
        dots={{ enter: "goldWashEntry", rewards: "goldWashReward" }}
        onEnter={() => enterGoldWash()}
        onRules={() => openView(ViewType.GuildGoldWashHelpView)}
        onRanking={() => guild.goldWash && openGoldWashRanking(guild.goldWash.washGrade.id)}
        onRewards={() => openView(ViewType.GuildGoldWashPassView)}
      >
        {this.summary}
      </MatchCard>
    );
    card.addComponent(use(Follow, { events: [EventConst.RefreshGoldWashRedDot], run: refreshDots }));
    return card;
  }

  override onLoad() {
    // The summary comes with the guild.
    show(this, ownGuild, () => this.draw());
  }

  override onEnable() {
    this.draw();
  }

  private draw() {
    // Emptying comes before the check, so a missing summary leaves the bare card with its buttons
    // and no outdated ranks.
    this.summary.removeChildren();
    if (!guild.goldWash) return;
    const { washGrade, goldWashRankList } = guild.goldWash;
    // A phase that ended while the tab was hidden calls `onEnd` at once.
    this.phaseEnd.set(washGrade.remain, washGrade);
    // The server's own words for the phase stand before the time, which comes in milliseconds.
    const format = (ms: number) => washGrade.remainDes + formatTimeUnit(ms);
    this.summary.add(
      <Node>
        <Caption name="Week" text="guildGoldWash80" values={{ 1: washGrade.week }} {...onPicture} x={-108} y={154} />
        <TimeCaption name="Phase" format={format} deadline={this.phaseEnd} {...onPicture} y={104} />
        {goldWashRankList.slice(0, shownRanks).map(Leader)}
      </Node>,
    );
  }
}
