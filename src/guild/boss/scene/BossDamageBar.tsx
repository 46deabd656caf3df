import { Caption, colours } from "#core/kit/index.ts";
import { countUp } from "#core/utils/countUp.ts";
import { BaseContent } from "#core/view/BaseContent.ts";
import { Component, clamp, type Label, Node, ProgressBar, Sprite, stopTweens } from "#engine";
import { bossPicture } from "../items.ts";
import { guildOctopusData } from "../record.ts";
import type { OctopusRewardBox } from "../wire.ts";
import { GuildOctopusRewardItem } from "./GuildOctopusRewardItem.tsx";

const width = 580;

const shareOf = (damage: number) => clamp(damage / guildOctopusData.totalBlood, 0, 1);
const damageText = (damage: number) => `${damage}/${guildOctopusData.totalBlood}`;

/** The guild's damage, with the reward boxes along it. */
export class BossDamageBar extends Component {
  private barNode!: Node;
  private bar!: ProgressBar;
  private label!: Label;
  private boxes!: BaseContent<OctopusRewardBox>;
  private endTip!: Sprite;
  /** The damage whose hits have been played so far. */
  private played = 0;
  /** The number on the label, which counts towards that. */
  private shown = 0;

  override render() {
    return (
      <Node name="TopNode" size={[750, 160]} margins={{ top: 0, centerX: 0 }}>
        <Node name="BarNode" ref={(node) => (this.barNode = node)} x={4} y={-16}>
          <ProgressBar
            name="Progress"
            ref={(bar) => (this.bar = bar)}
            track="image/kit/progress_track"
            bar="image/kit/progress_orange"
            size={[width, 36]}
          />
          <Caption
            name="ProgressLabel"
            ref={(label) => (this.label = label)}
            y={1}
            fontSize={24}
            outlineColor={colours.orangeEdge}
          />
          <Sprite src={bossPicture("main/octopus")} x={-width / 2 - 22} y={8} />
          <BaseContent<OctopusRewardBox>
            name="RewardLayout"
            ref={(boxes) => (this.boxes = boxes)}
            item={GuildOctopusRewardItem}
          />
        </Node>
        <Sprite
          name="OctopusEndTip"
          ref={(tip) => (this.endTip = tip)}
          src="image/kit/pill"
          size={[520, 64]}
          active={false}
        >
          <Caption text="guildOctopus35" fontSize={32} outlineColor={colours.pillEdge} />
        </Sprite>
      </Node>
    );
  }

  /** Adds a hit that has just been played. */
  add(damage: number) {
    this.played = Math.min(this.played + damage, guildOctopusData.totalBlood);
    // A queued attack may have moved the bar ahead already; it does not run backwards.
    this.countTo(Math.max(this.played, this.shown));
  }

  /** Shows the record's damage, and which boxes it has opened. */
  showTotal(isAnimated: boolean) {
    const { hurt, octopusRewards } = guildOctopusData;
    this.played = hurt;
    this.countTo(hurt, isAnimated);
    this.boxes.setData(octopusRewards);
    for (const [index, { score }] of octopusRewards.entries())
      this.boxes.node.children[index]!.x = (shareOf(score) - 0.5) * width;
  }

  /** Moves the bar to the record's damage while its hits are still to be played. */
  runAhead() {
    this.countTo(guildOctopusData.hurt);
  }

  showEnd() {
    this.barNode.active = false;
    this.endTip.node.active = true;
  }

  private countTo(damage: number, isAnimated = true) {
    const step = (value: number) => {
      this.shown = value;
      this.bar.progress = shareOf(value);
    };
    if (isAnimated)
      return countUp(this.label, this.shown, damage, damageText, { seconds: 0.3, easing: "linear", step });
    stopTweens(this.label.node);
    this.label.string = damageText(damage);
    step(damage);
  }
}
