/*
 * Shows one guild's race entry as a balloon and moves it on request. New data redraws the
 * pictures, texts and own mark but leaves the height alone: moveTo changes that, and countUp can
 * run the score label up to the new value. A tap only dispatches an event with the guild's id. The
 * swaying runs on the inner body and the climb on the outer node, so that stopping a climb leaves
 * the swaying alone.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Fit } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { labelNumberAction } from "#core/utils/StaticFunc.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, type Label, Node, Skeleton, Sprite, stopTweens, tween, use } from "#engine";
import { GuildProxy } from "../../guild.ts";
import { racePicture, raceSkeleton } from "../pictures.ts";
import type { RaceGuildEntry } from "../wire.ts";

/** In units a second. */
const climbSpeed = 200;

/**
 * A guild without points has no place to show: score 0 gives "-" whatever the rank, while score
 * 120 with rank 2 gives "2".
 */
export const rankText = ({ score, rank }: RaceGuildEntry) => (score > 0 ? String(rank) : "-");

/** A guild's balloon, with its flag, place and score. */
export class BalloonGuildItem extends BaseItem<RaceGuildEntry> {
  private picture!: Sprite;
  private logo!: Sprite;
  private crown!: Sprite;
  private rank!: Label;
  private score!: Label;
  private ownMark = <Skeleton src={raceSkeleton("guild_own")} animation="animation" y={22} />;

  get isOwn() {
    return this.data.gid === LoginData.guild.gid;
  }

  override render() {
    const onClick = () => EventCenter.dispatchEvent(EventConst.BalloonGuildClickItem, this.data.gid);
    const body = (
      <Node>
        {this.ownMark}
        <Sprite ref={(sprite) => (this.picture = sprite)} />
        <Sprite ref={(sprite) => (this.logo = sprite)} y={24} fit={[46, 46]} />
        <Sprite ref={(sprite) => (this.crown = sprite)} y={82} />
        <Caption name="Rank" ref={(label) => (this.rank = label)} y={-58} fontSize={26} outlineWidth={3} />
        <Sprite src="image/kit/pill" size={[88, 36]} y={-98}>
          <Caption
            name="Score"
            ref={(label) => (this.score = label)}
            fontSize={24}
            outlineWidth={2}
            outlineColor={colours.pillEdge}
            components={[use(Fit, { width: 74 })]}
          />
        </Sprite>
      </Node>
    );
    const sway = tween(body).to(1.4, { y: 8, angle: 1.5 }, "sineInOut").to(1.4, { y: 0, angle: -1.5 }, "sineInOut");
    // A random delay of up to a second keeps the balloons from swaying in step.
    this.scheduleOnce(() => sway.repeat().start(), Math.random());
    return (
      <Node name="Balloon" size={[90, 160]} components={[use(Button, { onClick })]}>
        {body}
      </Node>
    );
  }

  override onData() {
    const { color, icon, score, rank } = this.data;
    const hasCrown = score > 0 && rank >= 1 && rank <= 3;
    // Colours count from 0 and the pictures from 1, so color 0 takes balloon_1.
    this.picture.src = racePicture(`balloons/balloon_${color + 1}`);
    this.logo.src = GuildProxy.getGuildIcon(icon);
    this.crown.src = hasCrown ? racePicture(`ui/crown${rank}`) : "";
    this.crown.node.active = hasCrown;
    this.rank.string = rankText(this.data);
    // A count still running on the label could overwrite the score set next.
    stopTweens(this.score.node);
    this.score.string = String(score);
    this.ownMark.active = this.isOwn;
    this.node.name = this.isOwn ? "OwnBalloon" : "Balloon";
  }

  /**
   * Starts from lastScore, so the new entry must be set before this call.
   */
  countUp(seconds: number) {
    labelNumberAction(this.score, this.data.lastScore, this.data.score, seconds);
  }

  /**
   * The speed is constant, so 300 units take 1.5 seconds. A new call replaces a move under way and
   * starts from the height reached so far.
   */
  moveTo(y: number, arrived?: () => void) {
    const { node } = this;
    stopTweens(node);
    tween(node)
      .to(Math.abs(y - node.y) / climbSpeed, { y })
      .call(() => arrived?.())
      .start();
  }
}
