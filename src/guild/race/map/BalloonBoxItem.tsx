/*
 * Draws one score box of the race on its raft, with the score above it, and opens the rewards view
 * on a click. The parts are built once; onData then sets picture, glow and number from the reward
 * it holds.
 */
import { Glow } from "#core/kit/effects/Glow.tsx";
import { Caption, colours } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { Button, type Label, Node, Skeleton, Sprite, use } from "#engine";
import { boxPicture, racePicture, raceSkeleton } from "../pictures.ts";
import type { RaceScoreReward } from "../wire.ts";

/** A score box on its raft. */
export class BalloonBoxItem extends BaseItem<RaceScoreReward> {
  private light = <Glow side={170} y={24} />;
  private box!: Sprite;
  private score!: Label;

  override render() {
    const onClick = () => openView(ViewType.BalloonGuildRewardView);
    return (
      <Node name="Box" size={[150, 150]} components={[use(Button, { onClick })]}>
        <Skeleton src={raceSkeleton("guild_wave")} animation="animation" y={-26} scale={0.48} />
        <Sprite src={racePicture("raft")} y={-22} />
        {this.light}
        <Sprite ref={(sprite) => (this.box = sprite)} y={20} />
        {/* Above the box, since balloons below it reach up to its raft. */}
        <Caption ref={(label) => (this.score = label)} y={84} fontSize={28} outlineColor={colours.blueEdge} />
      </Node>
    );
  }

  override onData() {
    const { icon, got, score } = this.data;
    this.box.src = boxPicture(icon, Boolean(got));
    // The glow marks a box that has not been got yet.
    this.light.active = !got;
    // Set through string because the number is shown as it is, while text takes a key, as in
    // RaceCard.
    this.score.string = String(score);
  }
}
