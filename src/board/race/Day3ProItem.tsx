import { Bar, Caption, colours, Follow, RewardCell } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { rewardEntries } from "#core/utils/rewards.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { Component, type Label, Sprite, use } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { endRace, isRaceRunning, isRankRewardWaiting, trophyIcon } from "./Day3Proxy.ts";

/** The ranking's header: the time left, and the progress to the next reward. */
export class Day3ProItem extends Component {
  private time!: Label;
  private bar!: Bar;
  private reward!: RewardCell;

  override render() {
    const follow = use(Follow, { events: [EventConst.ActivityDay3Refresh], run: () => this.redraw() });
    return (
      <Sprite src="image/kit/dialog_field" size={[600, 150]} components={[follow]}>
        <Sprite src={trophyIcon} x={-232} />
        <Sprite src="image/kit/pill" size={[260, 48]} y={30}>
          <Sprite src="image/dice/trader_clock" x={-104} />
          <Caption
            name="day3Time"
            ref={(label) => (this.time = label)}
            x={16}
            fontSize={26}
            outlineColor={colours.pillEdge}
          />
        </Sprite>
        <Bar name="day3Pro" ref={(bar) => (this.bar = bar)} colour="orange" y={-30} />
        <RewardCell name="day3Reward" ref={(cell) => (this.reward = cell)} x={228} />
      </Sprite>
    );
  }

  override onLoad() {
    if (isRaceRunning()) this.schedule(this.tick, 1);
  }

  private tick = () => {
    this.showTime();
    if (isRaceRunning()) return;
    this.unschedule(this.tick);
    endRace();
  };

  private showTime() {
    if (isRaceRunning()) this.time.string = formatTimeUnit(QipanInfoData.day3.endRemain * 1000);
    else this.time.text = "ui_jigsaw8";
  }

  private redraw() {
    const { star, needStar, rewards } = QipanInfoData.day3;
    this.node.opacity = isRaceRunning() ? 255 : 0;
    if (isRankRewardWaiting()) return endRace();
    const [reward] = rewardEntries(rewards);
    if (reward) this.reward.data = reward;
    this.bar.max = needStar;
    this.bar.value = Math.min(star, needStar);
    this.showTime();
  }
}
