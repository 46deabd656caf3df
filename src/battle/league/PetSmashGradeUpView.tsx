/*
 * Plays the change from an old standing, passed in as `oldData`, to the present one in
 * `smash.Data`. `onOpen` sets up the old badge, title and stars, with extra decoration for a rise.
 * `onEffectComplete` then runs the sequence: the old badge leaves, the new one enters while the
 * title changes, the stars light up, and the view closes. `smash.Data` must therefore already hold
 * the new standing when the view opens.
 */
import { Ground, Rays } from "#core/kit/index.ts";
import { Confetti, Ribbon } from "#core/kit/panels/Celebration.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { fill, type Label, Node, Skeleton, Sprite, tween } from "#engine";
import {
  getGradeName,
  getGradeSpineAnim,
  getGradeTitleBg,
  smash,
  smashSpines,
  starsPerStage,
} from "../model/PetSmashProxy.ts";
import { GradeTitle, Stars, starImage, starX } from "./grades.tsx";
import type { Standing } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetSmashGradeUpView: { oldData: Standing };
  }
}

/** Shows the old badge giving way to the new one, and closes by itself. */
export class PetSmashGradeUpView extends BaseView<"PetSmashGradeUpView"> {
  private body!: Node;
  private badge!: Skeleton;
  private tip!: Node;
  private label!: Label;
  private stars!: Node;

  override render() {
    this.body = (
      <Node name="effectNode">
        <Skeleton ref={(badge) => (this.badge = badge)} src={`${smashSpines}badge`} y={120} scale={1.5} />
      </Node>
    );
    return (
      <Node margins={fill} touch={{}}>
        <Ground src="image/kit/deep_mask" />
        {this.body}
      </Node>
    );
  }

  override onOpen() {
    const { oldData } = this.data;
    // Index 0 puts each piece behind what is already there, so the rays end up behind the
    // confetti, and both behind the badge.
    if (this.isRise) {
      this.body.add(<Ribbon text="guildMatch63" y={400} />);
      this.body.add(<Confetti />, 0);
      this.body.add(<Rays side={800} y={120} />, 0);
    }
    this.badge.animation = `${getGradeSpineAnim(oldData.grade)}2`;
    this.tip = this.body.add(<GradeTitle standing={oldData} labelRef={(label) => (this.label = label)} y={-120} />);
    // Old stars stay only if the count went up: from 1 to 3 the row starts with 1. From 3 to 1 it
    // starts empty, and the new star lights up in it.
    this.stars = this.body.add(<Stars count={oldData.star < smash.Data.star ? oldData.star : 0} y={-220} />);
  }

  override async onEffectComplete() {
    const { grade } = this.data.oldData;
    SoundManager._ins.playEffect(this.isRise ? SoundType.petSmash_level_up : SoundType.petSmash_level_down);
    await this.badge.played(`${getGradeSpineAnim(grade)}3`);
    // Not awaited, so the title turns over while the new badge comes in.
    this.changeTitle();
    const clip = getGradeSpineAnim();
    await this.badge.played(`${clip}1`, { next: `${clip}2` });
    this.lightStars();
    await this.after(1);
    this.close();
  }

  /**
   * Only grades are compared, so an unchanged grade counts as a rise too.
   */
  private get isRise() {
    return this.data.oldData.grade <= smash.Data.grade;
  }

  /**
   * The plate folds to no width in 0.6 seconds, and text and picture are swapped at that moment.
   * The label has shrunk away by 0.2 + 0.3 = 0.5 and starts growing again at 1.0, so the swap
   * can't be seen.
   */
  private changeTitle() {
    const { tip, label } = this;
    tween(tip)
      .to(0.6, { scale: 0.8, width: 0 }, "sineIn")
      .call(() => {
        label.string = getGradeName();
        tip.getComponent(Sprite)!.src = getGradeTitleBg(smash.Data.grade);
      })
      .to(0.6, { scale: 1, width: 350 }, "backOut")
      .start();
    tween(label.node).delay(0.2).to(0.3, { scale: 0 }, "backOut").delay(0.5).to(0.3, { scale: 1 }, "backOut").start();
  }

  /**
   * The stars light up in turn, 0.3 seconds apart: the third starts at 0.6 and is in place at 0.8.
   * A count above `starsPerStage` adds no further stars.
   */
  private lightStars() {
    for (let index = 0; index < Math.min(starsPerStage, smash.Data.star); index++) {
      const star = this.stars.add(<Sprite src={starImage} x={starX(index)} scale={2.5} opacity={0} />);
      tween(star)
        .delay(0.3 * index)
        .to(0.2, { scale: 1, opacity: 255 }, "backOut")
        .start();
    }
  }
}
