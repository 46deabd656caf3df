/*
 * Draws the gift box with its level, count and progress bar, and plays the changes when stars come
 * in. `show` puts the box in its resting state from a record, while `rise` and `win` animate
 * towards a new record and return something to wait for. They leave the title as it was, so a
 * `show` has to follow once they are done. Bar movements go through `fillTo`, which stops the one
 * before, so two tweens do not pull at the same bar.
 */
import { Glow } from "#core/kit/effects/Glow.tsx";
import { Caption, colours } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Component, type Easing, type Label, Node, ProgressBar, Sprite, stopTweens, tween, use } from "#engine";
import { guildPicture } from "../pictures.ts";
import { type GuildTaskBox, taskBoxesPerDay } from "./wire.ts";

/** Text keys, by the box's level. */
const taskBoxLabels = ["", "guild85", "guild86", "guild87", "guild87"] as const;

/**
 * The box's resting place and size. `win` flies it away from here and grows the next one here, and
 * `show` restores it.
 */
const home = { x: 0, y: 30, scale: 1.8 };

/**
 * A fraction for the bar: 30 stars of 120 give 0.25.
 */
const shareOf = ({ taskBoxsExp, taskBoxsNeedExp }: GuildTaskBox) => taskBoxsExp / taskBoxsNeedExp;

const pictureOf = ({ taskBoxsLvl }: GuildTaskBox) => guildPicture(`guild_giftBox_${taskBoxsLvl}_0`);

/** The gift box that the guild's stars are filling, with its bar. */
export class TaskBox extends Component {
  private box!: Sprite;
  private title!: Label;
  private count!: Label;
  private bar!: ProgressBar;

  override render() {
    // `bubble` is read only on a click, so it can be named here before it is assigned. The box and
    // the bubble share this handler.
    const onClick = () => this.taskRewardBubbleClick(bubble);
    const bubble: Node = (
      <Sprite name="BtnBubble" src="image/guild/task_bubble" x={150} y={130} components={[use(Button, { onClick })]} />
    );
    return (
      <Node name="TaskBox" size={[480, 480]}>
        <Glow side={440} y={home.y} />
        <Caption ref={(label) => (this.title = label)} y={-140} fontSize={44} outlineColor={colours.orangeEdge} />
        <ProgressBar
          ref={(bar) => (this.bar = bar)}
          track="image/kit/progress_track"
          bar="image/kit/progress_orange"
          size={[420, 44]}
          y={-202}
        >
          <Caption name="Count" ref={(label) => (this.count = label)} fontSize={28} outlineColor={colours.orangeEdge} />
        </ProgressBar>
        <Sprite src="image/guild/task_star" x={-214} y={-199} />
        {bubble}
        <Sprite name="Box" ref={(box) => (this.box = box)} size={[150, 150]} components={[use(Button, { onClick })]} />
      </Node>
    );
  }

  show(record: GuildTaskBox) {
    const { taskBoxsLvl, taskBoxsExp, taskBoxsNeedExp } = record;
    // A flight begun by `win` may still be running; it would go on moving the box after the reset
    // below.
    stopTweens(this.box.node);
    Object.assign(this.box.node, home);
    this.box.src = pictureOf(record);
    this.title.text = taskBoxLabels[taskBoxsLvl] ?? "";
    // Level 4 is above the 3 boxes of a day and shows a fixed text; at level 3, 5 stars of 20 show
    // "5/20".
    this.count.string = taskBoxsLvl > taskBoxesPerDay ? i18n.t("guild197") : `${taskBoxsExp}/${taskBoxsNeedExp}`;
    this.fillTo(shareOf(record), "expoOut").start();
  }

  /** Stars have come in without filling the box. */
  rise(record: GuildTaskBox) {
    SoundManager._ins.playEffect(SoundType.star_add);
    return this.fillTo(shareOf(record)).played();
  }

  /** The full box flies to the middle of `target`, and the next one grows in its place. */
  win(next: GuildTaskBox, target: Node) {
    const { node } = this.box;
    const [to, from] = [target.worldBox, this.node.worldBox];
    // The distance between the centres of the two boxes. A target at x 0 that is 750 wide and a
    // `TaskBox` at x 135 that is 480 wide give 0 - 135 + 135 = 0, so the box is already in the
    // middle.
    const middle = { x: to.x - from.x + (to.width - from.width) / 2, y: to.y - from.y + (to.height - from.height) / 2 };
    SoundManager._ins.playEffect(SoundType.star_add);
    this.count.string = String(next.taskBoxsExp);
    // Fills the bar for the box just won, then empties it at once, so that the next box's share
    // grows from 0.
    this.fillTo(1).set({ progress: 0 }).start();
    return tween(node)
      .delay(0.3)
      .to(0.3, { y: home.y + 50, scale: 2 }, "backOut")
      .delay(0.2)
      .to(0.5, { ...middle, scale: 0.3 }, "sineIn")
      .set({ ...home, scale: 0 })
      .call(() => {
        // Runs while the scale is 0, so the change of picture is not seen. The bar's own 0.3
        // seconds are long over by then, as the steps before take 1.3.
        this.box.src = pictureOf(next);
        this.fillTo(shareOf(next)).start();
      })
      .to(0.4, { scale: home.scale }, "backOut")
      .played();
  }

  private fillTo(progress: number, easing?: Easing) {
    stopTweens(this.bar.node);
    return tween(this.bar, this.bar.node).to(0.3, { progress }, easing);
  }

  private taskRewardBubbleClick(bubble: Node) {
    // Without the reset, a second click would start at 360 and the bubble would not turn.
    tween(bubble).set({ angle: 0 }).to(0.3, { angle: 360 }).start();
    TipDefeat.show(i18n.t("guild195"));
  }
}
