/*
 * Heads the ranking with a countdown, a progress bar and the next reward, taken from
 * `QipanInfoData.day3`. `ActivityDay3Refresh` redraws the bar and the reward, while the time label
 * gets its value through functions.
 */
import { Bar, Follow, RewardCell } from "#core/kit/index.ts";
import { TimePill } from "#core/kit/values/TimePill.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { rewardEntries } from "#core/utils/rewards.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { Component, Sprite, use } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { isRaceRunning, trophyIcon } from "./Day3Proxy.ts";

/**
 * A function, because `takeRace` replaces the whole `day3` object; a value read once would go
 * stale.
 */
const remain = () => QipanInfoData.day3.endRemain;
const format = (ms: number) => (isRaceRunning() ? formatTimeUnit(ms) : i18n.t("ui_jigsaw8"));

/** The ranking's header: the time left, and the progress to the next reward. */
export class Day3ProItem extends Component {
  private bar!: Bar;
  private reward!: RewardCell;

  override render() {
    const follow = use(Follow, { events: [EventConst.ActivityDay3Refresh], run: () => this.redraw() });
    return (
      <Sprite src="image/kit/dialog_field" size={[600, 150]} components={[follow]}>
        <Sprite src={trophyIcon} x={-232} />
        <TimePill size={[260, 48]} y={30} hasClock time={{ name: "day3Time", fontSize: 26, format, remain }} />
        <Bar name="day3Pro" ref={(bar) => (this.bar = bar)} colour="orange" y={-30} />
        <RewardCell name="day3Reward" ref={(cell) => (this.reward = cell)} x={228} />
      </Sprite>
    );
  }

  private redraw() {
    const { star, needStar, rewards } = QipanInfoData.day3;
    // Hidden by opacity once the race is over; the node itself stays active.
    this.node.opacity = isRaceRunning() ? 255 : 0;
    const [reward] = rewardEntries(rewards);
    // Without a reward the cell keeps the one it showed before.
    if (reward) this.reward.data = reward;
    this.bar.max = needStar;
    // Capped at the goal: 50 stars of 40 fill the bar and count as 40.
    this.bar.value = Math.min(star, needStar);
  }
}
