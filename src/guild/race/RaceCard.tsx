/*
 * Shows the race as a card whose buttons lead to the map, rules, ranking and rewards. Its phase
 * line is redrawn every 0.2 seconds, and the same method moves the race on to the next phase when
 * the time is up. No push is needed for that change.
 */
import { Caption } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Component, type Label } from "#engine";
import { MatchCard, onPicture } from "../competitions/MatchCard.tsx";
import { balloon, openRaceMap, openRanking, phaseEnd } from "./BalloonGuildProxy.ts";

/** The task race on the competitions tab, with its phase and the time left. */
export class RaceCard extends Component {
  private phase!: Label;

  override render() {
    return (
      <MatchCard
        name="Race"
        title="guild252"
        picture="race"
        dots={{ enter: "raceEntry", rewards: "raceReward" }}
        onEnter={() => openRaceMap()}
        onRules={() => openView(ViewType.BalloonGuildHelpView)}
        onRanking={openRanking}
        onRewards={() => openView(ViewType.BalloonGuildRewardView)}
      >
        <Caption name="Phase" ref={(label) => (this.phase = label)} {...onPicture} y={104} />
      </MatchCard>
    );
  }

  override onLoad() {
    this.schedule(this.showPhase, 0.2);
  }

  /**
   * Draws at once, without waiting up to 0.2 seconds for the next tick.
   */
  override onEnable() {
    this.showPhase();
  }

  private showPhase = () => {
    const { Data } = balloon;
    // With run at 1 and nextRemainTime at 600, this sets run to 0 and restarts the clock at 600;
    // with nothing to follow, the phase stays.
    if (phaseEnd.isOver && Data.nextRemainTime > 0) {
      balloon.DataProxy.refreshData({ run: 1 - Data.run, endRemain: Data.nextRemainTime });
    }
    this.phase.text = Data.run === 1 ? "guildMatch12" : "guildMatch35";
    this.phase.values = { 1: formatTimeUnit(phaseEnd.left * 1000) };
  };
}
